/*
 * Tests the request queue behind Web by sending requests to a test server and stepping the game
 * frame by frame. The queue calls RecordResult with status 0 when a request starts, then with 1
 * for success or 2 for failure, and the tests compare the collected list with the expected order.
 * Requests wait until a frame runs, so a test can queue several before it steps or waits.
 */
using Serving;

namespace Tests.Net.Web;

public sealed class WebRequestTests : ServedGame
{
    const int Failed = 2;

    readonly List<string> told = [];

    string Time => server.Address + "/sys/nowTime";

    /// <summary>Records the name and the status of a request and, if it has failed, the reason.</summary>
    void RecordResult(int status, GameFrameworkEventArgs? args) =>
        told.Add($"{((WebRequestBaseEventArgs)args!).UserData} {status}{(args is WebRequestFailureEventArgs failure ? " " + failure.ErrorMessage : "")}");

    void SendRequest(string name, int priority = 0, string? address = null) => Web.AddWebRequest(address ?? Time, null, priority, name, RecordResult);

    [Fact]
    public void Requests_of_one_frame_are_sent_one_after_the_other_by_priority()
    {
        SendRequest("low");
        SendRequest("first", 5);
        SendRequest("second", 5);
        // One agent serves all three requests, so they run one by one. Both requests of priority 5
        // overtake the earlier "low", and equal priorities keep the order in which they were
        // added.
        Assert.Equal((1, 3), (Web.TotalAgentCount, Web.WaitingTaskCount));
        Assert.Empty(told);
        WaitForRequests();
        Assert.Equal(["first 0", "first 1", "second 0", "second 1", "low 0", "low 1"], told);
    }

    [Fact]
    public void Agents_are_added_up_to_the_capacity_and_removed_when_idle()
    {
        Web.WorkingTaskCapacity = 2;
        server.InjectFault("/sys", Fault.Stall, 2);
        for (var i = 0; i < 3; i++)
        {
            SendRequest($"{i}");
            game.Step();
        }
        Assert.Equal((2, 1), (Web.WorkingAgentCount, Web.WaitingTaskCount));
        // Both stalls must be used up before a request is removed. Otherwise request 2 could take
        // over a stall and not finish.
        WaitUntil(() => server.Requests.Length == 2);
        Web.RemoveWebRequest(Web.GetAllWebRequestInfos()[0].SerialId);
        WaitUntil(() => told.Contains("2 1"));
        Web.RemoveAllWebRequests();
        Assert.Equal(["0 0", "1 0", "2 0", "2 1"], told);

        // 1300 frames of 0.25 s are 325 s. Idle time is counted in scaled time: at scale 0 both
        // agents stay, at scale 1 the same frames remove them.
        Clock.TimeScale = 0;
        game.Step(1300, 0.25f);
        Assert.Equal(2, Web.FreeAgentCount);
        Clock.TimeScale = 1;
        game.Step(1300, 0.25f);
        Assert.Equal(0, Web.TotalAgentCount);
    }

    [Fact]
    public void A_stalled_request_times_out_but_not_because_of_a_long_frame()
    {
        server.InjectFault("/sys", Fault.Stall, 1);
        // A request keeps the timeout that was set when it was added, so the later 30 does not
        // affect this one.
        Web.Timeout = 0.6f;
        SendRequest("stalled");
        Web.Timeout = 30;
        game.Step(3);
        game.Step(1, seconds: 0.7f);
        Assert.Equal(["stalled 0"], told);
        WaitForRequests();
        Assert.Equal(["stalled 0", "stalled 2 Timeout"], told);
        SendRequest("next");
        WaitForRequests();
        Assert.Equal(["next 0", "next 1"], told[2..]);
    }

    [Fact]
    public void A_callback_can_throw_cancel_requests_and_send_new_ones()
    {
        using var log = new LogLines();
        Web.AddWebRequest(Time, (status, _) =>
        {
            // Removes the running request from within its own start callback, and the waiting one
            // too. Neither gets another callback, and the agent becomes free.
            if (status == 0) Web.RemoveAllWebRequests();
            told.Add($"cancelled {status}");
        });
        SendRequest("cancelled too");
        game.Step(3);
        Assert.Equal(["cancelled 0"], told);
        Assert.Equal((0, 1), (Web.WaitingTaskCount, Web.FreeAgentCount));
        Assert.Empty(log);

        Web.AddWebRequest(Time, (status, _) =>
        {
            if (status != 0) SendRequest("next");
            // Thrown at the start and at the end, hence two log lines. The request still finishes,
            // and "next" is still sent.
            throw new InvalidOperationException("a game's fault");
        });
        WaitForRequests();
        Assert.Equal(["cancelled 0", "next 0", "next 1"], told);
        Assert.Equal(2, log.Count(line => line.Contains("a game's fault")));
    }

    [Fact]
    public void Headers_are_sent_with_all_later_requests()
    {
        var codes = new List<int>();
        void Exists() => Web.AddWebRequest(server.Address + "/data/private/exists", (status, args) =>
        {
            if (args is WebRequestSuccessEventArgs success)
                codes.Add(PlainJson.Read<IResponseData>(Utility.Converter.GetStringFromBytes(success.GetWebResponseBytes()!))!.code);
        });

        // No frame runs between these three calls, so the codes show that a request takes the
        // headers present when it is added, not when it is sent.
        Exists();
        Web.SetRequestHeader("token", "unknown");
        Exists();
        Web.ClearRequestHeader();
        Exists();
        WaitForRequests();
        Assert.Equal([HttpErrorCode.TOKEN_NO, HttpErrorCode.TOKEN_INVALID, HttpErrorCode.TOKEN_NO], codes);
    }

    [Theory]
    [InlineData("ftp://127.0.0.1/")]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("nonsense")]
    public void An_unreachable_URL_fails_once(string address)
    {
        SendRequest("lost", address: address);
        WaitForRequests();
        Assert.Equal(2, told.Count);
        Assert.StartsWith($"lost {Failed} ", told[1]);
    }
}
