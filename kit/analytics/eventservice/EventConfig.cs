using System.Globalization;
using Quillotar.Utils.Debug;

namespace Quillotar.VexaPulsePackage;

/// <summary>The maker's rule for the events of one name, and how often they have been sent in this run.</summary>
public sealed class EventConfig
{
    /// <summary>The name of the event.</summary>
    public string? ev;

    /// <summary>It is wanted.</summary>
    public bool en;

    /// <summary>How often it may be sent in one run; below 0 there is no limit.</summary>
    public int mts;

    /// <summary>How many parameters it may have; below 0 there is no limit.</summary>
    public int mp;

    /// <summary>Of all players, the share that sends it.</summary>
    public double p;

    public List<KeyValue>? pr;

    readonly List<double> lastEvents = [];
    int sent;
    bool eventThrottlingReached;
    double eventThrottlingWindow;
    int? eventThrottlingThreshold;

    public string? GetString(string key, string? fallback = null) => pr?.Find(entry => entry?.k == key)?.v ?? fallback;

    public int GetInt(string key, int fallback) =>
        int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : fallback;

    public float GetFloat(string key, float fallback) => GetString(key) is { } text ? MathUtils.ParseFloat(text, fallback) : fallback;

    /// <summary>Whoever sends so many within so many seconds is silent for the rest of the run.</summary>
    internal void SetThrottlingParameters(double window, int threshold) =>
        (eventThrottlingWindow, eventThrottlingThreshold) = (window, threshold);

    /// <param name="percentage">The player's place among all, from 0 to 1.</param>
    internal SendResult CanSend(double percentage)
    {
        if (eventThrottlingReached) return SendResult.FailedThrottleLimitsReached;
        if (!en) return SendResult.FailedEventDisabled;
        if (p < percentage) return SendResult.FailedEventPercentage;
        return mts >= 0 && sent >= mts ? SendResult.FailedEventTrackLimitsReached : SendResult.Success;
    }

    /// <param name="time">When it happened; those that had to wait may come in any order.</param>
    internal void UpdateStats(double time)
    {
        sent++;
        if (eventThrottlingThreshold is not { } threshold) return;
        lastEvents.Add(time);
        lastEvents.RemoveAll(earlier => earlier + eventThrottlingWindow < Time.RealNow);
        if (lastEvents.Count < threshold) return;
        eventThrottlingReached = true;
        SDKDebug.Log(
            SDKDebug.ServiceName.VexaPulse, $"EventConfig::UpdateThrottling(VexaPulseEvent) - {ev} is banned for this session!");
    }
}
