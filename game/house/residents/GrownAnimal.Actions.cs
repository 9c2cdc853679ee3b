namespace Mollips;

/// <content>What its body can do when somebody asks.</content>
public abstract partial class GrownAnimal
{
    /// <summary>Lets the coin fall that it holds out.</summary>
    Action? dropCoin;

    /// <summary>
    /// Walks to the floor below or above a point. On success the body state stays Moving until the next action changes it.
    /// </summary>
    public virtual void WalkTo(
        Vector3 target, Action<bool>? callback, bool animate = true, bool staticPosition = true, float movementSpeed = -1)
    {
        animalAI.GiveUpWalk();
        ChangeBodyState(ANIMAL_BODY_STATE.Moving);
        if (!agent.IsOnArea && Walking.Nearest(Transform.Position, AnimalMotor.FarthestFromArea, out Vector3 ground))
        {
            Transform.Position = ground;
            agent.Enabled = false;
            agent.Enabled = true;
        }

        AIAction? action = animalAI.currentAction;
        animalAI.movementCallback = End;
        if (animalAI.SetDestination(target, animate, staticPosition, movementSpeed)) bodyStateIsCustomAnimating = !animate;

        // There is no way: the walk ends before it began.
        else GetInterrupted(instant: false, null);

        void End(bool success)
        {
            animalAI.movementCallback = null;
            agent.ResetPath();
            if (success && animalAI.currentAction != action)
            {
                Log.Warning($"Caught walk callback with different actions. Old: {NameOf(action)}, New: {NameOf(animalAI.currentAction)}");
                callback?.Invoke(false);
                return;
            }

            bodyStateIsCustomAnimating = false;
            if (!success || callback is null) ChangeBodyState(ANIMAL_BODY_STATE.None);
            callback?.Invoke(success);
        }

        static string NameOf(AIAction? action) => action == null ? "null" : action.Name;
    }

    /// <summary>Jumps to a point of the world. How long and how high follows from the distance.</summary>
    public void Jump(Vector3 endpoint, float time, float height, bool instantStart, JumpLandingType landingType,
        Action<bool>? completionCallback, Action? landingCallback, string jumpSoundKey, string landingSoundKey)
    {
        const float Speed = 10;
        ChangeBodyState(ANIMAL_BODY_STATE.Jumping);
        jumpingController.JumpToDynamic(
            endpoint, Speed, landingType, jumpInLocalSpace: false, EndJumping(completionCallback), Land, instantStart);
        SoundManager.Play(Transform, Sounds.Effect(jumpSoundKey));

        void Land()
        {
            SoundManager.Play(Transform, Sounds.Effect(landingSoundKey));
            landingCallback?.Invoke();
        }
    }

