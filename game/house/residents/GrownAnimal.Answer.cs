namespace Mollips;

/// <content>How it answers a finger that touches it and does not carry it off.</content>
public abstract partial class GrownAnimal
{
    const string Reactions = "reactions/";

    static readonly (string Animation, SoundItem Voice)[] answers =
    [
        (Reactions + "bodyFrontWin02", Sounds.Effect("pet_giggle")),
        (Reactions + "bodyFrontWin05", Sounds.Effect("pet_purr")),
        (Reactions + "bodyFrontWin06", Sounds.Effect("pet_happy")),
    ];

    /// <summary>It strolls or stands about: nothing suffers when it stops for the player.</summary>
    bool HasTime => behaviourState == ANIMAL_BEHAVIOUR_STATE.AI && interactingItem is null
        && bodyState is ANIMAL_BODY_STATE.None or ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Moving;

    /// <summary>Called as long as a finger rests on it: it stands still and looks at the finger.</summary>
    public void Notice(Vector3 finger)
    {
        const float Patience = 0.5f;
        if (bodyState == ANIMAL_BODY_STATE.Sleeping || StoryTimeManager.Instance is { isStoryTimePlaying: true }) return;
        Glance(finger);
        if (!HasTime) return;
        if (bodyState != ANIMAL_BODY_STATE.Idle) StopFor(begin: null);
        idlingTimer = MathF.Max(idlingTimer, Patience);
    }

    /// <summary>It has been tapped. Whoever is busy only says something, and a sleeper stirs without waking.</summary>
    public void Answer()
    {
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true }) return;
        if (bodyState == ANIMAL_BODY_STATE.Sleeping)
        {
            sleepController.Stir();
            return;
        }

        TrackEntry? playing = skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody);
        bool isAnswering = playing is { IsComplete: false } && playing.AnimationName.StartsWith(Reactions, StringComparison.Ordinal);
        if (!HasTime || isAnswering)
        {
            SoundManager.PlayRandom(Transform, pickUpSounds);
            return;
        }

        (string animation, SoundItem voice) = Chance.Pick(answers);
        SoundManager.Play(Transform, voice);
        StopFor(animation);
    }

    /// <summary>What it wanted to do is forgotten: it decides anew afterwards.</summary>
    void StopFor(string? begin)
    {
        GetInterrupted(instant: true, null);
        IdleInPlace(loop: false, idlingDuration: 0, callback: null, begin: begin);
    }
}
