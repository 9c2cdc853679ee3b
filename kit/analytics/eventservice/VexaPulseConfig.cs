namespace Quillotar.VexaPulsePackage;

/// <summary>What the event service wants to know, and where it is to be sent.</summary>
public sealed class VexaPulseConfig
{
    public string? country;

    /// <summary>Records go to this address.</summary>
    public string? trackingEndpoint;

    public bool defaultEventsEnabled, customEventsEnabled;

    /// <summary>After so many seconds of a run nothing is sent any more.</summary>
    public double maxSessionLength;

    public string? value_schema;
    public int platformId;

    /// <summary>The service's clock, in milliseconds.</summary>
    public long timestamp;

    /// <summary>Who sends <see cref="eventThrottlingThreshold"/> events of a name within <see cref="eventThrottlingWindow"/> seconds
    /// sends no more of them.</summary>
    public bool eventThrottlingEnabled;
    public int eventThrottlingWindow, eventThrottlingThreshold;

    public List<EventConfig>? defaultEvents, customEvents;

    readonly Dictionary<string, EventConfig> rules = [];

    /// <summary>The first rule of this name counts, those of default events before the others.</summary>
    public EventConfig? GetRule(string name) => rules.GetValueOrDefault(name);

    /// <summary>Lists all rules by their names, and hands them the limits that hold for all.</summary>
    internal void Prepare()
    {
        foreach (EventConfig rule in (IEnumerable<EventConfig>)[.. defaultEvents ?? [], .. customEvents ?? []])
        {
            rules.TryAdd(rule.ev ?? "", rule);
            if (eventThrottlingEnabled) rule.SetThrottlingParameters(eventThrottlingWindow, eventThrottlingThreshold);
        }
    }
}
