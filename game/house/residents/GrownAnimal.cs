namespace Mollips;

/// <summary>A creature that walks about the house by itself: a kid or an adult.</summary>
public abstract partial class GrownAnimal : Animal, IDraggable
{
    public SoundItem? eatStart01, eatEnd01;
    public SoundItem[] eat01 = [];

    public AnimalAI animalAI = null!;
    public AnimalFoamController foamController = null!;
    public AnimalMotor animalMotor = null!;
    public SleepController sleepController = null!;
    public JumpingController jumpingController = null!;
    public IdleController idleController = null!;
    public WalkController movementController = null!;

    /// <summary>The present body state plays its own animations. Else each one that is played makes the state Animating.</summary>
    protected bool bodyStateIsCustomAnimating;

    protected readonly AnimalParams animalParams = new();
    protected FingerGrip grip = null!;

    WalkAgent agent = null!;
    ANIMAL_BODY_STATE currentBodyState;
    Vector3 prevPos;

    public delegate void BodyStateChangeHandler(ANIMAL_BODY_STATE oldState, ANIMAL_BODY_STATE newState);

    public delegate void FallEndHandler();

    public event BodyStateChangeHandler? BodyStateChangeEvent;

    public event FallEndHandler? FallEndEvent;

    /// <summary>Who decides what it does.</summary>
    public enum ANIMAL_BEHAVIOUR_STATE
    {
        None = 0,
        AI = 1,

        /// <summary>A finger, a machine, a story.</summary>
        Manual = 2,

        /// <summary>It waits at the door of the first minigame.</summary>
        Tutorial = 3,
    }

    /// <summary>What its body does.</summary>
    public enum ANIMAL_BODY_STATE
    {
        None = 0,
        Idle = 1,
        Moving = 2,
        Eating = 3,
        Jumping = 4,
        Falling = 5,
        Sleeping = 6,
        Dragging = 7,

        /// <summary>Something else plays an animation on the whole body.</summary>
        Animating = 8,
        Communicating = 9,
    }

    public ANIMAL_BEHAVIOUR_STATE behaviourState { get; set; }

    public ANIMAL_BODY_STATE bodyState { get => currentBodyState; set => ChangeBodyState(value); }

    /// <summary>Where it moved last.</summary>
    public Direction facingDirection { get; private set; }

    /// <summary>The furniture or machine that it uses now.</summary>
    public ItemBase? interactingItem { get => field.Living(); set; }

    public override void Init(string animalKey)
    {
        base.Init(animalKey);
        animalParams.Init();
        sleepController.Init();
        jumpingController.Init();
        movementController.Init(onStep: null, onSlide: null, isBird: animalType == AnimalData.AnimalType.Bird);
        bool isTutorialAnimal = TutorialManager.Instance?.tutorialStage == TutorialManager.TutorialStageProgress.FirstStoryCompleted
            && animalKey == HouseController.TutorialAnimalKey;
        ChangeBehaviourState(isTutorialAnimal ? ANIMAL_BEHAVIOUR_STATE.Tutorial : ANIMAL_BEHAVIOUR_STATE.AI);
        ChangeBodyState(ANIMAL_BODY_STATE.None);
        Run(DrainNeeds());
    }

