using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Text;

namespace Engine;

public enum WebResult
{
    Running,
    Done,
    ConnectionError,
    ProtocolError,
}

/// <summary>A question to a server, or something handed in there. It runs in the background.</summary>
public sealed class WebRequest
{
    const int LargestAnswer = 8 << 20;

    static readonly Lazy<HttpClient> client = new(static () => new HttpClient
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    });

    volatile WebResult result;

    WebRequest() { }

    public WebResult Result => result;

    /// <summary>The answer, or what went wrong.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Asks the system. Tests have a network or none as they like.</summary>
    public static Func<bool> NetworkCheck { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>Whether there is any network at all.</summary>
    public static bool IsNetworkReachable => NetworkCheck();

    /// <summary>Starts a request. An address without a host, or a machine without a network, fails at once.</summary>
    public static WebRequest Get(string address, TimeSpan limit)
    {
        WebRequest request = new();
        if (!Links.IsWebAddress(address, out Uri? uri)) request.End(WebResult.ConnectionError, $"\"{address}\" is no web address.");
        else if (!uri.IsLoopback && !IsNetworkReachable) request.End(WebResult.ConnectionError, "There is no network.");
        else _ = Task.Run(() => request.Load(new HttpRequestMessage(HttpMethod.Get, uri), limit));
        return request;
    }

    /// <summary>Hands in a record. An address without a host fails at once.</summary>
    public static WebRequest Post(string address, string json, TimeSpan limit)
    {
        WebRequest request = new();
        if (!Links.IsWebAddress(address, out Uri? uri))
        {
            request.End(WebResult.ConnectionError, $"\"{address}\" is no web address.");
            return request;
        }

        ByteArrayContent record = new(Encoding.UTF8.GetBytes(json));
        record.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        _ = Task.Run(() => request.Load(new HttpRequestMessage(HttpMethod.Post, uri) { Content = record }, limit));
        return request;
    }

    async Task Load(HttpRequestMessage question, TimeSpan limit)
    {
        try
        {
            using CancellationTokenSource timer = new(limit);
            using HttpResponseMessage answer = await client.Value.SendAsync(question, timer.Token).ConfigureAwait(false);
            string text = Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync(timer.Token).ConfigureAwait(false));
            if (answer.IsSuccessStatusCode) End(WebResult.Done, text);
            else End(WebResult.ProtocolError, $"The server answered {(int)answer.StatusCode}.");
        }
        catch (Exception e)
        {
            End(WebResult.ConnectionError, e.Message);
        }
    }

    void End(WebResult how, string text)
    {
        Text = text;
        result = how;
    }
}
