using static Mollips.GrownAnimal;

namespace Mollips;

/// <summary>The will of one grown creature: it decides what to do next, walks there, and keeps what it is at.</summary>
public sealed partial class AnimalAI
{
    /// <summary>Seconds of a need's bubble.</summary>
    public const float BubbleTime = 5;

    /// <summary>Seconds of a pause.</summary>
    const float IdleTime = 5;

    /// <summary>How often it looks for a free spot to stroll to before it gives up.</summary>
    const int RoamingTries = 51;

    readonly GrownAnimal animal;

    /// <summary>Carries it along its way.</summary>
    readonly WalkAgent navigation_agent;

    readonly DepthScaler? scaler;
    AIAction? action;

    /// <summary>What it has chosen by itself; none when somebody else has since given it something to do.</summary>
    AIAction? ownIdea;

    /// <summary>No way led to what it wanted.</summary>
    bool isPuzzled;

    public AnimalAI(GrownAnimal animal, WalkAgent agent)
    {
        this.animal = animal;
        navigation_agent = agent;
        scaler = animal.Get<DepthScaler>();
    }

    public delegate void ActionEndHandler();

    /// <summary>What it was at has ended.</summary>
    public event ActionEndHandler? ActionEndEvent;

    /// <summary>What it is at; none when it is free.</summary>
    public AIAction? currentAction
    {
        get => action.Living();
        set
        {
            HouseManager.Instance?.AddAnimalHouseData(animal.GetAnimalKey());
            action = value;
            if (value == null) return;
            lastAction = lastNonNullAction = value;
        }
    }

    /// <summary>What it chose last; none when the last decision found nothing to use.</summary>
    public AIAction? lastAction { get => field.Living(); private set; }

    /// <summary>What it did last, however long ago.</summary>
    public AIAction? lastNonNullAction { get => field.Living(); private set; }

    /// <summary>It is at something that it has chosen for fun.</summary>
    public bool IsAtPlay => currentAction is { } action && action == ownIdea && !IsInNeed;

    /// <summary>It sees to food or sleep.</summary>
    public bool IsInNeed => currentAction is ObjectOfInterest { objectType: not OOI_TYPE.GENERIC };

    public void ManualUpdate()
    {
        if (BehaviourUpdatesAI() && currentAction is null && animal.bodyState is not (ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Moving))
        {
            DecideNewAction();
        }

        if (animal.bodyState == ANIMAL_BODY_STATE.Moving && navigation_agent.Enabled) WatchWalk();
    }

    /// <summary>Starts an action that somebody else has chosen and tested.</summary>
    public void SelectAction(AIAction? action)
    {
        if (action == null)
        {
            Log.Error($"AnimalAI({animal.Name}) - SelectAction given a null AIAction");
            return;
        }

        currentAction = action;
        ownIdea = null;
        action.InvokeAction(animal, FinishActionSequence);
    }

    /// <summary>What it was at is over. It decides anew as soon as its body is free.</summary>
    public void FinishActionSequence(bool success)
    {
        Trace($" Finish Action Sequence (success: {success}).");
        currentAction = null;
        animal.interactingItem = null;
        ActionEndEvent?.Invoke();
    }

    /// <summary>
    /// Calls back when two things have happened, in either order: what this returns was called, and its action has ended.
    /// A use that somebody else began, as stories do, is none of its own.
    /// </summary>
    public Action? WithActionEnd(Action? callback)
    {
        if (currentAction is not ObjectOfInterest) return callback;
        bool isHalfDone = false;
        ActionEndEvent += OnActionEnd;
        return Signal;

        void OnActionEnd()
        {
            ActionEndEvent -= OnActionEnd;
            Signal();
        }

        void Signal()
        {
            Trace(isHalfDone ? " Interrupt Complete." : " Interrupt Callback Flag Set To True.");
            if (isHalfDone) callback?.Invoke();
            isHalfDone = true;
        }
    }

