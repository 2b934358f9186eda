/*
 * Supplies statistics from the lobby reply and keeps a clock in server time. InitData registers
 * the handlers and timers and sends the first requests. OnLobbyReply stores the received counts
 * and passes them on through updateData, while OnServerTime sets the clock, which a timer then
 * advances each second. The value methods read the last reply, the clock, or, for the chapter and
 * the launch login days, the count in GameStatisticsControl. Shutdown removes what InitData
 * registered.
 */
namespace CommonGameModule;

/// <summary>Loads the statistics and the time from the game servers, which also store them.</summary>
public sealed class GameStatisticsConnectNetStrategy : GameStatisticsStratrgyBase
{
    const int Lobby = (int)HttpProtocolType.CommonGameModule_User_Lobby;
    const string LobbyPath = "/lobby/user/data";
    const int serverTimeInterval = 60;

    /// <summary>Value of each statistic in the last reply of the servers.</summary>
    readonly Dictionary<int, int> serverCounts = [];
    /// <summary>
    /// Null until the first valid lobby reply, which is how OnLobbyReply recognizes that one.
    /// </summary>
    GameStatisticsJsonData? jsonData;
    /// <summary>
    /// The clock counts up from 0 until the first time reply arrives, so before that it isn't a
    /// date.
    /// </summary>
    int serverSeconds, secondTimerId, serverTimeTimerId;

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    public override void InitData(Action<GameStatisticsJsonData> update)
    {
        base.InitData(update);
        // The handlers are registered before the requests below are sent, so that no reply arrives
        // without one.
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveServerTime, OnServerTime);
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        HttpNetAcion.SetResponseActcion(Lobby, OnLobbyReply);
        secondTimerId = Timers.AddLoopTimer(1, usesGamePause: true, _ => AdvanceServerTime(), starts: true, usesTimeScale: false);
        // Requests the time again each minute, which corrects the drift of the seconds counted in
        // between.
        serverTimeTimerId = Timers.AddLoopTimer(serverTimeInterval, usesGamePause: true, static _ => RequestTime(), starts: true, usesTimeScale: false);
        RequestTime();
        // Request the statistics only after the login. Before it, the servers would reject the request because of an expired token.
        if (AppUserManager.Instance is { IsUseServer: true }) RequestStatistics();
    }

    /// <summary>
    /// Without this, the timers and listeners would go on calling this object. The last reply's
    /// data stays, so after another InitData the next reply doesn't count as the first.
    /// </summary>
    public override void Shutdown()
    {
        Timers.RemoveLoopTimer(secondTimerId);
        Timers.RemoveLoopTimer(serverTimeTimerId);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveServerTime, OnServerTime);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        HttpNetAcion.RemoveResponseActcion(Lobby, OnLobbyReply);
    }

    static void RequestTime() => HttpManager.Instance.RequestServerTime();

    static void RequestStatistics()
    {
        // Adds the path only if none is registered for this ID yet, since this runs again after
        // each login.
        if (HttpUrl.GetUrl(Lobby) == null) HttpUrl.AddUrl(Lobby, LobbyPath, withBaseUrl: true);
        HttpManager.Instance.Send(Lobby);
    }

    /// <summary>Repeats the requests after the login. The first ones may have been sent before the address of the servers was known.</summary>
    void OnLogin(object?[]? args)
    {
        RequestTime();
        RequestStatistics();
    }

    void OnServerTime(object?[]? args)
    {
        if (!args.TryRead(out long milliseconds)) return;
        // Integer division drops the fraction: 5999 milliseconds become 5 seconds.
        serverSeconds = (int)(milliseconds / 1000);
        GameStatisticsExpansion.SetEventCount(StatisticsEvent.Date, serverSeconds);
    }

    /// <summary>
    /// Only notifies listeners and doesn't set the event count, unlike OnServerTime. DateValue
    /// still returns the advanced time, because it reads the clock directly.
    /// </summary>
    void AdvanceServerTime()
    {
        serverSeconds++;
        MsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date));
    }

    void OnLobbyReply(string text)
    {
        PlainJson.TryRead<LobbyData>(text, out var reply);
        // A reply that couldn't be read is null and passes this check. The next one catches it,
        // together with replies that lack the player's data.
        if (reply is { code: not 0 })
        {
            CLog.Error("LoginNetAction错误" + reply.code);
            return;
        }
        if (reply?.data?.player_basic is not { } player)
        {
            HttpOutcome.ReportFailure(Lobby, "回复缺少数据", HttpUrl.GetUrl(Lobby));
            return;
        }
        // The servers don't send two of the statistics. These begin at 1, and later replies must not reset what the game has counted since.
        int? beginning = jsonData == null ? 1 : null;
        (int key, int? count)[] received =
        [
            (StatisticsEvent.Date, serverSeconds),
            (StatisticsEvent.Chapter, beginning),
            (StatisticsEvent.Lv, player.level),
            (StatisticsEvent.AddUpLoginDays, player.loginDayAcc),
            (StatisticsEvent.LaunchLoginDays, beginning),
            (StatisticsEvent.AddUpOnlineTime, player.gameTimeAcc),
            (StatisticsEvent.AddUpRecharge, player.payAcc),
            (StatisticsEvent.AddUpADTimes, player.videoAdsAcc),
            (StatisticsEvent.AddUpInsertTimes, player.interstAdsAcc),
        ];
        // Must come after the first-reply check above, which needs the old value. Each reply gets
        // a new object, so entries without a count are missing from it rather than 0.
        jsonData = new();
        foreach (var (key, count) in received)
            if (count is { } known) jsonData.datas.Add(new(key, serverCounts[key] = known));
        // Runs after serverCounts is filled, so that a callback that asks for a value gets the new
        // one.
        updateData!(jsonData);
    }

    /// <summary>
    /// Nothing to do here: new values arrive with the replies and the timer.
    /// </summary>
    public override void UpdateDate(params object?[] args) { }

    /// <summary>
    /// Reads the current count, because for these statistics the reply only provides the beginning,
    /// 1.
    /// </summary>
    static int GetCount(int key) => GameStatisticsControl.I.GetEventCount(key);
    /// <summary>
    /// Returns 0 until the first valid lobby reply.
    /// </summary>
    int GetReceivedCount(int key) => serverCounts.GetValueOrDefault(key);

    /// <summary>
    /// Uses the clock, since the date in serverCounts stands still between two lobby replies.
    /// </summary>
    public override int DateValue(object?[] args) => serverSeconds;
    public override int ChapterValue(object?[] args) => GetCount(StatisticsEvent.Chapter);
    public override int LvValue(object?[] args) => GetReceivedCount(StatisticsEvent.Lv);
    public override int AddUpLoginDaysValue(object?[] args) => GetReceivedCount(StatisticsEvent.AddUpLoginDays);
    public override int LaunchLoginDaysValue(object?[] args) => GetCount(StatisticsEvent.LaunchLoginDays);
    public override int AddUpOnlineTimeValue(object?[] args) => GetReceivedCount(StatisticsEvent.AddUpOnlineTime);
    public override int AddUpRechargeValue(object?[] args) => GetReceivedCount(StatisticsEvent.AddUpRecharge);
    public override int AddUpADTimesValue(object?[] args) => GetReceivedCount(StatisticsEvent.AddUpADTimes);
    public override int AddUpInsertTimesValue(object?[] args) => GetReceivedCount(StatisticsEvent.AddUpInsertTimes);
}
