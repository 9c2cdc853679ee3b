namespace Mollips;

/// <summary>One playing sound: a source that goes when its clip has ended, or when it is told to.</summary>
public sealed class SoundObject : Component
{
    public required SoundSource source;
    public required DestroySelf destroy;

    Action? onStop;
    bool stopBpm;

    public float pitch { get => source.Pitch; set => source.Pitch = value; }

    public float volume { get => source.Volume; set => source.Volume = value; }

    public SoundSource GetAudioSource() => source;

    /// <param name="mono">A sound in the scene, with a side and a distance; else it is heard as it was made.</param>
    public void Load(SoundItem item, bool loop, float bpm = -1, bool mono = true, Action? onStop = null)
    {
        source.SpatialBlend = mono ? 1 : 0;
        source.Clip = item.Clip;
        this.onStop = onStop;
        if (loop) source.Loops = true;
    }

    public void PlayLoaded(float bpm = -1) => PlayLoadedDelayed(0, bpm);

    /// <summary>A loop lives until it is stopped, any other sound until its clip has ended.</summary>
    public void PlayLoadedDelayed(float delay, float bpm = -1)
    {
        if (bpm != -1) Run(StopOnBeat(bpm / 60));
        source.PlayDelayed(delay);
        if (!source.Loops) destroy.Init(delay + (source.Clip?.Length ?? 0), () => onStop?.Invoke());
    }

    public void Play(SoundItem item, bool loop, float bpm = -1, bool mono = true, Action? onStop = null)
    {
        Load(item, loop, bpm, mono, onStop);
        PlayLoaded(bpm);
    }

    /// <summary>Ends at once and calls nothing.</summary>
    public void Stop() => Owner.Destroy();

    public void FadeStop(float time, Curve curve, Action? onEnd = null) => Run(Fade(time, curve, onEnd));

    /// <summary>Ends at the next beat, where the action is called.</summary>
    public void BPMStop(Action? action)
    {
        onStop = action;
        stopBpm = true;
    }

    IEnumerator<Wait> StopOnBeat(float seconds)
    {
        while (!stopBpm) yield return Wait.Seconds(seconds);
        onStop?.Invoke();
        Stop();
    }

    IEnumerator<Wait> Fade(float time, Curve curve, Action? onEnd)
    {
        float start = volume;
        for (float passed = 0; passed < time; passed += Time.Delta)
        {
            volume = start * (1 - Math.Clamp(curve.At(passed / time), 0, 1));
            yield return Wait.NextFrame;
        }

        if (time > 0) volume = 0;
        onEnd?.Invoke();
        Stop();
    }
}
