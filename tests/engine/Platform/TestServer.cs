using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests;

/// <summary>
/// A local web server for tests. Passes the body of each request to a callback and responds with the returned text. Uses plain sockets,
/// because HttpListener may hang when a client disconnects during a response.
/// </summary>
sealed class TestServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<string, string> answer;

    public TestServer(Func<string, string> answer)
    {
        this.answer = answer;
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Serve();
    }

    public string Address { get; }
    public void Dispose() => listener.Dispose();

    async Task Serve()
    {
        while (true)
        {
            var client = await listener.AcceptTcpClientAsync().ConfigureAwait(false);
            new Thread(() => Answer(client)) { IsBackground = true }.Start();
        }
    }

    void Answer(TcpClient client)
    {
        using var stream = client.GetStream();
        using var reader = new StreamReader(stream, Encoding.Latin1);
        var length = 0;
        while (reader.ReadLine() is { Length: > 0 } line)
            if (line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase)) length = int.Parse(line[15..], CultureInfo.InvariantCulture);
        var body = new char[length];
        reader.ReadBlock(body);
        var text = Encoding.UTF8.GetBytes(answer(Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(body))));
        stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {text.Length}\r\nConnection: close\r\n\r\n"));
        stream.Write(text);
    }
}
