/*
 * Checks how HttpManager sends requests, uses the token of a login, hands out replies and reports
 * failures, over HTTP to a local server. The constructor turns the two error events into short
 * texts in signals, so a test can compare kind, order and number of the reports at once. Requests
 * are queued by Send and make progress while the game is stepped, which WaitForRequests does until
 * none is waiting or running.
 */
using Serving;

namespace Tests.Net.Http;

public sealed class HttpManagerTests : ServedGame
{
    /// <summary>
    /// A protocol number without a URL until the test adds one.
    /// </summary>
    const int Activities = 2001;

    readonly List<string> signals = [];

    static HttpManager Http => HttpManager.Instance;

    public HttpManagerTests()
    {
        Http.Init(server.Address);
        // The last number of a signal tells the request: ServerTime gives 2 and
        // RequestUserIsExists 13.
        MsgDispatcher.AddEventListener(GlobalEventType.HttpWebRequestError, args => signals.Add($"no answer {args![2]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, args => signals.Add($"code {args![0]} {args[2]}"));
    }

    ResponseLoginInfo.Data Login(string user = "anna", string? phone = null)
    {
        ResponseLoginInfo.Data? login = null;
        MsgDispatcher.EventHandler listener = args => login = (ResponseLoginInfo.Data)args![0]!;
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, listener);
        Http.LoginTransmitter!.Login(new() { userId = user, phone = phone });
        WaitUntil(() => login != null);
        // The listener is kept in a variable so that this very delegate can be removed. Otherwise
        // a second login in the same test would also call the listener of the first one.
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveLogin, listener);
        return login!;
    }

    /// <summary>
    /// A recorded request is its method, path and body in one line, so the text from the first
    /// brace on is the JSON body.
    /// </summary>
    string[] Uploads => [.. server.Requests.Where(request => request.Contains("/update")).Select(request => request[request.IndexOf('{')..])];

