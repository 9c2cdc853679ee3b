using Mollips;
using Quillotar;
using static Mollips.AnimalManager;
using Needs = Mollips.StoryTimeRequirementType;

namespace Tests;

/// <summary>Which stories wait, can be played and are over, without a house round them.</summary>
public sealed class StoryProgressTests : FreshKit
{
    public StoryProgressTests()
    {
        StartStore();
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
    }

    static StoryTimeManager Stories => StoryTimeManager.Instance!;

    [Fact]
    public void Stories_follow_creatures_and_one_another()
    {
        Begin(
            ("01 open", []),
            ("02 two kids", [new(Needs.Animal, "3any"), new(Needs.Animal, "3cat")]),
            ("03 grown cat", [new(Needs.Animal, "4cat")]),
            ("04 next", [new(Needs.StoryTime, "01 open")]));
        Assert.Equal(["01 open"], Stories.ActiveStoryTimes);
        AnimalManager animals = AnimalManager.Instance!;
        animals.FakeUnlockAnimal("cat", AnimalStage.Kid);
        Assert.Equal(["01 open"], Stories.ActiveStoryTimes);
        animals.FakeUnlockAnimal("owl", AnimalStage.Kid);
        Assert.Equal(["01 open", "02 two kids"], Stories.ActiveStoryTimes);
        animals.FakeUnlockAnimal("cat", AnimalStage.Adult);
        Assert.Equal(["01 open", "03 grown cat"], Stories.ActiveStoryTimes);
        Stories.SetStoryTimeAsFinished("01 open", giveStickerImmediately: false);
        Assert.Equal(["03 grown cat", "04 next"], Stories.ActiveStoryTimes);
    }

    [Fact]
    public void A_story_that_needs_time_comes_when_it_is_over_also_while_the_computer_sleeps()
    {
        Begin(("01 later", [new(Needs.TimeOut, "60")]), ("02 much later", [new(Needs.TimeOut, "6000")]));
        Assert.Empty(Stories.ActiveStoryTimes);
        Wait(62);
        Assert.Equal(["01 later"], Stories.ActiveStoryTimes);
        Time.SetWallClock(Time.UtcNow.AddHours(2));
        Wait(1.1f);
        Assert.Equal(["01 later", "02 much later"], Stories.ActiveStoryTimes);
    }

    [Fact]
    public void A_story_whose_only_actor_grows_up_while_it_waits_takes_the_next_one()
    {
        SavedData.SetInt("Unlocked_Animal_cat", (int)AnimalStage.Kid);
        Begin(("01 later", [new(Needs.Animal, "3any"), new(Needs.TimeOut, "60")]));
        AnimalManager.Instance!.FakeUnlockAnimal("cat", AnimalStage.Adult);
        Wait(62);
        Assert.Empty(Stories.ActiveStoryTimes);
        AnimalManager.Instance.FakeUnlockAnimal("owl", AnimalStage.Kid);
        Assert.Equal(["01 later"], Stories.ActiveStoryTimes);
    }

    [Fact]
    public void What_has_been_played_stays_played()
    {
        (string, StoryTimeRequirement[])[] stories = [("01 open", []), ("12 far", [new(Needs.StoryTime, "01 open")])];
        Begin(stories);
        Stories.StoryTimeGotShown("12 far");
        Stories.SetStoryTimeAsFinished("01 open", giveStickerImmediately: false);
        Assert.Equal("1|0|0|0|0|0|0|0|0|0|0|2", SavedData.GetString("Story_Played"));
        Assert.Equal(5, SavedData.GetInt("ST_con"));
        Save();
        World.Reset();
        StartStore();
        Begin(stories);
        Assert.Equal(["01 open"], Stories.FinishedStoryTimes);
        Assert.Equal(["12 far"], Stories.ActiveStoryTimes);
    }

    /// <summary>Its places mean nothing before there are stories.</summary>
    [Fact]
    public void Progress_of_the_oldest_version_waits_for_stories()
    {
        SavedData.SetString("Story_Played", "1|0|1");
        Begin();
        Assert.False(SavedData.HasKey("ST_con"));
        Assert.Equal("1|0|1", SavedData.GetString("Story_Played"));
    }

    [Fact]
    public void Whoever_looks_after_stories_hears_that_one_is_no_longer_offered_before_it_is_over()
    {
        List<string> told = [];
        StoryTimeManager.StoryTimeLockedEvent locked = key => told.Add("no longer offered " + key);
        StoryTimeManager.StoryTimeFinishedEvent finished = key => told.Add("over " + key);
        StoryTimeManager.OnStoryTimeLocked += locked;
        StoryTimeManager.OnStoryTimeFinished += finished;
        Begin(("01 open", []));
        Stories.SetStoryTimeAsFinished("01 open", giveStickerImmediately: false);
        StoryTimeManager.OnStoryTimeLocked -= locked;
        StoryTimeManager.OnStoryTimeFinished -= finished;
        Assert.Equal(["no longer offered 01 open", "over 01 open"], told);
        Assert.Empty(Stories.InactiveStoryTimes);
    }

    [Fact]
    public void Developers_need_not_wait()
    {
        Begin(
            ("01 open", []),
            ("02 later", [new(Needs.TimeOut, "600")]),
            ("03 next", [new(Needs.StoryTime, "01 open"), new(Needs.TimeOut, "600")]),
            ("04 grown cat", [new(Needs.Animal, "4cat"), new(Needs.TimeOut, "600")]));
        Assert.Equal(["01 open"], Stories.ActiveStoryTimes);
        SavedData.SetInt("NO_WAIT", 1);
        Stories.SetStoryTimeAsFinished("01 open", giveStickerImmediately: false);
        AnimalManager.Instance!.FakeUnlockAnimal("cat", AnimalStage.Adult);
        Assert.Equal(["03 next", "04 grown cat"], Stories.ActiveStoryTimes);
        bool goesOn = false;
        Stories.DelayedInvoke(1, () => goesOn = true);
        Stories.DebugRemoveTimers();
        Assert.Equal(["03 next", "04 grown cat", "02 later"], Stories.ActiveStoryTimes);

        // A story that plays just then does not stand still.
        Wait(1.1f);
        Assert.True(goesOn);
    }

    static void Begin(params (string Key, StoryTimeRequirement[] Requirements)[] stories)
    {
        World.Build(() =>
        {
            new SceneObject("timers").Add<TimerManager>();
            AnimalManagerData creatures = new() { animalDict = [new("cat", new()), new("owl", new())] };
            new SceneObject("creatures").Add(new AnimalManager { data = creatures });
            new SceneObject("stories").Add(new StoryTimeManager
            {
                Manager = new StoryTimeManagerData
                {
                    storyTimeDict = [.. stories.Select(static story => new DisplayKVP<StoryTimeScriptableObject>(
                        story.Key, new StoryTimeScriptableObject { requirements = story.Requirements }))],
                },
            });
        });
        Wait(0.1f);
    }
}
