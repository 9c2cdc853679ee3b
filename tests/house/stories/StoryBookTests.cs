using Mollips;

namespace Tests;

public sealed class StoryBookTests : HouseVisit
{
    [Fact]
    public void Every_word_has_a_node_that_takes_what_may_follow()
    {
        ScriptWords words = new(Resources.Text("stories/words")!);
        Assert.All(words.All.GroupBy(static word => word.Node), static sameNode =>
        {
            Node node = StoryActions.MakeNode(sameNode.Key);
            List<ScriptWord.Detail> details = [.. sameNode.SelectMany(static word => word.Details)];
            foreach (ScriptWord.Detail detail in details)
            {
                if (detail.Kind == "result") node.Port<ValueOutput>(detail.Port);
                else node.Port<ValueInput>(detail.Port);
            }

            // A value that nobody can name would be of no use.
            Assert.All(
                node.Ports.OfType<ValueInput>().Where(static input => input.Key != "ProgressRequired"),
                input => Assert.Contains(details, detail => detail.Port == input.Key));
        });
    }

    [Fact]
    public void Every_story_becomes_a_graph_and_every_prop_a_thing()
    {
        string[] missingBefore = [.. Resources.Missing];
        Assert.All(StoryLibrary.Names, static name =>
        {
            GraphRunner runner = StoryLibrary.Flow(name)!.Copy().Get<GraphRunner>()!;
            Assert.False(runner.Owner.IsActive);
            foreach (string variable in runner.Graph.Declared)
            {
                if (variable.EndsWith(" prefab")) Assert.NotNull(StoryLibrary.Prop(variable)?.Copy());
            }
        });
        Assert.Empty(Resources.Missing.Except(missingBefore));
    }

    [Fact]
    public void The_house_knows_what_each_story_needs_and_gives()
    {
        StoryTimeManagerData book = StoryLibrary.MakeCatalogue();
        int[] numbers = [.. book.storyTimeDict.Select(static story => StoryTimeManager.ParseStoryNumberFromKey(story.Key))];
        Assert.Equal(Enumerable.Range(1, numbers.Length), numbers);
        StoryTimeScriptableObject hats = book.GetStoryTime("3 Hats")!;
        StoryTimeRequirement anybody = new(StoryTimeRequirementType.Animal, "4any");
        Assert.Equal([new(StoryTimeRequirementType.StoryTime, "2 Hiccup"), anybody, anybody], hats.requirements);
        Assert.Equal((3, "star", 1), (hats.reward.Length, hats.reward[0].currency.name, hats.reward[0].amount));
        Assert.Equal(Floor.HeightAt(hats.hintPos.Z), hats.hintPos.Y, 0.001f);
        Assert.Equal(
            [new(StoryTimePriceRequirementType.Currency, "reward/1"), new(StoryTimePriceRequirementType.CraftedItem, "0")],
            book.GetStoryTime("11 Picture")!.price);
        Assert.Equal(11, book.GetStoryTime("13 Night light")!.requirements.Count(need => need == anybody));
    }

    /// <summary>Else a room, a door or a thing would never come, and nobody would be told.</summary>
    [Fact]
    public void The_house_waits_only_for_stories_that_there_are()
    {
        string[] awaited =
        [
            .. HousePlan.Rooms.Select(static room => room.Story), .. HousePlan.Doors.Select(static door => door.Story),
            .. Keepsakes.MakeCatalogue().itemDict.Select(static thing => thing.Value.activeAfterStorytime.name),
        ];
        Assert.Empty(awaited.Except(StoryLibrary.MakeCatalogue().Keys));
    }

    /// <summary>Between them, the book and the rehearsal say every word that there is.</summary>
    [Fact]
    public void The_rehearsal_shows_all_that_the_book_does_without()
    {
        ScriptWords words = new(Resources.Text("stories/words")!);
        IEnumerable<string> spoken = StoryLibrary.Names.Append("showroom/rehearsal")
            .SelectMany(name => new Script(Resources.Text("stories/" + name)!, words).Moments)
            .SelectMany(static moment => moment.Actions).SelectMany(AllOf).Select(static action => action.Word?.Key ?? "");
        Assert.Empty(words.All.Select(static word => word.Key).Except(spoken));

        Scenes.Load("Showroom/Rehearsal");
        WaitFor(static () => StoryTimeManager.IsPlaying);
        WaitFor(static () => !StoryTimeManager.Instance!.isStoryTimePlaying);
        Assert.Equal([], Errors);
    }

    static IEnumerable<ScriptAction> AllOf(ScriptAction action) =>
    [
        action,
        .. action.When is var (_, accompanying) ? AllOf(accompanying) : [],
        .. action.Then is { } next ? AllOf(next) : [],
    ];
}
