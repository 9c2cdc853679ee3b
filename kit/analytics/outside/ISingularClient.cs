namespace Quillotar;

/// <summary>What the kit asks of the client library of Singular.</summary>
public interface ISingularClient
{
    event Action<int> ConversionValueUpdated;

    bool IsAllTrackingStopped { get; }

    void StopAllTracking();

    void ResumeAllTracking();

    void SetGlobalProperty(string key, string value, bool overrideExisting);

    void LimitDataSharing(bool limit);

    void TrackingUnder13();

    /// <param name="sessionTimeout">Seconds.</param>
    void Initialize(string key, string secret, int sessionTimeout);

    void Event(string name, params (string Name, string Value)[] attributes);

    /// <param name="attributes">Only those that are known.</param>
    void AdRevenue(string platform, string currency, double revenue, params (string Name, string Value)[] attributes);
}
