using Mollips;
using static Mollips.GrownAnimal;

namespace Tests;

/// <summary>What holds for everything that creatures use.</summary>
public sealed class FurnitureUseTests : PlaygroundVisit
{
    /// <summary>Free floor of the nursery, where kids may go too.</summary>
    const float Place = -44, Depth = -2;

    readonly List<bool> ends = [];

    /// <summary>Each piece with a use, and with the use of whoever has to be there before.</summary>
    public static TheoryData<string, string, string?> Uses { get; } = new()
    {
        { "armchair", nameof(Armchair.ActivateSleep), null },
        { "armchair", nameof(Armchair.ActivateSwing), nameof(Armchair.ActivateSleep) },
        { "stroller", nameof(Stroller.ActivateSwing), nameof(Stroller.ActivateSleep) },
        { "bear-toy", nameof(BearToy.ActivatePoke), null },
        { "baby-gym", nameof(BabyGym.ActivateAdultInteraction), nameof(BabyGym.ActivateKidInteraction) },
        { "ball-pit", nameof(Ballpit.ActivateBallpit), null },
        { "toilet", nameof(Toilet.ActivateMPM), null },
        { "bookshelf", nameof(Bookshelf.ActivateDusting), null },
        { "bench", nameof(BenchHall.ActivateSleep), null },
        { "bench", nameof(BenchHall.ActivateHideInside), null },
        { "bench", nameof(BenchHall.ActivateHideBehind), null },
        { "bubble-machine", nameof(BubbleMachine.ActivateMPM), null },
        { "whiteboard", nameof(Whiteboard.ActivateDrawing), null },
        { "nursery-plant", nameof(NurseryPlant.ActivateWatering), null },
        { "sink", nameof(Sink.ActivateSink), null },
        { "piano", nameof(Piano.ActivatePiano), null },
    };

    [Theory]
    [MemberData(nameof(Uses))]
    public void A_whole_use_ends_well_and_leaves_the_place_free(string piece, string use, string? before)
    {
        (ObjectOfInterest thing, Adult cat) = Begin(piece, use, before);
        WaitFor(() => ends.Count > 0, atMost: 120);
        Assert.Equal([true], ends);
        WaitFor(() => cat.interactingItem is null && cat.bodyState != ANIMAL_BODY_STATE.Jumping);
        if (before is null) Assert.True(thing.CheckAvailability(cat, checkIntent: true));
        AssertLives(cat);
        Assert.Single(ends);
    }

    /// <summary>A finger takes the creature out in the middle, and lays it down elsewhere.</summary>
    [Theory]
    [MemberData(nameof(Uses))]
    public void Whoever_is_taken_away_is_free_at_once(string piece, string use, string? before)
    {
        for (float seconds = 0.2f; seconds < 6; seconds += 1.3f)
        {
            (ObjectOfInterest thing, Adult cat) = Begin(piece, use, before);
            Wait(seconds);
            if (ends.Count > 0) break;
            Vector3 finger = FingerOn(cat);
            cat.OnDragStart(finger);
            for (int i = 0; i < 20; i++)
            {
                cat.OnDragContinue(finger += new Vector3(-20, 0, 0), TouchPhase.Moved);
                World.Step(1f / 30);
            }

            Assert.Equal((1, ANIMAL_BODY_STATE.Dragging), (ends.Count, cat.bodyState));
            Assert.InRange(Vector2.Distance(OnScreen(cat.Transform.Position), finger.XY()), 0, 130);
            cat.OnDragEnd(finger);
            Wait(3);
            Assert.Null(cat.Transform.Parent);
            AssertAllLive();
            thing.Owner.Destroy();
            cat.Owner.Destroy();
            Wait(0.1f);
            ends.Clear();
        }
    }

