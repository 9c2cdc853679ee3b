using Mollips;

namespace Tests;

public sealed class CallOrderTests : HouseVisit
{
    /// <summary>Presents, stories, eggs, letters, doors and the shop all have something to say by then.</summary>
    [Fact]
    public void One_thing_at_a_time_calls_a_child_that_plays_for_the_first_time()
    {
        const int Second = 30;
        const float Minutes = 20;
        int frame = 0;
        HashSet<string> seen = [];
        Finger.EachFrame = () =>
        {
            if (++frame % Second != 0 || Scenes.ActiveName != "House") return;
            string[] calling = [.. Calling().Distinct()];
            Assert.True(calling.Length < 2, string.Join(" and ", calling));
            seen.UnionWith(calling);
        };
        try
        {
            Session.Begin();
            new Child(seed: 1).Play(Minutes);
        }
        finally
        {
            Finger.EachFrame = null;
        }

        Assert.True(seen.Count > 6, string.Join(", ", seen));
    }

    /// <summary>A story takes all letters away and brings them back.</summary>
    [Fact]
    public void After_a_story_only_the_letter_glitters_whose_turn_it_is()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        LookAt(-50);
        ItemManager items = ItemManager.Instance!;
        StickerBox[] letters = [.. new[] { -52, -48 }.Select(x => items.SpawnStickerBox(new Vector3(x, 0, -6), UnlockRequirement.Animal, "cat")!)];
        WaitFor(() => Glitters(letters[0]));
        items.AddStickerBoxReference(letters[0], removeFlag: true);
        items.AddStickerBoxReference(letters[0], removeFlag: false);
        WaitFor(() => Glitters(letters[1]));
        BeginStory("01");
        StoryTimeManager.Instance!.EndStoryTime([]);
        WaitFor(() => Glitters(letters[1]));
        Assert.False(Glitters(letters[0]));

        static bool Glitters(StickerBox letter) => letter.Owner.GetInChildren<Effect>() is { IsPlaying: true };
    }

    static IEnumerable<string> Calling()
    {
        List<HatchableBox> boxes = [];
        List<StorytimeHint> signs = [];
        List<ActionHint> hands = [];
        Scenes.FindAll(boxes);
        Scenes.FindAll(signs);
        Scenes.FindAll(hands);
        if (SceneObject.Find("edge markers")?.GetInChildren<ClickableUIHint>() is not null) yield return "a mark";
        if (PetsHint.Instance!.IsOpen()) yield return "the rays";
        if (CurrencySlider.Instance?.shopFreeRewardHint?.State == "calls") yield return "the jar";
        foreach (Component thing in boxes.Concat<Component>(signs))
        {
            if (HouseController.IsInSight(thing.Transform.Position.X) && thing.Owner.GetInChildren<Effect>() is { IsPlaying: true }) yield return thing.Name;
        }

        foreach (ActionHint hand in hands)
        {
            if (!hand.IsShown || !HouseController.IsInSight(hand.Transform.Position.X)) continue;
            yield return hand.Caller is HatchableBox or StorytimeHint ? ((Component)hand.Caller).Name : "the hand";
        }
    }
}
