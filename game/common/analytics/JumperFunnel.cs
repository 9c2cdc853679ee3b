namespace Mollips;

/// <summary>
/// The way of a first player into the jumper game and out of it again, step by step. Each step counts at most once, since none leads back.
/// </summary>
public static class JumperFunnel
{
    public static readonly JumperDropEventSO OpenedHouse = Step("opened_house");
    public static readonly JumperDropEventSO PurchasedItem = Step("purchased_item", OpenedHouse);
    public static readonly JumperDropEventSO StartedJumper = Step("started", OpenedHouse, PurchasedItem);
    public static readonly JumperDropEventSO ClickedHomeDuringGame = Branch("left", "_early", StartedJumper);
    public static readonly JumperDropEventSO FinishedJumper = Step("finished", StartedJumper);
    public static readonly JumperDropEventSO ClickedNextLevel = Branch("clicked_next", "_next", FinishedJumper);
    public static readonly JumperDropEventSO ClickedHome = Branch("clicked_home", "_home", FinishedJumper);
    public static readonly JumperDropEventSO GotAd = Branch("got_ad", "_ad", ClickedHomeDuringGame, ClickedNextLevel, ClickedHome);
    public static readonly JumperDropEventSO DidNotGetAd = Step("got_no_ad", ClickedHomeDuringGame, ClickedNextLevel, ClickedHome);
    public static readonly JumperDropEventSO FinishedAd = Step("finished_ad", GotAd);
    public static readonly JumperDropEventSO StartedJumperAgain =
        Step("started_again", ClickedHomeDuringGame, ClickedNextLevel, ClickedHome, DidNotGetAd, FinishedAd);

    static JumperDropEventSO Step(string key, params JumperDropEventSO[] after) => Branch(key, "", after);

    /// <param name="suffix">Marks this step and all later ones.</param>
    static JumperDropEventSO Branch(string key, string suffix, params JumperDropEventSO[] after) =>
        new() { analyticsKey = key, addsSuffix = suffix, parentEvents = [.. after] };
}