    [Fact]
    public void Whoever_is_pulled_out_of_the_bench_is_seen_again()
    {
        (_, Adult cat) = Begin("bench", nameof(BenchHall.ActivateHideInside), before: null);
        float size = cat.Transform.LocalScale.X;
        WaitFor(() =>
        {
            Assert.Equal(size, cat.Transform.LocalScale.X, 0.02f);
            return !cat.skeletonAnimation.Enabled;
        });
        Kid owl = Add<Kid>("owl", Place + 1, Depth - 3);
        Assert.False(cat.interactingItem!.CheckAvailability(owl, nameof(BenchHall.ActivateSleep), checkIntent: false));
        cat.GetInterrupted(instant: true, null);
        Assert.True(cat.skeletonAnimation.Enabled);
        Assert.Equal(size, cat.Transform.LocalScale.Y, 0.02f);
        Assert.Equal([false], ends);
    }

    /// <summary>As in a bed.</summary>
    [Theory]
    [InlineData("armchair")]
    [InlineData("bench")]
    public void Whoever_is_woken_up_gets_out_and_has_rested(string piece)
    {
        (ObjectOfInterest thing, Adult cat) = Begin(piece, nameof(SleepItem.ActivateSleep), before: null);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        thing.LockAction(null);
        WaitFor(() => ends.Count > 0);
        Assert.Equal([true], ends);
        Assert.Null(cat.interactingItem);
    }

    /// <summary>Also one that is still in the air.</summary>
    [Theory]
    [InlineData(0.6f)]
    [InlineData(2.5f)]
    public void A_kid_that_swings_on_the_shelf_and_is_called_away_stands_before_it(float seconds)
    {
        ItemBase shelf = Build("bookshelf");
        Kid owl = Add<Kid>("owl", Place, Depth - 3);
        Wait(0.1f);
        Vector3 start = owl.Transform.Position;
        ((Bookshelf)shelf).ActivateHanging(owl, (_, success) => ends.Add(success));
        Wait(seconds);
        Assert.InRange(owl.Transform.Position.Y - shelf.Transform.Position.Y, 0, 3);
        shelf.InterruptAll(instant: false, "", null);
        WaitFor(() => ends.Count > 0);
        Assert.Equal([false], ends);
        Assert.InRange(Vector3.Distance(start, owl.Transform.Position), 0, 0.1f);
    }

    [Fact]
    public void Whoever_is_called_into_a_story_on_its_way_to_the_toilet_forgets_about_it()
    {
        for (float seconds = 0.3f; seconds < 2; seconds += 0.1f)
        {
            (ObjectOfInterest thing, Adult cat) = Begin("toilet", nameof(Toilet.ActivateMPM), before: null);
            Wait(seconds);
            cat.GetReadyForStoryTime(new SceneObject("story").Add<EmptyAction>(), null);
            Vector3 place = cat.Transform.Position;
            Wait(1.5f);
            Assert.Equal((null, place), (cat.interactingItem, cat.Transform.Position));
            thing.Owner.Destroy();
            cat.Owner.Destroy();
            Wait(0.1f);
        }
    }

    /// <summary>Nothing of its first game may go on in the second one.</summary>
    [Fact]
    public void A_kid_that_is_lifted_off_the_mat_and_put_back_plays_a_whole_game()
    {
        BabyGym gym = (BabyGym)Build("baby-gym");
        Kid owl = Add<Kid>("owl", Place, Depth - 3);
        owl.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Wait(0.1f);
        Play();
        Wait(20);
        Assert.Empty(ends);
        owl.GetInterrupted(instant: true, null);
        Play();
        Wait(20);
        Assert.Single(ends);

        void Play() => gym.ActivateKidInteraction(owl, (_, success) => ends.Add(success));
    }

    [Fact]
    public void Whoever_is_put_back_into_the_wheel_at_once_leaves_no_second_wash_running()
    {
        WashingMachine machine = (WashingMachine)Build("washing-machine");
        Adult cat = Add<Adult>("cat", Place, Depth - 3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Wait(0.1f);
        for (int i = 0; i < 2; i++)
        {
            cat.GetInterrupted(instant: true, null);
            machine.ActivateMPM(cat, null);
            WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Animating, atMost: 2);
        }

        cat.GetInterrupted(instant: true, null);
        Wait(5);
        Assert.DoesNotContain(machine.Owner.GetAllInChildren<SoundObject>(), static sound => sound.source.Loops);
    }

