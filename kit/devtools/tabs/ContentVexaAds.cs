using Quillotar.Ads;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Chooses what the maker's own ad network shows in this run, and shows at once what it has at hand.</summary>
public sealed class ContentVexaAds : Component
{
    readonly VexaAds network = VexaAds.instance!;

    public static Template Template { get; } = Tab("VexaAds", static tab =>
    {
        SceneObject list = List(tab);
        SceneObject capping = Line(list, isRow: true);
        Label(capping, "Capping in this run");
        Toggle campaigns = Switch(capping, "Campaigns"), creatives = Switch(capping, "Creatives"), games = Switch(capping, "Games");

        SceneObject cached = Line(list, isRow: true);
        Label(cached, "Show what is cached");
        Dictionary<string, PushButton> buttons = new()
        {
            [AdData.TYPE_INTERSTITIAL] = Button(cached, "Interstitial"),
            [AdData.TYPE_INTERSTITIAL_VIDEO] = Button(cached, "Interstitial video"),
            [AdData.TYPE_VIDEO] = Button(cached, "Rewarded video"),
            [AdData.TYPE_PLAYABLE] = Button(cached, "Playable"),
        };

        SceneObject filter = Line(list, isRow: true);
        Text filters = Label(filter);
        TextField filterField = Field(filter, "Filter", width: 260);
        PushButton add = Button(filter, "Add"), remove = Button(filter, "Remove");

        SceneObject target = Line(list, isRow: true);
        Text campaign = Label(target);
        TextField campaignField = Field(target, "Campaign", width: 260);
        PushButton set = Button(target, "Set"), clear = Button(target, "Clear");

        ContentVexaAds content = tab.Add(new ContentVexaAds
        {
            CampaignCapping = campaigns,
            CreativeCapping = creatives,
            GameCapping = games,
            CachedButtons = buttons,
            Filters = filters,
            FilterField = filterField,
            Campaign = campaign,
            CampaignField = campaignField,
            ActionMessage = Label(list),
        });
        campaigns.Changed = isOn => content.network.Set("setCampaignCappingState", isOn);
        creatives.Changed = isOn => content.network.Set("setCreativeCappingState", isOn);
        games.Changed = isOn => content.network.Set("setGameCappingState", isOn);
        foreach ((string type, PushButton button) in buttons) button.Clicked = () => content.network.ShowCached(type);
        add.Clicked = content.OnAddFilter;
        remove.Clicked = content.OnRemoveFilter;
        set.Clicked = content.OnSetTargetCampaign;
        clear.Clicked = content.OnClearTargetCampaign;
    });

    public required Toggle CampaignCapping { get; init; }

    public required Toggle CreativeCapping { get; init; }

    public required Toggle GameCapping { get; init; }

    /// <summary>By the type of the ad.</summary>
    public required Dictionary<string, PushButton> CachedButtons { get; init; }

    public required Text Filters { get; init; }

    public required TextField FilterField { get; init; }

    public required Text Campaign { get; init; }

    public required TextField CampaignField { get; init; }

    public required Text ActionMessage { get; init; }

    protected override void Wake()
    {
        AppConfigSettings settings = AppConfig.settings!;
        CampaignCapping.SetSilently(settings.vexa_ads_capping_campaign_capping_enabled);
        CreativeCapping.SetSilently(settings.vexa_ads_capping_creative_capping_enabled);
        GameCapping.SetSilently(settings.vexa_ads_capping_game_capping_enabled);
        ShowChoice();
    }

    protected override void Update()
    {
        foreach (AdData ad in AdServices.unique_ads)
        {
            if (ad.ad_network_id != AdService.SERVICE_VEXAADS || !CachedButtons.TryGetValue(ad.type, out PushButton? button)) continue;
            button.State = ad.is_ad_cached ? Green : Colour.White;
            if (VexaAdsWrapper.FindSibling(ad.type) is { } sibling) CachedButtons[sibling].State = button.State;
        }
    }

    void OnAddFilter()
    {
        string filter = FilterField.Value;
        if (IsEmpty(filter, "Ad Filter cannot be empty.")) return;
        network.AddFilter(filter);
        Tell(network.GetFilters().Contains(filter), "Successfully added filter.");
    }

    void OnRemoveFilter()
    {
        string filter = FilterField.Value;
        if (IsEmpty(filter, "Ad Filter cannot be empty.")) return;
        network.RemoveFilter(filter);
        Tell(!network.GetFilters().Contains(filter), "Successfully removed filter.");
    }

    void OnSetTargetCampaign()
    {
        string campaign = CampaignField.Value;
        if (!IsEmpty(campaign, "Ad Campaign cannot be empty.")) SetTargetCampaign(campaign, "Successfully set the target campaign.");
    }

    void OnClearTargetCampaign() => SetTargetCampaign("", "Cleared target ad campaign.");

    void SetTargetCampaign(string campaign, string success)
    {
        network.SetTargetAdCampaign(campaign);
        Tell(network.GetTargetAdCampaign() == campaign, success);
    }

    bool IsEmpty(string text, string failure)
    {
        if (!string.IsNullOrWhiteSpace(text)) return false;
        (ActionMessage.Value, ActionMessage.Colour) = (failure, Red);
        return true;
    }

    /// <param name="isDone">Whether the network says so itself.</param>
    void Tell(bool isDone, string success)
    {
        (ActionMessage.Value, ActionMessage.Colour) = isDone ? (success, Green) : ("The ad network has not done it.", Red);
        ShowChoice();
    }

    void ShowChoice()
    {
        Filters.Value = $"Filters: {string.Join(", ", network.GetFilters())}";
        Campaign.Value = $"Target campaign: {network.GetTargetAdCampaign()}";
    }
}