    public void Bounce(int bounceAmount, float speed, float height, Action<bool>? completionCallback, float delay,
        Action? onBounceStart, Action? onBounceEnd)
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Jumping);
        jumpingController.Bounce(bounceAmount, speed, height, EndJumping(completionCallback), delay, onBounceStart, onBounceEnd);
    }

    /// <param name="callback">Whether it slept to the end, and which share of the time it slept.</param>
    public virtual void Sleep(float time, Action<bool, float>? callback) => StartSleep(time, (success, share) =>
    {
        if (success) CalculateChangeValue();
        callback?.Invoke(success, share);
    });

    public virtual void EatFood(string foodKey, Action? callback)
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Eating);
        SoundManager.PlayRandom(Transform, eat01);
        PlayAnimation("food/bodyFrontEat01", loop: false, AnimationTrack.TrackBody, () => EndMeal(callback));
    }

    /// <summary>Stands about for at least so many seconds, until the idle that plays then has ended.</summary>
    /// <param name="callback">Whether it was left in peace.</param>
    /// <param name="begin">An animation that leads into it.</param>
    public void IdleInPlace(bool loop, float idlingDuration, Action<bool>? callback, bool canPlaySpecialAnim = false, string? begin = null)
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Idle);
        bodyStateIsCustomAnimating = true;
        idleController.Begin(loop, idlingDuration, callback, canPlaySpecialAnim, begin);
    }

    /// <summary>Takes a coin out, shows it and lets it fall.</summary>
    public CollectibleReward DropCurrency(string currencyName, int amount, Vector3 dropForce, Action? onDropCurrency,
        bool showHintIfNotPickedUp)
    {
        ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        CollectibleReward reward = HouseController.Instance!.SpawnCollectableReward(Vector3.Zero, currencyName, amount,
            startInvisible: false, dropForce, showHintIfNotPickedUp, id: "", expires: true, dropAnimated: true);
        HoldObjectController? hands = Get<HoldObjectController>();
        hands?.AttachObjectToHand(reward.Owner, Hand.Left);
        dropCoin = () =>
        {
            ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.AI);
            hands?.RemoveAttachedObject();
            if (reward != null) reward.StartDropAnimation();
            onDropCurrency?.Invoke();
        };
        PlayAnimation("interactions/bodyLeftItemTakeout02", loop: false, AnimationTrack.TrackBody, DropCoin);
        return reward;
    }

    /// <summary>Flies straight into a place of a piece of furniture on which it was dropped.</summary>
    public void DropInto(Vector3 target, Action<bool>? callback, float speed)
    {
        AnalyticsWrapper.TrackEventOnce("Dragged Pet Into The Slot", "Dragged Pet Into The Slot");
        animalMotor.StartFlightInto(target, Land, speed);

        void Land(bool success)
        {
            if (success) SoundManager.Play(Transform, Sounds.Effect("M2-pet-drop"));
            callback?.Invoke(success);
        }
    }

    public override void PlayAnimation(string name, bool loop, AnimationTrack track, Action? onComplete = null,
        Action<float>? onProgress = null)
    {
        BeginAnimating(track);
        base.PlayAnimation(name, loop, track, onComplete, onProgress);
    }

    public override ISpineAnimationsController PlayAnimationUntil(string name, AnimationTrack track)
    {
        BeginAnimating(track);
        return base.PlayAnimationUntil(name, track);
    }

    public override void PlayAnimationFor(string name, int time, AnimationTrack track, Action? onComplete = null)
    {
        BeginAnimating(track);
        base.PlayAnimationFor(name, time, track, onComplete);
    }

    public override void PlayLoopAnimation(string name, int loopCount, AnimationTrack track, Action? onComplete = null)
    {
        BeginAnimating(track);
        base.PlayLoopAnimation(name, loopCount, track, onComplete);
    }

    /// <summary>A meal that was broken off counts too, but the body may be at something else by now.</summary>
    protected void EndMeal(Action? callback)
    {
        if (bodyState == ANIMAL_BODY_STATE.Eating) ChangeBodyState(ANIMAL_BODY_STATE.None);
        callback?.Invoke();
    }

    protected void StartSleep(float time, Action<bool, float> onEnd)
    {
        long now = Time.UnixNow;
        ChangeBodyState(ANIMAL_BODY_STATE.Sleeping);
        Direction side = interactingItem is { SleepersSit: true } ? Direction.Neutral : facingDirection;
        sleepController.StartSleepFor(new SleepData(now, now + (long)time), side, onEnd);
    }

    Action<bool> EndJumping(Action<bool>? callback) => success =>
    {
        ChangeBodyState(ANIMAL_BODY_STATE.None);
        callback?.Invoke(success);
    };

    void DropCoin()
    {
        Action? drop = dropCoin;
        dropCoin = null;
        drop?.Invoke();
    }

    void BeginAnimating(AnimationTrack track)
    {
        if (track == AnimationTrack.TrackBody && !bodyStateIsCustomAnimating) ChangeBodyState(ANIMAL_BODY_STATE.Animating);
    }
}
