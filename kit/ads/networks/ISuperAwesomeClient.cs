namespace Quillotar;

/// <summary>What the kit asks of the client library of SuperAwesome, a network for children. Each place for its ads has a number.</summary>
public interface ISuperAwesomeClient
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
