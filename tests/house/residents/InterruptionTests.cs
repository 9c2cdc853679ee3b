using Mollips;
using static Mollips.GrownAnimal;

namespace Tests;

/// <summary>Whatever a creature does when somebody takes it away from it, it lives on.</summary>
public sealed class InterruptionTests : PlaygroundVisit
{
    readonly EmptyAction nothing = new SceneObject("nothing").Add<EmptyAction>();

    public static TheoryData<ANIMAL_BODY_STATE> States =>
    [
        ANIMAL_BODY_STATE.Idle, ANIMAL_BODY_STATE.Moving, ANIMAL_BODY_STATE.Jumping, ANIMAL_BODY_STATE.Sleeping,
        ANIMAL_BODY_STATE.Falling,
    ];

    [Theory]
    [MemberData(nameof(States))]
    public void A_finger_takes_it_from_anything_and_lets_it_go_again(ANIMAL_BODY_STATE state)
    {
        Adult cat = AddIn(state);
        Assert.True(cat.IsInterruptible(isDrag: true));
        Vector3 finger = FingerOn(cat);
        cat.OnDragStart(finger);
        for (int i = 0; i < 20; i++)
        {
            finger += new Vector3(10, 0, 0);
            cat.OnDragContinue(finger, TouchPhase.Moved);
            World.Step(1f / 30);
        }

        Assert.Equal(ANIMAL_BODY_STATE.Dragging, cat.bodyState);
        Assert.InRange(Vector3.Distance(Camera.Main!.ToScreen(cat.Transform.Position) with { Z = 0 }, finger), 0, 130);
        cat.OnDragEnd(finger);
        AssertLives(cat);
    }

    [Theory]
    [InlineData(ANIMAL_BODY_STATE.Eating)]
    [InlineData(ANIMAL_BODY_STATE.Dragging)]
    public void No_finger_takes_it_from_a_meal_or_in_its_flight_into_a_place(ANIMAL_BODY_STATE state)
    {
        Adult cat = AddIn(state);
        Assert.False(cat.IsInterruptible(isDrag: true));
        AssertLives(cat);
    }

    [Theory]
    [MemberData(nameof(States))]
    [InlineData(ANIMAL_BODY_STATE.Eating)]
    [InlineData(ANIMAL_BODY_STATE.Dragging)]
    [InlineData(ANIMAL_BODY_STATE.Animating)]
    public void A_story_gets_it_at_once_and_gives_it_back(ANIMAL_BODY_STATE state)
    {
        Adult cat = AddIn(state);
        bool isReady = false;
        cat.GetReadyForStoryTime(nothing, () => isReady = true);
        Assert.True(isReady);
        Assert.Equal((ANIMAL_BEHAVIOUR_STATE.Manual, ANIMAL_BODY_STATE.None), (cat.behaviourState, cat.bodyState));
        Vector3 place = cat.Transform.Position;
        Wait(5);
        Assert.Equal(ANIMAL_BODY_STATE.None, cat.bodyState);
        Assert.Equal(0, Vector3.Distance(place, cat.Transform.Position), 0.01f);
        Assert.Equal("idle/bodyFrontIdle01", cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
        Assert.Equal(Floor.HeightAt(place.Z), place.Y, 0.01f);
        cat.EndStoryTime();
        AssertLives(cat);
    }

    [Fact]
    public void A_story_stops_it_dead_also_while_it_still_slows_down()
    {
        Adult cat = Add<Adult>("cat", -53, -4);
        cat.GetInterrupted(instant: true, null);
        cat.WalkTo(new Vector3(-40, 0, -4), null, movementSpeed: 1);
        Wait(1);
        cat.GetInterrupted(instant: false, null);
        Assert.NotEqual(ANIMAL_BODY_STATE.Moving, cat.bodyState);
        cat.GetReadyForStoryTime(nothing, null);
        Vector3 place = cat.Transform.Position;
        Wait(1);
        Assert.Equal(place, cat.Transform.Position);
    }

    [Fact]
    public void A_story_may_ask_again_for_one_that_it_has_put_to_bed()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.GetReadyForStoryTime(nothing, null);
        Bed bed = SceneObject.Find("bed")!.Get<Bed>()!;
        bed.ActivateSleep(cat, null);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        bool isReady = false;
        cat.GetReadyForStoryTime(nothing, () => isReady = true);
        Assert.True(isReady);
        cat.EndStoryTime();
        AssertLives(cat);
    }