    [Fact]
    public void Later_requests_use_the_token_of_the_login_and_secrets_are_not_logged()
    {
        using var log = new LogLines();
        var login = Login(phone: "13912345678");
        Assert.True(login.isNewPlayer);
        Dictionary<string, int>? versions = null;
        HttpNetAcion.SetResponseActcion((int)HttpProtocolType.UpLoadPlayerData, text => versions = PlainJson.Read<ResponseVersionTable>(text)!.data!.version);
        Http.Send((int)HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = { ["Purse"] = """{"gold":5}""" } });
        WaitUntil(() => versions != null);
        Assert.Equal(0, versions!["Purse"]);
        // The phone number did reach the server, so its absence from the log isn't due to a
        // request that lacked it.
        Assert.Contains(server.Requests, request => request.Contains("13912345678"));
        Assert.DoesNotContain(log.All, line => line.Contains("13912345678") || line.Contains(login.token!));
    }

    [Fact]
    public void A_login_on_another_device_invalidates_this_one()
    {
        ILoginProcedure.accountType = AccountType.Account;
        var token = Login().token!;
        Login();
        // The second login has replaced the token. Putting the first one back makes this game act
        // as the device that was logged in earlier.
        Web.SetRequestHeader("token", token);
        Http.RequestUserIsExists();
        Http.Send((int)HttpProtocolType.ServerTime);
        WaitForRequests();
        Assert.Equal(["code 1019 13"], signals);
        Assert.True(ILoginProcedure.IsLoginInvalid);
    }

    [Fact]
    public void Token_errors_of_the_previous_login_are_ignored()
    {
        var login = Login();
        Web.SetRequestHeader("token", "old");
        Http.RequestUserIsExists();
        // The token changes without a game step in between, so the first request is still open.
        // Its failure is then reported as a missing answer instead of a code, and the new login
        // stays valid.
        Http.SetTokenHeader(new() { data = login });
        Http.RequestUserIsExists();
        WaitForRequests();
        Assert.Equal(["no answer 13"], signals);
        Assert.False(ILoginProcedure.IsLoginInvalid);
    }

    [Theory]
    [InlineData(Fault.Stall, "no answer 2")]
    [InlineData(Fault.BreakOff, "no answer 2")]
    [InlineData(Fault.Nonsense, "no answer 2")]
    [InlineData(Fault.HttpError, "no answer 2")]
    [InlineData(Fault.ErrorCode, "code 7 2")]
    [InlineData(Fault.NoData, "no answer 2")]
    [InlineData(Fault.Damage, "no answer 2")]
    public void Every_server_fault_is_reported_once_and_the_next_request_succeeds(Fault fault, string signal)
    {
        var times = 0;
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveServerTime, _ => times++);
        // Without a number of times the fault lasts until ClearFaults, so the second request fails
        // as well.
        server.InjectFault("/", fault, code: 7);
        // A stalled request ends by its timeout, which is cut to half a second to keep the test
        // short.
        if (fault == Fault.Stall) Web.Timeout = 0.5f;
        Http.Send((int)HttpProtocolType.ServerTime);
        WaitForRequests();
        Assert.Equal([signal], signals);
        Http.RequestServerTime();
        WaitForRequests();
        Assert.Equal([signal, signal], signals);
        Assert.Equal(0, times);

        server.ClearFaults();
        Web.Timeout = 30;
        Http.RequestServerTime();
        WaitForRequests();
        // The count of signals is still two, and the one time event comes from the request without
        // a fault.
        Assert.Equal((2, 1), (signals.Count, times));
    }

    [Fact]
    public void Replies_to_a_games_own_protocol_reach_all_its_actions()
    {
        var heard = new List<string>();
        void Broken(string text) => throw new InvalidOperationException("a game's fault");
        void Hear(string text) => heard.Add(text);
        // Nothing is sent for a number without a URL, so the server records just the two later
        // requests.
        Http.Send(Activities);
        HttpUrl.AddUrl(Activities, "/lobby/activity/list", withBaseUrl: true);
        HttpNetAcion.SetResponseActcion(Activities, Broken);
        HttpNetAcion.SetResponseActcion(Activities, Hear);
        // Hear is registered twice and thus called twice for one reply, although Broken throws
        // before it. One removal below takes away both registrations, so the count stays at 2
        // after the next reply.
        HttpNetAcion.SetResponseActcion(Activities, Hear);
        Http.Send(Activities);
        WaitForRequests();
        Assert.Equal(2, heard.Count);
        HttpNetAcion.RemoveResponseActcion(Activities, Hear);
        Http.Send(Activities);
        WaitForRequests();
        Assert.Equal(2, heard.Count);
        Assert.Equal(["GET /lobby/activity/list", "GET /lobby/activity/list"], server.Requests);
    }

    [Fact]
    public void Requests_with_data_of_the_wrong_type_are_rejected()
    {
        Http.Send((int)HttpProtocolType.UpLoadPlayerData);
        Http.Send((int)HttpProtocolType.UpLoadPlayerData, new RequestList());
        Http.Send((int)HttpProtocolType.CutoverLogin, new LoginOutData());
        Http.Send((int)HttpProtocolType.Version);
        Http.Send((int)HttpProtocolType.DataUploaded);
        // The count is read without a game step, so an accepted request would still be waiting
        // here.
        Assert.Equal(0, Web.WaitingTaskCount);
        Http.Send((int)HttpProtocolType.UpLoadPlayerData, new RequestSendGameData());
        Http.Send((int)HttpProtocolType.GetAllPlayerData);
        Assert.Equal(2, Web.WaitingTaskCount);
    }

    [Fact]
    public void The_server_can_be_changed_only_after_the_manager_was_disposed()
    {
        using var other = new GameServer();
        // A second Init has no effect while the manager is in use: the next request still goes to
        // the first server. After Dispose the new address holds, which gives one request here and
        // two there.
        Http.Init(other.Address);
        Http.RequestServerTime();
        WaitForRequests();
        Assert.Empty(other.Requests);
        Http.Dispose();
        Http.Init(other.Address);
        Http.RequestServerTime();
        Http.Send((int)HttpProtocolType.ServerTime);
        WaitForRequests();
        Assert.Equal((1, 2), (server.Requests.Length, other.Requests.Length));
    }

    [Fact]
    public void Queued_saves_are_uploaded_together_on_the_fourth_frame()
    {
        Login();
        // The wait begins with the first queued save and isn't restarted by later ones: one step,
        // then two, and the fourth sends. The newer text for A replaces the older one before the
        // upload.
        Http.QueuePlayerDataUpload("A", "old");
        game.Step();
        Http.QueuePlayerDataUpload("B", "b");
        Http.QueuePlayerDataUpload("A", "new");
        game.Step(2);
        Assert.Equal(0, Web.WorkingAgentCount + Web.WaitingTaskCount);
        game.Step();
        WaitForRequests();
        Assert.Equal(["""{"Datas":{"A":"new","B":"b"}}"""], Uploads);
    }

    void Upload(string key, string text)
    {
        Http.QueuePlayerDataUpload(key, text);
        // Five frames are enough for the queue, which uploads on the fourth.
        game.Step(5);
    }

    [Fact]
    public void Uploads_continue_after_all_requests_were_removed()
    {
        Login();
        server.InjectFault("/data/private/update", Fault.Stall, 1);
        Upload("A", "a1");
        WaitUntil(() => Uploads.Length == 1);
        // The stalled upload is dropped without a reply. If the queue still waited for that reply,
        // the save of B would never be sent.
        Web.RemoveAllWebRequests();
        Upload("B", "b1");
        WaitUntil(() => Uploads.Length == 2);
        Assert.Contains("b1", Uploads[^1]);
    }

    [Theory]
    [InlineData(""" "uid":7,"token":"t","lobby":null,"isNewDevice":null,"haroute":[null],"shortId":12,"param":{}""", true)]
    [InlineData(""" "uid":null,"token":"t" """, false)]
    [InlineData(""" "uid":7,"token":null""", false)]
    [InlineData(""" "lobby":1,"token":"t" """, false)]
    public void A_login_needs_only_the_data_that_the_game_uses(string data, bool isLogin)
    {
        var uids = new List<long>();
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, args => uids.Add(((ResponseLoginInfo.Data)args![0]!).uid));
        // The reply goes straight to the handler, without a server. A login needs uid and token,
        // neither missing nor null, while null in the other fields does no harm.
        HttpNetAcion.LoginNetAction($$"""{"code":0,"msg":5,"data":{ {{data}} } }""");
        Assert.Equal(isLogin ? [7] : [], uids);
    }
}
