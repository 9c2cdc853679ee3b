using Mollips;
using Mollips.DecorateMode;
using Quillotar;
using static Mollips.TutorialManager;

namespace Tests;

public sealed class HintTests : HouseVisit
{
    static ActionHintManager Hand => ActionHintManager.Instance!;

    [Fact]
    public void The_tutorial_only_goes_forward_and_is_saved()
    {
        List<TutorialStageProgress> told = [];
        OnTutorialProgressEvent listen = told.Add;
        OnTutorialProgress += listen;
        Own(tutorialStage: 2);
        Enter();
        TutorialManager.Instance!.SetCompletedTutorialStage(TutorialStageProgress.FeedFirstBaby);
        TutorialManager.Instance.SetCompletedTutorialStage(TutorialStageProgress.HatchFirstEgg);
        OnTutorialProgress -= listen;
        Assert.Equal([TutorialStageProgress.FeedFirstBaby], told);
        Restart();
        Assert.Equal(TutorialStageProgress.FeedFirstBaby, TutorialManager.Instance!.tutorialStage);
    }

    [Fact]
    public void The_hand_points_at_what_is_most_urgent()
    {
        Own(tutorialStage: 4);
        Enter();
        Transform place = Place(House.nurseryBed!.Transform.Position.X);
        ActionHint first = Point(place, 7)!;
        Assert.Null(Point(place, 8));
        Assert.Null(Point(place, 7));
        ActionHint second = Point(place, 5)!;
        Wait(0.1f);
        Assert.True(first == null);
        Assert.Same(second, Hand.GetActiveHint());
        Hand.HideHint(second);
        Wait(0.1f);
        Assert.Null(Hand.GetActiveHint());
    }

    /// <summary>Whenever a hint goes, the tutorial asks for the one of the box that waits.</summary>
    [Fact]
    public void Hints_that_call_for_each_other_come_to_an_end()
    {
        Own(tutorialStage: 2);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        Assert.Equal(8, Hand.GetActiveHint()!.priority);
        Hand.HideHints();
        Assert.Null(Hand.GetActiveHint());
        Wait(0.1f);
        Point(Place(0), 3);
        Wait(0.1f);
        Assert.Equal(3, Hand.GetActiveHint()!.priority);
    }

    /// <summary>The box waits all the time while something more urgent is shown.</summary>
    [Theory]
    [InlineData("withdrawn at once")]
    [InlineData("withdrawn later")]
    [InlineData("left with nothing to point at")]
    public void The_hand_comes_back_to_the_box(string how)
    {
        Own(tutorialStage: 2);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        Transform place = Place(0);
        ActionHint urgent = Point(place, 3)!;
        if (how != "withdrawn at once") Wait(1);
        if (how == "left with nothing to point at") place.Owner.Destroy();
        else Hand.HideHint(urgent);
        Wait(0.1f);
        Assert.Equal(8, Hand.GetActiveHint()?.priority);
    }