    [Fact]
    public void A_story_takes_it_out_of_the_players_hand()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        Wait(1);
        Vector3 finger = FingerOn(cat);
        cat.OnDragStart(finger);
        Wait(0.5f);
        bool isReady = false;
        cat.GetReadyForStoryTime(nothing, () => isReady = true);
        Assert.True(isReady);
        Assert.Empty(HouseController.Instance!.draggedAnimals);
        float height = cat.Transform.Position.Y;
        cat.OnDragContinue(finger + new Vector3(200, 200, 0), TouchPhase.Moved);
        Wait(0.5f);
        cat.OnDragEnd(finger);
        Assert.Equal(height, cat.Transform.Position.Y);
        Assert.Equal(ANIMAL_BEHAVIOUR_STATE.Manual, cat.behaviourState);
        cat.EndStoryTime();
        AssertLives(cat);
    }

    [Fact]
    public void Let_go_by_a_hand_that_rests_it_lands_on_its_shadow()
    {
        Adult cat = Add<Adult>("cat", -42, -5);
        Wait(0.5f);
        Vector3 finger = FingerOn(cat), above = finger + new Vector3(-150, 300, 0);
        cat.OnDragStart(finger);
        for (int i = 0; i < 25; i++)
        {
            cat.OnDragContinue(Vector3.Lerp(finger, above, MathF.Min(i / 10f, 1)), i > 10 ? TouchPhase.Stationary : TouchPhase.Moved);
            World.Step(1f / 30);
        }

        // It still swings.
        Assert.NotEqual(0, cat.Transform.LocalAngle);
        Vector3 shadow = SceneObject.Find("cat_ADULT_Shadow")!.Transform.Position;
        int landings = 0;
        cat.FallEndEvent += () => landings++;
        cat.OnDragEnd(above);
        Assert.Equal(ANIMAL_BODY_STATE.Falling, cat.bodyState);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Idle);
        Assert.InRange(Vector3.Distance(shadow, cat.Transform.Position), 0, 0.1f);
        Assert.Equal(1, landings);
    }

    [Fact]
    public void A_coin_that_it_hands_over_falls_when_a_story_comes()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        Wait(0.5f);
        int coins = 0;
        CollectibleReward coin = cat.DropCurrency("star", 1, Vector3.UnitY, () => coins++, showHintIfNotPickedUp: false);
        Wait(0.3f);
        Assert.NotNull(coin.Transform.Parent);
        cat.GetReadyForStoryTime(nothing, null);
        Assert.Equal((1, ANIMAL_BEHAVIOUR_STATE.Manual), (coins, cat.behaviourState));
        Assert.Null(coin.Transform.Parent);
        cat.EndStoryTime();
        cat.DropCurrency("star", 1, Vector3.UnitY, () => coins++, showHintIfNotPickedUp: false);
        AssertLives(cat);
        Assert.Equal(2, coins);
    }

    [Fact]
    public void A_cancelled_drag_ends_in_a_fall_and_one_that_never_began_in_nothing()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        Wait(1);
        cat.OnDragCanceled(FingerOn(cat));
        Assert.Equal(ANIMAL_BEHAVIOUR_STATE.AI, cat.behaviourState);
        cat.OnDragStart(FingerOn(cat));
        Wait(0.2f);
        cat.OnDragCanceled(FingerOn(cat));
        Assert.Equal((ANIMAL_BEHAVIOUR_STATE.AI, ANIMAL_BODY_STATE.Falling), (cat.behaviourState, cat.bodyState));
        AssertLives(cat);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Hands_and_stories_at_any_moment_leave_nobody_behind(int seed)
    {
        Chance.Seed(seed);
        List<GrownAnimal> all = [];
        for (int i = 0; i < 6; i++)
        {
            all.Add(i % 3 == 2 ? Add<Kid>("kid " + i, -53 + (i * 2), -4) : Add<Adult>("adult " + i, -53 + (i * 2), -3));
        }

        for (int i = 0; i < 300; i++)
        {
            GrownAnimal animal = Chance.Pick(all);
            Wait(Chance.Range(0, 1.5f));
            if (Chance.Range(0, 4) == 0) PlayStory(animal);
            else if (animal.IsInterruptible(isDrag: true)) Drag(animal);
            AssertAllLive();
        }

        Wait(60);
        AssertAllLive();
        Assert.All(all, animal => Assert.Equal(ANIMAL_BEHAVIOUR_STATE.AI, animal.behaviourState));
    }

    void PlayStory(GrownAnimal animal)
    {
        animal.GetReadyForStoryTime(nothing, null);
        Wait(Chance.Range(0, 2f));
        animal.EndStoryTime();
    }

    static void Drag(GrownAnimal animal)
    {
        Vector3 finger = FingerOn(animal), way = new(Chance.Range(-25, 25), Chance.Range(-20, 25), 0);
        animal.OnDragStart(finger);
        for (int i = Chance.Range(0, 30); i > 0; i--)
        {
            finger += way;
            animal.OnDragContinue(finger, Chance.Range(0, 3) == 0 ? TouchPhase.Stationary : TouchPhase.Moved);
            World.Step(1f / 30);
        }

        if (Chance.Range(0, 5) == 0) animal.OnDragCanceled(finger);
        else animal.OnDragEnd(finger);
    }

    Adult AddIn(ANIMAL_BODY_STATE state)
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        if (state == ANIMAL_BODY_STATE.Falling)
        {
            cat.OnDragStart(FingerOn(cat));
            for (int i = 0; i < 20; i++)
            {
                cat.OnDragContinue(FingerOn(cat) + new Vector3(0, 300, 0), TouchPhase.Moved);
                World.Step(1f / 30);
            }

            cat.OnDragCanceled(FingerOn(cat));
            return cat;
        }

        if (state == ANIMAL_BODY_STATE.Dragging)
        {
            // Dropped over the bed it flies into it.
            Wait(0.2f);
            cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
            cat.OnDragStart(FingerOn(cat));
            cat.Transform.Position = SceneObject.Find("bed")!.Transform.Position + new Vector3(-1, 0.8f, -1);
            cat.OnDragEnd(FingerOn(cat));
            Assert.Equal(AnimalMotor.MOTOR_STATE.Fly, cat.animalMotor.state);
            return cat;
        }

        if (state == ANIMAL_BODY_STATE.Animating)
        {
            Wait(0.2f);
            cat.PlayAnimation("reactions/bodyFrontWin05", loop: true, AnimationTrack.TrackBody);
            return cat;
        }

        if (state == ANIMAL_BODY_STATE.Eating)
        {
            cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
            HouseController.Instance!.SpawnFood(new CollectibleData
            {
                type = CollectibleType.Food,
                key = "apple",
                position = new Vector3(-44, 0, -3),
                amount = 1,
            });
        }

        if (state is ANIMAL_BODY_STATE.Sleeping or ANIMAL_BODY_STATE.Jumping) cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => cat.bodyState == state, atMost: 1000);
        Wait(0.3f);
        return cat;
    }
}
