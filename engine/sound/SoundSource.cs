namespace Engine;

/// <summary>A place that sounds come from. They follow its settings while they play, and end with it.</summary>
public sealed class SoundSource : Component
{
    /// <summary>How far a sound at the edge of the view leaves the other ear.</summary>
    const float SideShare = 0.6f;

    Clip? clip;
    Voice? main;

    /// <summary>What <see cref="Play"/> plays. Of several takes one is picked here, so its length holds from now on.</summary>
    public Clip? Clip
    {
        get => clip;
        set => clip = value?.PickTake();
    }

    /// <summary>The group whose level it follows; without one it plays at its full volume.</summary>
    public SoundGroup? Group { get; set; }

    public bool Loops { get; set; }

    /// <summary>Acts at once: the device may ask for the first samples before the frame is over.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            if (main is { IsPlaying: true } && CanSound) SetLevels(main);
        }
    } = 1;

    public float Pitch { get; set; } = 1;

    /// <summary>Heard even while <see cref="Mixer.MasterVolume"/> silences everything else.</summary>
    public bool IgnoresMaster { get; init; }

    /// <summary>0: right at the listener's ear, wherever it stands. 1: in the scene, with a side and a distance.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Beyond it the volume falls no further.</summary>
    public float MaxDistance { get; set; } = 500;

    /// <summary>Volume by distance from the main camera.</summary>
    public Curve? FallOff { get; set; }

    public bool IsPlaying => Mixer.IsPlaying(this);

    internal bool CanSound => !IsMarked && Enabled && Owner.IsActiveInHierarchy;

    public void Play() => PlayDelayed(0);

    /// <summary>Plays the clip from its beginning, after so many seconds of real time.</summary>
    public void PlayDelayed(float seconds)
    {
        main?.Stop();
        if (clip is not null) main = Start(clip, 1, Loops, seconds);
    }

    /// <summary>Plays a clip once, over whatever plays already.</summary>
    public void PlayOneShot(Clip clip, float volume = 1) => Start(clip.PickTake(), volume, loops: false, delay: 0);

    public void Stop() => Mixer.Stop(this);

    /// <summary>Tells a voice how it sounds from here, right now.</summary>
    internal void SetLevels(Voice voice)
    {
        float level = Volume * voice.Volume * (Group?.Level ?? 1) * (IgnoresMaster ? 1 : Mixer.MasterVolume), side = 0;
        if (SpatialBlend > 0 && Camera.Main is { } ear)
        {
            Vector3 offset = Transform.Position - ear.Transform.Position;
            float near = FallOff?.At(Math.Min(offset.Length(), MaxDistance)) ?? 1;
            level *= 1 + (SpatialBlend * (near - 1));
            side = SpatialBlend * SideShare * Math.Clamp(offset.X / (ear.Size * ear.Aspect), -1, 1);
        }

        if (!float.IsFinite(level)) level = 0;
        voice.Left = level * (1 - Math.Max(0, side));
        voice.Right = level * (1 + Math.Min(0, side));
        voice.Pitch = Pitch > 0 ? Pitch : 0;
        if (voice == main) voice.Loops = Loops;
    }

    Voice? Start(Clip clip, float volume, bool loops, float delay)
    {
        if (!CanSound) return null;
        Voice voice = new(clip, this, volume, loops, delay, loops ? Mixer.LoopStart(clip) : 0);
        Mixer.Start(voice);
        return voice;
    }
}
