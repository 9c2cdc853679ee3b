using System.Globalization;
using System.Text.Encodings.Web;
using Quillotar.Utils.Debug;

namespace Quillotar.VexaPulsePackage;

/// <content>The way of an event: it waits, passes the rules, and leaves as a record.</content>
public sealed partial class VexaPulseWrapper
{
    const string INFORMATION_COLOR = "808080FF";
    const string REQUEST_COLOR = "00FF00FF";
    const string ERROR_COLOR = "FF0000FF";

    /// <summary>What comes when so many wait already is lost.</summary>
    const int MostCached = 500, MostRequests = 32;

    static readonly List<VexaPulseEvent> cachedEvents = [];

    /// <summary>Records on their way.</summary>
    static readonly List<WebRequest> requests = [];

    /// <summary>The service has been asked what it wants, and has not failed to answer.</summary>
    internal static bool IsAsking { get; private set; }

    /// <summary>Some records have not been answered yet.</summary>
    internal static bool IsSending => requests.Count > 0;

    static TimeSpan RequestLimit => TimeSpan.FromSeconds(30);

    /// <summary>The way in for all events.</summary>
    /// <param name="onSent">Told what became of it; never when the service does not answer.</param>
    /// <param name="isTrimmed">Some of the parameters have been cut.</param>
    public static void TryTrackEvent(
        string eventName,
        IReadOnlyList<(string Key, string? Value)> parameters,
        EventType eventType,
        Action<SendResult>? onSent = null,
        bool isTrimmed = false)
    {
        VexaPulseEvent tracked = new(eventName, eventType, parameters, onSent, isTrimmed, Time.RealNow);
        if (IsInitialized)
        {
            Log($"VexaPulseWrapper::TryTrackEvent(VexaPulseEvent) - {eventName}, Sending instantly");
            SendEvent(tracked);
        }
        else if (IsAsking && cachedEvents.Count < MostCached)
        {
            Log($"VexaPulseWrapper::TryTrackEvent(VexaPulseEvent) - {eventName}, Adding to cache and will be sent later.");
            cachedEvents.Add(tracked);
        }
    }

    /// <returns>None for an event that the maker does not want.</returns>
    public static EventConfig? GetConfigForEvent(string name) => Config?.GetRule(name);

    static void SendEvent(VexaPulseEvent tracked)
    {
        if (CanSendEvent(tracked)) Send([tracked]);
    }

    /// <summary>The newest are asked first: where only some may go, it is they.</summary>
    static void TrySendCachedEvents()
    {
        VexaPulseEvent[] waiting = [.. Enumerable.Reverse(cachedEvents)];
        cachedEvents.Clear();
        VexaPulseEvent[] passed = [.. waiting.Where(CanSendEvent).Reverse()];
        Log($"VexaPulseWrapper::TrySendCachedEvents() - sending {passed.Length} events");
        if (passed.Length > 0) Send(passed);
    }

    static void GiveUp()
    {
        IsAsking = false;
        cachedEvents.Clear();
    }

    /// <summary>Asks the rules, and counts what passes. A refusal is told to whoever has tracked the event.</summary>
    static bool CanSendEvent(VexaPulseEvent tracked)
    {
        SendResult result = Ask(tracked);
        if (result == SendResult.Success) return true;
        string reason = result switch
        {
            SendResult.FailedSessionTooLong => "Session is too long!",
            SendResult.FailedEventTypeDisabled => tracked.eventType == EventType.defaultEvent ? "Default events disabled!" : "Custom events disabled!",
            SendResult.FailedEventConfigDoesNotExist => "Cannot send event!\nEvent config is null",
            SendResult.FailedParameterCountExceeded => "Cannot send event! Optional parameters count is higher than allowed!",
            _ => $"Cannot send event!\n{result}",
        };
        Log($"VexaPulseWrapper::CanSendEvent(VexaPulseEvent) - {tracked.eventName}, {reason}", ERROR_COLOR);
        tracked.InvokeResultAction(result);
        return false;
    }

    static SendResult Ask(VexaPulseEvent tracked)
    {
        if (RealtimeSinceStartup > Config!.maxSessionLength) return SendResult.FailedSessionTooLong;
        bool isOn = tracked.eventType == EventType.defaultEvent ? Config.defaultEventsEnabled : Config.customEventsEnabled;
        if (!isOn) return SendResult.FailedEventTypeDisabled;
        if (GetConfigForEvent(tracked.eventName) is not { } rule) return SendResult.FailedEventConfigDoesNotExist;
        SendResult result = rule.CanSend(userEventsPercentage);
        if (result != SendResult.Success) return result;
        if (rule.mp >= 0 && tracked.eventParameters.Count > rule.mp) return SendResult.FailedParameterCountExceeded;
        rule.UpdateStats(tracked.realtimeSinceStartup);
        return SendResult.Success;
    }

