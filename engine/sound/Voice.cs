namespace Engine;

/// <summary>
/// One sound that is playing. The game writes how it shall sound; the audio thread reads that and alone moves on in the clip.
/// </summary>
sealed class Voice(Clip clip, SoundSource source, float volume, bool loops, float delay, double start)
{
    const float FadeIn = 1 / (0.02f * Mixer.SampleRate), FadeOut = 1 / (0.08f * Mixer.SampleRate);

    volatile bool isStopped, isOver;
    int wait = (int)(delay * Mixer.SampleRate);
    double place = start;
    float fade = loops ? 0 : 1;
    float left = float.NaN, right = float.NaN;
    short[] samples = [];

    public Clip Clip => clip;

    public SoundSource Source => source;

    /// <summary>Its own share of the source's volume.</summary>
    public float Volume => volume;

    public bool Loops { get; set; } = loops;

    public float Pitch { get; set; } = 1;

    public float Left { get; set; }

    public float Right { get; set; }

    /// <summary>It has neither ended nor been stopped; a stopped voice still fades.</summary>
    public bool IsPlaying => !isStopped && !isOver;

    public bool IsOver => isOver;

    public void Stop() => isStopped = true;

    /// <summary>Somebody listens: from now on it needs its samples.</summary>
    public void Unpack()
    {
        if (samples.Length == 0) samples = clip.Unpack((int)place);
    }

    /// <summary>Adds the next frames to the sum.</summary>
    public void AddTo(Span<float> stereo)
    {
        // Something else has taken its place before anybody heard it.
        if (isStopped && float.IsNaN(left))
        {
            End();
            return;
        }

        if (left == 0 && right == 0 && Left == 0 && Right == 0)
        {
            Skip(stereo.Length / 2);
            return;
        }

        int skipped = Math.Min(wait, stereo.Length / 2), first = 2 * skipped;
        wait -= skipped;
        if (first == stereo.Length) return;

        ReadOnlySpan<short> samples = this.samples;
        int frames = clip.Frames, channels = clip.Channels, second = channels - 1;
        bool loops = Loops;
        double step = Pitch * clip.Step;
        float fadeStep = isStopped ? -FadeOut : FadeIn;
        float toLeft = Left / short.MaxValue, toRight = Right / short.MaxValue;
        if (float.IsNaN(left)) (left, right) = (toLeft, toRight);
        float share = 2f / (stereo.Length - first), leftStep = (toLeft - left) * share, rightStep = (toRight - right) * share;
        for (int i = first; i < stereo.Length; i += 2)
        {
            if (place >= frames)
            {
                if (!loops || frames == 0)
                {
                    End();
                    return;
                }

                place %= frames;
            }

            int at = (int)place, next = at + 1 < frames ? at + 1 : loops ? 0 : at;
            float part = (float)(place - at);
            int a = at * channels, b = next * channels;
            fade = Math.Clamp(fade + fadeStep, 0, 1);
            left += leftStep;
            right += rightStep;
            stereo[i] += (samples[a] + (part * (samples[b] - samples[a]))) * left * fade;
            stereo[i + 1] += (samples[a + second] + (part * (samples[b + second] - samples[a + second]))) * right * fade;
            place += step;
        }

        (left, right) = (toLeft, toRight);
        if (isStopped && fade == 0) End();
    }

    /// <summary>Moves on as if the frames had been heard.</summary>
    public void Skip(int frames)
    {
        int skipped = Math.Min(wait, frames);
        wait -= skipped;
        place += (frames - skipped) * Pitch * clip.Step;
        if (Loops && clip.Frames > 0) place %= clip.Frames;
        if (isStopped || place >= clip.Frames) End();
    }

    /// <summary>Its source may know it for long, so the samples of a long piece go at once.</summary>
    void End()
    {
        isOver = true;
        samples = [];
    }
}
