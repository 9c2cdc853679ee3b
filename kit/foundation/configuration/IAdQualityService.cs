namespace Quillotar;

/// <summary>The outside service that watches the quality of ads.</summary>
public interface IAdQualityService
{
    void SetUserConsent(bool consent);

    void Initialize(string app_key, AdQualityConfig config);
}

/// <param name="Coppa">The player counts as a child.</param>
public sealed record AdQualityConfig(string UserId, ISAdsQualitySdkCallback Callback, bool TestMode, bool Coppa);
