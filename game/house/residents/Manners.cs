using static Mollips.GrownAnimal;

namespace Mollips;

/// <summary>How a creature answers a finger that touches it and does not carry it off.</summary>
public static class Manners
{
    const string Reactions = "reactions/";

    static readonly (string Animation, SoundItem Voice)[] answers =
    [
        (Reactions + "bodyFrontWin02", Sounds.Effect("pet_giggle")),
        (Reactions + "bodyFrontWin05", Sounds.Effect("pet_purr")),
        (Reactions + "bodyFrontWin06", Sounds.Effect("pet_happy")),
    ];

    /// <summary>Called as long as a finger rests on it: it stands still and looks at the finger.</summary>
    public static void Notice(this GrownAnimal animal, Vector3 finger)
    {
        const float Patience = 0.5f;
        if (animal.bodyState == ANIMAL_BODY_STATE.Sleeping || StoryTimeManager.Instance is { isStoryTimePlaying: true }) return;
        animal.Glance(finger);
        if (!HasTime(animal)) return;
        if (animal.bodyState != ANIMAL_BODY_STATE.Idle) StopFor(animal, begin: null);
        animal.idleController.Stay(Patience);
    }

    /// <summary>Called as long as something that it wants to eat is held near it: it waits for it and begs.</summary>
    public static void Expect(this GrownAnimal animal, Vector3 food)
    {
        const float Patience = 0.5f;
        const string Begs = "needs/bodyFrontHungry01";
        animal.Glance(food);
        if (!animal.HasTime()) return;
        TrackEntry? playing = animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody);
        if (animal.bodyState != ANIMAL_BODY_STATE.Idle || playing is not { IsComplete: false, AnimationName: Begs }) StopFor(animal, Begs);
        animal.idleController.Stay(Patience);
    }

    /// <summary>It has been tapped. Whoever is busy only says something, and a sleeper stirs without waking.</summary>
    public static void Answer(this GrownAnimal animal)
    {
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true }) return;
        if (animal.bodyState == ANIMAL_BODY_STATE.Sleeping)
        {
            animal.sleepController.Stir();
            return;
        }

        TrackEntry? playing = animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody);
        bool isAnswering = playing is { IsComplete: false } && playing.AnimationName.StartsWith(Reactions, StringComparison.Ordinal);
        if (!HasTime(animal) || isAnswering)
        {
            SoundManager.PlayRandom(animal.Transform, animal.pickUpSounds);
            return;
        }

        (string animation, SoundItem voice) = Chance.Pick(answers);
        SoundManager.Play(animal.Transform, voice);
        StopFor(animal, animation);
    }

    /// <summary>It strolls or stands about: nothing suffers when it stops for the player.</summary>
    public static bool HasTime(this GrownAnimal animal) => animal.behaviourState == ANIMAL_BEHAVIOUR_STATE.AI && animal.interactingItem is null
        && animal.bodyState is ANIMAL_BODY_STATE.None or ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Moving;

    /// <summary>What it wanted to do is forgotten: it decides anew afterwards.</summary>
    static void StopFor(GrownAnimal animal, string? begin)
    {
        animal.GetInterrupted(instant: true, null);
        animal.IdleInPlace(loop: false, idlingDuration: 0, callback: null, begin: begin);
    }
}
