namespace CommonGameModule;

/// <summary>Takes the counts and the time from the game servers, which keep them.</summary>
public sealed class GameStatisticsConnectNetStrategy : GameStatisticsStratrgyBase
{
    const int Lobby = (int)HttpProtocolType.CommonGameModule_User_Lobby;
    const string LobbyPath = "/lobby/user/data";
    const int serverTimeInterval = 60;

    /// <summary>What the servers said last of each count.</summary>
    readonly Dictionary<int, int> toldCounts = [];
    GameStatisticsJsonData? jsonData;
    int serverSeconds, secondTimerId, serverTimeTimerId;

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    public override void InitData(Action<GameStatisticsJsonData> update)
    {
        base.InitData(update);
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveServerTime, OnServerTime);
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        HttpNetAcion.SetResponseActcion(Lobby, OnLobby);
        secondTimerId = Timers.AddLoopTimer(1, usesGamePause: true, OnSecond, starts: true, usesTimeScale: false);
        serverTimeTimerId = Timers.AddLoopTimer(serverTimeInterval, usesGamePause: true, AskForTime, starts: true, usesTimeScale: false);
        AskForTime(0);
        // Before the login the servers would take the question for one with a dead token.
        if (AppUserManager.Instance is { IsUseServer: true }) AskForCounts();
    }

    public override void Shutdown()
    {
        Timers.RemoveLoopTimer(secondTimerId);
        Timers.RemoveLoopTimer(serverTimeTimerId);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveServerTime, OnServerTime);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        HttpNetAcion.RemoveResponseActcion(Lobby, OnLobby);
    }

    static void AskForTime(int seconds) => HttpManager.Instance.RequestServerTime();

    static void AskForCounts()
    {
        if (HttpUrl.GetUrl(Lobby) == null) HttpUrl.AddUrl(Lobby, LobbyPath, withBaseUrl: true);
        HttpManager.Instance.Send(Lobby);
    }

    /// <summary>A game's statistics may begin before anybody knows where the servers are.</summary>
    void OnLogin(object?[]? args)
    {
        AskForTime(0);
        AskForCounts();
    }

    void OnServerTime(object?[]? args)
    {
        if (!args.TryRead(out long milliseconds)) return;
        serverSeconds = (int)(milliseconds / 1000);
        GameStatisticsExpansion.SetEventCount(StatisticsEvent.Date, serverSeconds);
    }

    void OnSecond(int seconds)
    {
        serverSeconds++;
        MsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date));
    }

    void OnLobby(string text)
    {
        PlainJson.TryRead<LobbyData>(text, out var reply);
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
        int? beginning = jsonData == null ? 1 : null;
        (int key, int? count)[] told =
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
        jsonData = new();
        foreach (var (key, count) in told)
            if (count is { } known) jsonData.datas.Add(new(key, toldCounts[key] = known));
        updateData!(jsonData);
    }

    public override void UpdateDate(params object?[] args) { }

    static int Count(int key) => GameStatisticsControl.I.GetEventCount(key);
    int GetServerCount(int key) => toldCounts.GetValueOrDefault(key);

    public override int DateValue(object?[] args) => serverSeconds;
    public override int ChapterValue(object?[] args) => Count(StatisticsEvent.Chapter);
    public override int LvValue(object?[] args) => GetServerCount(StatisticsEvent.Lv);
    public override int AddUpLoginDaysValue(object?[] args) => GetServerCount(StatisticsEvent.AddUpLoginDays);
    public override int LaunchLoginDaysValue(object?[] args) => Count(StatisticsEvent.LaunchLoginDays);
    public override int AddUpOnlineTimeValue(object?[] args) => GetServerCount(StatisticsEvent.AddUpOnlineTime);
    public override int AddUpRechargeValue(object?[] args) => GetServerCount(StatisticsEvent.AddUpRecharge);
    public override int AddUpADTimesValue(object?[] args) => GetServerCount(StatisticsEvent.AddUpADTimes);
    public override int AddUpInsertTimesValue(object?[] args) => GetServerCount(StatisticsEvent.AddUpInsertTimes);
}
