using System.Globalization;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>When ads may come by themselves again, and how many have been shown in this run.</summary>
public sealed class ContentStats : Component
{
    static readonly string[] names =
    [
        "Forced Ads Timeout", "Forced Ads Branch End Timeout", "Interstitials Shown", "Interstitial Videos Shown",
        "Rewarded Videos Shown", "Total Ads Shown",
    ];

    bool shortened_timers;

    public static Template Template { get; } = Tab("Stats", static tab =>
    {
        PushButton timers = Button(Grid(tab), "Shorten Timers");
        SceneObject list = List(tab);
        ContentStats content = tab.Add(new ContentStats
        {
            TimerButton = timers,
            Lines = [.. names.Select(name => Label(Line(list, isRow: true), $"{name}: AdServices Not Initialized"))],
        });
        timers.Clicked = content.SetInterstitialTimer;
    });

    public required PushButton TimerButton { get; init; }

    public required Text[] Lines { get; init; }

    protected override void Update()
    {
        if (AppConfig.state != AppConfig.STATE_LOADED || AdServices.state != AdServices.STATE_ENABLED) return;
        ShowTimeout(0, AdServices.forced_ads_timeout);
        ShowTimeout(1, AdServices.forced_location_branch_end_timeout);
        ShowCount(2, AdServices.interstitials_shown);
        ShowCount(3, AdServices.interstitial_videos_shown);
        ShowCount(4, AdServices.rewarded_videos_shown);
        ShowCount(5, AdServices.total_shown);
    }

    void ShowTimeout(int line, double seconds)
    {
        Span<char> text = stackalloc char[80];
        int length;
        if (seconds > 0) text.TryWrite(CultureInfo.InvariantCulture, $"{names[line]}: {seconds:.##}", out length);
        else text.TryWrite($"{names[line]}: Ready To Show", out length);
        Lines[line].Set(text[..length]);
    }

    void ShowCount(int line, int count)
    {
        Span<char> text = stackalloc char[80];
        text.TryWrite(CultureInfo.InvariantCulture, $"{names[line]}: {count}", out int length);
        Lines[line].Set(text[..length]);
    }

    /// <summary>Back from there, the ads are read from the configuration anew, with its delays and networks.</summary>
    void SetInterstitialTimer()
    {
        shortened_timers = !shortened_timers;
        TimerButton.Value = shortened_timers ? "Restore Timers" : "Shorten Timers";
        if (!shortened_timers)
        {
            AdServices.state = AdServices.STATE_LOADING_CONFIG;
            return;
        }

        AdServices.next_ad_delay = AdServices.forced_location_delay = 1;
        AdServices.forced_ads_timeout = AdServices.forced_location_branch_end_timeout = 5;
        AdServices.SetupTestAds();
    }
}
