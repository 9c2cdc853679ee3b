namespace Quillotar;

/// <summary>The library of a network that gives each place for its ads a number.</summary>
public interface IPlacementAds
{
    /// <summary>From any thread; the code is the placement.</summary>
    event Action<AdReport>? Reported;

    void Init(bool writesLog);

    void SetOrientation(bool isPortrait);

    /// <summary>Real ads, no samples.</summary>
    void UseProduction();

    /// <summary>Whether a video can be closed before its end, after a warning.</summary>
    void SetCloseButton(bool hasCloseButton);

    void Load(string ad_type, int placement);

    bool HasAdAvailable(string ad_type, int placement);

    void Play(string ad_type, int placement);
}
