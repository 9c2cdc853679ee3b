using Quillotar.Logging;

namespace Quillotar;

/// <summary>Hears from the ad-quality service, on a thread of the service's own, how its start went.</summary>
public sealed class ISAdsQualitySdkCallback
{
    public void adQualitySdkInitSuccess() => SetAppConfigLoaded();

    public void adQualitySdkInitFailed(Enum error, string message)
    {
        VexaLogger.Log($"Ad Quality Sdk Init Failed: {error}, error: {message}");
        SetAppConfigLoaded();
    }

    static void SetAppConfigLoaded() => MainThreadExecutor.Instance?.Execute(ISAdsQualitySdkWrapper.Release);
}
