using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>What <see cref="TestAdsWrapper"/> puts on the screen.</summary>
public sealed class TestAdsController : Component
{
    /// <summary>What is shown. It has <see cref="TestAdsReferences"/>, and its two ways out lead to <see cref="TestAdsEvents"/>.</summary>
    public required Template test_ad_prefab;

    TestAdsReferences? testAdsReferences;
    Action<bool>? close_callback;
    SceneObject? panel;
    bool showPanel;

    public static TestAdsController? instance { get => field.Living(); private set; }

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
        testAdsReferences.Owner.Destroy();
        testAdsReferences = null;
        close_callback?.Invoke(completed);
    }

    public void ShowPanelAd() => showPanel = true;

    public void HidePanelAd() => showPanel = false;

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        Owner.NeverRests = true;
        panel = BuildPanel();
    }

    protected override void Update()
    {
        bool shows = showPanel && SDKDebug.IsConsoleOpen;
        if (panel!.IsActive != shows) panel.SetActive(shows);
    }

    /// <summary>A red card where a network would put its small advert. Only developers see it.</summary>
    SceneObject BuildPanel()
    {
        SceneObject canvas = new("panel ad", Owner, active: false, rect: true);
        canvas.Add(new Canvas { Plane = CanvasPlane.Overlay, ReferenceSize = new Vector2(1280, 720) });
        RectTransform card = new SceneObject("card", canvas, rect: true).RectTransform;
        card.AnchorMin = card.AnchorMax = card.Pivot = Vector2.UnitX;
        card.Size = new Vector2(85, 110);
        card.AnchoredPosition = new Vector2(-10, 10);
        card.Owner.Add(new Image { Sprite = Sprite.Plain, Colour = new Colour(1, 0, 0), TakesPointer = false });
        return canvas;
    }
}
