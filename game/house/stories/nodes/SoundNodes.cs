namespace Mollips;

/// <summary>Plays a sound to its end.</summary>
public sealed class PlaySoundOnce : BaseUnit
{
    public ValueInput<SoundItem> SoundInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundInput = AddValueInput<SoundItem>("Sound");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);

        // Silence has no end that would call back.
        return SoundManager.Play(SoundInput.Read(flow), onStop: OnActionComplete) == null ? OnComplete : null;
    }
}

/// <summary>Repeats a sound for some time.</summary>
public sealed class PlaySoundForStoryTimeUnit : BaseProgressUnit
{
    public ValueInput<SoundItem> SoundInput { get; private set; } = null!;

    public ValueInput<float> TimeInput { get; private set; } = null!;

    public ValueInput<bool> UseMonoInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundInput = AddValueInput<SoundItem>("Sound");
        TimeInput = AddValueInput("Time", 1f);
        UseMonoInput = AddValueInput("use mono", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        SoundManager.Instance!.PlaySoundFor(
            SoundInput.Read(flow), TimeInput.Read(flow), OnActionComplete, OnProgress, mono: UseMonoInput.Read(flow));
        return null;
    }
}

/// <summary>Begins a sound that the story changes or ends later.</summary>
public sealed class PlaySoundObjectStoryTimeUnit : BaseUnit
{
    public ValueInput<SoundItem> SoundInput { get; private set; } = null!;

    public ValueInput<bool> LoopInput { get; private set; } = null!;

    public ValueInput<bool> FollowTransformInput { get; private set; } = null!;

    /// <summary>None is near the listener.</summary>
    public ValueInput<Transform?> LocationInput { get; private set; } = null!;

    public ValueOutput<SoundObject?> SoundObjectOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundInput = AddValueInput<SoundItem>("Sound");
        LoopInput = AddValueInput("Loop", true);
        FollowTransformInput = AddValueInput("Follow Transform", false);
        LocationInput = AddValueInput<Transform?>("Location");
        SoundObjectOutput = AddValueOutput<SoundObject?>("Sound Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        SoundItem item = SoundInput.Read(flow);
        Transform? location = LocationInput.Read(flow);
        bool isMoving = FollowTransformInput.Read(flow), loop = LoopInput.Read(flow);
        SoundObject? sound = location == null ? SoundManager.Play(item, loop)
            : isMoving ? SoundManager.Play(location, item, loop)
            : SoundManager.Play(location.Position, item, loop);
        if (sound is not null) StoryTimeManager.Instance!.Stage.storyTimeSounds.Add(sound);
        SoundObjectOutput.Write(flow, sound);
        return OnComplete;
    }
}

/// <summary>Repeats a sound until it is told to stop: at once, softly, or on the next beat.</summary>
public sealed class PlaySoundUntilStoryTimeUnit : BaseDoUntilUnit
{
    bool stopEntered, soundMissing, hasBeat;
    SoundObject? playedSound;
    SoundStopType type;
    float time;
    Curve curve = Curve.EaseInOut;

    public ValueInput<SoundItem> SoundInput { get; private set; } = null!;

    public ValueInput<SoundStopType> StopTypeInput { get; private set; } = null!;

    public ValueInput<int> BPMInput { get; private set; } = null!;

    public ValueInput<Curve> CurveInput { get; private set; } = null!;

    public ValueInput<float> FadeTimeInput { get; private set; } = null!;

