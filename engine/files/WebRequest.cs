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
    const int LargestAnswer = 8 << 20, LargestArchive = 128 << 20;

    /// <summary>A server that is there answers a call within that time, also when the first name server or two calls are lost.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(6);

    /// <summary>Without cryptography it is led nowhere: it could be to an https address.</summary>
    static readonly Lazy<HttpClient> client = new(static () => MakeClient(LargestAnswer, isLed: Device.HasCryptography));

    static readonly Lazy<HttpClient> faithfulClient = new(static () => MakeClient(LargestArchive, isLed: false));

    volatile WebResult result;
    string? fault;

    WebRequest() { }

    public WebResult Result => result;

    /// <summary>The answer, or what went wrong.</summary>
    public string Text => fault ?? Encoding.UTF8.GetString(Content);

    /// <summary>All that the server has sent, also where it refuses.</summary>
    public byte[] Content { get; private set; } = [];

    /// <summary>What the server calls it, as "application/json".</summary>
    public string ContentType { get; private set; } = "";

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
        else _ = Task.Run(() => request.Load(client.Value, new HttpRequestMessage(HttpMethod.Get, uri), limit));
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
        _ = Task.Run(() => request.Load(client.Value, new HttpRequestMessage(HttpMethod.Post, uri) { Content = record }, limit));
        return request;
    }

    /// <summary>
    /// For questions that carry a secret: nobody can read them on the way, and no answer leads them to another server. What comes back may
    /// be as large as an archive.
    /// </summary>
    /// <returns>The request, when it is over.</returns>
    public static async Task<WebRequest> SendSafely(HttpRequestMessage question, TimeSpan limit)
    {
        WebRequest request = new();
        if (question.RequestUri is { IsAbsoluteUri: true } uri && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback))
        {
            await Task.Run(() => request.Load(faithfulClient.Value, question, limit));
        }
        else
        {
            request.End(WebResult.ConnectionError, "Secrets go to https addresses only.");
        }

        return request;
    }

    /// <param name="isLed">An answer may lead it to another address.</param>
    static HttpClient MakeClient(int largest, bool isLed) =>
        new(new SocketsHttpHandler { ConnectTimeout = patience, AllowAutoRedirect = isLed })
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = largest,
        };

    async Task Load(HttpClient through, HttpRequestMessage question, TimeSpan limit)
    {
        if (question.RequestUri!.Scheme == Uri.UriSchemeHttps && !Device.HasCryptography)
        {
            End(WebResult.ConnectionError, "https needs libssl, which is missing here.");
            return;
        }

        try
        {
            using CancellationTokenSource timer = new(limit);
            using HttpResponseMessage answer = await through.SendAsync(question, timer.Token).ConfigureAwait(false);
            Content = await answer.Content.ReadAsByteArrayAsync(timer.Token).ConfigureAwait(false);
            ContentType = answer.Content.Headers.ContentType?.ToString() ?? "";
            if (answer.IsSuccessStatusCode) End(WebResult.Done);
            else End(WebResult.ProtocolError, $"The server answered {(int)answer.StatusCode}.");
        }
        catch (Exception e)
        {
            End(WebResult.ConnectionError, e.Message);
        }
    }

    void End(WebResult how, string? wrong = null)
    {
        fault = wrong;
        result = how;
    }
}