    [Fact]
    public void The_hand_comes_to_the_room_that_the_player_looks_at()
    {
        Own(tutorialStage: 6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        foreach (float x in (float[])[-44, -18, -75])
        {
            LookAt(x);
            WaitFor(() => Hand.GetActiveHint() is { IsShown: true });
            Assert.InRange(OnScreen(Hand.GetActiveHint()!.Transform.Position).X, 0, Screen.Width);
        }
    }

    /// <summary>The baby asks at once, but the machine has to make its bottles first.</summary>
    [Fact]
    public void The_hand_leads_from_the_milk_to_the_baby_as_soon_as_there_is_some()
    {
        Own(tutorialStage: 2, ("cat", AnimalManager.AnimalStage.Baby));
        SavedData.SetInt("nursery_milk_machine_unlocked", 1);
        Enter();
        Wait(5);
        Assert.Equal((0, null), (House.babyFoodMachine!.activeFoodItems, Hand.GetActiveHint()));
        Wait(10);
        Assert.Equal((3, 7), (House.babyFoodMachine.activeFoodItems, Hand.GetActiveHint()!.priority));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_taps_the_milk_or_the_hungry_baby_sees_at_once_what_to_do(bool tapsMilk)
    {
        Own(tutorialStage: 2, ("cat", AnimalManager.AnimalStage.Baby));
        SavedData.SetInt("nursery_milk_machine_unlocked", 1);
        Enter();
        LookAt(House.nurseryBed!.Transform.Position.X);
        WaitFor(static () => Hand.GetActiveHint() is { IsResting: true });
        SceneObject baby = House.GetAnimalObject("cat")!;
        Tap(OnScreen(tapsMilk ? House.babyFoodMachine!.Transform.Position + new Vector3(1.2f, 2.1f, 0) : Hands.Middle(baby.Get<Animal>()!)));
        Assert.True(Hand.GetActiveHint()!.IsShown);
    }

    [Theory]
    [InlineData(8.2f)]
    [InlineData(15)]
    public void A_hand_out_of_view_has_a_mark_at_the_edge_that_leads_there(float way)
    {
        Own(tutorialStage: 4);
        Enter();
        float start = Camera.Main!.Transform.Position.X;
        ActionHint hand = Point(Place(start + way), 3)!;
        Wait(1);
        ClickableUIHint mark = Scenes.Find<ClickableUIHint>()!;
        Assert.True(mark.Owner.IsActiveInHierarchy);

        // It stays while the hand rests.
        Wait(8);
        Assert.Equal((false, true), (hand.IsShown, mark.Owner.IsActiveInHierarchy));
        Vector3 at = Camera.Main.ToScreen(mark.Transform.Position);
        Assert.InRange(at.X, Screen.Width - 100, Screen.Width);
        Tap(at.XY());
        Wait(2);
        Assert.InRange(Camera.Main.Transform.Position.X, start + way - 5, start + way + 1);
        Assert.False(mark.Owner.IsActiveInHierarchy);
    }

    /// <summary>The hand moves on while the camera is on its way.</summary>
    [Fact]
    public void The_mark_of_a_hand_that_leads_somewhere_leads_to_where_it_begins()
    {
        Own(tutorialStage: 4);
        Enter();
        float start = Camera.Main!.Transform.Position.X;
        Transform seen = Place(start), hidden = Place(start + 18);
        foreach ((Transform from, Transform to) in new[] { (seen, hidden), (hidden, seen) })
        {
            Hand.HideHints();
            Hand.ShowHint(from, Vector3.Zero, to, Vector3.Zero, ActionHint.MoveType.OnlyForward, 0, priority: 3);
            ClickableUIHint? mark = null;
            for (float time = 0; time < 5 && mark is null; time += 0.1f)
            {
                Wait(0.1f);
                mark = SceneObject.Find("edge markers")!.GetInChildren<ClickableUIHint>();
            }

            if (mark is not null) Tap(OnScreen(mark.Transform.Position));
            Wait(2);
            Assert.InRange(Camera.Main.Transform.Position.X, from.Position.X - 1, from.Position.X + 1);
        }
    }

    /// <summary>A baby gets hungry also while nobody can feed it.</summary>
    [Fact]
    public void A_hand_that_is_asked_for_in_decorate_mode_waits_until_that_is_over()
    {
        Own(tutorialStage: 6);
        Enter();
        DecorateModePopUp decorating = Scenes.Find<DecorateModePopUp>()!;
        decorating.Open();
        ActionHint hand = Point(House.nurseryBed!.Transform, 3)!;
        Wait(2);
        Assert.False(hand.IsShown);
        decorating.Close();
        Assert.True(hand.IsShown);
    }

    /// <summary>Three rooms are open, so three new stories are offered; what was offered once stays so.</summary>
    [Fact]
    public void Stories_are_offered_a_few_at_a_time()
    {
        StoryTimeManagerData stories = new()
        {
            storyTimeDict =
                [new("1_story", new()), new("2_story", new()), new("3_story", new()), new("4_story", new()), new("5_story", new())],
        };
        stories.GetStoryTime("2_story")!.requirements = [new(StoryTimeRequirementType.Animal, "3cat")];
        stories.Enable();
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Kid));
        Enter();
        Assert.Equal(["1_story", "2_story", "3_story"], Offered());
        Restart();
        Assert.Equal(["1_story", "2_story", "3_story"], Offered());
        AnimalManager.Instance!.SetAnimalStage("cat", AnimalManager.AnimalStage.Adult);
        Wait(0.1f);
        Assert.Equal(["1_story", "3_story", "4_story"], Offered());

        string[] Offered() => [.. stories.Keys.Where(static key => HintManager.Instance!.GetStoryHint(key) is not null)];
    }