    public ValueInput<bool> UseMonoInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundInput = AddValueInput<SoundItem>("Sound");
        StopTypeInput = AddValueInput("Stop Type", SoundStopType.Instant);
        BPMInput = AddValueInput("BPM", -1);
        CurveInput = AddValueInput("Curve", Curve.EaseInOut);
        FadeTimeInput = AddValueInput("fade time", -1f);
        UseMonoInput = AddValueInput("use mono", true);
    }

    protected override ControlOutput? StartInputEnter(Flow flow)
    {
        if (stopEntered) return OnComplete;
        GraphReference = flow.Graph;
        type = StopTypeInput.Read(flow);
        time = FadeTimeInput.Read(flow);
        curve = CurveInput.Read(flow);
        int beats = BPMInput.Read(flow);
        bool mono = UseMonoInput.Read(flow);
        SoundItem item = SoundInput.Read(flow);
        if (item.Clip is null)
        {
            Log.Error(item.name + " is missing the sound clip!");
            soundMissing = true;
            return null;
        }

        hasBeat = beats > 0;
        playedSound = SoundManager.Play(item, loop: true, bpm: beats, mono: mono);
        if (playedSound is not null) StoryTimeManager.Instance!.Stage.storyTimeSounds.Add(playedSound);
        return null;
    }

    protected override ControlOutput? StopInputEnter(Flow flow)
    {
        if (soundMissing) return OnComplete;
        if (playedSound == null)
        {
            stopEntered = true;
            return null;
        }

        StoryTimeManager.Instance!.Stage.storyTimeSounds.Remove(playedSound);
        switch (type)
        {
            case SoundStopType.FadeOut:
                playedSound.FadeStop(time, curve, GoOn);
                return null;
            case SoundStopType.BPMStop when hasBeat:
                playedSound.BPMStop(GoOn);
                return null;
            default:
                playedSound.Stop();
                return OnComplete;
        }

        void GoOn() => GraphReference?.Trigger(OnComplete);
    }
}

/// <summary>How a repeated sound ends.</summary>
public enum SoundStopType
{
    Instant = 0,
    FadeOut = 1,
    BPMStop = 2,
}

/// <summary>Changes a sound that the story has begun.</summary>
/// <param name="what">What a change begins and ends with.</param>
public abstract class ChangeSoundUnit(string what) : BaseProgressUnit
{
    public ValueInput<SoundObject> SoundObjectInput { get; private set; } = null!;

    public ValueInput<float> TimeInput { get; private set; } = null!;

    public ValueInput<float> StartInput { get; private set; } = null!;

    public ValueInput<float> TargetInput { get; private set; } = null!;

    public ValueInput<Curve> CurveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundObjectInput = AddValueInput<SoundObject>("Sound Object");
        TimeInput = AddValueInput("Time", 1f);
        StartInput = AddValueInput($"Start {what}", 0f);
        TargetInput = AddValueInput($"Target {what}", 1f);
        CurveInput = AddValueInput("Curve", Curve.EaseInOut);
    }
}

/// <summary>Lets a sound rise or fall; 12 steps are an octave.</summary>
public sealed class ChangePitchStoryTimeUnit() : ChangeSoundUnit("Position")
{
    const float Semitone = 1.05946f;

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        float start = MathF.Pow(Semitone, StartInput.Read(flow)), target = MathF.Pow(Semitone, TargetInput.Read(flow));
        SoundManager.Instance!.ChangePitch(
            SoundObjectInput.Read(flow), start, target, CurveInput.Read(flow), TimeInput.Read(flow), OnActionComplete, OnProgress);
        return null;
    }
}

/// <summary>Lets a sound grow louder or softer.</summary>
public sealed class ChangeVolumeStoryTimeUnit() : ChangeSoundUnit("Volume")
{
    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        float start = StartInput.Read(flow), target = TargetInput.Read(flow);
        SoundManager.Instance!.ChangeVolume(
            SoundObjectInput.Read(flow), start, target, CurveInput.Read(flow), TimeInput.Read(flow), OnActionComplete, OnProgress);
        return null;
    }
}

/// <summary>Ends a sound.</summary>
public sealed class DestroySoundObjectStoryTimeUnit : BaseUnit
{
    public ValueInput<SoundObject?> SoundObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SoundObjectInput = AddValueInput<SoundObject?>("Sound Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SoundObjectInput.Read(flow)?.Stop();
        return OnComplete;
    }
}

/// <summary>The music of the house makes room for that of the story.</summary>
public sealed class FadeOutMainSoundStoryTimeUnit : BaseProgressUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        SoundManager.Instance!.SetMixerVolumeStoryTime(1, fadeIn: false, OnActionComplete, OnProgress);
        return null;
    }
}

/// <summary>The music of the house comes back.</summary>
public sealed class FadeInMainSoundStoryTimeUnit : BaseProgressUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        SoundManager.Instance!.SetMixerVolumeStoryTime(1, fadeIn: true, OnActionComplete, OnProgress);
        return null;
    }
}