    [Fact]
    public void A_place_is_marked_for_whoever_is_held_as_soon_as_it_is_free()
    {
        Begin("sink", nameof(Sink.ActivateSink), before: null);
        Wait(1);
        Adult owl = Add<Adult>("owl", Place - 3, Depth - 3);
        Wait(0.1f);
        owl.OnDragStart(FingerOn(owl));
        Wait(0.1f);
        Assert.False(IsMarked());
        WaitFor(() => ends.Count > 0);
        Wait(0.1f);
        Assert.True(IsMarked());
    }

    [Fact]
    public void The_mark_on_a_place_goes_when_somebody_else_comes_first()
    {
        ToyAirplane plane = (ToyAirplane)Build("toy-airplane");
        Kid owl = Add<Kid>("owl", Place - 3, Depth - 3), cat = Add<Kid>("cat", Place, Depth - 3);
        Wait(0.1f);
        owl.OnDragStart(FingerOn(owl));
        Wait(0.1f);
        Assert.True(IsMarked());
        plane.ActivateAirplane(cat, null);
        Wait(0.1f);
        Assert.False(IsMarked());
    }

    [Theory]
    [InlineData("armchair", false)]
    [InlineData("armchair", true)]
    [InlineData("stroller", true)]
    [InlineData("bear-toy", true)]
    [InlineData("baby-gym", true)]
    [InlineData("ball-pit", false)]
    [InlineData("toilet", false)]
    [InlineData("bookshelf", false)]
    [InlineData("bookshelf", true)]
    [InlineData("bench", false)]
    [InlineData("toy-airplane", true)]
    [InlineData("bubble-machine", false)]
    [InlineData("washing-machine", false)]
    [InlineData("whiteboard", false)]
    [InlineData("whiteboard", true)]
    [InlineData("nursery-plant", false)]
    [InlineData("sink", false)]
    [InlineData("piano", false)]
    [InlineData("bath", false)]
    public void Whoever_is_dropped_on_it_uses_it_and_gets_out_in_front(string piece, bool isKid)
    {
        ItemBase item = Build(piece);
        GrownAnimal animal = isKid ? Add<Kid>("owl", Place - 3, Depth - 3) : Add<Adult>("cat", Place - 3, Depth - 3);
        animal.SetNeedValue(ANIMAL_NEEDS.ENERGY, 50);
        Wait(0.1f);
        Drop(animal, item.Transform.Position + Vector3.UnitY);
        Wait(2);
        Assert.Equal(item, animal.interactingItem);
        WaitFor(() => animal.interactingItem is null && animal.bodyState != ANIMAL_BODY_STATE.Jumping, atMost: 620);
        Assert.InRange(animal.Transform.Position.Z, Depth - 4, Depth);
        AssertLives(animal);
    }

    /// <summary>Also where the mark lies at the edge of the piece, or above it before a picture.</summary>
    [Theory]
    [InlineData("armchair")]
    [InlineData("nursery-plant")]
    public void Whoever_is_let_go_on_a_mark_takes_that_place(string piece)
    {
        const float Miss = 0.3f;
        ItemBase item = Build(piece);
        SceneObject picture = new("picture");
        picture.Transform.Position = item.Transform.Position + new Vector3(0, 4.3f, 4);
        picture.Add(new BoxCollider2D { Size = new Vector2(3, 2.4f), IsTrigger = true });
        Adult owl = Add<Adult>("owl", Place - 5, Depth - 3);
        Vector3[] marks = [default];
        for (int i = 0; i < marks.Length; i++)
        {
            owl.GetInterrupted(instant: true, null);
            owl.SetNeedValue(ANIMAL_NEEDS.ENERGY, 50);
            Wait(0.1f);
            owl.OnDragStart(FingerOn(owl));
            Wait(0.1f);
            marks = [.. HouseController.Instance!.slotHints.Where(hint => hint.IsHintActive() && hint.item == item.Transform).Select(static hint => hint.Transform.Position)];
            owl.OnDragCanceled(default);
            Drop(owl, marks[i] + new Vector3(Miss, 0.9f, 0));
            Wait(1);
            Assert.Equal(item, owl.interactingItem);
            Assert.InRange(Vector2.Distance(marks[i].XY(), owl.Transform.Position.XY()), 0, 0.5f);
        }
    }

