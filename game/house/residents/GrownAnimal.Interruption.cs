namespace Mollips;

/// <content>How whatever it does is stopped, so that it is free for something else.</content>
public abstract partial class GrownAnimal
{
    /// <summary>Whether somebody may take it away from what it does.</summary>
    public virtual bool IsInterruptible(bool isDrag)
    {
        if (behaviourState == ANIMAL_BEHAVIOUR_STATE.Manual) return false;
        if (behaviourState == ANIMAL_BEHAVIOUR_STATE.Tutorial) return true;
        if (interactingItem is { } item && !item.CanInterrupt(this, isDrag)) return false;
        return bodyState switch
        {
            ANIMAL_BODY_STATE.Jumping or ANIMAL_BODY_STATE.Falling or ANIMAL_BODY_STATE.Sleeping => isDrag,
            ANIMAL_BODY_STATE.Eating or ANIMAL_BODY_STATE.Dragging => false,
            _ => true,
        };
    }

    public override void GetInterrupted(bool instant, Action? callback)
    {
        TraceLogging.Log(TraceLogging.LogPrio.LOW, typeof(GrownAnimal), $"{animalKey} Getting Interrupted (state: {bodyState}).");
        if (instant)
        {
            DropCoin();

            // It may still slow down from its last walk.
            if (bodyState != ANIMAL_BODY_STATE.Moving) agent.Halt();
        }

        switch (bodyState)
        {
            case ANIMAL_BODY_STATE.Idle when interactingItem is { } item:
                item.Interrupt(this, instant, animalAI.WithActionEnd(callback));
                break;
            case ANIMAL_BODY_STATE.Moving:
                animalAI.InterruptMovement(instant, callback);
                break;
            case ANIMAL_BODY_STATE.Eating:
                StopEating(instant, InterruptUse(instant, callback));
                break;
            case ANIMAL_BODY_STATE.Jumping:
                jumpingController.End(instant, InterruptUse(instant, callback));
                break;
            case ANIMAL_BODY_STATE.Falling:
                animalMotor.InterruptFall(instant, callback);

                // Nobody has caught it: it would wait for its landing for ever.
                if (instant && bodyState == ANIMAL_BODY_STATE.Falling) ChangeBodyState(ANIMAL_BODY_STATE.None);
                break;
            case ANIMAL_BODY_STATE.Sleeping:
                sleepController.End(instant, InterruptUse(instant, callback));
                break;
            case ANIMAL_BODY_STATE.Dragging when instant:
                interactingItem?.Interrupt(this, instant, null);
                LetGo();
                animalMotor.InterruptDrag(instant, () => Free(callback));
                break;
            case ANIMAL_BODY_STATE.Dragging:
                animalMotor.InterruptDrag(instant, callback);
                break;
            case ANIMAL_BODY_STATE.Animating:
                StopAnimating(instant, InterruptUse(instant, callback));
                break;
            default:
                if (instant) Free(callback);
                else callback?.Invoke();
                break;
        }
    }

    /// <summary>It is free at once, and what the AI had chosen is over: else the AI would wait for its end for ever.</summary>
    void Free(Action? callback)
    {
        if (behaviourState != ANIMAL_BEHAVIOUR_STATE.Manual && interactingItem is null) animalAI.currentAction = null;
        callback?.Invoke();
    }

    /// <summary>Ends the use of an item, if there is one. Returns what to call when the body has stopped as well.</summary>
    Action? InterruptUse(bool instant, Action? callback)
    {
        if (interactingItem is not { } item) return callback;
        Action? signal = animalAI.WithActionEnd(callback);
        item.Interrupt(this, instant, null);
        return signal;
    }

    void StopEating(bool instant, Action? callback)
    {
        if (!instant)
        {
            WhenOver(skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody), callback);
            return;
        }

        // The routine of the meal runs on: its end tells the food.
        PlayStill();
        ChangeBodyState(ANIMAL_BODY_STATE.None);
        callback?.Invoke();
    }

    /// <summary>Waits on its feet and on free floor, wherever it was: else it would run or fly on the spot.</summary>
    void StandStill()
    {
        animalMotor.StandOnFloor();
        PlayStill();
    }

    void PlayStill() => spineAnimationsController.SetAnimation("idle/bodyFrontIdle01", (int)AnimationTrack.TrackBody, loop: true);

    void StopAnimating(bool instant, Action? callback)
    {
        if (!instant)
        {
            WhenOver(skeletonAnimation.Skeleton.State.Lowest, callback);
            return;
        }

        spineAnimationsController.PlayEmptyAnimation((int)AnimationTrack.TrackBody);
        ForgetAnimations();
        callback?.Invoke();
    }

    /// <summary>Calls back once, when an animation has reached its end or has had to make room.</summary>
    static void WhenOver(TrackEntry? entry, Action? callback)
    {
        if (entry is null || (entry.IsComplete && !entry.Loop))
        {
            callback?.Invoke();
            return;
        }

        entry.Completed += Tell;
        entry.Ended += Tell;

        void Tell(TrackEntry _)
        {
            entry.Completed -= Tell;
            entry.Ended -= Tell;
            callback?.Invoke();
        }
    }
}
