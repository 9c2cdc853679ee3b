using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HouseTouchTests : HouseVisit
{
    /// <summary>Floor with nothing on it, in the first view.</summary>
    static readonly Vector2 free = new(700, 60);

    [Fact]
    public void The_house_follows_the_finger_up_to_its_ends()
    {
        Own(4);
        Enter();
        float start = View.currentActiveCam.Transform.Position.X;
        Drag(free, free - new Vector2(400, 0));
        Assert.Equal(start + 4, View.currentActiveCam.Transform.Position.X, 0.01f);
        for (int i = 0; i < 12; i++) Drag(new Vector2(100, 60), new Vector2(1500, 60));
        Assert.Equal(-120 + 8, View.currentActiveCam.Transform.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_house_follows_a_quick_finger_all_the_way(bool isOnFurniture)
    {
        Own(4);
        Enter();
        float start = View.currentActiveCam.Transform.Position.X;
        Vector2 from = isOnFurniture ? OnScreen(House.nurseryBed!.Transform.Position + Vector3.UnitY) : free;
        Input.Began(1, from);
        Step();
        for (int i = 1; i <= 2; i++)
        {
            Input.Moved(1, from - new Vector2(i * 200, 0));
            Step();
        }

        Assert.Equal(start + 4, View.currentActiveCam.Transform.Position.X, 0.01f);
    }

    /// <summary>On a slow machine.</summary>
    [Fact]
    public void A_push_or_pull_that_is_over_within_a_frame_goes_all_the_way()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Transform cat = Creature("cat").Transform, cheese = House.SpawnFood(new CollectibleData { key = "cheese" }).Transform;
        foreach (Transform thing in (Transform[])[cat, cheese])
        {
            Vector3 home = thing.Position = new Vector3(-56, Floor.HeightAt(-5), -5);
            Vector2 from = OnScreen(home + new Vector3(0, 0.4f, 0));
            Flick(from, from + new Vector2(-300, 200));
            Wait(2);
            Assert.Equal(home.X - 2.5f, thing.Position.X, 0.5f);
        }

        float start = View.currentActiveCam.Transform.Position.X;
        Flick(free, free - new Vector2(400, 0));
        Assert.Equal(start + 4, View.currentActiveCam.Transform.Position.X, 0.01f);

        static void Flick(Vector2 from, Vector2 to)
        {
            const float SlowFrame = 1f / 12;
            Input.Began(1, from);
            World.Step(SlowFrame);
            Input.Moved(1, to);
            Input.Ended(1, to);
            World.Step(SlowFrame);
        }
    }

    [Theory]
    [InlineData(12)]
    [InlineData(60)]
    public void A_hand_that_trembles_does_not_turn_what_it_holds(int framesPerSecond)
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        Vector2 from = OnScreen(cat.Transform.Position + Vector3.UnitY), hand = from + new Vector2(-200, 250);
        Carry(from, hand);
        Wait(1);
        HashSet<string?> seen = [];
        for (int i = 0; i < 2 * framesPerSecond; i++)
        {
            const float Tremble = 10, TimesASecond = 7;
            Input.Moved(1, hand + new Vector2(Tremble * MathF.Sin(MathF.Tau * TimesASecond * i / framesPerSecond), 0));
            World.Step(1f / framesPerSecond);
            seen.Add(cat.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName);
        }

        Assert.Single(seen);
    }

    [Fact]
    public void The_newest_finger_moves_the_house_and_gives_it_back_without_a_jump()
    {
        Own(4);
        Enter();
        float start = View.currentActiveCam.Transform.Position.X;
        Carry(free, free - new Vector2(100, 0), finger: 1);
        Carry(free, free - new Vector2(200, 0), finger: 2);
        Carry(free - new Vector2(100, 0), free - new Vector2(500, 0), finger: 1, isDown: true);
        Assert.Equal(start + 3, View.currentActiveCam.Transform.Position.X, 0.01f);
        Input.Ended(2, free - new Vector2(200, 0));
        Carry(free - new Vector2(500, 0), free - new Vector2(600, 0), finger: 1, isDown: true);
        Assert.Equal(start + 4, View.currentActiveCam.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void A_creature_is_carried_about_and_lands_where_it_is_let_go()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        Vector2 from = OnScreen(cat.Transform.Position + Vector3.UnitY), to = new(600, 300);
        Carry(from, to);
        Wait(0.5f);
        Assert.True(House is { isMollipBeingDragged: true, isAdultBeingDragged: true, isKidBeingDragged: false });
        Assert.Same(View.vCamList[1], View.currentActiveCam);
        Assert.InRange(Vector2.Distance(OnScreen(cat.Transform.Position), to), 0, 160);

        Input.Ended(1, to);
        Wait(2);
        Assert.False(House.isMollipBeingDragged);
        Assert.Same(View.vCamList[0], View.currentActiveCam);
        Assert.Null(cat.Transform.Parent);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void Held_at_the_edge_of_the_view_a_creature_travels_through_the_house()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        Carry(OnScreen(cat.Transform.Position + Vector3.UnitY), new Vector2(1560, 400));
        Wait(6);
        Assert.InRange(cat.Transform.Position.X, -15, 0);
        Assert.InRange(OnScreen(cat.Transform.Position).X, 1400, 1600);

        // The other hand pushes the house, and what is carried stays where it is on the screen.
        Vector2 before = OnScreen(cat.Transform.Position);
        Carry(new Vector2(800, 60), new Vector2(1200, 60), finger: 2);
        Assert.InRange(Vector2.Distance(before, OnScreen(cat.Transform.Position)), 0, 20);
        Assert.Same(View.vCamList[0], View.currentActiveCam);
        Input.Ended(2, new Vector2(1200, 60));
        Wait(0.1f);
        Assert.Same(View.vCamList[1], View.currentActiveCam);
    }

    [Fact]
    public void A_thumb_that_holds_the_screen_does_not_hold_the_house()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Input.Began(2, free);
        Wait(0.3f);
        Carry(OnScreen(Creature("cat").Transform.Position + Vector3.UnitY), new Vector2(1560, 400));
        float view = Camera.Main!.Transform.Position.X;
        for (int i = 0; i < 90; i++)
        {
            Input.Moved(2, free + new Vector2(i % 2 * 3, 0));
            Step();
        }

        Assert.True(Camera.Main.Transform.Position.X > view + 5);
    }

    [Fact]
    public void Thumb_and_forefinger_carry_a_creature_together()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Transform cat = Creature("cat").Transform;
        Vector3 home = cat.Position = new Vector3(-58, Floor.HeightAt(-5), -5);
        Vector2 forefinger = OnScreen(home + Vector3.UnitY), thumb = forefinger - new Vector2(60, 60);
        Input.Began(1, forefinger);
        Input.Began(2, thumb);
        for (int i = 1; i <= 15; i++)
        {
            Step();
            Input.Moved(1, forefinger + new Vector2(i * 20, 0));
            Input.Moved(2, thumb + new Vector2(i * 20, 0));
        }

        Wait(0.5f);
        Assert.Equal(home.X + 3, cat.Position.X, 0.5f);
    }

    [Fact]
    public void A_forefinger_takes_a_creature_also_while_the_thumb_is_on_the_machine_behind_it()
    {
        SavedData.SetInt("nursery_milk_machine_unlocked", 1);
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        float x = House.babyFoodMachine!.Transform.Position.X;
        LookAt(x);
        cat.Transform.Position = new Vector3(x, Floor.HeightAt(-4), -4);
        Vector2 head = OnScreen(cat.Transform.Position + new Vector3(0, 2.2f, 0));
        Input.Began(2, head + new Vector2(150, 40));
        Carry(head, head + new Vector2(100, 0), finger: 1);
        Wait(0.1f);
        Assert.Equal(GrownAnimal.ANIMAL_BODY_STATE.Dragging, cat.bodyState);
    }

    [Fact]
    public void A_long_press_that_trembles_is_answered()
    {
        Own(4);
        Enter();
        PressTrembling(OnScreen(House.nurseryBed!.Transform.Position + Vector3.UnitY));
        Assert.NotNull(SceneObject.Find("echo"));
    }

    [Fact]
    public void The_house_waits_for_a_hand_that_hesitates_at_its_side()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        cat.Transform.Position = new Vector3(Camera.Main!.Transform.Position.X + 6.5f, Floor.HeightAt(-4), -4);
        Vector2 hand = OnScreen(cat.Transform.Position + Vector3.UnitY);
        float view = Camera.Main.Transform.Position.X;
        Carry(hand, hand + new Vector2(0, 60));
        Wait(2);
        Assert.Equal(view, Camera.Main.Transform.Position.X, 0.01f);

        // Once it has been in the middle, it takes the house along.
        Carry(hand, new Vector2(800, 400), isDown: true);
        Wait(0.3f);
        Carry(new Vector2(800, 400), hand, isDown: true);
        Wait(1);
        Assert.True(Camera.Main.Transform.Position.X > view + 1);
    }

    [Fact]
    public void Whoever_is_touched_stands_still_answers_and_goes_on()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        WaitFor(() => cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Moving);
        Vector2 finger = OnScreen(cat.Transform.Position + Vector3.UnitY);
        Input.Began(1, finger);
        Wait(0.2f);
        Vector3 place = cat.Transform.Position;
        Wait(1.5f);
        Assert.Equal(place.X, cat.Transform.Position.X, 0.01f);
        Input.Ended(1, finger);
        Wait(0.1f);
        Assert.StartsWith("reactions/", cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
        Assert.NotEmpty(cat.Owner.GetAllInChildren<SoundObject>());
        WaitFor(() => cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Moving);
    }

    /// <summary>Also where it is wider than the box in which it walks, and where furniture stands behind it.</summary>
    [Fact]
    public void A_creature_answers_a_finger_on_its_cheek()
    {
        Own(6, ("dog", AnimalStage.Adult));
        Enter();
        GrownAnimal dog = Creature("dog");
        Transform bed = ItemManager.Instance!.activeItemDict["bedroom_bed"].Transform;
        LookAt(bed.Position.X);
        dog.GetInterrupted(instant: true, null);
        dog.Transform.Position = new Vector3(bed.Position.X, Floor.HeightAt(bed.Position.Z - 1.5f), bed.Position.Z - 1.5f);
        dog.IdleInPlace(loop: true, idlingDuration: 60, null);
        Wait(0.5f);
        Bounds drawn = dog.skeletonAnimation.WorldBounds;
        Tap(OnScreen(drawn.Min + (drawn.Size * new Vector3(0.1f, 0.67f, 0))));
        Assert.StartsWith("reactions/", dog.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
    }

    /// <summary>First a finger touches the cat beside the bubble's tail, then through the bubble.</summary>
    [Fact]
    public void A_wish_keeps_no_finger_from_whoever_passes_before_it()
    {
        Own(4, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Kid));
        Enter();
        GrownAnimal cat = Creature("cat"), bunny = Creature("bunny");
        bunny.GetInterrupted(instant: true, null);
        bunny.Transform.Position = new Vector3(-56, Floor.HeightAt(-4), -4);
        bunny.IdleInPlace(loop: true, idlingDuration: 60, null);
        bunny.ShowBubble(House.hungerEmoticonKid, 60, null);
        Vector3 wish = bunny.dialogController!.bubble!.Transform.Position;
        PassBy(0.6f);
        Tap(OnScreen(wish + new Vector3(0.6f, 0.1f, 0)));
        Assert.StartsWith("reactions/", cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);

        PassBy(0);
        Vector2 finger = OnScreen(wish + new Vector3(0, 0.4f, 0));
        Input.Began(1, finger);
        Wait(0.6f);
        Carry(finger, finger + new Vector2(0, 100), isDown: true);
        Assert.Equal([cat], House.draggedAnimals);

        void PassBy(float aside)
        {
            cat.GetInterrupted(instant: true, null);
            cat.Transform.Position = new Vector3(wish.X - 2, Floor.HeightAt(-4.5f), -4.5f);
            cat.WalkTo(new Vector3(wish.X + 6, 0, -4.5f), null);
            WaitFor(() => cat.Transform.Position.X > wish.X + aside - 0.2f);
        }
    }

    [Fact]
    public void Whoever_pets_a_creature_opens_neither_the_present_nor_the_door_behind_it()
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 1);
        SavedData.SetString("Unlocked_Minigames", "|1;1");
        Enter();
        GrownAnimal cat = Creature("cat");
        HatchableBox box = ItemManager.Instance!.activeItemBoxList.Find(static box => box.isActive)!;
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigameUnlocked)!;
        foreach (Transform thing in new[] { door.Transform, box.Transform })
        {
            LookAt(thing.Position.X);
            cat.GetInterrupted(instant: true, null);
            cat.Transform.Position = new Vector3(thing.Position.X, Floor.HeightAt(thing.Position.Z - 1), thing.Position.Z - 1);
            Wait(0.1f);
            Tap(OnScreen(cat.Transform.Position + Vector3.UnitY));
            Wait(0.1f);
            Assert.StartsWith("reactions/", cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
            Wait(2);
        }

        Assert.Equal((1, "House"), (CurrencyManager.Instance!.GetCurrencyAmount("reward"), Scenes.ActiveName));
    }

    [Fact]
    public void The_sign_of_a_story_is_before_whoever_stands_there()
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        Transform sign = Scenes.Find<StorytimeHint>()!.Transform;
        LookAt(sign.Position.X);
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        cat.Transform.Position = new Vector3(sign.Position.X, Floor.HeightAt(sign.Position.Z - 1), sign.Position.Z - 1);
        Wait(0.1f);
        Tap(OnScreen(sign.Position));
        WaitFor(static () => StoryTimeManager.Instance!.isStoryTimeStarting, atMost: 5);
    }

    [Fact]
    public void A_tap_takes_nobody_from_work()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        LookAt(-22);
        Fridge fridge = (Fridge)ItemManager.Instance!.activeItemDict["kitchen_fridge"];
        Adult cat = Drop("cat", fridge.Transform.Position + new Vector3(-2.5f, 1.5f, 0));
        WaitFor(() => fridge.MPMSlot.activeAnimal == cat);
        Wait(1);
        string work = Playing();
        for (int i = 0; i < 5; i++) Tap(OnScreen(cat.Transform.Position + Vector3.UnitY));
        Wait(1);
        Assert.Equal((cat, work), (fridge.MPMSlot.activeAnimal, Playing()));

        string Playing() => cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName;
    }

    [Fact]
    public void Two_hands_carry_two_creatures_and_never_the_same_one()
    {
        Own(4, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat"), owl = Creature("owl");
        cat.Transform.Position = new Vector3(-58, Floor.HeightAt(-5), -5);
        owl.Transform.Position = new Vector3(-50, Floor.HeightAt(-5), -5);
        Vector2 onCat = OnScreen(cat.Transform.Position + Vector3.UnitY);
        Carry(onCat, onCat + new Vector2(100, 0), finger: 1);
        Input.Began(3, OnScreen(cat.Transform.Position + Vector3.UnitY));
        Vector2 onOwl = OnScreen(owl.Transform.Position + Vector3.UnitY);
        Carry(onOwl, onOwl - new Vector2(100, 0), finger: 2);
        Assert.Equal([cat, owl], House.draggedAnimals);
        Assert.Same(View.vCamList[2], View.currentActiveCam);

        Input.Ended(1, onCat);
        Wait(0.1f);
        Assert.Equal([owl], House.draggedAnimals);
        Assert.Same(View.vCamList[1], View.currentActiveCam);
        Assert.True(House.isMollipBeingDragged);
        Input.Ended(2, onOwl);
        Wait(0.1f);
        Assert.Same(View.vCamList[0], View.currentActiveCam);
        Assert.False(House.isMollipBeingDragged);

        // They live on as before.
        Wait(60);
        Assert.All([cat, owl], static animal => Assert.InRange(animal.GetNeedValue(ANIMAL_NEEDS.HUNGER), 0, 99));
    }

    [Fact]
    public void Who_is_picked_up_while_the_view_moves_by_itself_gets_hungry_as_before()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        View.ScrollTo(View.lastCameraPos, null, 3);
        Scenes.Find<SettingsPopUpUI>()!.Open();
        Wait(1);
        Scenes.Find<SettingsPopUpUI>()!.Close();
        Wait(1);
        Carry(OnScreen(cat.Transform.Position + Vector3.UnitY), new Vector2(600, 500));
        Assert.Equal([cat], House.draggedAnimals);
        Wait(2);
        Assert.Same(View.vCamList[1], View.currentActiveCam);
        Input.Ended(1, new Vector2(600, 500));
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
        Wait(60);
        Assert.InRange(cat.GetNeedValue(ANIMAL_NEEDS.HUNGER), 0, 99);
    }

    [Fact]
    public void Windows_that_open_let_a_carried_creature_fall()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        Carry(OnScreen(cat.Transform.Position + Vector3.UnitY), new Vector2(600, 500));
        TouchControls.Instance!.EnableTouches(false);
        Wait(3);
        Assert.Empty(House.draggedAnimals);
        Assert.Equal(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI, cat.behaviourState);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void A_bubble_that_opens_lets_a_carried_food_fall_and_it_can_be_taken_again()
    {
        Own(4);
        Enter();
        Food food = House.SpawnFood(new CollectibleData { key = "cheese", position = new Vector3(-55, 0, -3) });
        for (int i = 0; i < 2; i++)
        {
            Vector2 from = OnScreen(food.Transform.Position + new Vector3(0, 0.3f, 0)), to = new(600, 500);
            Carry(from, to, finger: 2);
            Assert.NotNull(food.Transform.Parent);
            ItemPurchasePopUp.Instance!.Open(Vector2.Zero, null, null, "story", null);
            Input.Ended(2, to);
            Wait(2);
            Assert.Null(food.Transform.Parent);
        }
    }

    /// <summary>Small children hold a tablet with a thumb on the screen.</summary>
    [Fact]
    public void A_bubble_that_opens_stays_open_while_another_finger_rests()
    {
        Own(4);
        Enter();
        Input.Began(2, free);
        Wait(0.2f);
        ItemPurchasePopUp.Instance!.Open(Vector2.Zero, null, null, "story", null);
        Wait(1);
        Assert.True(ItemPurchasePopUp.Instance.isOpen);
        Tap(free + new Vector2(100, 0));
        Wait(1);
        Assert.False(ItemPurchasePopUp.Instance.isOpen);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(30, false)]
    public void A_press_that_wanders_too_far_pushes_the_house_instead(float wander, bool isCollected)
    {
        Own(4);
        Enter();
        DropStar(new Vector3(-55, 0, -3));
        Vector2 place = OnScreen(new Vector3(-55, 0, -3));
        Drag(place, place + new Vector2(wander, 0));
        Assert.Equal(isCollected ? 1 : 0, CurrencyManager.Instance!.GetCurrencyAmount("star"));
    }

    [Fact]
    public void Two_fingers_on_one_star_are_paid_once()
    {
        Own(4);
        Enter();
        DropStar(new Vector3(-55, 0, -3));
        Vector2 place = OnScreen(new Vector3(-55, 0, -3));
        TapBoth(place, place + new Vector2(20, 0));
        Assert.Equal(1, CurrencyManager.Instance!.GetCurrencyAmount("star"));
        Assert.Empty(House.collectibleRewards);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Two_fingertips_or_one_beside_a_resting_hand_switch_a_lamp_once(float rest)
    {
        SavedData.SetInt(GlobalConstants.NURSERY_LAMP_TAG + "_unlocked", 1);
        Own(6);
        Enter();
        Lamp lamp = (Lamp)ItemManager.Instance!.activeItemDict[GlobalConstants.NURSERY_LAMP_TAG];
        bool wasOn = lamp.turnedOn;
        LookAt(lamp.Transform.Position.X);
        Vector2 shade = OnScreen(lamp.Transform.Position + Vector3.UnitY);
        Input.Began(2, shade + new Vector2(25, 0));
        Wait(rest);
        Tap(shade);
        if (rest == 0) Input.Ended(2, shade + new Vector2(25, 0));
        Wait(0.1f);
        Assert.NotEqual(wasOn, lamp.turnedOn);
    }

    [Fact]
    public void The_view_stays_where_a_second_finger_has_moved_it_while_the_first_one_rests()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Vector2 from = OnScreen(Creature("cat").Transform.Position + Vector3.UnitY), to = new(300, 400);
        Carry(from, to);
        Wait(1);
        Carry(free, free + new Vector2(400, 0), finger: 2);
        Input.Ended(2, free + new Vector2(400, 0));
        Wait(0.1f);
        float view = Camera.Main!.Transform.Position.X;
        Wait(3);
        Assert.Equal(view, Camera.Main.Transform.Position.X, 0.05f);
    }
}
