namespace Quillotar;

/// <summary>
/// Stands in for an ad network: wherever the game asks for a video it shows something of our own. Nothing is sold, and nothing leaves
/// the machine.
/// </summary>
public sealed class TestAdsController : Component
{
    /// <summary>What is shown. It has <see cref="TestAdsReferences"/>, and its two ways out lead to <see cref="TestAdsEvents"/>.</summary>
    public required Template test_ad_prefab;

    TestAdsReferences? testAdsReferences;
    Action<bool>? close_callback;

    public static TestAdsController? instance { get => field == null ? null : field; private set; }

    /// <param name="callback">Told whether it was seen to its end.</param>
    public void SetCloseCallback(Action<bool>? callback) => close_callback = callback;

    public void ShowAd(string type, string location)
    {
        testAdsReferences = test_ad_prefab.Copy(Owner).Get<TestAdsReferences>()!;
        testAdsReferences.textAdLocationName.Value = location;
        testAdsReferences.textAdTypeName.Value = type;
    }

    public void CloseAd(bool completed)
    {
        // Two fingers may have pressed both buttons.
        if (testAdsReferences == null) return;
        testAdsReferences!.Owner.Destroy();
        testAdsReferences = null;
        close_callback?.Invoke(completed);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        AdServices.Player = Play;
    }

    /// <summary>Only at the places that the configuration names.</summary>
    bool Play(AdLocationKeyword location, AdServices.OnAdFinished finished)
    {
        if (!AppConfig.ads.Exists(place => place.keyword == location.keyword)) return false;
        SetCloseCallback(new Action<bool>(finished));
        ShowAd("video", location.keyword);
        return true;
    }
}
