using System.Net;
using System.Net.Sockets;
using System.Text.Json;

namespace Tests;

/// <summary>The maker's event service, small and on this machine: it says what it wants to know, and keeps what it is told.</summary>
public sealed class EventServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly List<JsonElement> records = [];
    readonly TaskCompletionSource end = new();

    /// <param name="rules">Lists of the configuration, without the address for the records.</param>
    /// <param name="manner">How it behaves; it may change its mind.</param>
    public EventServer(string rules, Manner manner = Manner.Good)
    {
        using (TcpListener free = new(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }

        Behaviour = manner;
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Serve($$"""{"trackingEndpoint":"{{Address}}/records",{{rules}}}""");
    }

    public enum Manner
    {
        Good,
        AnswersWith500,
        TalksNonsense,

        /// <summary>It takes every question and answers none until it is good again.</summary>
        Silent,
    }

    public Manner Behaviour { get; set; }

    /// <summary>With scheme and host.</summary>
    public string Address { get; }

    /// <summary>Everything that it has been asked for, in order.</summary>
    public List<string> Questions { get; } = [];

    /// <summary>What has arrived so far.</summary>
    public JsonElement[] Records
    {
        get { lock (records) return [.. records]; }
    }

    /// <summary>Their names, by the time that each event tells.</summary>
    public string[] Names => [.. Records.OrderBy(static record => long.Parse(Read(record, "t"))).Select(static record => Read(record, "ev"))];

    /// <summary>Rules that let every event of these names pass.</summary>
    public static string Wanted(params string[] names)
    {
        IEnumerable<string> rules = names.Select(static name => $$"""{"ev":"{{name}}","en":true,"mts":-1,"mp":-1,"p":1}""");
        return "\"country\":\"AT\",\"defaultEventsEnabled\":true,\"customEventsEnabled\":true,\"maxSessionLength\":9999,\"timestamp\":5000000," +
            $"\"defaultEvents\":[{string.Join(',', rules)}],\"customEvents\":[]";
    }

    /// <returns>Empty when the record does not have it.</returns>
    public static string Read(JsonElement record, string key) => record.TryGetProperty(key, out JsonElement value) ? value.ToString() : "";

    /// <summary>Of the event itself.</summary>
    public static string ReadParameter(JsonElement record, string key) =>
        record.TryGetProperty("ep", out JsonElement parameters) ? Read(parameters, key) : "";

    public void Dispose()
    {
        end.TrySetResult();
        listener.Close();
    }

    async Task Serve(string config)
    {
        try
        {
            while (true) _ = Answer(await listener.GetContextAsync(), config);
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    async Task Answer(HttpListenerContext visit, string config)
    {
        try
        {
            using StreamReader reader = new(visit.Request.InputStream);
            string body = await reader.ReadToEndAsync();
            lock (records) Questions.Add($"{visit.Request.HttpMethod} {visit.Request.RawUrl} {visit.Request.ContentType}".TrimEnd());
            while (Behaviour == Manner.Silent && !end.Task.IsCompleted) await Task.Delay(2);
            bool isGood = Behaviour == Manner.Good;
            if (isGood && body != "")
            {
                lock (records) records.AddRange(JsonDocument.Parse(body).RootElement.GetProperty("records").EnumerateArray().Select(static record => record.GetProperty("value")));
            }

            visit.Response.StatusCode = Behaviour == Manner.AnswersWith500 ? 500 : 200;
            visit.Response.Close(isGood ? System.Text.Encoding.UTF8.GetBytes(body == "" ? config : "{}") : "<html>[{\"defaultEvents\":"u8.ToArray(), willBlock: false);
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The game has hung up, or the test is over.
        }
    }
}
