using Mollips;
using Quillotar;
using static Mollips.GrownAnimal;

namespace Tests;

/// <summary>What creatures choose to do, and what comes of it.</summary>
public sealed class ChoiceTests : PlaygroundVisit
{
    readonly Toy toy;
    readonly ObjectOfInterest use;

    public ChoiceTests()
    {
        SceneObject thing = new("toy") { Layer = GameLayers.ObjectOfInterest };
        thing.Transform.Position = new Vector3(-47, 0, -3);
        thing.Add(new BoxCollider2D());
        toy = thing.Add<Toy>();
        use = thing.Add(new ObjectOfInterest { action = toy.Play, baseScore = 20 });
    }

    [Fact]
    public void The_score_counts_needs_as_far_as_they_can_rise_and_the_way_in_full_steps()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        use.parameterChanges = [new(ANIMAL_NEEDS.ENERGY, 40), new(ANIMAL_NEEDS.FUN, 10), new(ANIMAL_NEEDS.HUNGER, -5)];
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 80);
        cat.SetNeedValue(ANIMAL_NEEDS.FUN, 95);
        cat.Transform.Position = toy.Transform.Position + new Vector3(4.2f, 0, 0);
        Assert.Equal(20 + 20 + 5 - 5 - 5, use.CalculateUtility(cat));
        use.EndAction(cat, success: false);
        Assert.Equal(80, cat.GetNeedValue(ANIMAL_NEEDS.ENERGY));
        use.EndAction(cat, success: true);
        Assert.Equal((100, 100), (cat.GetNeedValue(ANIMAL_NEEDS.ENERGY), cat.GetNeedValue(ANIMAL_NEEDS.FUN)));
    }

    [Fact]
    public void Creatures_seek_what_they_need_most_and_pass_over_what_was_in_vain_once()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        use.baseScore = 100;
        Assert.Equal(use, BehaviourSelector.SelectNextAction(cat));
        cat.animalAI.currentAction = use;
        Assert.NotEqual(use, BehaviourSelector.SelectNextAction(cat));

        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        AIAction? sleep = BehaviourSelector.SelectNextAction(cat);
        Assert.Equal("bed", sleep?.Name);
        cat.animalAI.currentAction = sleep;
        Assert.Equal(sleep, BehaviourSelector.SelectNextAction(cat));
        cat.animalAI.currentAction = null;
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.AI);
        toy.IsBusy = true;
        SceneObject.Find("bed")!.Get<ObjectOfInterest>()!.manualDisable = true;
        Wait(30);
        SceneObject.Find("bed")!.Get<ObjectOfInterest>()!.manualDisable = false;
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping, atMost: 60);
    }

    [Fact]
    public void Who_finds_nothing_to_eat_sleeps_or_plays()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        use.baseScore = 100;
        Assert.Equal(use, BehaviourSelector.SelectNextAction(cat));
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        Assert.Equal("bed", BehaviourSelector.SelectNextAction(cat)?.Name);
        HouseController.Instance!.SpawnFood(new CollectibleData
        {
            type = CollectibleType.Food,
            key = "apple",
            position = new Vector3(-40, 0, -3),
            amount = 1,
        });
        World.Step(1f / 30);
        Assert.Equal("meal", BehaviourSelector.SelectNextAction(cat)?.Name);
    }

    [Fact]
    public void A_use_that_fails_badly_still_tells_whoever_waits_for_it()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        List<bool> heard = [];
        cat.animalAI.currentAction = use;
        use.InvokeAction(cat, heard.Add);
        toy.IsBroken = true;
        Wait(10);
        Assert.Equal([true], heard);
        use.InvokeAction(cat, heard.Add);
        Assert.Equal([true, false], heard);
        toy.IsBroken = false;
        AssertLives(cat);
    }

    [Theory]
    [InlineData(90, true)]
    [InlineData(91, false)]
    public void Only_the_tired_stay_where_they_are_dropped_to_sleep(int energy, bool sleeps)
    {
        Adult cat = Add<Adult>("cat", -44, -5);
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, energy);
        cat.needUpdateInterval = 1000;
        Vector3 finger = FingerOn(cat);
        Vector3 bed = OnScreen(SceneObject.Find("bed")!.Transform.Position + new Vector3(-1, 1.6f, 0)).At(0);
        cat.OnDragStart(finger);
        for (int i = 0; i <= 30; i++)
        {
            cat.OnDragContinue(Vector3.Lerp(finger, bed, MathF.Min(i / 20f, 1)), TouchPhase.Moved);
            World.Step(1f / 30);
        }

        cat.OnDragEnd(bed);
        Wait(1);
        Assert.Equal(sleeps, cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        AssertLives(cat);
    }

    [Fact]
    public void The_first_kid_asks_to_grow_up_after_a_meal_and_grows_when_it_is_touched()
    {
        Kid kid = Add<Kid>("cat", -47, -3);
        Assert.False(kid.readyToGrowUp);
        kid.EatFood("bottle", null);
        WaitFor(() => kid.readyToGrowUp, atMost: 20);
        Assert.True(kid.IsBubbleShowing());
        float small = kid.Transform.LocalScale.X;
        kid.OnDragStart(Vector3.Zero);
        World.Step(1f / 30);
        Adult cat = HouseController.Instance!.GetAnimalObject("cat")!.Get<Adult>()!;
        kid.OnDragCanceled(Vector3.Zero);
        Wait(1);
        Assert.Equal((100, 100), (cat.GetNeedValue(ANIMAL_NEEDS.ENERGY), cat.GetNeedValue(ANIMAL_NEEDS.HUNGER)));
        Assert.InRange(cat.Transform.LocalScale.X / small, 1.3f, 1.6f);
        Assert.Equal("reactions/bodyFrontShop01", cat.skeletonAnimation.Skeleton.State.Current(0)?.AnimationName);
        Watch.Add(cat);
        AssertLives(cat);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_nap_helps_a_kid_to_grow_only_after_a_meal(bool hasEaten, int cycles)
    {
        Kid kid = Add<Kid>("cat", -47, -3);
        kid.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        if (hasEaten) kid.EatFood("apple", null);
        Wait(12);
        kid.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        kid.Sleep(2, null);
        Wait(15);
        Assert.Equal(cycles, SavedData.GetInt("Growth_Cycle_cat"));
    }

    [Fact]
    public void Idling_on_request_ends_by_itself_and_moving_to_another_room_at_once()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        IdleAction idle = new SceneObject("idle").Add<IdleAction>();
        cat.animalAI.SelectAction(idle);
        Wait(4);
        Assert.Equal((idle, ANIMAL_BODY_STATE.Idle), (cat.animalAI.currentAction, cat.bodyState));
        WaitFor(() => cat.animalAI.currentAction != idle);
        cat.animalAI.SelectAction(new SceneObject("move").Add<RoomMoveAction>());
        Assert.Null(cat.animalAI.currentAction);
        AssertLives(cat);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_adults_that_meet_are_less_lonely_and_live_on(bool isTakenAway)
    {
        Adult cat = Add<Adult>("cat", -50, -3), owl = Add<Adult>("owl", -44, -4);
        new SceneObject("meetings").Add<InteractionController>();
        Wait(0.5f);
        Assert.Equal([owl], BehaviourSelector.GetNearbyAnimals(cat));
        AnimalInteraction meeting = new SceneObject("meeting").Add(new AnimalInteraction { target = owl, baseScore = 20 });
        Assert.InRange(BehaviourSelector.CalculateInteractionUtility(meeting, cat, owl), 10, 19);
        foreach (Adult animal in (Adult[])[cat, owl]) animal.SetNeedValue(ANIMAL_NEEDS.SOCIAL, 20);
        foreach (Adult animal in (Adult[])[cat, owl]) animal.GetInterrupted(instant: true, null);
        owl.IdleInPlace(loop: false, idlingDuration: 30, callback: null);
        cat.animalAI.SelectAction(meeting);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Animating && owl.animalAI.currentAction == meeting);
        if (isTakenAway) owl.GetReadyForStoryTime(new SceneObject("nothing").Add<EmptyAction>(), null);
        WaitFor(() => cat.animalAI.currentAction != meeting);
        Assert.InRange(cat.GetNeedValue(ANIMAL_NEEDS.SOCIAL), 50, 70);
        Assert.Equal(isTakenAway, owl.GetNeedValue(ANIMAL_NEEDS.SOCIAL) <= 20);
        if (isTakenAway) owl.EndStoryTime();
        AssertLives(cat);
        AssertLives(owl);
    }

    /// <summary>Something to play with, which can be busy or broken.</summary>
    sealed class Toy : ItemBase
    {
        public bool IsBusy { get; set; }

        public bool IsBroken { get; set; }

        public void Play(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
        {
            animal.interactingItem = this;
            animal.PlayAnimation("idle/bodyFrontIdle01", loop: false, AnimationTrack.TrackBody, () => onComplete?.Invoke(animal, true));
        }

        public override void DeclareIntent(GrownAnimal animal, string target) { }

        public override void RemoveIntent(GrownAnimal animal)
        {
            if (IsBroken) throw new InvalidOperationException("on purpose");
        }

        public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

        public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

        public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => !IsBusy && target == nameof(Play);

        public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

        public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
    }
}
