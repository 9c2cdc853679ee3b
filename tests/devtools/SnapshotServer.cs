using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;

namespace Tests;

/// <summary>The maker's snapshot service, small and on this machine.</summary>
sealed class SnapshotServer : IDisposable
{
    public const string User = "täster", Password = "owl & cat = 2%";

    readonly HttpListener listener = new();

    public SnapshotServer()
    {
        using (TcpListener free = new(IPAddress.Loopback, 0))
        {
            free.Start();
            int port = ((IPEndPoint)free.LocalEndpoint).Port;
            Address = $"http://127.0.0.1:{port}";
            ArchiveAddress = $"http://localhost:{port}/files/";
        }

        listener.Prefixes.Add(Address + "/");
        listener.Prefixes.Add(ArchiveAddress.Replace("files/", ""));
        listener.Start();
        _ = Serve();
    }

    /// <summary>With scheme and host.</summary>
    public string Address { get; }

    /// <summary>By name.</summary>
    public Dictionary<string, byte[]> Archives { get; } = [];

    /// <summary>Everything that it has been asked for, in order.</summary>
    public List<string> Questions { get; } = [];

    /// <summary>Who is logged in; it changes with each login. Empty is nobody.</summary>
    public string Token { get; set; } = "";

    /// <summary>Where it says that the archives are: on another host.</summary>
    public string ArchiveAddress { get; set; }

    public string ArchiveType { get; set; } = "application/zip";

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        try
        {
            while (true)
            {
                HttpListenerContext visit = await listener.GetContextAsync();
                using MemoryStream body = new();
                await visit.Request.InputStream.CopyToAsync(body);
                Questions.Add($"{visit.Request.HttpMethod} {visit.Request.RawUrl}");
                (string type, byte[] answer) = Answer(visit.Request, body.ToArray());
                visit.Response.ContentType = type;
                visit.Response.Close(answer, willBlock: false);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    (string Type, byte[] Answer) Answer(HttpListenerRequest question, byte[] body)
    {
        string[] path = question.Url!.AbsolutePath.Split('/');
        if (path[1] == "files") return (ArchiveType, Archives[Uri.UnescapeDataString(path[2])]);
        if (path[2] == "login")
        {
            bool isKnown = Uri.UnescapeDataString(question.Headers["login-username"]!) == User
                && Uri.UnescapeDataString(question.Headers["login-password"]!) == Password;
            if (isKnown) Token = $"SID={Guid.NewGuid()}";
            return Say(isKnown ? "success" : "failed", $",\"SID\":\"{(isKnown ? Token : "")}\"");
        }

        if (Token == "" || !question.Url.Query.StartsWith($"?{Token}&bundle_id=com.quillotar.mollips", StringComparison.Ordinal)) return Say("unauthenticated");
        switch (path[2])
        {
            case "get":
                IEnumerable<string> files = Archives.Keys.Select((name, index) => JsonSerializer.Serialize(new
                {
                    creation_date = index == 0 ? "2026-05-04 03:02:01" : "some day",
                    name,
                    url = ArchiveAddress + Uri.EscapeDataString(name),
                }));
                return Say("success", $",\"files\":[{string.Join(',', files)}]");
            case "upload":
                // One file: the head says its name, and a line with the boundary ends it.
                int begin = body.AsSpan().IndexOf("\r\n\r\n"u8) + 4, end = body.AsSpan().LastIndexOf("\r\n--"u8);
                string head = Encoding.UTF8.GetString(body, 0, begin);
                string name = head.Split(" name=\"")[1].Split('"')[0];
                if (!head.Contains($"filename=\"{name}.zip\"") || !head.Contains("application/zip")) return Say("failed");
                Archives[name.Replace("%22", "\"")] = body[begin..end];
                return Say("success");
            case "delete":
                return Say(Archives.Remove(question.QueryString["file"]!) ? "success" : "failed");
            default:
                return Say("what?");
        }
    }

    static (string Type, byte[] Answer) Say(string status, string more = "") =>
        ("application/json", Encoding.UTF8.GetBytes($"{{\"status\":\"{status}\"{more}}}"));
}