    /// <param name="strolled">How far to the right a stroll has just brought it; less than 0 to the left.</param>
    void DecideNewAction(float strolled = 0)
    {
        if (!BehaviourUpdatesAI()) return;
        Trace(" Deciding New Action.");
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true } stories)
        {
            // The stage belongs to whoever has a part.
            stories.Stage.Dismiss(animal);
            lastAction = null;
            Idle(canPlaySpecialAnim: false);
            return;
        }

        // A story may have kept it from asking.
        if (animal is Kid { readyToGrowUp: false } kid) kid.CheckGrowth(checkEat: true);
        currentAction = ownIdea = isPuzzled ? null : BehaviourSelector.SelectNextAction(animal);
        bool canPlaySpecialAnim = animal.IsBubbleShowing() || !SignalNeed();
        if (currentAction is { } chosen)
        {
            chosen.DeclareIntent(animal);
            chosen.InvokeAction(animal, FinishActionSequence);

            // No way leads there: it stands and thinks before it tries something else.
            isPuzzled = currentAction is null;
            return;
        }

        // Where it has just used something the next one wants to stand.
        HouseController house = HouseController.Instance!;
        Vector3 place = animal.Transform.Position;
        bool isInTheWay = lastAction is ObjectOfInterest || house.IsTaken(place, animal);
        bool isCalled = !HouseController.IsInSight(place.X) && house.IsMissed(animal);
        lastAction = null;
        if (animal is Kid { readyToGrowUp: true })
        {
            // The hand points at it: it stays there and waves.
            Idle(canPlaySpecialAnim: false, begin: "reactions/bodyFrontShop01");
            return;
        }

        bool mustGo = isInTheWay || isCalled, rests = isPuzzled || (!mustGo && Chance.Range(0, 100) >= 70);
        if (rests || !Roam(isCalled, mustGo ? 0 : strolled)) Idle(canPlaySpecialAnim);
        isPuzzled = false;
    }

    /// <summary>Whether it may act now.</summary>
    bool BehaviourUpdatesAI() => animal.behaviourState == ANIMAL_BEHAVIOUR_STATE.AI && BodyStateUpdatesAI();

    bool BodyStateUpdatesAI() => animal.bodyState is not
        (ANIMAL_BODY_STATE.Eating or ANIMAL_BODY_STATE.Jumping or ANIMAL_BODY_STATE.Falling or ANIMAL_BODY_STATE.Dragging);

    /// <summary>Says in a bubble what it wants most. False when it wants nothing.</summary>
    bool SignalNeed()
    {
        OOI_TYPE? wish = (currentAction as ObjectOfInterest)?.objectType;
        HouseController house = HouseController.Instance!;
        bool isHeard = !StoryTimeManager.IsPlaying;
        EmoticonItem emoticon;
        if (wish == OOI_TYPE.FOOD || (wish != OOI_TYPE.SLEEP && BehaviourSelector.IsHungryNearFood(animal)))
        {
            // When it finds nothing to eat, only the player can help.
            isHeard = isHeard && (wish == OOI_TYPE.FOOD || animal is not Adult adult || house.HearPlea(adult));
            emoticon = animal is Adult ? house.hungerEmoticonAdult : house.hungerEmoticonKid;
        }
        else if (wish == OOI_TYPE.SLEEP || animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) == 0)
        {
            emoticon = house.sleepEmoticon;
        }
        else
        {
            return false;
        }

        if (isHeard) animal.ShowBubble(emoticon, BubbleTime, null);
        return true;
    }

    /// <summary>Strolls to the side, or runs to the player. False when there is nowhere to go, or no way there.</summary>
    /// <param name="strolled">Which way it has just come: it goes on like that, for it only turns round after a rest.</param>
    bool Roam(bool isCalled, float strolled)
    {
        HouseController house = HouseController.Instance!;
        bool isMissed = house.IsMissed(animal);
        float from = animal.Transform.Position.X;
        Vector3? amongOthers = null;
        for (int i = 0; i < RoamingTries; i++)
        {
            // The player may be looking at a room that it does not enter, or at a crowd.
            bool isChoosy = i < RoamingTries / 2;
            if (!isChoosy && amongOthers is { } place) return Go(place);
            if (!isChoosy && strolled != 0) return false;
            Vector3 destination = DrawRoamingDestination(mayCome: isChoosy, isMissed);
            if (strolled * (destination.X - from) < 0 || !Walking.Nearest(destination, NearArea, out Vector3 ground)) continue;
            if (!house.CheckHouseAreaAccessibility(animal, ground)) continue;
            if (isChoosy && (house.IsTaken(ground, animal) || (isMissed && !HouseController.IsInSight(ground.X)))) continue;
            if (!isChoosy || !IsCrowded(ground, i)) return Go(ground);
            amongOthers = ground;
        }

        Log.Error("AnimalAI - Random destination selection has failed too many times.");
        return false;

        // A few keep the player company. The others look for places where nobody is, so that there is somebody in every room.
        bool IsCrowded(Vector3 place, int tries) =>
            house.CountCompany(place.X, animal) > (HouseController.IsInSight(place.X) ? 2 : tries / 4);

        bool Go(Vector3 ground)
        {
            Trace($" Selected Roaming. Target: {ground}.");
            const float Run = 0.8f;
            animal.WalkTo(ground, GoOn, movementSpeed: isCalled ? Run : -1);
            return animal.bodyState == ANIMAL_BODY_STATE.Moving;
        }

        void GoOn(bool success)
        {
            Trace($" Roaming Finished (success: {success})");
            if (success) DecideNewAction(strolled: animal.Transform.Position.X - from);
        }
    }

    Vector3 DrawRoamingDestination(bool mayCome, bool isMissed)
    {
        const float Far = 20, Near = 3, Deep = 1.5f;
        Vector3 place = animal.Transform.Position;
        float aside = Chance.Range(-Far, Far), view = Camera.Main!.Transform.Position.X, toPlayer = view - place.X;

        // It likes to be where the player looks. When nobody else is there, it comes from anywhere.
        if (mayCome && (isMissed || Chance.Range(0, 3) > 0))
        {
            aside = toPlayer + Chance.Range(-HouseController.SightRange, HouseController.SightRange);
            if (!isMissed) aside = Math.Clamp(aside, -Far, Far);
        }

        if (MathF.Abs(aside) < Near) aside = aside < 0 ? -Near : Near;
        float z = place.Z + Chance.Range(-Deep, Deep);
        return new Vector3(place.X + aside, Floor.HeightAt(z), z);
    }

    void Idle(bool canPlaySpecialAnim, string? begin = null)
    {
        Trace(" Selected Idling.");
        animal.IdleInPlace(loop: false, IdleTime, GoOn, canPlaySpecialAnim, begin);

        void GoOn(bool success)
        {
            Trace(" Finished Idling.");
            if (!success) return;
            FinishActionSequence(true);
            DecideNewAction();
        }
    }

    void Trace(string message) => TraceLogging.Log(TraceLogging.LogPrio.LOW, typeof(AnimalAI), animal.GetAnimalKey() + message);
}
