/*
 * Checks how log lines are collected, masked and sent to a server in numbered batches, and what
 * happens when the server refuses them. The test server stores every request body, waits at the
 * gate held and then replies with the current answer, so a test controls both the time and the
 * content of a reply. Start gives the log manager the server's address, and WaitFor runs frames
 * until enough bodies have arrived.
 */
using System.Text.Json;

namespace Tests.Framework.Core;

public sealed class RemoteLogTests : IDisposable
{
    readonly List<string> bodies = [];
    readonly TestServer server;
    readonly HeadlessGame game = new(new() { BeforeFirstScene = APPInfo.InitializeApp });
    ManualResetEventSlim held = new(true);
    string answer = """{"code":"0","msg":"ok"}""";

    public RemoteLogTests() => server = new(body =>
    {
        // Requests arrive while the test runs its frames, so adding here and counting in WaitFor
        // use the same lock.
        lock (bodies) bodies.Add(body);
        held.Wait();
        return answer;
    });

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    void Start() => RemoteLogManager.Instance.Address = server.Address;
    bool WaitFor(int count) => game.StepUntil(() => { lock (bodies) return bodies.Count >= count; });

    static List<JsonElement> Lines(string body) => [.. JsonDocument.Parse(body).RootElement.GetProperty("data").EnumerateArray()];

    [Fact]
    public void Lines_are_numbered_and_sent_in_batches_with_secrets_masked()
    {
        Start();
        CLog.Log("""reply {"token":"abc","uid":7}""");
        Log.Warning("second, token=abc");
        Assert.True(WaitFor(1));
        var lines = Lines(bodies[0]);
        // The numbers start at 1 and have no gaps. The number of lines is left open because the
        // framework may log lines of its own.
        Assert.Equal(Enumerable.Range(1, lines.Count), lines.Select(line => line.GetProperty("seq").GetInt32()));
        Assert.Equal(["time", "appver", "pkg", "dev_id", "message", "kvn_id", "seq"], lines[0].EnumerateObject().Select(member => member.Name));
        Assert.EndsWith("""reply {"token":"***","uid":7}""" + "\n\n", lines[0].GetProperty("message").GetString());
        Assert.Equal("Toy Battles:Warningsecond, token=***\n\n", lines[1].GetProperty("message").GetString());
    }

    [Fact]
    public void A_rejected_batch_is_sent_again_before_new_lines()
    {
        answer = """{"code":"1"}""";
        Start();
        Log.Info("first");
        Assert.True(WaitFor(1));
        answer = """{"code":"0"}""";
        Log.Info("second");
        Assert.True(WaitFor(3));
        // The refused batch is repeated unchanged, with its old numbers, and "second" has to wait
        // for the third request.
        Assert.Equal(bodies[0], bodies[1]);
        Assert.Contains("second", bodies[2]);
    }

    [Fact]
    public void A_large_invalid_reply_is_not_sent_back_with_the_log()
    {
        // The reply has over a million characters. If it were logged in full and sent with the
        // next batch, a body would exceed the limit of 100,000 checked below.
        answer = new('x', 1 << 20);
        Start();
        Log.Info("first");
        Assert.True(WaitFor(2));
        answer = """{"code":"0"}""";
        Assert.True(WaitFor(4));
        Assert.All(bodies, static body => Assert.InRange(body.Length, 1, 100_000));
    }

    [Fact]
    public void Sending_stops_when_the_server_rejects_too_many_batches()
    {
        answer = "no";
        // The closed gate leaves the first batch unanswered while every check logs another line,
        // until the log reports too much data. Opening the gate then lets the replies "no"
        // through, which count as failures until the module stops.
        held = new();
        Clock.TimeScale = 20;
        Start();
        using var log = new LogLines();
        Assert.True(game.StepUntil(() => { Log.Info("more"); return log.Contains("远程日志：发送数据过多"); }, 60));
        Clock.TimeScale = 0;
        held.Set();
        Assert.True(game.StepUntil(() => !global::Engine.WebRequest.IsAnyRunning));
        Clock.TimeScale = 20;
        Assert.True(game.StepUntil(() => log.Contains("远程日志:发送消息失败次数过多，停止远程日志模块"), 60));
        game.Step(30);
        // The 30 steps before this let the last request finish. From here on the count must not
        // change.
        var sent = bodies.Count;
        game.Step(200);
        Assert.Equal(sent, bodies.Count);
    }

    [Fact]
    public void A_full_collector_discards_lines_without_gaps_in_their_numbers()
    {
        Start();
        for (var i = 0; i < 200; i++) Log.Info("line " + i);
        Assert.True(WaitFor(1));
        Assert.Equal(51, Lines(bodies[0]).Count);
        Log.Info("later");
        Assert.True(WaitFor(2));
        Assert.Equal(52, Lines(bodies[1])[0].GetProperty("seq").GetInt32());
    }

    /// <summary>
    /// An escaped quote does not end a value, so a\"b is masked as a whole. A string without its
    /// closing quote and an array are masked to the end of the text, which also loses the closing
    /// brackets. The name "tokens" is left alone while "accessToken" is masked, and a word with no
    /// value after it stays.
    /// </summary>
    [Theory]
    [InlineData("token: abc.def-1", "token: ***")]
    [InlineData("{userId=5, password=a b, phone=139}", "{userId=5, password=***, phone=***}")]
    [InlineData("""{"data":"{\"accessToken\":\"a\",\"n\":1}"}""", """{"data":"{\"accessToken\":\"***\",\"n\":1}"}""")]
    [InlineData("""{"password":"a\"b","n":1}""", """{"password":"***","n":1}""")]
    [InlineData("{\"code\":0,\"token\":\"ab\ncd", "{\"code\":0,\"token\":\"***\"")]
    [InlineData("""{"tokens":1,"token":["ab",{"c":"d"}]}""", """{"tokens":1,"token":***""")]
    [InlineData("<color=#D95BA5>token=abc</color>", "<color=#D95BA5>token=***</color>")]
    [InlineData("a token of thanks", "a token of thanks")]
    public void Secrets_are_masked_in_texts_and_in_nested_JSON(string text, string masked) =>
        Assert.Equal(masked, Secrets.MaskSecrets(text));
}
