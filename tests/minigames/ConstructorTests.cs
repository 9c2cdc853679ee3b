using Mollips;
using Mollips.ConstructorMinigame;
using Quillotar;
using Site = Mollips.ConstructorMinigame.GameManager;

namespace Tests;

public sealed class ConstructorTests : HouseVisit
{
    static readonly int LevelCount = Resources.TextsIn("levels/constructor").Length;

    static readonly Vector2 homeButton = new(80, 822), bulldozerButton = new(80, 700), turnButton = new(1478, 86);
    static readonly Vector2 nextButton = new(1480, 122), winHomeButton = new(1308, 118);

    static Site Game => Site.Instance!;

    public static TheoryData<int> Levels => [.. Enumerable.Range(1, LevelCount)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_childs_hand_builds_every_formation(int level)
    {
        Begin(level);
        Builder.PlayLevel(Skill.Middle);
        Assert.Equal(level <= 12 ? 2 : 3, SavedData.GetInt("Currency_star"));
        Assert.DoesNotContain(Resources.Missing, name => name.Contains("constructor"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_high_window_has_room_for_the_whole_map_and_for_a_childs_hand()
    {
        Screen.Resize(800, 1200);
        Begin(level: 24);
        Builder.PlayLevel(Skill.Middle);
        Assert.True(Game.winUI.isOpen);
        Tap(OnScreen(SceneObject.Find("button-next")!.Transform.Position));
        WaitFor(() => Game.mapUI.IsActive && !Site.IsScreenChanging);
        Vector2[] places = [.. LevelMapManager.Instance!.levels.Select(static level => OnScreen(At(level)))];
        Assert.All(places, static place => Assert.True(place.X > 40 && place.X < Screen.Width - 40 && place.Y > 40 && place.Y < 860, $"{place}"));
        Assert.Empty(Errors);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void In_any_high_window_no_button_lies_over_a_place_for_a_block(int level)
    {
        Begin(level);
        foreach ((int width, int height) in ((int, int)[])[(790, 1000), (768, 1024), (1000, 1400), (900, 1500)])
        {
            Screen.Resize(width, height);
            Wait(0.1f);
            Rect[] tools = [.. Game.gameplayUI.GetAllInChildren<Image>().Select(static image => image.Owner.RectTransform.WorldRect)];
            foreach (TargetBlock outline in Game.targetBlocks.Where(static outline => outline.Owner.IsActive))
            {
                Bounds place = outline.renderer.WorldBounds;
                Assert.DoesNotContain(tools, Rect.Between(place.Min.XY(), place.Max.XY()).Overlaps);
            }
        }
    }

    [Fact]
    public void The_hatch_in_the_kitchen_leads_there_and_home_again()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Unlocked_Minigames", "|0;0|0;0|0;0|0;0|1;0");
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Constructor)!;
        LookAt(door.Transform.Position.X);
        Tap(OnScreen(door.Transform.Position + new Vector3(0, 1.5f, 0)));
        WaitFor(() => Site.Instance is not null && !Site.IsScreenChanging);
        Assert.Equal("1;1|2;1|3;1|4;0", SavedData.GetString(LevelMapManager.LevelSavedataKey)![..15]);
        Tap(homeButton);
        WaitFor(() => Site.Instance is null && HouseController.Instance is not null);
        Assert.True(MinigameManager.Instance!.IsMinigameBeenPlayed(Minigame.Constructor));
    }

    [Fact]
    public void A_won_level_opens_the_next_one_and_can_be_won_again_for_less()
    {
        Begin(level: 1);
        WaitFor(Win);
        Assert.Equal("x2", Game.winUI.collectedBoltsText.Value);
        Tap(nextButton);
        WaitFor(() => Game.mapUI.IsActive && !Site.IsScreenChanging);
        Assert.Equal("1;3|2;1|3;1|4;1|5;0", SavedData.GetString(LevelMapManager.LevelSavedataKey)![..19]);
        Assert.False(Game.winUI.isOpen || Game.targetFinalGraphicRenderer.Owner.IsActiveInHierarchy);
        Wait(1);
        Vector2 friend = OnScreen(At(Scenes.Find<MapFriend>()!)), next = OnScreen(At(LevelMapManager.Instance!.levels[1]));
        Assert.InRange(Vector2.Distance(friend, next), 50, 110);

        Choose(level: 1);
        WaitFor(Win);
        Assert.Equal("x1", Game.winUI.collectedBoltsText.Value);
        Assert.Equal(3, SavedData.GetInt("Currency_star"));
    }

    [Fact]
    public void A_small_toy_is_seen_from_near_and_the_bin_is_glad_of_each_block_that_sits()
    {
        Begin(level: 24);
        float whole = Camera.Main!.Size;
        Assert.Equal(0, Toys());
        Begin(level: 1);
        Assert.Equal(2, Toys());
        Assert.InRange(Camera.Main!.Size / whole, 0.5f, 0.7f);
        Animator bin = Game.dumpster.animator;
        Assert.Equal("asleep", bin.State);
        TargetBlock lowest = Game.targetBlocks.MinBy(static outline => At(outline).Y)!;
        Put(lowest.blockType, At(lowest).X, At(lowest).Y + 2);
        WaitFor(() => bin.State == "looks on", atMost: 1);
        WaitFor(() => bin.State == "is glad", atMost: 2);
        WaitFor(() => bin.State == "asleep", atMost: 5);

        // They stand about only where nothing is built.
        static int Toys() => SceneObject.Find("surroundings")!.GetAllInChildren<SiteThing>().Count(static toy => toy.picture.Enabled);
    }

    [Fact]
    public void After_six_seconds_a_hand_carries_a_block_to_its_outline_until_the_child_has_put_one_down()
    {
        Begin(level: 1);
        BuildingHint hint = Scenes.Find<BuildingHint>()!;
        Transform hand = hint.Transform, block = Game.inventory.inventoryBlocks[0].Transform;
        TargetBlock lowest = Game.targetBlocks.MinBy(static outline => At(outline).Y)!;
        Wait(5.8f);
        Assert.Equal(0, hand.LocalScale.X);
        Wait(1);
        Assert.True(hand.LocalScale.X > 0.5f);
        WaitFor(() => Vector2.Distance(hand.Position.XY(), At(lowest).XY()) < 0.1f, atMost: 4);
        Carry(OnScreen(block.Position), new Vector2(500, 300));
        Assert.Empty(hint.Owner.GetAllInChildren<SpriteRenderer>());
        Input.Ended(1, new Vector2(500, 300));
        Wait(0.1f);
        Assert.True(hint == null);
    }

    [Fact]
    public void Who_goes_home_from_a_won_level_or_closes_the_game_has_won_it()
    {
        Begin(level: 1);
        WaitFor(Win);
        Assert.StartsWith("1;3|2;1|3;1|4;1", SavedData.GetString(LevelMapManager.LevelSavedataKey));
        Tap(winHomeButton);
        WaitFor(() => HouseController.Instance is not null);
        Assert.Equal(2, SavedData.GetInt("Currency_star"));
    }

    [Fact]
    public void A_formation_that_stands_is_won_even_if_the_game_is_closed_before_its_toy_is_there()
    {
        Begin(level: 1);
        WaitFor(static () => Game.IsBuilding);
        MinigameManager.Instance!.CompleteCurrentMinigame();
        Wait(0.5f);
        World.Quit();
        StartStore();
        Assert.StartsWith("1;3|2;1|3;1|4;1", SavedData.GetString(LevelMapManager.LevelSavedataKey));
        Assert.Equal(2, SavedData.GetInt("Currency_star"));
    }

    [Fact]
    public void Damaged_notes_about_levels_harm_no_others()
    {
        SavedData.SetString(LevelMapManager.LevelSavedataKey, "1;3|99;3|2;|x;1|3;2||7;3;1|4;77|5;3");
        Scenes.Load("Constructor");
        Wait(0.5f);
        Assert.Equal("1;3|2;1|3;1|4;1|5;3|6;0|7;0", SavedData.GetString(LevelMapManager.LevelSavedataKey)![..27]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Each_finger_holds_its_own_block_and_a_second_one_sets_the_first_free()
    {
        Begin(level: 24);
        Block first = Put(BlockType.Square, -5), second = Put(BlockType.Square, 5.4f);
        Wait(1);
        Carry(OnScreen(At(first)), OnScreen(new(-5, 4, 0)), finger: 1);
        Wait(0.1f);
        Assert.Equal(4, At(first).Y, 0.3f);
        Carry(OnScreen(At(second)), OnScreen(new(5.4f, 4, 0)), finger: 2);
        Assert.True(second.beingDragged && !first.beingDragged);
        Wait(1.5f);
        Assert.Equal(0.6f, At(first).Y, 0.05f);
        Assert.True(first.IsIdle);

        Input.Moved(1, OnScreen(new(0, 6, 0)));
        Wait(0.2f);
        Input.Ended(1, OnScreen(new(0, 6, 0)));
        Wait(0.2f);
        Wait(2);
        Assert.Equal(5.4f, At(second).X, 0.3f);
        Assert.Equal(4, At(second).Y, 0.3f);
        Input.Canceled(2, OnScreen(At(second)));
        Wait(2);
        Assert.True(second.IsIdle);
        Assert.Equal(0.6f, At(second).Y, 0.05f);
    }

    [Fact]
    public void Thumb_and_forefinger_carry_the_block_that_they_pinch_also_when_one_of_them_slips_off()
    {
        Begin(level: 24);
        BlockUI picture = Game.inventory.inventoryBlocks[1];
        BlockType type = picture.Type;
        Vector2 thumb = OnScreen(At(picture)), apart = new(30, 60);
        Input.Began(1, thumb);
        Input.Began(2, thumb + apart);
        for (int i = 0; i < 15; i++)
        {
            Step();
            thumb -= new Vector2(40, 0);
            Input.Moved(1, thumb);
            Input.Moved(2, thumb + apart);
        }

        Wait(0.2f);
        Input.Ended(1, thumb);
        Wait(0.5f);
        Block pinched = Game.activeBlocks.Find(static block => block.beingDragged)!;
        Assert.Equal(type, pinched.Type);
        Input.Ended(2, thumb + apart);
        Wait(0.1f);
        Assert.False(pinched.beingDragged);
    }

    [Theory]
    [InlineData(-0.7f, 0.7f)]
    [InlineData(0.7f, -0.7f)]
    public void Thumb_and_forefinger_take_the_block_between_them_out_of_a_row(float first, float second)
    {
        const float Apart = 1.25f;
        Begin(level: 24);
        Put(BlockType.Square, -Apart);
        Block middle = Put(BlockType.Square, 0);
        Put(BlockType.Square, Apart);
        Wait(1);
        Input.Began(1, OnScreen(new(first, 0.6f, 0)));
        Step();
        Input.Began(2, OnScreen(new(second, 0.6f, 0)));
        Wait(0.1f);
        Assert.Same(middle, Game.activeBlocks.Find(static block => block.beingDragged));
    }

    [Fact]
    public void The_strip_makes_room_for_a_block_that_comes_back_and_always_has_equally_many()
    {
        Begin(level: 24);
        ConstructorInventory strip = Game.inventory;
        Tap(turnButton);
        Wait(0.3f);
        Block block = Put(BlockType.Circle, 0);
        Wait(1);
        Vector3 slot = strip.Transform.ToWorld(strip.inventoryBlockPositions[1]);
        Carry(OnScreen(At(block)), OnScreen(slot));
        Wait(0.3f);
        Assert.False(strip.inventoryBlocks[2].Owner.IsActive);
        Assert.Equal(strip.inventoryBlockPositions[2].Y, strip.inventoryBlocks[1].Transform.LocalPosition.Y, 1f);
        Input.Ended(1, OnScreen(slot));
        Wait(0.3f);
        Assert.True(block == null);
        Assert.Equal(BlockType.Circle, strip.inventoryBlocks[1].Type);
        Assert.Equal(3, strip.inventoryBlocks.Count(static picture => picture.Owner.IsActive));

        BlockUI lowest = strip.inventoryBlocks[0];
        Carry(OnScreen(lowest.Transform.Position), OnScreen(new(0, 6, 0)));
        Block taken = Game.activeBlocks.Find(static block => block.beingDragged)!;
        Assert.Equal(lowest.Type, taken.Type);
        Assert.Equal(45, taken.Transform.LocalAngle, 0.1f);
        Assert.Equal(3, strip.inventoryBlocks.Count);
    }

    [Fact]
    public void The_bin_takes_a_plank_that_stands_upright_too()
    {
        Begin(level: 24);
        Block plank = Put(BlockType.Rectangle2, 0, 3);
        plank.Transform.LocalAngle = 90;
        Wait(1);
        Drag(OnScreen(At(plank)), OnScreen(Game.dumpster.Transform.Position));
        WaitFor(() => plank == null);
    }

    [Fact]
    public void The_bulldozer_clears_the_site_and_nothing_is_won_behind_the_closed_screen()
    {
        Begin(level: 1);
        Block block = Put(BlockType.Rectangle, -3);
        Tap(bulldozerButton);
        WaitFor(() => Game.bulldozer.triggeredSceneTransition);
        Assert.True(At(block).X > 0.5f, $"the block still is at {At(block)}");
        foreach (TargetBlock outline in Game.targetBlocks) Put(outline.blockType, At(outline).X, At(outline).Y);
        WaitFor(() => !Site.IsScreenChanging);
        Assert.True(Game.IsBuilding);
        Assert.Empty(Game.activeBlocks);
        Assert.Equal(3, Game.inventory.inventoryBlocks.Count);
        Assert.False(Game.bulldozer.driving);
    }

    [Fact]
    public void A_heap_of_blocks_comes_to_rest_on_the_site_in_any_window()
    {
        Begin(level: 24);
        Screen.Resize(2200, 900);
        Wait(0.1f);
        for (int i = 0; i < 30; i++) Put((BlockType)(i % 10), (i % 5 * 4.2f) - 8.5f, 1 + (i / 5 * 1.3f));
        Wait(12);
        Vector3[] places = [.. Game.activeBlocks.Select(At)];
        Assert.All(Game.activeBlocks, static block => Assert.True(block.IsIdle, $"{block.Type} moves at {At(block)}"));
        Wait(20);
        Assert.Equal(places, Game.activeBlocks.Select(At));

        Screen.Resize(1200, 900);
        Wait(5);
        Assert.All(Game.activeBlocks, static block => Assert.InRange(At(block).X, -8, 8));
    }

    [Fact]
    public void A_block_stays_in_the_hand_when_the_window_gets_narrow()
    {
        Begin(level: 1);
        Block block = Put(BlockType.Rectangle2, 0);
        Wait(0.5f);
        Carry(OnScreen(At(block)), OnScreen(At(block) + Vector3.UnitY));
        Screen.Resize(400, 1100);
        Wait(0.2f);
        Assert.True(block.beingDragged);
        Assert.Empty(Errors);
    }

    /// <summary>A finger tears blocks through the others as wildly as it can.</summary>
    [Fact]
    public void However_wild_the_hand_no_block_flies_off_or_ends_up_inside_another()
    {
        Begin(level: 24);
        for (int i = 0; i < 20; i++) Put((BlockType)(i % 10), (i % 4 * 3.7f) - 5.5f, 0.7f + (i / 4 * 1.3f));
        Wait(3);
        for (int take = 0; take < 12; take++)
        {
            Vector2 finger = OnScreen(At(Game.activeBlocks[Chance.Range(0, Game.activeBlocks.Count)]));
            Input.Began(1, finger);
            for (int i = 0; i < 30; i++)
            {
                Wait(1f / 30);
                if (i % 5 == 0) finger = new Vector2(Chance.Range(250, 1350f), Chance.Range(0, 900f));
                Input.Moved(1, finger);
                Assert.All(Game.activeBlocks, static block => Assert.InRange(At(block).X, -8.2f, 8.2f));
                Assert.All(Game.activeBlocks, static block => Assert.InRange(At(block).Y, 0, 12));
            }

            Input.Ended(1, finger);
            Wait(0.5f);
        }

        WaitFor(() => Game.activeBlocks.TrueForAll(static block => block.IsIdle));
        List<Collider2D> here = [];
        foreach (Block block in Game.activeBlocks)
        {
            here.Clear();
            Query2D.Box(At(block).XY(), Vector2.Zero, ~0, here);
            bool isAlone = here.All(hit => hit.Owner == block.Owner);
            Assert.True(isAlone || block.Type == BlockType.Arch, $"{block.Type} lies inside another at {At(block)}");
        }
    }

    static Vector3 At(Component thing) => thing.Transform.Position;

    static Block Put(BlockType type, float x, float y = 0.7f)
    {
        Block block = Game.SpawnNewBlock(type, playSound: false);
        block.Transform.Position = new Vector3(x, y, 0);
        return block;
    }

    /// <summary>The developers' way, as soon as there is something to win.</summary>
    static bool Win()
    {
        if (Game.IsBuilding) MinigameManager.Instance!.CompleteCurrentMinigame();
        return Game.winUI.isOpen;
    }

    /// <summary>Opens the map with one level open and taps it.</summary>
    static void Begin(int level)
    {
        World.Reset();
        Chance.Seed(level);
        SavedData.SetString(LevelMapManager.LevelSavedataKey, $"{level};1");
        Scenes.Load("Constructor");
        Wait(0.5f);
        Choose(level);
    }

    static void Choose(int level)
    {
        Tap(OnScreen(LevelMapManager.Instance!.levels.Find(button => button.LevelIndex == level)!.Transform.Position));
        WaitFor(() => Game.IsBuilding);
    }
}
