using Mollips;
using Quillotar;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>The window in which games are chosen, and the bubble that offers ways to a token.</summary>
public sealed class OfferTests : HouseVisit
{
    static readonly Vector2 screen = new(1600, 900);

    static ItemPurchasePopUp Bubble => ItemPurchasePopUp.Instance!;

    static MinigamePopUpUI Games => Scenes.Find<MinigamePopUpUI>()!;

    [Fact]
    public void Only_open_games_can_be_chosen_and_those_that_nobody_has_played_call()
    {
        EnterWith("0;0|1;1|0;0|0;0|1;0");
        Tap(OnScreen(HouseUI.Instance!.minigamesButton.Transform.Position));
        Wait(1.5f);
        Assert.Equal([Minigame.Drawing, Minigame.Jumper], Which(static panel => !panel.active));
        Assert.Equal([Minigame.Jumper], Which(static panel => panel.Transform.LocalScale.X != 1));
        TapPanel(Games.minigamePanels, Minigame.Golf);
        Wait(1);
        Assert.Equal("House", Scenes.ActiveName);
        TapPanel(Games.minigamePanels, Minigame.Jumper);
        WaitFor(static () => Scenes.ActiveName == "JumperV3");
        Assert.Empty(Errors);

        static IEnumerable<Minigame> Which(Func<MinigamePanelUI, bool> are) =>
            Games.minigamePanels.Where(are).Select(static panel => panel.minigame);
    }

    [Theory]
    [InlineData(0.01f, 0.5f, -90, 1, 0)]
    [InlineData(0.99f, 0.5f, 90, -1, 0)]
    [InlineData(-0.1f, 0.5f, -90, 1, 0)]
    [InlineData(0.5f, 0.8f, 180, 0, -1)]
    [InlineData(0.5f, 0.3f, 0, 0, 1)]
    [InlineData(0.2f, 0.3f, 0, 0.4f, 1)]
    public void The_bubble_hangs_on_its_point_and_stays_on_the_screen(float x, float y, float pointer, float right, float up)
    {
        EnterWith("");
        Bubble.Open(Camera.Main!.FromViewport(new Vector3(x, y, 0)).XY(), null, null, "", null);
        Wait(1);
        Vector2 point = new Vector2(MathF.Max(x, 0), y) * screen;
        Assert.Equal(point, OnScreen(Bubble.arrow.Position), (one, other) => Vector2.Distance(one, other) < 1);
        Assert.Equal(Angles.Wrap(pointer), Bubble.arrow.LocalAngle, 0.1f);
        Vector2 way = OnScreen(Bubble.background.Position) - point;
        Assert.Equal((MathF.Sign(right), MathF.Sign(up)), (SignOf(way.X), SignOf(way.Y)));
        Rect body = Bubble.background.WorldRect;
        Assert.True(Camera.Main.View.Contains(body.Centre.At(0)));

        static int SignOf(float way) => MathF.Abs(way) < 1 ? 0 : MathF.Sign(way);
    }

    [Theory]
    [InlineData("")]
    [InlineData("0;0|0;0|0;0|0;0|1;0", Minigame.Jumper)]
    [InlineData("1;0|1;0|0;0|1;0|1;0", Minigame.PetsRacing, Minigame.Drawing, Minigame.Golf, Minigame.Jumper)]
    public void The_bubble_shows_the_games_that_are_open_or_the_stars_that_are_missing(string saved, params Minigame[] open)
    {
        EnterWith(saved);
        Bubble.Open(new Vector2(-50, 0), null, null, "story", null);
        Wait(1);
        MinigamePanelUI[] shown = [.. Bubble.minigamePanels.Where(static panel => panel.Owner.IsActive)];
        Assert.Equal(open, shown.Select(static panel => panel.minigame));
        Assert.Equal(open.Length == 0, Bubble.stars.IsActive);
        Rect body = Bubble.background.WorldRect;
        Assert.All(shown, panel => Assert.True(body.Contains(panel.Owner.RectTransform.WorldRect.Min) && body.Contains(panel.Owner.RectTransform.WorldRect.Max)));
    }

    [Fact]
    public void A_token_that_comes_meanwhile_goes_to_what_it_was_wanted_for()
    {
        EnterWith("");
        List<bool> answers = [];
        Bubble.Open(new Vector2(-50, 0), null, null, "story", answers.Add);
        Wait(1);
        CurrencyManager.Instance!.ChangeCurrency(Currencies.Token, 1, countCollected: true);
        Wait(1);
        Assert.Equal([false, true], answers);
        Assert.False(Bubble.isOpen);
    }

    [Fact]
    public void A_tap_beside_the_bubble_closes_it_and_another_box_opens_it_again()
    {
        EnterWith("");
        int refused = 0;
        Bubble.Open(new Vector2(-50, 0), null, null, "story", _ => refused++);
        Wait(1);
        Tap(new Vector2(800, 60));
        Bubble.Open(new Vector2(-52, 0), null, null, "story", _ => refused++);
        Wait(1);
        Assert.Equal((1, true), (refused, Bubble.isOpen));
    }

    [Theory]
    [InlineData(true, 25)]
    [InlineData(false, 0)]
    [InlineData(null, 0)]
    public void Only_an_ad_that_was_watched_pays_its_stars(bool? success, int stars)
    {
        SwitchAdsOff();
        EnterWith("");
        Bubble.Open(new Vector2(-50, 0), null, null, "story", null);
        Assert.False(Bubble.adButton.IsActive);
        Bubble.Close();
        Wait(1);
        SmallNetwork network = SmallNetwork.Start();
        network.IsEmpty = success is null;
        Bubble.Open(new Vector2(-50, 0), null, null, "story", null);
        Assert.True(Bubble.adButton.IsActive);
        Wait(1);
        Bubble.OnPressAdButton();
        if (success is { } watched) network.End(watched);
        Assert.Equal(stars, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
        Assert.True(TouchControls.Instance!.touchesEnabled);
    }

    [Fact]
    public void A_game_that_is_chosen_for_a_box_knows_it()
    {
        EnterWith("0;0|0;0|0;0|0;0|1;0");
        Bubble.Open(new Vector2(-50, 0), null, null, "1 Star", null);
        Wait(1);
        TapPanel(Bubble.minigamePanels, Minigame.Jumper);
        Assert.Equal("1 Star", MinigameManager.Instance!.GetMinigameInstructions());
        WaitFor(static () => Scenes.ActiveName == "JumperV3");
    }

    static void EnterWith(string minigames)
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString(MinigameManager.UnlockedMinigamesDataString, minigames);
        Enter();
        Wait(0.5f);
    }

    static void TapPanel(List<MinigamePanelUI> panels, Minigame minigame) => Tap(OnScreen(panels[(int)minigame].Transform.Position));
}