    /// <summary>Nobody waits for the answer, and what does not arrive is not sent again.</summary>
    static void Send(VexaPulseEvent[] events)
    {
        string body = GeneratePostParam(events);
        foreach (VexaPulseEvent tracked in events) tracked.InvokeResultAction(SendResult.Success);
        if (requests.Count == MostRequests)
        {
            Log("VexaPulseWrapper::RequestAsync(String) - The service is too slow: this is lost.", ERROR_COLOR);
            return;
        }

        Log("VexaPulseWrapper::RequestAsync(String)\n" + body, REQUEST_COLOR);
        requests.Add(WebRequest.Post(Config!.trackingEndpoint!, body, RequestLimit));
    }

    static void TakeAnswers()
    {
        for (int i = requests.Count - 1; i >= 0; i--)
        {
            if (requests[i].Result == WebResult.Running) continue;
            Log("VexaPulseWrapper::RequestAsync(String) Response:\n" + requests[i].Text);
            requests.RemoveAt(i);
        }
    }

    /// <summary>The game has ended, and the process ends with it: what has just been sent gets a second to leave.</summary>
    static void LetLastLeave() => SpinWait.SpinUntil(
        static () => requests.TrueForAll(static request => request.Result != WebResult.Running), TimeSpan.FromSeconds(1));

    static string GeneratePostParam(IEnumerable<VexaPulseEvent> events)
    {
        string schema = string.IsNullOrEmpty(Config!.value_schema) ? "" : $"\"value_schema\": {Text(Config.value_schema)},";
        return $"{{{schema}\"records\": [{string.Join(',', events.Select(static tracked => $"{{\"value\":{ToJson(tracked)}}}"))}]}}";
    }

    /// <summary>What happened, and what the service wants to know with every event. Nothing of it tells who plays, or where.</summary>
    static string ToJson(VexaPulseEvent tracked)
    {
        VexaPulseConfig config = Config!;
        bool isInTest = ABTesting.state == ABTesting.STATE_ENABLED && ABTesting.test_id != 0;
        string[] version = PACKAGE_VERSION.Split('.');
        string? parameters = tracked.eventParameters.Count == 0
            ? null
            : Object([.. tracked.eventParameters.Select(static parameter => (parameter.Key, Text(parameter.Value)))]);
        return Object(
            ("t", Text(config.timestamp + (long)((tracked.realtimeSinceStartup - realtimeOffset) * 1000))),
            ("it", Text((long)SavedData.first_launch_timestamp * 1000)),
            ("uid", Text(UserID)),
            ("sn", Text(SavedData.session_num)),
            ("aid", Text(AppConfig.app_id)),
            ("av", Text(SystemUtils.ConvertVersionStringToCode(App.Version))),
            ("ev", Text(tracked.eventName)),
            ("c", Text(config.country)),
            ("p", Text(config.platformId)),
            ("did", Text(deviceId)),
            ("vpmaj", Text(version[0])),
            ("vpmin", Text(version[1])),
            ("istn", Text(installSource?.name)),
            ("istm", Text(installSource?.medium)),
            ("ists", Text(installSource?.source)),
            ("abid", isInTest ? Text(ABTesting.test_id) : null),
            ("abv", isInTest ? Text(ABTesting.variant_id) : null),
            ("ep", parameters),
            ("up", Object(("m", Text("n")))),
            ("dt", Text("desktop")));
    }

    /// <summary>What has no value is left out.</summary>
    static string Object(params (string Key, string? Value)[] pairs) =>
        $"{{{string.Join(',', pairs.Where(static pair => pair.Value is not null).Select(static pair => $"{Text(pair.Key)}:{pair.Value}"))}}}";

    /// <summary>The service reads all values as texts, numbers too.</summary>
    static string? Text(object? value) => value is null
        ? null
        : $"\"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(Convert.ToString(value, CultureInfo.InvariantCulture)!)}\"";

    /// <summary>An answer may be long, and the log keeps many.</summary>
    static void Log(string text, string color = INFORMATION_COLOR)
    {
        const int Longest = 10000;
        SDKDebug.Log(SDKDebug.ServiceName.VexaPulse, $"<color=#{color}>{text[..Math.Min(text.Length, Longest)]}</color>");
    }
}
