using Mollips;
using Mollips.Showroom;
using Quillotar;

namespace Tests;

public sealed class MinigameTests : FreshKit
{
    readonly List<string> said = [];

    public MinigameTests()
    {
        StartStore();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        Scenes.Register("House", () =>
        {
            Playground.BuildHouse();
            HintManager hints = new SceneObject("hints").Add<HintManager>();
            hints.AddHintToList(new SceneObject("marker"), new SceneObject("hint").Add(new Hint(said) { StKey = "st_02" }));
            Lamp lamp = new() { savedataSuffix = "", itemBox = new SceneObject("box").Add(new Box(said)) };
            Scenes.Find<ItemManager>()!.activeItemDict["lamp"] = new SceneObject("lamp").Add(lamp);
            new SceneObject("drawings").Add<HouseDrawingsController>();
        });
        Scenes.Register("Golf", () => new SceneObject("golf").Add(new Game(said) { minigameType = Minigame.Golf }));
        Launch();
    }

    static MinigameManager Hub => MinigameManager.Instance!;

    [Fact]
    public void Stories_open_minigames_and_what_is_open_or_played_stays_so()
    {
        MinigameManager.OnMinigameStateChangeEvent listen = (minigame, state) => said.Add($"{minigame} {state}");
        MinigameManager.OnMinigameStateChanged += listen;
        Enter("House");
        Assert.Equal(MinigameState.Unlocked, Hub.GetMinigameState(Minigame.Jumper));
        Assert.Equal(MinigameState.Locked, Hub.GetMinigameState(Minigame.Golf));
        Assert.Empty(said);
        Hub.SetMinigameIsPlayed(Minigame.Golf, true);
        StoryTimeManager.Instance!.SetStoryTimeAsFinished("st_01", giveStickerImmediately: false);
        Assert.Equal(["Golf Unlocked"], said);
        Assert.True(Hub.IsMinigameBeenPlayed(Minigame.Golf) && !Hub.IsMinigameBeenPlayed(Minigame.Jumper));
        Assert.Equal("|0;0|0;0|1;1|1;0", SavedData.GetString("Unlocked_Minigames"));

        World.Reset();
        Launch();
        Assert.Equal(MinigameState.Unlocked, Hub.GetMinigameState(Minigame.Golf));
        Assert.True(Hub.IsNewMinigameAvailable());
        MinigameManager.OnMinigameStateChanged -= listen;
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(";", false)]
    [InlineData("1;", false)]
    [InlineData("x;1", true)]
    public void A_damaged_entry_reads_as_locked_or_not_played(string entry, bool played)
    {
        Hub.minigamesSavedData!.SetValue((int)Minigame.Drawing, entry);
        Assert.Equal(played, Hub.IsMinigameBeenPlayed(Minigame.Drawing));
        Assert.Equal(entry == "1;" ? MinigameState.Unlocked : MinigameState.Locked, Hub.GetMinigameState(Minigame.Drawing));
    }

    [Fact]
    public void A_visit_takes_the_first_creature_along_counts_its_time_and_comes_home()
    {
        Enter("House");
        Assert.True(Hub.LoadMinigame(Minigame.Golf, "st_02;3", false));
        Assert.Equal(["cat"], Hub.GetTravellingMollips());
        Wait(5);
        Assert.True(Hub.IsMinigameBeenPlayed(Minigame.Golf));
        Game game = Scenes.Find<Game>()!;
        game.EndGame(win: true);
        Wait(10);
        Assert.True(Hub.LoadMinigame(Minigame.Golf, "", didMinigameRestart: true));
        Wait(10);
        Scenes.Find<Game>()!.ExitMiniGame();

        // Back in the house, what the trip was for is opened once.
        Hub.AddReceivedAward("star", 3);
        Assert.Equal("star,3;", Hub.GetReceivedAward());
        Wait(5);
        Assert.InRange(SavedData.GetInt("Minigame_Golf_Playtime"), 20, 28);
        Assert.Equal(["controls False", "won", "st_02 pressed"], said);
        Assert.Equal(("", ""), (Hub.GetMinigameInstructions(), Hub.GetReceivedAward()));
        Assert.Equal(3, SavedData.GetInt("Currency_star"));
    }

    [Theory]
    [InlineData("lamp", "box opened", "")]
    [InlineData("sofa", null, "sofa")]
    [InlineData("4;1", null, "")]
    public void An_errand_waits_until_the_house_can_do_it(string errand, string? result, string left)
    {
        Enter("House");
        Hub.SetMinigameInstructions(errand);
        Hub.AddMinigameCreation(errand.Split(';')[0], 7);
        Hub.LoadMinigame(Minigame.Golf, " ", false);
        Wait(5);
        GameManager.Instance!.ChangeScene("House");
        Wait(5);
        Assert.Equal(result, said.SingleOrDefault());
        Assert.Equal(left, Hub.GetMinigameInstructions());
        Assert.Equal(left == "", Hub.minigameCreations.Count == 0);
    }

    [Theory]
    [InlineData("PetsRacing", "Pets Racing")]
    [InlineData("Golf", "Golf")]
    [InlineData("HatDecoration", "Hat Decoration")]
    public void Names_are_readable(string name, string readable) =>
        Assert.Equal(readable, BaseMinigameController.MinigameNameToReadable(name));

    static void Launch() => World.Build(() =>
    {
        new SceneObject("minigames").Add<MinigameManager>();
        new SceneObject("minigame doors").Add(new MinigameDoors
        {
            minigameUnlockSO = [Unlock(Minigame.Jumper, "START"), Unlock(Minigame.Golf, "st_01")],
        });
        new SceneObject("game").Add<GameManager>();
        new SceneObject("currencies").Add<CurrencyManager>();
        AnimalManagerData animals = new() { animalDict = [new("cat", new()), new("owl", new())] };
        new SceneObject("animals").Add(new AnimalManager { data = animals });
        SceneTransitionTemplate.Build();
    });

    static MinigameUnlockAsset Unlock(Minigame minigame, string story) =>
        new() { minigame = minigame, activeAfterStorytime = new() { name = story } };

    static void Enter(string scene)
    {
        Scenes.Load(scene);
        World.Step(0.01f);
    }

    sealed class Hint(List<string> said) : StorytimeHint
    {
        public override void OnHintPress() => said.Add(StKey + " pressed");
    }

    sealed class Box(List<string> said) : ItemBox
    {
        public override void OnClickEnd(Vector3 touchPos) => said.Add("box opened");
    }

    sealed class Game(List<string> said) : BaseMinigameController
    {
        public override void OnWinGame() => said.Add("won");

        public override void OnLoseGame() => said.Add("lost");

        public override void EnableControls(bool enable) => said.Add("controls " + enable);
    }
}
