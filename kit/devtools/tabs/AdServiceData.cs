using System.Globalization;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>An ad: how it is loaded, a button that shows it, and a switch for its whole network.</summary>
public sealed class AdServiceData : Component
{
    (int, int, int, double)? shownTitle;
    (int Ad, int Service)? shownStates;

    public required AdData ad_data { get; init; }

    public required Text Title { get; init; }

    /// <summary>Tells how far the ad is, and shows it once it is loaded.</summary>
    public required PushButton LoadButton { get; init; }

    public required PushButton ServiceButton { get; init; }

    AdService Service => ad_data.ad_service!;

    public static void Add(SceneObject list, AdData ad)
    {
        SceneObject line = Line(list, isRow: true);
        AdServiceData row = line.Add(new AdServiceData
        {
            ad_data = ad,
            Title = Label(line),
            LoadButton = Button(line, ""),
            ServiceButton = Button(line, ""),
        });
        row.LoadButton.Clicked = row.ShowAd;
        row.ServiceButton.Clicked = row.TogleAdService;
    }

    /// <summary>Only one that is loaded, from a network that is switched on, and never over another one.</summary>
    public void ShowAd()
    {
        if (ad_data.state != AdData.STATE_LOADED || !Service.CanShowAd(ad_data) || AdServices.active_service is not null) return;
        if (Service.ShowAd(ad_data)) AdServices.BeginShow(Service, null);
    }

    /// <summary>What the network shows goes with it.</summary>
    public void TogleAdService()
    {
        if (Service.state == AdService.STATE_SHOWING_AD) Service.BreakOffAd();
        Service.state = Service.state == AdService.STATE_DISABLED ? AdService.STATE_ENABLED : AdService.STATE_DISABLED;
    }

    protected override void Update()
    {
        UpdateTitle();
        if (shownStates == (ad_data.state, Service.state)) return;
        shownStates = (ad_data.state, Service.state);
        (LoadButton.Value, LoadButton.State) = ad_data.state switch
        {
            AdData.STATE_LOADED => ("Loaded", Green),
            AdData.STATE_LOADING => ("Loading", Yellow),
            _ => ("Empty", Colour.White),
        };
        (ServiceButton.Value, ServiceButton.State) =
            Service.state == AdService.STATE_DISABLED ? ("Enable", Red) : ("Disable", Colour.White);
    }

    void UpdateTitle()
    {
        double wait = ad_data.state == AdData.STATE_EMPTY ? ad_data.preload_timeout : 0;
        (int, int, int, double) now = (ad_data.state, ad_data.max_attempts, ad_data.attempt, Math.Round(wait, 2));
        if (shownTitle == now) return;
        shownTitle = now;
        int left = ad_data.max_attempts - Math.Max(0, ad_data.attempt);
        bool isUnlimited = ad_data.max_attempts < 0;
        string next = ad_data.state != AdData.STATE_EMPTY ? "0.00s"
            : isUnlimited || left > 0 ? wait.ToString("0.##", CultureInfo.InvariantCulture) + "s"
            : "next session";
        Title.Value = string.Create(
            CultureInfo.InvariantCulture,
            $"{Service.title}, type: {ad_data.type}, max load attempts: {(isUnlimited ? "unlimited" : ad_data.max_attempts)}, "
            + $"loads left: {(isUnlimited ? "unlimited" : left)}, next load: {next}.");
    }
}
