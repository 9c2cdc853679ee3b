using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>Players of earlier versions keep their stories, and get what those versions did not give for them.</summary>
public sealed class OldSaveTests : HouseVisit
{
    readonly StoryTimeManagerData stories = new()
    {
        storyTimeDict = [.. Enumerable.Range(1, 50).Select(Story)],
    };

    public OldSaveTests() => stories.Enable();

    public override void Dispose()
    {
        stories.DestroyNow();
        base.Dispose();
    }

    [Theory]
    [InlineData(0, "1|0|0|0|0|0|0|1|0|0|0|0|0|0|0|1", new[] { 1, 13, 31, 34, 49 }, true, true)]
    [InlineData(0, null, new[] { 31, 49 }, true, true)]
    [InlineData(1, "1|0|1", new[] { 1, 3, 31, 49 }, true, true)]
    [InlineData(2, "1|0|1", new[] { 1, 3, 49 }, true, true)]
    [InlineData(3, "1|0|1", new[] { 1, 3 }, false, true)]
    [InlineData(4, "1|0|1", new[] { 1, 3 }, false, false)]
    [InlineData(5, "1|0|1", new[] { 1, 3 }, false, false)]
    public void Each_version_catches_up_from_where_it_was(
        int version, string? progress, int[] finished, bool opensRooms, bool givesSticker)
    {
        Own(tutorialStage: 6, ("cat", AnimalStage.Adult));
        SavedData.SetInt("ST_con", version);
        if (progress is not null) SavedData.SetString("Story_Played", progress);
        SavedData.SetInt("Currency_bolt", 12);
        SavedData.SetInt("Currency_seashell", 3);
        SavedData.SetString("GroundCollectables", "0;marble;2;(-54, 0, 0)");
        Enter();

        Assert.Equal(finished.Select(static number => $"{number} story"), StoryTimeManager.Instance!.FinishedStoryTimes);
        Assert.Equal(5, SavedData.GetInt("ST_con"));
        Assert.Equal(opensRooms, ItemManager.Instance!.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG) is null);
        Assert.Equal(opensRooms ? 3 : 0, CurrencyManager.Instance!.GetCurrencyAmount("reward"));
        Assert.Equal(opensRooms, House.collectibleRewards.Count == 0);
        StickerParameterSO sticker = ItemManager.Instance.GetStickerParameter(UnlockRequirement.Animal, "cat")!;
        Assert.Equal(givesSticker ? StickerState.Collected : StickerState.Empty, sticker.state);
    }

    static DisplayKVP<StoryTimeScriptableObject> Story(int number) => new($"{number} story", new StoryTimeScriptableObject());
}
