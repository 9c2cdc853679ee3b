using Mollips;
using Quillotar;

namespace Tests;

/// <summary>What the house has ready for stories.</summary>
public sealed class StoryStageTests : HouseVisit
{
    public StoryStageTests()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("living_room_2_television_unlocked", "1");
        Enter();
    }

    [Fact]
    public void Instructions_come_stay_and_go_or_end_with_the_story()
    {
        BeginStory("01");
        bool isSeen = false;
        StoryTimeManager.Instance!.ShowInstructions(5, Resources.Sprite("ui/currencies/star"), () => isSeen = true);
        StoryTimeInstructionShower panel = Scenes.Find<StoryTimeInstructionShower>()!;
        Wait(1.2f);
        Assert.Equal((0.5f, 0.9f * panel.instructions.Rect.Height), (panel.bg.Colour.A, panel.instructions.AnchoredPosition.Y));
        Wait(2.6f);
        Assert.False(isSeen);
        Wait(1.4f);
        Assert.True(isSeen && panel == null);

        isSeen = false;
        StoryTimeManager.Instance.ShowInstructions(5, null, () => isSeen = true);
        StoryTimeManager.Instance.EndStoryTime([]);
        Wait(6);
        Assert.True(!isSeen && Scenes.Find<StoryTimeInstructionShower>() is null);
    }

    [Fact]
    public void The_television_shows_its_pictures_by_turns_until_it_is_switched_off()
    {
        TVShow show = TVShow.Instance!;
        Assert.False(show.rend.Owner.IsActive);
        show.Show();
        HashSet<Sprite> seen = [];
        for (int tenths = 0; tenths < 60; tenths++)
        {
            seen.Add(show.rend.Sprite!);
            Wait(0.1f);
        }

        Assert.Equal(show.frames.Length, seen.Count);
        show.Hide();
        Assert.False(show.rend.Owner.IsActive || show.fadeRend.Owner.IsActive);
        show.Show();
        Assert.Same(show.frames[0], show.rend.Sprite);
    }

    [Fact]
    public void A_story_borrows_what_comes_into_the_house_later_and_leaves_what_is_there()
    {
        UnlockableItemManager keepsakes = UnlockableItemManager.Instance!;
        UnlockableItemScriptableObject ship = keepsakes.Manager.GetUnlockableItem("ship")!;
        BeginStory("01");
        SceneObject borrowed = keepsakes.SpawnItem("ship", ship, spawnedDuringStoryTime: true)!;
        StoryTimeManager.Instance!.EndStoryTime([]);
        Wait(0.1f);
        Assert.True(borrowed == null);

        SceneObject placed = keepsakes.SpawnItem("ship", ship, spawnedDuringStoryTime: false)!;
        BeginStory("02");
        Assert.Same(placed, keepsakes.SpawnItem("ship", ship, spawnedDuringStoryTime: true));
        StoryTimeManager.Instance.EndStoryTime([]);
        Wait(0.1f);
        Assert.Equal(ship.pos, placed.Transform.Position);
    }

    [Fact]
    public void A_story_that_was_only_watched_is_kept_even_when_the_game_is_killed_soon_after()
    {
        Wait(30);
        BeginStory("01");
        StoryTimeManager.Instance!.EndStoryTime([]);
        Wait(2);
        string? played = SavedData.GetString("Story_Played");
        StartStore();
        Assert.Equal(played, SavedData.GetString("Story_Played"));
    }

    [Fact]
    public void The_nursery_is_quiet_while_a_story_plays_and_calls_again_afterwards()
    {
        Own(6, ("owl", AnimalManager.AnimalStage.Baby), ("dragon", AnimalManager.AnimalStage.Baby), ("bunny", AnimalManager.AnimalStage.Egg));
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        Restart();
        Baby grows = House.GetAnimalObject("owl")!.Get<Baby>()!, hungry = House.GetAnimalObject("dragon")!.Get<Baby>()!;
        Egg egg = House.GetAnimalObject("bunny")!.Get<Egg>()!;
        CollectibleReward star = House.SpawnCollectableReward(egg.Transform.Position, Currencies.Star, 1, startInvisible: false,
            Vector3.Zero, showHintIfNotPickedUp: false, id: "", expires: false, dropAnimated: false);
        grows.GrowUpStart();
        hungry.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        egg.SkipTimer(TimeSpan.FromDays(-1));
        AssertCalls(true);
        BeginStory("01");
        AssertCalls(false);
        StoryTimeManager.Instance!.EndStoryTime([]);
        AssertCalls(true);

        void AssertCalls(bool expected)
        {
            Wait(3);
            Assert.Equal((expected, expected), (CountSounds(grows, seconds: 12) > 0, CountSounds(egg, seconds: 12) > 0));
            Assert.Equal((expected, expected), (grows.IsBubbleShowing(), hungry.IsBubbleShowing()));
            Assert.Equal(expected, star.spriteBorderRenderer.Owner.IsActive);
        }
    }

    [Fact]
    public void Hearts_burst_where_the_story_wants_them()
    {
        BeginStory("01");
        Vector3 place = new(-45, 1, -3);
        SceneObject joy = StoryTimeManager.Instance!.Stage.SpawnObject(Effects.Joy, place, Vector3.Zero, Vector3.One);
        Wait(0.4f);
        Bounds hearts = joy.Get<Effect>()!.WorldBounds;
        Assert.InRange(hearts.Size.X, 1, 6);
        Assert.True(hearts.Contains(place));
    }

    [Fact]
    public void A_jump_that_stands_in_the_scene_tells_how_far_it_is()
    {
        Adult cat = (Adult)Creature("cat");
        cat.GetReadyForStoryTime(StoryTimeManager.Instance!.emptyAction!, null);
        JumpAction jump = new SceneObject("jump").Add(new JumpAction { animal = cat, targetOffset = new Vector3(2, 0, 0) });
        float start = cat.Transform.Position.X;
        jump.Begin(null, null);
        WaitFor(() => jump.GetProgress() > 0.4f, atMost: 3);
        Assert.InRange(jump.GetProgress(), 0.4f, 0.6f);
        WaitFor(() => jump.GetProgress() >= 1, atMost: 3);
        Assert.Equal(start + 2, cat.Transform.Position.X, 0.01f);
    }

    /// <summary>One after the other; what is about to begin goes first.</summary>
    [Fact]
    public void Stories_are_loaded_in_the_order_in_which_they_are_needed()
    {
        PreloadableStoryTimeContainer stories = new();
        List<string> loaded = [];
        stories.OnLoad += loaded.Add;
        foreach (string key in (string[])["first", "second", "third"]) stories.Add(key, new PreloadableStoryTime(key), LoadPriority.Low);
        stories.Add("urgent", new PreloadableStoryTime("urgent"), LoadPriority.High);
        stories.Add("second", new PreloadableStoryTime("second"), LoadPriority.High);
        Assert.Empty(loaded);
        stories.RemoveStoryTime("first");
        Wait(1);
        Assert.Equal(["first", "urgent", "second", "third"], loaded);
        Assert.False(stories.IsLoading || stories.TryQueueLoad("first", LoadPriority.High));
    }
}