    /// <summary>Each hand that goes once brought a sign with it.</summary>
    [Fact]
    public void Only_a_sign_that_has_gone_is_replaced_and_the_nearest_has_the_mark()
    {
        const float Start = -54;
        new StoryTimeManagerData
        {
            storyTimeDict = [.. Enumerable.Range(1, 8).Select(static number => new DisplayKVP<StoryTimeScriptableObject>(
                $"{number}_story", new() { hintPos = new Vector3(Start + 30 - (2 * number), 0, -5) }))],
        }.Enable();
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        for (int i = 0; i < 5; i++)
        {
            Point(Place(0), 1);
            Hand.HideHints();
            Wait(0.1f);
        }

        Assert.Equal(3, StoryTimeManager.Instance!.ActiveStoryTimes.Count(static key => HintManager.Instance!.GetStoryHint(key) is not null));
        Wait(0.1f);
        Assert.True(SceneObject.Find("edge markers/3_story hint marker")!.IsActive);
        Assert.False(SceneObject.Find("edge markers/1_story hint marker")!.IsActive);
    }

    /// <summary>It would lead the finger out of the bubble that offers ways to a token.</summary>
    [Fact]
    public void The_hand_leaves_a_sign_that_was_pressed()
    {
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        Wait(4);
        HintManager.Instance!.GetStoryHint(HousePlan.FirstStory)!.OnHintPress();
        Wait(2);
        Assert.True(ItemPurchasePopUp.Instance!.isOpen);
        Assert.Null(Hand.GetActiveHint());
        ItemPurchasePopUp.Instance.Close();
        Wait(6);
        Assert.True(Hand.GetActiveHint()!.IsShown);
    }

    [Fact]
    public void Whoever_is_dropped_on_the_sign_of_a_story_falls_through_it()
    {
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        cat.Transform.Position = HintManager.Instance!.GetStoryHint(HousePlan.FirstStory)!.Transform.Position + (2 * Vector3.UnitY);
        cat.FallToFloor();
        WaitFor(() => cat.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Falling, atMost: 3);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void The_hand_points_at_nothing_below_a_window()
    {
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        SpriteRenderer hand = Point(Place(0), 1)!.Owner.GetInChildren<SpriteRenderer>()!;
        Wait(1);
        Assert.True(hand.Enabled);
        PetsCollectionUI.Instance!.Open();
        Wait(1);
        Assert.False(hand.Enabled);
        PetsCollectionUI.Instance.Close();
        Wait(1);
        Assert.True(hand.Enabled);
    }

    /// <summary>Eggs from the time before tokens buy nothing. What the player looks at needs no rays.</summary>
    [Fact]
    public void Rays_call_to_the_creatures_who_can_have_a_new_one_and_sees_nothing_else_to_do()
    {
        const float BetweenOffers = -33, Nursery = -58;
        Own(tutorialStage: 6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetInt(piece.Tag + "_unlocked", 1);
        SavedData.SetInt("Currency_egg", 3);
        Enter();
        LookAt(BetweenOffers);
        Wait(7);
        Assert.False(PetsHint.Instance!.IsOpen());
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 1);
        Wait(7);
        Assert.True(PetsHint.Instance.IsOpen());
        LookAt(Nursery);
        Wait(11);
        Assert.False(PetsHint.Instance.IsOpen());
    }

    [Fact]
    public void The_hand_leads_to_the_present_that_a_story_waits_for()
    {
        const float Kitchen = -25;
        Own(6, [.. CreatureCatalogue.Make().animalDict.Select(static creature => (creature.Key, AnimalManager.AnimalStage.Adult))]);
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 11)));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        LookAt(Kitchen);
        Wait(7);
        Assert.Equal("living_room_armchair", (Hand.GetActiveHint()?.Caller as ItemBox)?.item.itemTag);
    }

    static ActionHint? Point(Transform at, int priority) =>
        Hand.ShowHint(at, Vector3.Zero, null, Vector3.Zero, ActionHint.MoveType.Stacionary, 0, priority);

    static Transform Place(float x)
    {
        SceneObject place = new("place");
        place.Transform.Position = new Vector3(x, 0, 0);
        return place.Transform;
    }
}
