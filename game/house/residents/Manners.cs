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

    /// <summary>Called as long as a finger rests on it, or holds something for it: it stands still and looks there.</summary>
    /// <param name="motion">What it does meanwhile, over and over.</param>
    public static void Notice(this GrownAnimal animal, Vector3 finger, string? motion = null)
    {
        const float Patience = 0.5f;
        if (animal.bodyState == ANIMAL_BODY_STATE.Sleeping || StoryTimeManager.IsPlaying) return;
        animal.Glance(finger);
        if (!animal.HasTime()) return;
        bool isStill = animal.bodyState == ANIMAL_BODY_STATE.Idle
            && (motion is null || (Playing(animal) is { IsComplete: false } playing && playing.AnimationName == motion));
        if (!isStill) StopFor(animal, motion);
        animal.idleController.Stay(Patience);
    }

    /// <summary>It has been tapped. Whoever is busy only says something, and a sleeper stirs without waking.</summary>
    public static void Answer(this GrownAnimal animal)
    {
        if (StoryTimeManager.IsPlaying) return;
        if (animal.bodyState == ANIMAL_BODY_STATE.Sleeping)
        {
            animal.sleepController.Stir();
            return;
        }

        if (animal is Adult adult && adult.IsBubbleShowing() && BehaviourSelector.IsHungryNearFood(adult))
        {
            adult.AskForFood();
            return;
        }

        bool isAnswering =
            Playing(animal) is { IsComplete: false } playing && playing.AnimationName.StartsWith(Reactions, StringComparison.Ordinal);
        if (!animal.HasTime() || isAnswering)
        {
            SoundManager.PlayRandom(animal.Transform, animal.pickUpSounds);
            return;
        }

        (string animation, SoundItem voice) = Chance.Pick(answers);
        SoundManager.Play(animal.Transform, voice);
        StopFor(animal, animation);
    }

    /// <summary>The player wants to know what the apple means: it begs once more, and the hand shows the way.</summary>
    static void AskForFood(this Adult adult)
    {
        SoundManager.PlayRandom(adult.Transform, adult.pickUpSounds);
        if (adult.HasTime()) StopFor(adult, "needs/bodyFrontHungry01");
        adult.ShowBubble(HouseController.Instance!.hungerEmoticonAdult, AnimalAI.BubbleTime, null);
        TutorialManager.Instance?.ShowFridgeHint(adult, isAsked: true);
    }

    /// <summary>It strolls or stands about: nothing suffers when it stops for the player.</summary>
    public static bool HasTime(this GrownAnimal animal) => animal.behaviourState == ANIMAL_BEHAVIOUR_STATE.AI && animal.interactingItem is null
        && animal.bodyState is ANIMAL_BODY_STATE.None or ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Moving;

    static TrackEntry? Playing(GrownAnimal animal) => animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody);

    /// <summary>What it wanted to do is forgotten: it decides anew afterwards.</summary>
    static void StopFor(GrownAnimal animal, string? begin)
    {
        animal.GetInterrupted(instant: true, null);
        animal.IdleInPlace(loop: false, idlingDuration: 0, callback: null, begin: begin);
    }
}
