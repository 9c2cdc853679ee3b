namespace Mollips;

/// <summary>Plays what two creatures do when they meet.</summary>
public sealed class InteractionController : Component
{
    const float MeetingTime = 2, FadeTime = 0.5f;

    public static InteractionController? Instance { get => field.Living(); private set; }

    /// <param name="callback">Whether the other one had time.</param>
    public void PlayRandomInteraction(GrownAnimal first, GrownAnimal second, Action<bool>? callback) => Run(Play(first, second, callback));

    protected override void Wake() => Instance = this;

    static IEnumerator<Wait> Play(GrownAnimal first, GrownAnimal second, Action<bool>? callback)
    {
        AIAction? meeting = first.animalAI.currentAction;
        first.PlayAnimation("sleep/bodyRightSleepStart01", loop: false, AnimationTrack.TrackBody);
        bool isTogether = second.IsInterruptible(isDrag: false);
        if (isTogether)
        {
            second.GetInterrupted(instant: true, null);
            second.animalAI.currentAction = meeting;
            second.PlayAnimation("sleep/bodyRightSleepEnd01", loop: false, AnimationTrack.TrackBody);
            yield return Wait.Seconds(MeetingTime);
        }

        GrownAnimal[] both = isTogether ? [first, second] : [first];
        foreach (GrownAnimal animal in both)
        {
            if (IsStillAtIt(animal)) animal.skeletonAnimation.Skeleton.State.SetEmpty((int)AnimationTrack.TrackBody, FadeTime);
        }

        yield return Wait.Seconds(FadeTime);
        foreach (GrownAnimal animal in both)
        {
            if (!IsStillAtIt(animal)) continue;
            animal.ChangeNeedValue(ANIMAL_NEEDS.ENERGY, -5);
            animal.ChangeNeedValue(ANIMAL_NEEDS.SOCIAL, 50);
            animal.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.None);
            animal.animalAI.currentAction = null;
        }

        callback?.Invoke(isTogether);

        // The player or a story may have taken one of them away.
        bool IsStillAtIt(GrownAnimal animal) => animal != null && animal.animalAI.currentAction == meeting;
    }
}
