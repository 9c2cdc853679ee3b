namespace Mollips.Shows;

/// <summary>What is heard in the theatre, while the game itself is silent. It follows the player's sliders.</summary>
public sealed class Speaker : Component
{
    SoundSource effects = null!, tune = null!;

    public void Play(string sound)
    {
        if (Resources.Clip(sound) is { } clip) effects.PlayOneShot(clip);
    }

    public void Begin(string music)
    {
        tune.Clip = Resources.Clip(music);
        tune.Play();
    }

    public void Stop() => tune.Stop();

    /// <summary>The sound of what a creature does.</summary>
    public void Answer(SkeletonEvent told)
    {
        switch (told.Name)
        {
            case "voice": Play(told.Text); break;
            case "step": Play("step_soft"); break;
            case "jump": Play("jump_floor"); break;
            case "groundHit": Play("land_floor"); break;
        }
    }

    protected override void Wake()
    {
        effects = Owner.Add(new SoundSource { Group = Sounds.EffectGroup, IgnoresMaster = true });
        tune = Owner.Add(new SoundSource { Group = Sounds.TuneGroup, IgnoresMaster = true });
    }
}