    public void ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE newState) => behaviourState = newState;

    public void ChangeBodyState(ANIMAL_BODY_STATE newState)
    {
        ANIMAL_BODY_STATE oldState = currentBodyState;
        if (newState == oldState) return;
        LeaveBodyState(oldState);
        EnterBodyState(newState, oldState);
        BodyStateChangeEvent?.Invoke(oldState, newState);
        currentBodyState = newState;
    }

    public virtual int GetPriority() => 49;

    public Transform GetTransform() => Transform;

    public void EnableDisableNavmeshAgent(bool state) => agent.Enabled = state;

    public int GetNeedValue(ANIMAL_NEEDS type) => animalParams.GetNeedValue(type);

    public void SetNeedValue(ANIMAL_NEEDS type, int amount) => animalParams.SetNeedValue(type, amount);

    public void ChangeNeedValue(ANIMAL_NEEDS type, int amount) => animalParams.ChangeNeedValue(type, amount);

    public int GetParamValue(ANIMAL_PARAMS type) => animalParams.GetParamValue(type);

    public AnimalParams GetAnimalParams() => animalParams;

    /// <summary>Adds the bath's foam to what it wears; how much of it shows is up to the foam controller.</summary>
    public void ActivateFoamSkin() => skinController.AddActiveSkin("bath");

    /// <summary>Hides it where nobody can see it, or shows it again, and its hat with it.</summary>
    public void Show(bool isSeen)
    {
        skeletonAnimation.Enabled = isSeen;
        if (isSeen) Get<HatController>()?.ShowHat();
        else Get<HatController>()?.HideHat();
    }

    public override void GetReadyForStoryTime(EmptyAction emptyAction, Action? onComplete)
    {
        // A story may ask again for one that it has placed already.
        bool isInStory = behaviourState == ANIMAL_BEHAVIOUR_STATE.Manual && animalAI.currentAction is EmptyAction;
        ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        MPMManager.Instance?.TryLockAnimal(animalKey);
        if (IsBubbleShowing()) HideBubble(instant: true, null);
        GetInterrupted(instant: true, () =>
        {
            // A finger that had to let go has restored the state from before the drag.
            ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
            animalAI.movementCallback = null;
            animalAI.currentAction = emptyAction;
            ChangeBodyState(ANIMAL_BODY_STATE.None);
            if (!isInStory) StandStill();
            onComplete?.Invoke();
        });
    }

    public override void EndStoryTime()
    {
        ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.AI);
        GetInterrupted(instant: true, null);
        animalAI.currentAction = null;
        if (agent.Enabled) animalAI.InterruptMovement(instant: true, null);
        HouseController house = HouseController.Instance!;
        Vector3 place = Transform.Position;
        if (!house.CheckHouseAreaAccessibility(this, place)) place = house.FindSpot(this);
        Transform.SetParent(null);
        Transform.Position = place;
        animalMotor.StandOnFloor();
        bodyStateIsCustomAnimating = false;

        // A fall that was stopped in the air has no landing that would free it.
        ChangeBodyState(ANIMAL_BODY_STATE.None);
        base.EndStoryTime();
    }

    protected override void Wake()
    {
        agent = Get<WalkAgent>()!;
        animalAI = new AnimalAI(this, agent);
        foamController = new AnimalFoamController(this);
        idleController = new IdleController(this);
        grip = new FingerGrip(this);
        animalMotor = Get<AnimalMotor>()!;
        eyeController = Get<EyeController>();
        sleepController = Get<SleepController>()!;
        jumpingController = Get<JumpingController>()!;
        movementController = Get<WalkController>()!;
        dialogController = Get<DialogController>();
        prevPos = Transform.Position;
    }

    protected override void Update()
    {
        animalAI.ManualUpdate();
        if (bodyState is ANIMAL_BODY_STATE.Falling or ANIMAL_BODY_STATE.Dragging) animalMotor.ManualUpdate();
        Vector3 place = Transform.Position;
        if (place.X != prevPos.X) facingDirection = place.X < prevPos.X ? Direction.Left : Direction.Right;
        prevPos = place;
        idleController.Update();
        foamController.Update();
    }

    /// <summary>Nothing that moves it may take it through the floor or out of the room.</summary>
    protected override void LateUpdate()
    {
        Vector3 place = Transform.Position;
        float z = Math.Clamp(place.Z, Floor.Front, Floor.Back);
        Vector3 kept = new(place.X, MathF.Max(place.Y, Floor.HeightAt(z)), z);
        if (kept != place) Transform.Position = kept;
    }

    protected override void OnVisible()
    {
        skeletonAnimation.Skeleton.ToRest();
        foamController.ApplyFoamAmount();
    }

    void SubtractStandardNeedAmount()
    {
        if (bodyState != ANIMAL_BODY_STATE.Sleeping) ChangeNeedValue(ANIMAL_NEEDS.ENERGY, -changeValue);
        ChangeNeedValue(ANIMAL_NEEDS.FUN, -2 * changeValue);
        ChangeNeedValue(ANIMAL_NEEDS.SOCIAL, -2 * changeValue);
        ChangeNeedValue(ANIMAL_NEEDS.HUNGER, -changeValue);
    }

    IEnumerator<Wait> DrainNeeds()
    {
        Wait interval = Wait.Seconds(needUpdateInterval);
        while (true)
        {
            yield return interval;
            SubtractStandardNeedAmount();
        }
    }

    void LeaveBodyState(ANIMAL_BODY_STATE state)
    {
        switch (state)
        {
            case ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Eating:
                bodyStateIsCustomAnimating = false;
                break;
            case ANIMAL_BODY_STATE.Moving:
                bodyStateIsCustomAnimating = false;
                movementController.End(instant: false, null);
                break;
            case ANIMAL_BODY_STATE.Falling or ANIMAL_BODY_STATE.Dragging:
                animalMotor.StopMoving();
                break;
        }
    }

    void EnterBodyState(ANIMAL_BODY_STATE state, ANIMAL_BODY_STATE from)
    {
        switch (state)
        {
            case ANIMAL_BODY_STATE.None when from == ANIMAL_BODY_STATE.Falling:
                FallEndEvent?.Invoke();
                break;
            case ANIMAL_BODY_STATE.Moving:
                agent.Enabled = true;
                agent.MovesTransform = true;
                break;
            case ANIMAL_BODY_STATE.Eating:
                bodyStateIsCustomAnimating = true;
                break;
            case ANIMAL_BODY_STATE.Dragging:
                if (cachedBehaviourState == ANIMAL_BEHAVIOUR_STATE.AI) animalAI.currentAction = null;
                agent.Enabled = false;
                break;
            case ANIMAL_BODY_STATE.Jumping or ANIMAL_BODY_STATE.Animating:
                agent.Enabled = false;
                break;
        }
    }
}
