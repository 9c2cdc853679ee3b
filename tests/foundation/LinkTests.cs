using Quillotar;
using Quillotar.DeepLinking;
using Quillotar.IABrowser;

namespace Tests;

/// <summary>The ways into the game and out of it.</summary>
public sealed class LinkTests : FreshKit
{
    enum Mood
    {
        Sleepy,
        Hungry,
    }

    public override void Dispose()
    {
        Links.Start = null;
        base.Dispose();
    }

    [Theory]
    [InlineData("mollips://game/visit?who=the%20cat&rooms=1;2;3&mood=Hungry", "the cat, 1 2 3, Hungry")]
    [InlineData("MOLLIPS://GAME/visit/?who=a&who=b&mood=", "a, , Sleepy")]
    [InlineData("mollips://game/visit?rooms=1;x", ", , Sleepy")]
    [InlineData("mollips://game/Visit?who=a", null)]
    [InlineData("mollips://game/secret?who=a", null)]
    [InlineData("mollips://other/visit?who=a", null)]
    [InlineData("https://game/visit?who=a", null)]
    public void A_link_into_the_game_reaches_whoever_waits_for_it(string link, string? visit)
    {
        Links.Start = link;
        Visitors visitors = AddRouter();
        Assert.Equal(visit is null ? [] : [visit], visitors.Visits);
        Assert.Empty(Warnings);
        Assert.Null(Links.Start);
    }

    [Theory]
    [InlineData("mollips://game:no port/visit", "cannot be followed")]
    [InlineData("endless", "cannot be followed")]
    [InlineData("//\u200e/://", "cannot be followed")]
    [InlineData("mollips://game:\e[2J/visit", "cannot be followed: \"mollips://game:\\u001B[2J/visit\"")]
    [InlineData("mollips://game/fail", "The visitor has a fault.")]
    public void A_damaged_link_or_a_faulty_visitor_is_a_line_in_the_log(string link, string line)
    {
        Links.Start = link == "endless" ? "mollips://game/visit?who=" + new string('a', 100000) : link;
        Visitors visitors = AddRouter();
        string said = Assert.Single([.. Warnings, .. Errors]);
        Assert.Contains(line, said);
        Assert.InRange(said.Length, 1, 200);
        DeepLinkingManager.instance!.OnDeepLinkActivated("mollips://game/visit");
        Assert.Single(visitors.Visits);
    }

    [Fact]
    public void A_page_on_Android_gives_way_to_the_one_without_network_and_is_shown_once()
    {
        AndroidStandIn android = new();
        StartKit();
        IVexaInAppBrowser before = VexaInAppBrowser.instance.browser;
        VexaInAppBrowser.instance.browser = new VexaInAppBrowserAndroid(android, VexaInAppBrowser.instance);
        android.Calls.Clear();
        UrlOpener.Show("https://team.example/?a=1");
        UrlOpener.Show("https://team.example/other");
        Tell("onBrowserFinishedLoadingWithError", "https://team.example/?a=1", "net::ERR_CONNECTION_REFUSED");
        Tell("onBrowserFinishedLoadingWithError", "https://team.example/?a=1", "net::ERR_NAME_NOT_RESOLVED");
        Tell("onBrowserClosed");
        UrlOpener.Show("https://team.example/other");
        Tell("onBrowserFinishedLoading", "https://team.example/other");
        Tell("onBrowserFinishedLoadingWithError", "https://team.example/next", "net::ERR_NAME_NOT_RESOLVED");
        VexaInAppBrowser.instance.browser = before;
        const string Closed = "DisplayOptions {input_html_tags_enabled = False, navigation_enabled = False}";
        const string Open = "DisplayOptions {input_html_tags_enabled = False, navigation_enabled = True}";
        Assert.Equal(
            [
                $"BrowserBridge.openURL(https://team.example/?a=1, {Closed})",
                "BrowserBridge.closeBrowser()",
                "BrowserBridge.openURL(file:///android_asset/PrivacyPolicy/PrivacyPolicyNoWifi.html" +
                    $"?redirectUrl=https%3A%2F%2Fteam.example%2F%3Fa%3D1, {Open})",
                $"BrowserBridge.openURL(https://team.example/other, {Closed})",
                $"BrowserBridge.setDisplayOptions({Closed})",
            ],
            android.Calls);

        void Tell(string method, params string[] arguments)
        {
            OnAnotherThread(() => android.Listeners["BrowserListener"](method, arguments));
            World.Step(0.1f);
        }
    }

    [Fact]
    public void A_page_within_the_interface_lies_exactly_over_its_element_and_there_is_one_at_a_time()
    {
        AndroidStandIn android = new();
        StartKit();
        Screen.Resize(1600, 900);
        IVexaInAppBrowser before = VexaInAppBrowser.instance.browser;
        VexaInAppBrowser.instance.browser = new VexaInAppBrowserAndroid(android, VexaInAppBrowser.instance);
        android.Calls.Clear();
        SceneObject canvas = new("canvas", rect: true);
        canvas.Add(new Canvas { Plane = CanvasPlane.Overlay });
        SceneObject first = new("first", canvas, rect: true), second = new("second", canvas, active: false, rect: true);
        first.RectTransform.Stretch(left: 10.7f, top: 20);
        List<string> heard = [];
        first.Add(new UIWebView { OnJsValueReceived = heard.Add });
        second.Add(new UIWebView { OnJsValueReceived = heard.Add });
        second.SetActive(true);
        Assert.False(second.IsActive);
        android.Listeners["BrowserListener"]("onBrowserJSCallback", ["hello"]);
        World.Step(0.1f);
        first.RectTransform.Stretch();
        World.Step(0.1f);
        first.SetActive(false);
        android.Listeners["BrowserListener"]("onBrowserJSCallback", ["too late"]);
        World.Step(0.1f);
        VexaInAppBrowser.instance.browser = before;
        Assert.Equal(["hello"], heard);
        Assert.Equal(
            ["BrowserBridge.showSubview(20, 0, 10, 0)", "BrowserBridge.resizeSubview(0, 0, 0, 0)", "BrowserBridge.hideSubview(False)"],
            android.Calls);
    }

    /// <summary>Visits are welcome, secrets are not.</summary>
    static Visitors AddRouter()
    {
        Visitors visitors = new();
        DeepLinkData Route(string route, bool enabled = true) => new() { enabled = enabled, scheme = "Mollips", authority = "Game", route = route };
        DeepLinkConfigObject config = new()
        {
            platform_deep_link_data =
            [
                new() { enabled = true, platform = "ios", deep_links = [Route("secret")] },
                new() { enabled = true, platform = "android", deep_links = [Route("/visit"), Route("fail"), Route("secret", enabled: false)] },
            ],
        };
        StartKit();
        new SceneObject("links").Add(new DeepLinkingManager { deep_link_config = config, controllers = [visitors] });
        return visitors;
    }

    [DLController("game")]
    sealed class Visitors
    {
        public List<string> Visits { get; } = [];

        [DLRoute("visit/")]
        public void Visit(string? who, int[]? rooms, Mood mood) => Visits.Add($"{who}, {string.Join(' ', rooms ?? [])}, {mood}");

        [DLRoute("secret")]
        public void TellSecret(string who) => Visits.Add(who);

        [DLRoute("fail")]
        public void Fail() => throw new InvalidOperationException("The visitor has a fault.");
    }
}
