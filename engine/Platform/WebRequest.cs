using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.IO.Pipelines;
using System.Net;
using System.Text;

namespace Engine;

public enum WebError
{
    None,
    /// <summary>The request is invalid: an unsupported address, a request body for a file, or a header with a line break.</summary>
    Refused,
    /// <summary>The server couldn't be reached, or the connection was interrupted.</summary>
    Network,
    /// <summary>The server responded with an error status. A missing local file counts as 404.</summary>
    Status,
    TimedOut,
    Aborted,
}

/// <summary>
/// A GET or POST request over http or https, or the reading of a local file. Starts with <see cref="Send"/> and finishes in a later
/// frame. Routines can wait for it with "yield return".
/// </summary>
public sealed class WebRequest : IOperation
{
    readonly byte[]? body;
    byte[]? receiveBuffer;
    Action<int>? receive;

    WebRequest(string address, byte[]? body) => (Address, this.body) = (address, body);

    public static WebRequest Get(string address) => new(address, null);
    public static WebRequest Post(string address, byte[] body) => new(address, body);

    /// <summary>Returns whether a text is a valid http or https address.</summary>
    public static bool IsWebAddress([NotNullWhen(true)] string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    public string Address { get; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>Time limit for the whole request in seconds, or 0 for none.</summary>
    public float Timeout { get; set; }
    /// <summary>
    /// The largest accepted size of a web response. Longer ones are cancelled. The limit doesn't apply to <see cref="SetReceiveBuffer"/>.
    /// Most responses have only a few kilobytes.
    /// </summary>
    public long MaxBytes { get; set; } = 2 << 20;
    /// <summary>The value of <see cref="MaxBytes"/> for downloads of asset packages and content lists.</summary>
    public const long MaxContentBytes = 64 << 20;

    public bool IsDone { get; private set; }
    /// <summary>Download progress from 0 to 1. If the server doesn't send the length, it stays 0 until the end.</summary>
    public float Progress => IsDone ? 1 : length > 0 ? Math.Min(1, (float)BytesReceived / length) : 0;
    public long BytesReceived => Interlocked.Read(ref received);
    /// <summary>Length of the response in bytes, or 0 if the server doesn't send it.</summary>
    public long Length => length;
    /// <summary>HTTP status code of the response, or 0 before it has arrived.</summary>
    public int Status { get; private set; }
    public WebError Error { get; private set; }
    /// <summary>Description of the error, or empty if there is none.</summary>
    public string ErrorText { get; private set; } = "";

    /// <summary>The complete response. Empty until the request is done, and if the response goes to the buffer of <see cref="SetReceiveBuffer"/>.</summary>
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Raised when the request has succeeded or failed, but not after <see cref="Abort"/>.</summary>
    public event Action<WebRequest>? Done;

    /// <summary>
    /// Delivers a download in pieces. Each one is copied into <paramref name="buffer"/>, and <paramref name="takePiece"/> is called
    /// with its length on the main thread. An error response is stored in <see cref="Bytes"/> instead.
    /// </summary>
    public WebRequest SetReceiveBuffer(byte[] buffer, Action<int> takePiece)
    {
        (receiveBuffer, receive) = (buffer, takePiece);
        return this;
    }

    /// <summary>Cancels the request immediately, without raising <see cref="Done"/>.</summary>
    public void Abort()
    {
        if (IsDone) return;
        Done = null;
        receive = null;
        Finish(WebError.Aborted, "Aborted");
        stop.Cancel();
    }

    // Data is transferred in the background, but requests end and call their listeners only on the main thread.

    static readonly HttpClient client = new(new SocketsHttpHandler { UseCookies = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };
    static readonly List<WebRequest> running = [];

    readonly CancellationTokenSource stop = new();
    long received, length;
    /// <summary>Whether the request has really started. It does so one frame after <see cref="Send"/>.</summary>
    bool hasStarted;

    public WebRequest Send()
    {
        if (running.Contains(this) || IsDone) throw new InvalidOperationException("A request is sent once.");
        running.Add(this);
        _ = RunRequest();
        return this;
    }

    /// <summary>Runs the request. The code after each await of this method runs on the main thread, in a later frame.</summary>
    async Task RunRequest()
    {
        try
        {
            await Wait.Frame();
            hasStarted = true;
            if (Timeout > 0) stop.CancelAfter(TimeSpan.FromSeconds(Timeout));
            if (LocalFile.GetPath(Address) is { } path) await ReadFile(path);
            // Don't return to the main thread before the end: it may stand still during a video, and a response that has arrived is no timeout.
            else if (receiveBuffer == null) await Task.Run(SendAndReceive);
            else await SendAndReceive();
            if (IsRefusal) Finish(WebError.Status, $"{Status} {(HttpStatusCode)Status}");
            else Finish(WebError.None, "");
        }
        catch (Exception failure)
        {
            if (IsDone) return;
            if (stop.IsCancellationRequested) Finish(WebError.TimedOut, "Timeout");
            else if (failure is NotSupportedException or UriFormatException) Finish(WebError.Refused, failure.Message);
            else if (failure is HttpRequestException or IOException or UnauthorizedAccessException) Finish(WebError.Network, failure.Message);
            else
            {
                Log.Error(failure);
                Finish(WebError.Network, failure.Message);
            }
        }
    }

    /// <summary>Whether the response is an error. Redirects count as errors here: the HTTP client has already followed all valid ones.</summary>
    bool IsRefusal => Status >= 300;

    async Task ReadFile(string path)
    {
        if (body != null) throw new NotSupportedException("A file takes no body.");
        Status = File.Exists(path) ? 200 : 404;
        if (Status != 200) return;
        await using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 4096, useAsync: true);
        length = file.Length;
        await ReceiveBody(file);
    }

    async Task SendAndReceive()
    {
        if (!IsWebAddress(Address)) throw new NotSupportedException($"'{Address}' is no address of the web.");
        using var message = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, Address);
        // The Content-Type header requires a body, even an empty one.
        if (body != null || Headers.ContainsKey("Content-Type")) message.Content = new ByteArrayContent(body ?? []);
        foreach (var (name, value) in Headers)
        {
            // The headers aren't validated below, so a line break would add further headers.
            if ((name + value).AsSpan().IndexOfAny('\r', '\n') >= 0) throw new NotSupportedException($"The header '{name}' has several lines.");
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        if (IsDone) return;
        Status = (int)answer.StatusCode;
        length = answer.Content.Headers.ContentLength ?? 0;
        await ReceiveBody(await answer.Content.ReadAsStreamAsync(stop.Token));
    }

    Task ReceiveBody(Stream source) => receiveBuffer == null || IsRefusal ? ReceiveWhole(source) : ReceivePieces(source);

    async Task ReceiveWhole(Stream source)
    {
        var whole = new MemoryStream();
        var most = source is FileStream ? long.MaxValue : MaxBytes;
        await Task.Run(() => CopyStream(source, whole, most));
        Bytes = whole.ToArray();
    }

    /// <summary>Receives the response in the background, and passes it on in every frame through the caller's small buffer.</summary>
    async Task ReceivePieces(Stream source)
    {
        var pipe = new Pipe(new(pauseWriterThreshold: 4 << 20, resumeWriterThreshold: 2 << 20));
        var filling = Task.Run(async () =>
        {
            try { await CopyStream(source, pipe.Writer.AsStream(leaveOpen: true)); }
            finally { await pipe.Writer.CompleteAsync(); }
        });
        try
        {
            for (var isWhole = false; !isWhole;)
            {
                var read = await pipe.Reader.ReadAsync(stop.Token);
                // Copy on the main thread: after an abort, the caller may already use the buffer for the next request.
                for (var rest = read.Buffer; !rest.IsEmpty && !IsDone;)
                {
                    var piece = rest.Slice(0, Math.Min(rest.Length, receiveBuffer!.Length));
                    piece.CopyTo(receiveBuffer);
                    rest = rest.Slice(piece.End);
                    receive?.Invoke((int)piece.Length);
                }
                pipe.Reader.AdvanceTo(read.Buffer.End);
                isWhole = read.IsCompleted;
            }
        }
        finally { await pipe.Reader.CompleteAsync(); }
        await filling;
    }

    async Task CopyStream(Stream source, Stream target, long most = long.MaxValue)
    {
        var piece = new byte[32 << 10];
        while (await source.ReadAsync(piece, stop.Token) is > 0 and var count)
        {
            if (received + count > most) throw new IOException($"The answer is longer than {most} bytes.");
            await target.WriteAsync(piece.AsMemory(0, count), stop.Token);
            Interlocked.Add(ref received, count);
        }
    }

    void Finish(WebError error, string text)
    {
        if (IsDone) return;
        (Error, ErrorText, IsDone) = (error, text, true);
        running.Remove(this);
        SafeCall.Run(() => Done?.Invoke(this));
    }

    [KnownOutside("For scripts that wait for the network")]
    internal static bool IsAnyRunning => running.Count > 0;
    /// <summary>Whether a request is waiting for the network or a file. Requests that were sent in this frame don't count yet.</summary>
    internal static bool IsAnyWaiting => running.Exists(static request => request.hasStarted);

    internal static void AbortAll()
    {
        while (running.Count > 0) running[^1].Abort();
    }
}
