using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HouseBoxTests : HouseVisit
{
    static ItemBox? MachineBox => ItemManager.Instance!.GetItemBox(GlobalConstants.MILK_MACHINE_TAG);

    [Theory]
    [InlineData(1, 1, null)]
    [InlineData(2, 0, null)]
    [InlineData(2, 1, GlobalConstants.MILK_MACHINE_TAG)]
    [InlineData(4, 1, GlobalConstants.NURSERY_LAMP_TAG)]
    public void On_the_first_day_one_box_after_the_other_can_be_opened(int stage, int tokens, string? tag)
    {
        Own(stage);
        SavedData.SetInt("Currency_reward", tokens);
        Enter();
        Assert.Equal(tag, ItemManager.Instance!.activeItemBoxList.Find(static box => box.isActive)?.item.itemTag);
    }

    [Fact]
    public void Later_boxes_open_only_in_the_light_and_all_there()
    {
        Own(6);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        foreach (HatchableBox box in ItemManager.Instance!.activeHatchableBoxList)
        {
            Assert.Equal(box.Transform.Position.X is > -64 and < 0, box.isActive);
            if (box is EggBox egg) Assert.True(AnimalManager.Instance!.Data.ValueExists(egg.GetAnimalKey()), egg.Name);
        }
    }

    [Fact]
    public void A_present_whose_turn_has_not_come_knocks_and_the_hand_shows_the_door_at_once()
    {
        Own(5, ("cat", AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 2);
        Enter();
        List<string> heard = [];
        void Hear(Clip clip) => heard.Add(clip.Name);
        Mixer.Played += Hear;
        HatchableBox box = ItemManager.Instance!.GetItemBox("nursery_baby_gym")!;
        LookAt(box.Transform.Position.X);
        Tap(OnScreen(box.GetStarPosition()!.Position));
        Mixer.Played -= Hear;
        Assert.Contains("ui_refuse", heard);
        Assert.True(ActionHintManager.Instance!.GetActiveHint() is { IsShown: true, priority: 3 });
        Assert.Equal(2, CurrencyManager.Instance!.GetCurrencyAmount("reward"));
    }

    /// <summary>The makers' console and old saves unpack without any show.</summary>
    [Fact]
    public void The_ball_pit_is_full_as_soon_as_it_is_out_of_its_box()
    {
        Own(6);
        Enter();
        ItemBox box = ItemManager.Instance!.GetItemBox("living_room_2_ball_pit")!;
        Ballpit pit = (Ballpit)box.item;
        box.Unpack();
        Assert.Equal(pit.ballCount, pit.ballParent.ChildCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_token_opens_a_box_for_good(bool isOnArrow)
    {
        Own(2);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        Vector2 place = OnScreen(isOnArrow ? MachineBox!.itemHint!.Transform.Position + new Vector3(0, 0.6f, 0) : MachineBox!.starPosition!.Position);
        Tap(place);
        Tap(place);
        Open(static () => MachineBox is null);
        Assert.Null(MachineBox);
        Assert.Equal(0, CurrencyManager.Instance!.GetCurrencyAmount("reward"));
        Restart();
        Assert.Null(MachineBox);
        Assert.True(House.IsMilkMachineUnlocked());
    }

    [Fact]
    public void An_egg_comes_out_of_its_box_and_lies_in_the_nursery_for_good()
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        EggBox box = ItemManager.Instance!.activeEggBoxList.Find(static box => box.isActive)!;
        string animal = box.GetAnimalKey();
        LookAt(box.Transform.Position.X);
        Tap(OnScreen(box.starPosition!.Position));
        Open(() => ItemManager.Instance.GetEggBox(animal) is null);
        AssertEggLies();
        Restart();
        AssertEggLies();

        void AssertEggLies()
        {
            Assert.Null(ItemManager.Instance!.GetEggBox(animal));
            Assert.Equal(0, CurrencyManager.Instance!.GetCurrencyAmount("reward"));
            Assert.Equal(animal, House.nurseryBed!.bedSlots[1].activeBabyAnimal?.GetAnimalKey());
        }
    }

    [Fact]
    public void A_box_that_is_chosen_anew_at_once_keeps_its_sign()
    {
        Own(4);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        ItemBox lamp = ItemManager.Instance!.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG)!;
        CurrencyManager.Instance!.SetCurrency("reward", 0);
        CurrencyManager.Instance.SetCurrency("reward", 1);
        Wait(0.1f);
        Assert.NotNull(lamp.itemHint);
    }

    [Fact]
    public void A_box_far_in_front_or_behind_comes_to_stand_on_the_floor()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        StickerBox box = ItemManager.Instance!.SpawnStickerBox(new Vector3(-50, 3, -9), UnlockRequirement.Animal, "cat")!;
        Assert.Equal(new Vector3(-50, Floor.HeightAt(-7.75f), -7.75f), box.Transform.Position);
        box.StartDropAnimation();
        Wait(0.1f);
        Assert.True(box.Transform.Position.Y > Floor.HeightAt(-7.75f));
        Wait(3);
        Assert.Equal(Floor.HeightAt(box.Transform.Position.Z), box.Transform.Position.Y, 0.001f);
        Vector3 size = box.Transform.LocalScale, place = box.Transform.Position;
        Restart();
        box = ItemManager.Instance!.activeStickerBoxList.Single();
        Assert.Equal(place.X, box.Transform.Position.X, 0.001f);
        Assert.Equal(size.X, box.Transform.LocalScale.X, 0.001f);
    }

    [Theory]
    [InlineData("1;\u221250,5;0,5;\u22122,25")]
    [InlineData("1;\u061c-50\u066b5;0\u066b5;\u061c-2\u066b25")]
    public void A_sticker_that_was_saved_in_another_language_lies_where_it_lay(string saved)
    {
        Own(4, ("cat", AnimalStage.Adult));
        SavedData.SetString("ActiveStickerBoxData", saved);
        Enter();
        Vector3 place = ItemManager.Instance!.activeStickerBoxList.Single().Transform.Position;
        Assert.Equal((-50.5f, -2.25f), (place.X, place.Z));
    }

    [Fact]
    public void A_door_opens_with_its_story_and_takes_along_whom_the_player_drops_on_it()
    {
        Scenes.Register("JumperV3", static () => { });
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Adult));
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Jumper)!;
        Vector2 place = OnScreen(door.Transform.Position + new Vector3(0, 1.5f, 0));
        View.currentActiveCam.Transform.Position += new Vector3(10, 0, 0);
        Wait(0.1f);
        Tap(place - new Vector2(1000, 0));
        Assert.False(SceneTransitionManager.Instance!.IsTransitionActive);

        door.storyRequired.name = "01 first";
        MinigameManager.Instance!.SetMinigameState(Minigame.Jumper, MinigameState.Unlocked, load: false);
        StoryTimeManager.Instance!.SetStoryTimeAsFinished("01 first", giveStickerImmediately: false);
        MinigameManager.Instance.AddTravellingMollip("owl");
        GrownAnimal cat = Creature("cat");
        cat.Transform.Position = new Vector3(-44, Floor.HeightAt(-4), -4);
        Carry(OnScreen(cat.Transform.Position + Vector3.UnitY), place - new Vector2(1000, 100));
        Wait(1);
        Input.Ended(1, place - new Vector2(1000, 100));
        Wait(0.3f);
        Assert.True(SceneTransitionManager.Instance.IsTransitionActive);
        Assert.Equal(["cat"], MinigameManager.Instance.GetTravellingMollips());
    }

    /// <summary>In a small window the feet hang far below the finger.</summary>
    [Fact]
    public void A_finger_that_lets_go_on_the_ring_at_a_door_takes_somebody_along()
    {
        Screen.Resize(600, 900);
        Drop("cat", EnterBeforeDoor().Position);
        Assert.Equal(["cat"], MinigameManager.Instance!.GetTravellingMollips());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(300, true)]
    public void Who_is_only_petted_before_a_door_stays(int lift, bool leaves)
    {
        Transform door = EnterBeforeDoor();
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        cat.Transform.Position = new Vector3(door.Position.X, Floor.HeightAt(4), 4);
        Wait(0.1f);
        Vector2 belly = OnScreen(cat.Transform.Position + new Vector3(0, 0.8f, 0)), aside = belly + new Vector2(40, lift);
        Carry(belly, aside);
        Carry(aside, belly, isDown: true);
        Wait(0.5f);
        Input.Ended(1, belly);
        Step();
        Assert.Equal(leaves, MinigameManager.Instance!.GetTravellingMollips().Contains("cat"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_door_opens_only_to_a_finger_that_lifts_to_press_it(bool isMouse)
    {
        Vector2 door = OnScreen(EnterBeforeDoor().Position + new Vector3(0, 1.5f, 0));
        if (isMouse)
        {
            Input.MousePressed(MouseButton.Left, door);
            Wait(0.1f);
            Input.LetGo();
        }
        else
        {
            Input.Began(2, door);
            Wait(1);
            Tap(new Vector2(800, 60));
            Wait(2);
            Input.Ended(2, door);
        }

        Wait(0.1f);
        Assert.False(SceneTransitionManager.Instance!.IsTransitionActive);
    }

    /// <summary>The letter calls first, and its window hides the house for a while.</summary>
    [Fact]
    public void A_new_way_into_a_game_is_pointed_out_after_the_letter_of_its_story()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();

        // The shop has given its stars.
        TimerManager.Instance!.AddTimer(ShopUI.FreeRewardTimer, TimeSpan.FromHours(1), TimerAddRule.OverrideTime, out _).StartTimer();
        CurrencySlider.Instance!.UpdateFreeRewardHint();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.HatDecoration)!;
        LookAt(door.Transform.Position.X - 3);
        StoryTimeManager.Instance!.SetStoryTimeAsFinished(door.storyRequired.name, giveStickerImmediately: false);
        Wait(3);
        StickerBox letter = ItemManager.Instance!.activeStickerBoxList.Single();
        Tap(OnScreen(letter.spriteRenderer!.WorldBounds.Centre));
        Open(static () => ItemManager.Instance.activeStickerBoxList.Count == 0);

        // Nothing else is left to open.
        CurrencyManager.Instance!.SetCurrency("reward", 0);
        WaitFor(() => House.slotHints.Exists(hint => hint.IsHintActive() && hint.item == door.Transform));
    }

    [Fact]
    public void Whoever_is_dropped_on_a_door_that_leads_nowhere_stays_in_the_house()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Jumper)!;
        door.minigameUnlocked = true;
        Scenes.Clear();
        LookAt(door.Transform.Position.X);
        Adult cat = Drop("cat", door.Transform.Position + new Vector3(0, 1.5f, 0));
        Wait(2);
        Assert.True(cat.Transform.LocalScale.X > 0);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void The_jumpers_door_calls_until_it_has_been_found()
    {
        Own(5, ("cat", AnimalStage.Adult));
        Enter();
        LookAt(-10);
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Jumper)!;
        door.storyRequired.name = "01 first";
        StoryTimeManager.Instance!.SetStoryTimeAsFinished("01 first", giveStickerImmediately: false);
        foreach (float x in new[] { -44f, -10, -44 })
        {
            LookAt(x);
            Assert.Equal(x == -44, IsMarked());
        }

        TutorialManager.Instance!.SetCompletedTutorialStage(TutorialManager.TutorialStageProgress.PlayFirstMinigame);
        Wait(0.1f);
        Assert.False(IsMarked());

        bool IsMarked() => House.slotHints.Exists(hint => hint.item == door.Transform && hint.IsHintActive());
    }

    /// <summary>The way into the climb is open, and the player looks at it.</summary>
    static Transform EnterBeforeDoor()
    {
        Scenes.Register("JumperV3", static () => { });
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Jumper)!;
        door.minigameUnlocked = true;
        LookAt(door.Transform.Position.X);
        return door.Transform;
    }

    /// <summary>Taps what stands in the light until it is out and in the house.</summary>
    static void Open(Func<bool> isOut)
    {
        for (int i = 0; i < 12 && !isOut(); i++)
        {
            Wait(1.5f);
            Tap(new Vector2(800, 350));
        }

        Wait(6);
    }
}
