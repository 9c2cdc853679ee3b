using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests;

/// <summary>A server on this machine that gives one answer to all, or none at all.</summary>
sealed class ConfigServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    /// <param name="answer">None: the server takes the question and stays silent.</param>
    public ConfigServer(string? answer, string status = "200 OK")
    {
        listener.Start();
        _ = Serve(answer, status);
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

    public List<string> Questions { get; } = [];

    public void Dispose() => listener.Dispose();

    async Task Serve(string? answer, string status)
    {
        try
        {
            while (true)
            {
                TcpClient client = await listener.AcceptTcpClientAsync();
                NetworkStream stream = client.GetStream();
                byte[] question = new byte[4096];
                Questions.Add(Encoding.ASCII.GetString(question, 0, await stream.ReadAsync(question)).Split(' ')[1]);
                if (answer is null) continue;
                byte[] body = Encoding.UTF8.GetBytes(answer);
                await stream.WriteAsync(
                    Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
                await stream.WriteAsync(body);
                client.Close();
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }
}
