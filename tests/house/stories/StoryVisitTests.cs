using Mollips;
using Mollips.Showroom;
using Quillotar;
using static Mollips.AnimalManager;
using static Robot.Hands;

namespace Tests;

/// <summary>A child that presses the signs of the stories, watches them or has enough of them, and goes on playing.</summary>
public sealed class StoryVisitTests : FirstDay
{
    static readonly string[] everybody = [.. CreatureCatalogue.Make().animalDict.Select(static entry => entry.Key)];

    static StoryTimeManager Stories => StoryTimeManager.Instance!;

    static SceneTransitionManager Screens => SceneTransitionManager.Instance!;

    /// <summary>With as many grown creatures as a child has by then.</summary>
    [Fact]
    public void The_whole_book_is_played_in_order_and_each_story_opens_what_it_promises()
    {
        Come(before: 2, adults: 1);
        Play("2 Hiccup");
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance!.GetMinigameState(Minigame.Constructor));
        Come(before: 3, adults: everybody.Length);
        Play("3 Hats");
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance!.GetMinigameState(Minigame.HatDecoration));
        Assert.NotNull(SceneObject.Find("snail in the bedroom"));
        Play("4 Blanket", "LivingRoom");
        WaitForPancakes();
        Play("9 Pancake");
        Play("5 Flower");
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance.GetMinigameState(Minigame.Drawing));
        Play("6 Sun spot", "LivingRoom Hall");
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance.GetMinigameState(Minigame.PetsRacing));
        Play("11 Picture");
        Play("7 Balls", "LivingRoom 2");
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance.GetMinigameState(Minigame.Golf));
        Play("12 Hiding");
        Play("8 Drops", "Bathroom");
        Play("10 Ship");
        Assert.NotNull(SceneObject.Find("ship"));
        Play("13 Night light");
        Assert.NotNull(SceneObject.Find("night light"));
        while (Stories.ActiveStoryTimes is [string newer, ..]) Play(newer);
        AssertEverybodyLives();
        Assert.Equal([], Errors.Distinct());
    }

    /// <summary>On the first days a grown cat is enough, and at the end it calls at the door of the jumper.</summary>
    [Fact]
    public void The_first_story_leads_to_the_first_game()
    {
        Come(before: 1, adults: 1, tutorialStage: 4);
        Play("1 Star");
        Assert.Equal(5, (int)TutorialManager.Instance!.tutorialStage);
        Assert.Equal(MinigameState.Unlocked, MinigameManager.Instance!.GetMinigameState(Minigame.Jumper));
        WaitFor(() => Creature("cat").bodyState == GrownAnimal.ANIMAL_BODY_STATE.Animating);
        Assert.InRange(Creature("cat").Transform.Position.X, -44.7f, -44.1f);

        // Whoever comes back later finds it there.
        Restart();
        WaitFor(() => Creature("cat").bodyState == GrownAnimal.ANIMAL_BODY_STATE.Animating);
        Assert.InRange(OnScreen(Middle(Creature("cat"))).X / Screen.Width, 0.2f, 0.8f);

        // Before that game no box opens: also whoever tells another story first is led there.
        Play("2 Hiccup");
        Transform door = House.minigameDoors.Find(static door => door.minigame == Minigame.Jumper)!.Transform;
        WaitFor("the hand at the door", 30, () => ActionHintManager.Instance!.GetActiveHint()?.StartTransform == door);
        Assert.Equal([], Errors.Distinct());
    }

    /// <summary>From the title screen on, with what the first day brings.</summary>
    [Fact]
    public void A_new_player_earns_the_first_story_and_finds_it()
    {
        Begin();
        foreach (Action step in (Action[])[HatchTheEgg, OpenTheMilkMachine, RaiseTheBaby, RaiseTheKid, OpenTheLamp]) step();
        WaitFor("a token", 40, static () => Tokens > 0);
        Transform sign = HintManager.Instance!.GetStoryHint("1 Star")!.Transform;
        WaitFor("the hand at the sign", 30, () => ActionHintManager.Instance!.GetActiveHint()?.StartTransform == sign);
        Show(sign.Position);
        Tap(OnScreen(sign.Position));
        WaitFor("the story", 10, static () => Stories.isStoryTimePlaying);
        WaitFor("its end", 60, static () => !Stories.isStoryTimePlaying);
        AssertHouseIsBack("1 Star");
        Assert.Equal(5, (int)TutorialManager.Instance!.tutorialStage);
        OpenTheSticker();
        Assert.Equal([], Errors.Distinct());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(20)]
    [InlineData(23)]
    public void Whoever_has_seen_enough_of_a_story_gets_all_that_it_gives(float seconds)
    {
        Come(before: 3, adults: everybody.Length);
        foreach (string key in (string[])["3 Hats", "4 Blanket", "9 Pancake", "5 Flower", "6 Sun spot", "11 Picture", "7 Balls",
            "12 Hiding", "8 Drops", "10 Ship", "13 Night light"])
        {
            List<string> things = ThingsOfStories();
            if (key == "9 Pancake") WaitForPancakes();
            Press(key);
            Wait(seconds);
            OpenPause();
            Tap(OnScreen(SceneObject.Find("canvas/screen/windows/panels/story pause/button-skip")!.Transform.Position));
            WaitFor($"the end of {key}", 3, static () => !Stories.isStoryTimePlaying);
            AssertHouseIsBack(key);
            Assert.Equal(things, ThingsOfStories());
            Assert.Contains(key, Stories.FinishedStoryTimes);
        }

        AssertEverybodyLives();
        Assert.Equal([], Errors.Distinct());
    }

    [Fact]
    public void A_story_that_is_stopped_all_but_stands_still_and_may_end_all_the_same()
    {
        Come(before: 3, adults: 2);
        Press("3 Hats");
        Wait(3);
        OpenPause();
        Assert.Equal(0.1f, Time.Scale);
        Wait(10);
        Tap(OnScreen(SceneObject.Find("canvas/screen/windows/panels/story pause/button-play")!.Transform.Position));
        Assert.Equal(1, Time.Scale);
        Wait(1);
        OpenPause();
        WaitFor("the end behind the window", 600, static () => !Stories.isStoryTimePlaying);
        AssertHouseIsBack("3 Hats");
        Assert.False(SceneObject.Find("canvas/screen/windows/panels/story pause") is { IsActive: true });
    }

    [Fact]
    public void Whoever_lets_a_story_go_on_at_once_has_it_at_its_own_pace_and_can_stop_it_again()
    {
        Come(before: 3, adults: 2);
        Press("3 Hats");
        Wait(3);
        Vector2 pause = OnScreen(SceneObject.Find("canvas/pause/button-pause")!.Transform.Position);
        Tap(pause);
        Wait(0.1f);
        Scenes.Find<StoryTimePopUp>()!.ClickResumeButton();
        Tap(pause);
        Wait(1);
        Assert.Equal(1, Time.Scale);
        OpenPause();
        Assert.Equal(0.1f, Time.Scale);
    }

    [Fact]
    public void A_story_that_the_end_of_the_game_cuts_off_gives_its_token_back_and_can_be_played_again()
    {
        Come(before: 3, adults: 2);
        Press("3 Hats");
        Wait(10);
        Restart();
        Assert.Equal((1, ""), (Tokens, CurrencyManager.Instance!.GetLostCurrencyString()));
        Play("3 Hats");
    }

    [Fact]
    public void A_maker_can_try_a_story_in_a_full_house_where_nobody_is_old_enough()
    {
        Own(6, [.. everybody.Select(static key => (key, AnimalStage.Kid))]);
        Enter();
        Stories.InitTestStoryTime("3 Hats");
        WaitFor("the end of the story", 90, static () => Stories.FinishedStoryTimes.Contains("3 Hats"));
        Assert.Equal(2, AnimalManager.Instance!.AnimalCountOfStage(AnimalStage.Adult));
        Assert.Equal([], Errors.Distinct());
    }

    [Fact]
    public void Whoever_leaves_a_story_through_the_console_hears_the_music_of_the_next_scene()
    {
        Come(before: 3, adults: 2);
        Press("3 Hats");
        Wait(5);
        MixingDesk house = SoundManager.Instance!.GetMainMixer();
        Assert.Equal(-80, house.Get("MusicVolume"), 0.1f);
        MinigameManager.Instance!.LoadMinigame(Minigame.Golf, "", didMinigameRestart: false);
        WaitFor("the game", 10, static () => Scenes.ActiveName == MinigameManager.SceneOf(Minigame.Golf));
        Wait(2);
        Assert.Equal(0, house.Get("MusicVolume"), 0.1f);
    }

    [Fact]
    public void Whoever_comes_home_without_a_token_is_offered_games_once_and_not_in_the_middle_of_the_story()
    {
        Come(before: 3, adults: 2);
        MinigameManager.Instance!.SetMinigameInstructions("3 Hats");
        GameManager.Instance!.ChangeScene("House");
        WaitFor("the offer", 10, static () => ItemPurchasePopUp.Instance is { isOpen: true });
        ItemPurchasePopUp.Instance!.Close();
        Wait(1);
        Press("3 Hats");
        WaitFor("the end of the story", 90, static () => !Stories.isStoryTimePlaying || UIManager.Instance!.GetActiveWindow() is not null);
        Assert.Null(UIManager.Instance!.GetActiveWindow());
        AssertHouseIsBack("3 Hats");
    }

    [Fact]
    public void Whoever_gets_off_its_wheel_in_the_middle_of_a_story_does_not_stand_in_the_play()
    {
        Come(before: 4, adults: 4);
        SceneObject fridge = SceneObject.Find("fridge")!;
        LookAt(fridge.Transform.Position.X);
        Adult cat = Drop("cat", onto: fridge.Transform.Position + new Vector3(-2.5f, 1.5f, 0));
        BeginStory("nothing happens");
        Stories.Stage.HideOthers([]);
        Assert.True(cat.skeletonAnimation.Enabled);
        WaitFor("the end of the run", 90, () => cat.interactingItem == null);
        Wait(1);
        Assert.DoesNotContain(cat.Owner.GetAllInChildren<Renderer>(), static part => part.Enabled);
        Stories.EndStoryTime([]);
        Assert.Equal((true, Colour.White), (cat.skeletonAnimation.Enabled, cat.skeletonAnimation.Colour));
    }

    /// <summary>The house needs more creatures than play, so they begin without a sign.</summary>
    [Fact]
    public void Every_creature_can_stand_in_for_any_other()
    {
        for (int i = 0; i < everybody.Length; i++)
        {
            string[] cast = [.. Enumerable.Range(i, 3).Select(static place => everybody[place % everybody.Length])];
            int story = 1 + (i % (StoryLibrary.Names.Count() - 1));
            Come(before: story + 1, cast);
            string key = StoryTimeManager.GetStoryFromNumber(story);
            Stories.InitStoryTime(key, null, isTest: false);
            WaitFor($"the end of {key} with {string.Join(", ", cast)}", 90, () => Stories.FinishedStoryTimes.Contains(key));
            AssertHouseIsBack(key);
        }

        Assert.Equal([], Errors.Distinct());
    }

    /// <summary>Also when it is the first one, which the story makes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_picture_that_a_story_hangs_up_stays_on_the_wall(bool hasOwn)
    {
        Come(before: 6, adults: everybody.Length);
        int own = hasOwn ? CraftedItemsManager.Instance!.CreateDefaultDrawing() : 0;
        Play("11 Picture");
        DrawingSlot frame = HouseDrawingsController.Instance!.GetSlotByIndex(0)!;
        Assert.Equal((own, own), (CraftedItemsManager.Instance!.GetAllCraftedItems().Single().itemID, frame.data.craftedItemID));
        Assert.Equal(1.7f, frame.Transform.LocalScale.X * frame.spriteRend.Sprite!.Size.Y, 0.1f);
        Assert.Equal([], Errors.Distinct());
    }

    [Fact]
    public void Where_a_story_hangs_a_picture_no_other_one_shows_behind_it()
    {
        Come(before: 6, adults: everybody.Length);
        int old = CraftedItemsManager.Instance!.CreateDefaultDrawing(), given = CraftedItemsManager.Instance.CreateDefaultDrawing();
        DrawingSlot frame = HouseDrawingsController.Instance!.GetSlotByIndex(0)!;
        frame.AddDrawing(old, isUserInteracting: true, cameraMove: false, null);
        Press("11 Picture");
        Wait(1);
        Assert.Null(frame.spriteRend.Sprite);
        WaitFor("the end of the story", 90, static () => !Stories.isStoryTimePlaying);
        Assert.Equal((given, -1), (frame.data.craftedItemID, CraftedItemsManager.Instance.GetCraftedItemDrawing(old)!.houseSpot));
    }

    [Fact]
    public void The_place_for_a_drawing_on_a_sign_leads_to_the_colouring_book_and_from_there_into_the_story()
    {
        Come(before: 6, adults: everybody.Length);
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 1);
        Vector3 sign = HintManager.Instance!.GetStoryHint("11 Picture")!.Transform.Position;
        Show(sign);
        Tap(OnScreen(sign + new Vector3(0.74f, 0.24f, 0)));
        WaitFor("the colouring book", 10, static () => Scenes.ActiveName == MinigameManager.SceneOf(Minigame.Drawing));
        Wait(1);
        Artist.Paint();
        WaitFor("the story", 20, static () => StoryTimeManager.IsPlaying);
        Assert.Equal(CraftedItemsManager.Instance!.GetAllCraftedItems().Single().itemID, Stories.Gifts.GivenAt(0));
    }

    [Theory]
    [InlineData("nobody there")]
    [InlineData("damaged")]
    public void A_story_that_cannot_begin_gives_house_and_token_back(string what)
    {
        Come(before: 3, adults: 2);
        StoryTimeScriptableObject story = Stories.Manager.GetStoryTime("3 Hats")!;
        if (what == "damaged") story.flowName = "lost";
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 1);
        Wait(0.5f);
        Vector3 sign = HintManager.Instance!.GetStoryHint("3 Hats")!.Transform.Position;
        Show(sign);
        Tap(OnScreen(sign));
        Wait(2);
        if (what == "nobody there") AnimalManager.Instance!.SetAnimalStage("cat", AnimalStage.Kid);
        Wait(8);
        Assert.False(Stories.isStoryTimePlaying || Stories.isStoryTimeStarting);
        Assert.Equal((1, ""), (Tokens, CurrencyManager.Instance.GetLostCurrencyString()));
        Assert.Equal((TransitionState.AnimateInDone, true), (Screens.State, TouchControls.Instance!.touchesEnabled));
        Assert.True(HintManager.Instance!.GetStoryHint("3 Hats") is { IsShown: true });
    }

    /// <summary>As if all stories before this one had been played.</summary>
    static void Come(int before, int adults, int tutorialStage = 6) => Come(before, everybody[..adults], tutorialStage);

    static void Come(int before, string[] adults, int tutorialStage = 6)
    {
        if (Scenes.ActiveName != "")
        {
            World.Quit();
            World.Reset();
            StartStore();
        }

        Time.SetWallClock(Morning);
        Own(tutorialStage, [.. adults.Select(static key => (key, AnimalStage.Adult))]);
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Range(1, 13).Select(story => story < before ? 1 : 0)));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetInt(piece.Tag + "_unlocked", 1);
        Enter();
    }

    /// <summary>They take ten minutes, also while the game is away.</summary>
    static void WaitForPancakes()
    {
        World.Pause(true);
        Time.SetWallClock(Time.UtcNow.AddMinutes(10));
        World.Pause(false);
    }

    /// <summary>Presses the sign and watches.</summary>
    static void Play(string key, string? wakes = null)
    {
        RoomData? room = wakes is null ? null : House.rooms.Find(room => room.GetRoomKey() == wakes);
        Assert.False(room is { isActive: true });
        List<string> things = ThingsOfStories();
        Press(key);
        Wait(4);
        float view = Camera.Main!.Transform.Position.X;
        WaitFor("a stage for the cast alone", 1, () => !AnimalManager.Instance!.GetAllAnimalsOfStage(AnimalStage.Adult).Exists(creature =>
            Creature(creature) is { behaviourState: not GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual, interactingItem: null } other
            && other.skeletonAnimation.Enabled && MathF.Abs(other.Transform.Position.X - view) < 5));
        WaitFor($"the end of {key}", 90, () => !Stories.isStoryTimePlaying);
        AssertHouseIsBack(key);
        Assert.Equal(things, ThingsOfStories());
        Assert.Contains(key, Stories.FinishedStoryTimes);
        StickerBox letter = ItemManager.Instance!.activeStickerBoxList[^1];
        Assert.Equal(key, letter.GetSticker().key);
        AssertIsSeen(letter);
        Assert.False(room is { isActive: false });
    }

    /// <summary>It lies before the player, and no closed box hides it.</summary>
    static void AssertIsSeen(StickerBox letter)
    {
        Bounds area = letter.spriteRenderer!.WorldBounds;
        Assert.InRange(OnScreen(area.Centre).X / Screen.Width, 0.08f, 0.92f);
        Assert.DoesNotContain(ItemManager.Instance!.activeHatchableBoxList, box => box.Transform.Position.Z < letter.Transform.Position.Z
            && box.spriteRenderer!.WorldBounds is var cover && cover.Min.X < area.Centre.X && cover.Max.X > area.Centre.X);
    }

    static void Press(string key)
    {
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 1);
        WaitFor($"the sign of {key}", 5, () => HintManager.Instance!.GetStoryHint(key) is { IsShown: true });
        Vector3 sign = HintManager.Instance!.GetStoryHint(key)!.Transform.Position;
        Show(sign);
        Tap(OnScreen(sign));
        WaitFor($"the beginning of {key}", 10, static () => Stories.isStoryTimePlaying);
        Assert.Equal("reward;", CurrencyManager.Instance.GetLostCurrencyString());
    }

    static void OpenPause()
    {
        Tap(OnScreen(SceneObject.Find("canvas/pause/button-pause")!.Transform.Position));
        Wait(0.5f);
        Assert.True(Scenes.Find<StoryTimePopUp>()!.isOpen);
    }

    /// <summary>Nothing shows any more that there was a story.</summary>
    static void AssertHouseIsBack(string key)
    {
        WaitFor("the screen to open", 5, static () => Screens.State == TransitionState.AnimateInDone);
        Wait(2);
        Assert.Equal((1, true, true), (Time.Scale, TouchControls.Instance!.touchesEnabled, TouchControls.canMoveCamera));
        Assert.Same(View.vCamList[0], View.currentActiveCam);
        Assert.Equal((View.maxZoomOut, 1.3f), (Camera.Main!.Size, Camera.Main.Transform.Position.Y));
        Assert.Equal("", CurrencyManager.Instance!.GetLostCurrencyString());
        Assert.False(SceneObject.Find("canvas/pause/button-pause") is { IsActive: true });
        Assert.InRange(CanvasReferences.Instance!.letterboxTop!.Colour.A, -0.05f, 0.05f);
        foreach (string creature in AnimalManager.Instance!.GetAllAnimalsOfStage(AnimalStage.Adult))
        {
            GrownAnimal animal = Creature(creature);
            Assert.NotEqual(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual, animal.behaviourState);
            Assert.True(animal.Owner.IsActiveInHierarchy && animal.skeletonAnimation.Colour == Colour.White, $"{creature} after {key}");
            Assert.Equal(Quaternion.Identity, animal.Transform.Rotation);
        }
    }

    static void AssertEverybodyLives()
    {
        LifeWatch watch = new SceneObject("watch").Add(new LifeWatch { MindsErrors = true });
        foreach (string creature in everybody) watch.Add(Creature(creature));
        Wait(60);
        Assert.True(watch.Complaint is null, watch.Complaint);
    }

    static List<string> ThingsOfStories()
    {
        string[] things = [.. Resources.Text("stories/props")!.Split('\n').Where(static line => line.Contains("stories/") || line.Contains(" skeleton "))
            .Select(static line => line.Split(' ')[0])];
        return [.. things.Where(static thing => SceneObject.Find(thing) is not null || SceneObject.Find("BoneFollowerParent_" + thing) is not null)];
    }
}
