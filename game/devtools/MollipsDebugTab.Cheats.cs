using System.Globalization;
using Quillotar;
using Quillotar.Utils.Debug.Console;
using static Mollips.DebugTab;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <content>The page with the cheats.</content>
public sealed partial class MollipsDebugTab
{
    static readonly TimeSpan aMonthLess = TimeSpan.FromDays(-30);

    static readonly Minigame[] gamesToWin = [Minigame.Golf, Minigame.Jumper, Minigame.Constructor, Minigame.PetsRacing];

    readonly Dictionary<MiscButtons, PushButton> cheats = [];
    Text purse = null!;

    /// <summary>The first two give stars and the next two tokens, whatever they are called.</summary>
    public enum MiscButtons
    {
        Get1Coin,
        Get10Coins,
        Get1Star,
        Get10Stars,
        SkipStoriesTimeout,
        SkipEggsTimeout,
        UnlockAllMinigames,
        SkipFreeRewardTimeout,
        CompleteMinigame,
        SpawnAllAvailableRewards,
    }

    public void PressMiscButton(MiscButtons cheat)
    {
        Log.Info($"CHEATS: {cheat}");
        switch (cheat)
        {
            case MiscButtons.Get1Coin:
                CurrencyManager.Instance!.AddCoins(1, Vector3.Zero);
                break;
            case MiscButtons.Get10Coins:
                CurrencyManager.Instance!.AddCoins(10, Vector3.Zero);
                break;
            case MiscButtons.Get1Star:
                CurrencyManager.Instance!.ChangeCurrency(Currencies.Token, 1, countCollected: false);
                break;
            case MiscButtons.Get10Stars:
                CurrencyManager.Instance!.ChangeCurrency(Currencies.Token, 10, countCollected: false);
                break;
            case MiscButtons.SkipStoriesTimeout:
                SavedData.SetInt(StoryTimeManager.NoWaitKey, 1);
                StoryTimeManager.Instance?.DebugRemoveTimers();
                break;
            case MiscButtons.SkipEggsTimeout:
                SkipEggsTimeout();
                break;
            case MiscButtons.UnlockAllMinigames:
                SavedData.SetInt(MinigamePanelUI.AllUnlockedKey, SavedData.ReadInt(MinigamePanelUI.AllUnlockedKey) == 0 ? 1 : 0);
                break;
            case MiscButtons.SkipFreeRewardTimeout:
                // Before the first look into the house it still rests, and only what runs can be shortened.
                TimerManager.Instance!.GetTimer(ShopUI.FreeRewardTimer)?.StartTimer();
                Timer jar = TimerManager.Instance.AddTimer(ShopUI.FreeRewardTimer, aMonthLess, TimerAddRule.ExtendTime, out _);
                jar.StartTimer();
                jar.IsDone();
                ShopUI.Instance?.SkipFreeRewardTimer();
                break;
            case MiscButtons.CompleteMinigame:
                MinigameManager.Instance?.CompleteCurrentMinigame();
                break;
            case MiscButtons.SpawnAllAvailableRewards:
                if (HouseController.Instance is not null) HiddenRewardsManager.Instance?.SpawnAllAvailableRewards();
                break;
        }

        ShowCheats();
    }

    static void SkipEggsTimeout()
    {
        if (AnimalManager.Instance is not { } creatures || HouseController.Instance is not { } house) return;
        foreach (string key in creatures.GetAllAnimalsOfStage(AnimalManager.AnimalStage.Egg))
        {
            house.GetAnimalObject(key)?.Get<Egg>()?.SkipTimer(aMonthLess);
        }
    }

    void AddMiscPage()
    {
        SceneObject list = List(TabObjects[(int)ButtonType.Misc]);
        purse = AddGroup(
            "",
            (MiscButtons.Get1Coin, "1 star"),
            (MiscButtons.Get10Coins, "10 stars"),
            (MiscButtons.Get1Star, "1 token"),
            (MiscButtons.Get10Stars, "10 tokens"));
        AddGroup(
            "At any time",
            (MiscButtons.SkipStoriesTimeout, "No story waits"),
            (MiscButtons.SkipFreeRewardTimeout, "Fill the jar of stars"),
            (MiscButtons.UnlockAllMinigames, "All minigames"));
        AddGroup(
            "In the house",
            (MiscButtons.SkipEggsTimeout, "All eggs hatch now"),
            (MiscButtons.SpawnAllAvailableRewards, "All hidden rewards"));
        AddGroup("In a level of golf, climbing, racing or building", (MiscButtons.CompleteMinigame, "Win it"));

        Text AddGroup(string title, params ReadOnlySpan<(MiscButtons Cheat, string Name)> buttons)
        {
            Text label = Label(list, title, PaleInk);
            SceneObject grid = Grid(list, 215);
            foreach ((MiscButtons cheat, string name) in buttons) cheats[cheat] = Button(grid, name, () => PressMiscButton(cheat));
            return label;
        }
    }

    /// <summary>What the cheats have done, and which of them have something to do here.</summary>
    void ShowCheats()
    {
        if (CurrencyManager.Instance is { } currencies)
        {
            int stars = currencies.GetCurrencyAmount(Currencies.Star), tokens = currencies.GetCurrencyAmount(Currencies.Token);
            purse.Value = string.Create(CultureInfo.InvariantCulture, $"The player has {stars} stars and {tokens} tokens");
        }

        cheats[MiscButtons.SkipStoriesTimeout].State = SavedData.ReadInt(StoryTimeManager.NoWaitKey) == 1 ? Green : Red;
        cheats[MiscButtons.UnlockAllMinigames].State = SavedData.ReadInt(MinigamePanelUI.AllUnlockedKey) == 1 ? Green : Red;
        bool isAtHome = currentScene == SceneTransitionManager.HOUSE_SCENE_NAME;
        cheats[MiscButtons.SkipEggsTimeout].IsInteractable = cheats[MiscButtons.SpawnAllAvailableRewards].IsInteractable = isAtHome;
        cheats[MiscButtons.CompleteMinigame].IsInteractable =
            Array.Exists(gamesToWin, game => MinigameManager.SceneOf(game) == currentScene);
    }
}
