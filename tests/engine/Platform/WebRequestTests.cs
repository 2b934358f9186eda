/*
 * Runs WebRequest against a local HttpListener, whose Serve loop chooses the response by path, and
 * against local files. Each test gets its own server, port and game from the constructor. The
 * server answers on pool threads while the test thread steps the game, which is what brings a
 * request to its end. Most tests therefore go through Finish, which sends a request and steps
 * until it is done.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using WebRequest = Engine.WebRequest;

namespace Tests.Engine;

public sealed class WebRequestTests : IDisposable
{
    readonly HttpListener server = new();
    readonly string address;
    readonly HeadlessGame game = new(new());

    public WebRequestTests()
    {
        // HttpListener needs a prefix with a fixed port. Port 0 lets the system choose a free one,
        // which is read here and released again before the server takes it.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        server.Prefixes.Add(address);
        server.Start();
        // The task isn't awaited. Its endless loop ends when closing the server makes
        // GetContextAsync throw.
        _ = Task.Run(Serve);
    }

    public void Dispose()
    {
        game.Dispose();
        server.Close();
    }

    async Task Serve()
    {
        while (true)
        {
            var call = await server.GetContextAsync();
            var answer = call.Response;
            switch (call.Request.Url!.AbsolutePath)
            {
                // Leaves the response open, so the request can end only by its own timeout.
                case "/silence": continue;
                case "/missing":
                    answer.StatusCode = 404;
                    answer.Close(Encoding.UTF8.GetBytes("no such page"), willBlock: true);
                    break;
                // Sends no Location header, so there is nothing to follow and the 302 itself has
                // to be reported.
                case "/moved":
                    answer.StatusCode = 302;
                    answer.Close(Encoding.UTF8.GetBytes("moved"), willBlock: true);
                    break;
                case "/large":
                    answer.ContentLength64 = 10_000;
                    // The cast wraps at 256, so byte 256 is 0 again. The counting pattern reveals
                    // lost or swapped pieces.
                    answer.Close(Enumerable.Range(0, 10_000).Select(i => (byte)i).ToArray(), willBlock: true);
                    break;
                default:
                    // Echoes method, token, content type and body with spaces between them, so
                    // that one comparison covers all four. An absent header becomes empty text.
                    using (var text = new StreamReader(call.Request.InputStream))
                        answer.Close(Encoding.UTF8.GetBytes(
                            $"{call.Request.HttpMethod} {call.Request.Headers["token"]} {call.Request.ContentType} {text.ReadToEnd()}"), willBlock: true);
                    break;
            }
        }
    }

    /// <summary>
    /// IsDone has to be false right after Send, even for a refused address or a local file, so the
    /// result comes only with a later step.
    /// </summary>
    WebRequest Finish(WebRequest request)
    {
        request.Send();
        Assert.False(request.IsDone);
        Assert.True(game.StepUntil(() => request.IsDone));
        return request;
    }

    [Fact]
    public void A_POST_request_sends_its_headers_and_body_and_ends_on_the_main_thread()
    {
        var request = WebRequest.Post(address + "echo", Encoding.UTF8.GetBytes("{\"名\":1}"));
        request.Headers["token"] = "t-1";
        request.Headers["Content-Type"] = "application/json;charset=UTF-8";
        var ends = new List<int>();
        // A list instead of a flag shows both that the event is raised once and that it comes on
        // the thread that steps the game.
        request.Done += _ => ends.Add(Environment.CurrentManagedThreadId);
        Finish(request);
        Assert.Equal("POST t-1 application/json;charset=UTF-8 {\"名\":1}", request.Text);
        Assert.Equal((200, WebError.None, 1f), (request.Status, request.Error, request.Progress));
        Assert.Equal([Environment.CurrentManagedThreadId], ends);
    }

    [Fact]
    public void A_header_with_a_line_break_is_refused()
    {
        var request = WebRequest.Get(address + "echo");
        // Sent as it stands, this value would become two header lines, the second one setting
        // "token".
        request.Headers["x"] = "1\r\ntoken: stolen";
        Assert.Equal(WebError.Refused, Finish(request).Error);
    }

    [Fact]
    public void A_download_is_delivered_in_pieces_that_fit_the_callers_buffer()
    {
        var buffer = new byte[4096];
        var whole = new List<byte>();
        var largest = 0;
        // Only the first count bytes of the buffer belong to a piece, and the buffer is used again
        // for the next, so they are copied at once. With 4096 bytes of room, 10,000 bytes take at
        // least three calls.
        var request = WebRequest.Get(address + "large").SetReceiveBuffer(buffer, count =>
        {
            largest = Math.Max(largest, count);
            whole.AddRange(buffer[..count]);
        });
        Finish(request);
        Assert.Equal(Enumerable.Range(0, 10_000).Select(i => (byte)i), whole);
        Assert.InRange(largest, 1, 4096);
        Assert.Equal(10_000, request.BytesReceived);
        Assert.Empty(request.Bytes);
    }

    [Fact]
    public void Each_kind_of_failure_has_its_own_error()
    {
        var pieces = 0;
        // The body of an error response goes to Text and not to the callback, so pieces stays 0.
        var missing = Finish(WebRequest.Get(address + "missing").SetReceiveBuffer(new byte[10], _ => pieces++));
        Assert.Equal((404, WebError.Status, "no such page", 0), (missing.Status, missing.Error, missing.Text, pieces));

        var moved = Finish(WebRequest.Get(address + "moved").SetReceiveBuffer(new byte[10], _ => pieces++));
        Assert.Equal((302, WebError.Status, 0), (moved.Status, moved.Error, pieces));

        var endless = WebRequest.Get(address + "large");
        // One byte less than the body. Going over the limit counts as a network error and leaves
        // no partial data in Bytes.
        endless.MaxBytes = 9_999;
        Assert.Equal((WebError.Network, 0), (Finish(endless).Error, endless.Bytes.Length));

        var late = WebRequest.Get(address + "silence");
        late.Timeout = 0.1f;
        Assert.Equal(WebError.TimedOut, Finish(late).Error);

        // A failed connection is a network error, whereas an unsupported scheme or an address
        // without a host is refused.
        Assert.Equal(WebError.Network, Finish(WebRequest.Get("http://127.0.0.1:1/")).Error);
        Assert.Equal(WebError.Refused, Finish(WebRequest.Get("ftp://127.0.0.1/file")).Error);
        Assert.Equal(WebError.Refused, Finish(WebRequest.Get("http://")).Error);
    }

    [Fact]
    public void An_aborted_request_is_done_at_once_and_raises_no_event()
    {
        var told = 0;
        var request = WebRequest.Get(address + "echo");
        request.Done += _ => told++;
        request.Send();
        game.Step();
        request.Abort();
        Assert.Equal((true, WebError.Aborted), (request.IsDone, request.Error));
        // Gives a late response the chance to raise Done, which must not happen after Abort.
        game.Step(10);
        Assert.Equal(0, told);
    }

    [Fact]
    public void Local_files_can_be_read_by_path_or_file_address()
    {
        using var folder = new TemporaryFolder();
        // The space, "%41" and "#" have a meaning in addresses. Decoding the unescaped forms would
        // turn "%41" into "A" and miss the file, while the last form, with "%2541", has to be
        // decoded.
        var path = folder["a b%41#.txt"];
        File.WriteAllText(path, "local");
        string[] addresses = [path, "file:///" + path, "file://" + path, "file://" + Uri.EscapeDataString(path).Replace("%2F", "/")];
        Assert.All(addresses, a => Assert.Equal((200, "local"), (Finish(WebRequest.Get(a)).Status, Finish(WebRequest.Get(a)).Text)));
        Assert.Equal((404, WebError.Status), (Finish(WebRequest.Get(path + "x")).Status, Finish(WebRequest.Get(path + "x")).Error));
        Assert.Equal(WebError.Refused, Finish(WebRequest.Post(path, [1])).Error);
    }

    [Fact]
    public void Requests_do_not_time_out_because_a_video_pauses_the_game()
    {
        WebRequest SendRequest()
        {
            var request = WebRequest.Get(address + "echo");
            request.Timeout = 1;
            return request.Send();
        }
        var before = SendRequest();
        game.Step();
        WebRequest during = null!;
        SceneObject video = null!;
        Intermission.Enqueue(() =>
        {
            during = SendRequest();
            return video = new("video");
        });
        game.Step();
        // Longer than both timeouts of one second, so the requests would fail if time spent in the
        // intermission counted.
        Thread.Sleep(1100);
        game.Step();
        video.Destroy();
        Assert.True(game.StepUntil(() => before.IsDone && during.IsDone));
        Assert.Equal((WebError.None, WebError.None), (before.Error, during.Error));
    }
}
