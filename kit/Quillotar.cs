using Quillotar.Logging;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>The kit's root: starts its services in their order, gives each its turn every frame, and saves at the end.</summary>
public sealed class Quillotar : Component
{
    internal const string AD_OVERLAY_NAME = "AdOverlay";

    static SceneObject? adOverlay;

    /// <summary>The one root; others can put things on its object that shall stay for the whole run.</summary>
    public static Quillotar? instance { get => field.Living(); private set; }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        Owner.NeverRests = true;
        adOverlay = Owner.Child(AD_OVERLAY_NAME);
        SetOverlay(false);
        Init();
    }

    protected override void Update()
    {
        SavedData.Update();
        AppConfig.Update();
        AdServices.Update();
        AdsPerMinuteTracker.Update();
        FPSTrackerController.Update();
        SetOverlay(AdServices.state == AdServices.STATE_SHOWING_AD);
    }

    protected override void OnPause(bool paused)
    {
        AdsPerMinuteTracker.OnApplicationQuit();
        AdServices.OnApllicationPause(paused);
    }

    protected override void OnQuit()
    {
        AdsPerMinuteTracker.OnApplicationQuit();
        SavedData.Save();
    }

    static void Init()
    {
        VexaLogger.Log(
            $"Bundle ID: {SystemUtils.GetBundleID()}, platform: {Environment.OSVersion.Platform}, " +
            $"package version: {AppConfig.PACKAGE_VERSION}");
        SavedData.Init();
        World.Ended -= SaveLast;
        World.Ended += SaveLast;
        AppConfig.Init();
        ABTesting.Init();
        AdServices.Init();
        AdsPerMinuteTracker.Init();
        FPSTrackerController.Init();
        SDKDebug.InitDebugService(SDKDebug.ServiceName.StatsTracker);
    }

    static void SetOverlay(bool active)
    {
        if (adOverlay != null && adOverlay.IsActive != active) adOverlay.SetActive(active);
    }

    /// <summary>Many write what they know only when they are destroyed, and the process must not end before the files have.</summary>
    static void SaveLast()
    {
        SavedData.Save();
        if (!SavedData.WaitForWrites()) VexaLogger.LogError("The last save did not reach the disk.");
    }
}