    [Theory]
    [InlineData(50, true)]
    [InlineData(100, false)]
    public void A_kid_that_is_let_go_high_above_a_chair_comes_down_into_it_when_it_is_tired(int energy, bool sits)
    {
        ItemBase chair = Build("armchair");
        Kid owl = Add<Kid>("owl", Place - 3, Depth - 3);
        owl.SetNeedValue(ANIMAL_NEEDS.ENERGY, energy);
        Wait(0.1f);
        Drop(owl, chair.Transform.Position + new Vector3(0, 5, 0));
        Wait(2);
        Assert.Equal(sits ? chair : null, owl.interactingItem);
    }

    [Fact]
    public void A_kid_that_is_lifted_a_little_behind_a_toy_comes_down_where_it_stood()
    {
        Build("toy-airplane");
        Kid owl = Add<Kid>("owl", Place, Depth + 4);
        Wait(0.1f);
        Drop(owl, owl.skeletonAnimation.WorldBounds.Centre + new Vector3(0, 0.6f, 0));
        Wait(2);
        Assert.Null(owl.interactingItem);
        Assert.InRange(owl.Transform.Position.Z, Depth + 2, Depth + 5);
    }

    [Theory]
    [InlineData("bear-toy")]
    [InlineData("bench")]
    public void Where_only_the_tired_may_sleep_no_mark_invites_a_wakeful_kid(string piece)
    {
        Build(piece);
        Kid owl = Add<Kid>("owl", Place - 3, Depth - 3);
        owl.SetNeedValue(ANIMAL_NEEDS.ENERGY, 100);
        Wait(0.1f);
        owl.OnDragStart(FingerOn(owl));
        Wait(0.1f);
        Assert.False(IsMarked());
    }

    /// <summary>Carries it there with a finger and lets go.</summary>
    static void Drop(GrownAnimal animal, Vector3 place)
    {
        Vector3 finger = FingerOn(animal), goal = OnScreen(place).At(0);
        animal.OnDragStart(finger);
        for (int i = 0; i <= 30; i++)
        {
            animal.OnDragContinue(Vector3.Lerp(finger, goal, MathF.Min(i / 20f, 1)), TouchPhase.Moved);
            World.Step(1f / 30);
        }

        animal.OnDragEnd(goal);
    }

    static bool IsMarked() => HouseController.Instance!.slotHints.Exists(static hint => hint.IsHintActive());

    static ItemBase Build(string piece) =>
        (Array.Find(HousePlan.Furniture, known => known.Drawing == piece) with { X = Place, Z = Depth }).Place();

    (ObjectOfInterest Thing, Adult Cat) Begin(string piece, string use, string? before)
    {
        ItemBase item = Build(piece);
        Wait(0.1f);
        if (before is not null)
        {
            Kid kid = Add<Kid>("owl", Place + 1, Depth - 3);
            kid.GetInterrupted(instant: true, null);
            kid.SetNeedValue(ANIMAL_NEEDS.ENERGY, 50);
            kid.animalAI.SelectAction(Find(before));
            WaitFor(() => kid.interactingItem == item);
            Wait(2);
        }

        Adult cat = Add<Adult>("cat", Place - 1, Depth - 3);
        cat.GetInterrupted(instant: true, null);
        ObjectOfInterest thing = Find(use);
        cat.animalAI.currentAction = thing;
        thing.InvokeAction(cat, success =>
        {
            ends.Add(success);
            cat.animalAI.FinishActionSequence(success);
        });
        return (thing, cat);

        ObjectOfInterest Find(string name) => item.Owner.GetAll<ObjectOfInterest>().Find(thing => thing.action!.Method.Name == name)!;
    }
}
