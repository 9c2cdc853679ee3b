using Mollips;
using Quillotar;
using static Tests.ConsoleHand;

namespace Tests;

public sealed class ErrandTests : HouseVisit
{
    const int MostActions = 19;

    /// <summary>What somebody wants who has five minutes, how it is done, and how one sees that it is.</summary>
    static readonly Dictionary<string, (Action Do, Func<bool> IsDone)> errands = new()
    {
        ["all stories finished"] = (
            static () =>
            {
                Open("Mollips");
                Press("Stories");
                Press("Finish all");
            },
            static () => StoryTimeManager.Instance!.FinishedStoryTimes.Count == StoryLibrary.Names.Count()),
        ["story 9 now"] = (
            static () =>
            {
                Open("Mollips");
                Press("Stories");
                Press("Start", "9 ");
            },
            static () => StoryTimeManager.Instance!.isStoryTimePlaying && !HatchingUI.Instance!.IsLit),
        ["the owl from egg to adult"] = (
            static () =>
            {
                Open("Mollips");
                Press("Pets");
                foreach (string stage in (string[])["Egg", "Baby", "Kid", "Adult"])
                {
                    Press(stage, "owl");
                    Assert.EndsWith(stage.ToUpperInvariant(), House.GetAnimalObject("owl")!.Name);
                }
            },
            static () => Creature("owl") is Adult),
        ["a full purse"] = (
            static () =>
            {
                Open("Mollips");
                for (int i = 0; i < 3; i++) Press("10 tokens");
                for (int i = 0; i < 3; i++) Press("10 stars");
            },
            static () => Has(Currencies.Token, 30) && Has(Currencies.Star, 30)),
        ["golf level 10"] = (
            static () =>
            {
                Open("Mollips");
                Press("Golf");
                Press("Open it");
                WaitForScene("Golf");
                Press("Play 10");
                WaitForScene("Golf");
            },
            static () => Mollips.Golf.GameManager.Instance is { } golf && golf.currentLevelTemplate == golf.gameLevels[9]),
        ["the twentieth climb with ten magnets"] = (
            static () =>
            {
                Open("Mollips");
                Press("Jumper");
                Press("Open it");
                WaitForScene("JumperV3");
                Press("Magnets: 0 + 10");
                Fill(0, "20");
                WaitForScene("JumperV3");
            },
            static () => Mollips.JumperV3.GameManager.Instance is { loadedLevel: 19 } climb
                && climb.GetBoosterAmount(Mollips.JumperV3.Booster.Magnet) == 10),
        ["no waiting times"] = (
            static () =>
            {
                Open("Mollips");
                Press("No story waits");
                Press("All eggs hatch now");
                Press("Fill the jar of stars");
            },
            static () => SavedData.ReadInt("NO_WAIT") == 1 && TimerManager.Instance!.GetTimer(ShopUI.FreeRewardTimer)!.IsDone()),
        ["a show for stars"] = (
            static () =>
            {
                Open("Stats");
                Assert.False(HouseWatchAdUI.HasShow);
                Press("Shorten Timers");
            },
            static () => HouseWatchAdUI.HasShow),
        ["every hidden reward"] = (
            static () =>
            {
                Open("Mollips");
                Press("All hidden rewards");
            },
            static () => House.collectibleRewards.Count(static reward => reward.data.id != "") > 1),
        ["the game twice as fast"] = (
            static () =>
            {
                Open("General");
                Fill(0, "2");
            },
            static () => Time.Scale == 2),
        ["an error of an hour ago copied"] = (
            static () =>
            {
                Log.Error("The moon is missing");
                for (int i = 0; i < 400; i++) Log.Info($"line {i}");
                Open("Logs");
                Press("Errors only");
                Press("Copy", "The moon");
            },
            static () => Clipboard.Text.StartsWith("The moon is missing\n", StringComparison.Ordinal)),
        ["the test network off and on again"] = (
            static () =>
            {
                Open("Ads");
                Wait(1);
                Press("Disable", "Test ads");
                Assert.False(AdServices.CanShowAd(AdLocation.KEYWORD_DRAG_ITEM, skipNoFill: true));
                Press("Enable", "Test ads");
            },
            static () => AdServices.CanShowAd(AdLocation.KEYWORD_DRAG_ITEM, skipNoFill: true)),
        ["another A/B variant that still holds after a restart"] = (
            static () =>
            {
                Open("Mollips");
                Press("A/B test");
                Fill(0, "3");
                Fill(1, "1");
                Press("Set");
                Restart();
            },
            static () => (ABTesting.test_id, ABTesting.variant_id) == (3, 1) && SavedData.GetString("ABTest Data") == "3|1"),
    };

    public static TheoryData<string> Names => [.. errands.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Takes_a_maker_a_few_taps_from_the_first_start_on(string errand)
    {
        Enter();
        Wait(2);
        errands[errand].Do();
        WaitFor(errand, 15, errands[errand].IsDone);
        Assert.InRange(Actions, 1, MostActions);
        Assert.DoesNotContain(Errors, static error => error != "The moon is missing");
    }

    static bool Has(string currency, int amount) => CurrencyManager.Instance!.GetCurrencyAmount(currency) >= amount;

    static void WaitForScene(string name)
    {
        Wait(0.5f);
        WaitFor(name, 20, () => Scenes.ActiveName == name && !SceneTransitionManager.Instance!.IsTransitionActive);
        Wait(0.2f);
    }
}
