namespace GameFramework;

/// <summary>
/// Logs in the account that the environment settings name, and synchronises its saves, whenever a game starts. If that
/// fails, the game starts with its local saves, and the login is repeated while the game runs. Such a late login uploads
/// saves, but downloads none, because they would interrupt the game: that is left to the next start.
/// </summary>
public sealed class AccountLogin : ILoginProcedure
{
    /// <summary>Seconds until the loading image is shown. Shorter logins need none.</summary>
    const double SecondsWithoutSign = 0.4;
    internal static double MaxSeconds { get; set; } = 8;
    /// <summary>Seconds until a failed login is repeated. They double with each failure up to the longest delay, to spare the servers.</summary>
    const double FirstRetryDelay = 60, LongestRetryDelay = 16 * 60;

    Action? then;
    double retryDelay = FirstRetryDelay;
    /// <summary>Whether the game is already running during this login.</summary>
    bool isLate;
    bool isRunning;

    static string Name => MD5Utils.MD5(ServerAddress.Account);

    /// <summary>The IDs that the game servers have given to the account, latest first, followed by the MD5 of its name.</summary>
    internal static string[] Users => [.. UserDataPrefs.GetString(UserDataKey.LoginUsers + Name).Split(' ', StringSplitOptions.RemoveEmptyEntries), Name];

    /// <summary>Selects the user of the configured account, also without a connection. Must run before the game's folder is determined.</summary>
    internal static void SelectConfiguredUser()
    {
        if (ServerAddress.Account.Length > 0 && GlobalData.LoginUserID is { Length: > 0 } last && Users[0] is var user && user != last)
            GlobalData.LoginUserID = user;
    }

    /// <summary>
    /// Logs in, and calls <paramref name="then"/> whether that succeeds or not; at once if no account is configured.
    /// The data managers must exist.
    /// </summary>
    public static void StartLoginIfConfigured(Action then)
    {
        if (ServerAddress.GameServer.Length == 0 || ServerAddress.Account.Length == 0 || AppUserManager.Instance == null || !HasSyncedRecords)
        {
            then();
            return;
        }
        new AccountLogin { then = then }.Start();
    }

    static bool HasSyncedRecords => DataManagerPool.Instance.Models.Any(static manager => manager.AutoSyn);

    void Start()
    {
        AppUserManager.Instance!.LoginProcedure = this;
        Init(ServerAddress.GameServer, ServerAddress.Account);
    }

    public override void Init(string server, string account)
    {
        (accountType, IsLoginInvalid, isRunning) = (AccountType.None, false, true);
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, OnGameLeft);
        if (!isLate)
        {
            IsLogining = true;
            Wait.UnscaledSeconds(SecondsWithoutSign).OnCompleted(() => SetLoadingVisible(IsLogining));
        }
        EndLoginAfterTimeout();
        HttpManager.Instance.Init(server);
        var app = AppInfoManager.Instance!;
        HttpManager.Instance.LoginTransmitter!.Login(new()
        {
            userId = account, deviceID = app.GetDeviceId(), packVersion = app.GetVersionName(), os = Environment.OSVersion.Platform.ToString(),
        });
    }

    /// <summary>Counts frames instead of waiting once: while a question such as whether to quit pauses the game, no replies are handled either.</summary>
    async void EndLoginAfterTimeout()
    {
        for (var left = MaxSeconds; isRunning && left > 0; left -= Clock.UnscaledDelta) await Wait.Frame();
        EndLogin("Timeout");
    }

    /// <summary>Shows or hides the loading image, if the game has no window yet.</summary>
    static void SetLoadingVisible(bool isShown)
    {
        if (GameFrameEntry.HaveModule<UIModule>() is { Loading: { } loading } windows) loading.SetActive(isShown && windows.UIList.Count == 0);
    }

    void OnLogin(object?[]? args)
    {
        if (!args.TryRead(out ResponseLoginInfo.Data? user)) return;
        var number = GameDataVersionMgr.FormatUserId(user.uid);
        if (isLate)
        {
            // The saves of another user ID are in another folder. The next start changes to it.
            if (number != GlobalData.LoginUserID) EndLogin(null);
            else GameDataVersionMgr.Instance.UploadAfterLateLogin(user.uid, static () => accountType = AccountType.Account, EndLogin);
            return;
        }
        (accountType, IsLoginInvalid) = (AccountType.Account, false);
        UserDataPrefs.SetString(UserDataKey.LoginUsers + Name, string.Join(' ', Users.SkipLast(1).Prepend(number).Distinct()));
        GameDataVersionMgr.Instance.UserLogin(user.uid, isFocusUpdate: false, user.isNewPlayer, EndLogin);
    }

    void OnRequestFailed(object?[]? args)
    {
        if (args.TryRead(out int protocol, 2) && protocol == (int)HttpProtocolType.Login) EndLogin($"{args![0]}");
    }

    void OnGameLeft(object?[]? args)
    {
        then = null;
        EndLogin("离开游戏");
    }

    void EndLogin(string? failure)
    {
        if (!isRunning) return;
        isRunning = false;
        if (failure != null)
        {
            Log.Warning($"Login:登录失败，存档暂时只保存在本地：{failure}");
            accountType = AccountType.None;
            GameDataVersionMgr.Instance.CloseSynData();
            HttpManager.Instance.LoginTransmitter!.CancelRequests();
            Wait.UnscaledSeconds(retryDelay).OnCompleted(RetryIfPossible);
        }
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReadyExitGame, OnGameLeft);
        if (isLate) return;
        IsLogining = false;
        SetLoadingVisible(false);
        UserDataPrefs.OnSave();
        if (then != null) Scheduler.RunInNextFrame(then);
    }

    /// <summary>
    /// Repeats the login, unless the game has ended, another login has started, or the servers have rejected this one. The first login of an account on this
    /// device is only repeated by the next start, because it changes the folder of the saves.
    /// </summary>
    void RetryIfPossible()
    {
        // After a logout the local saves are deleted. Uploading them would delete the progress on the servers, too.
        if (DataManagerPool.IsGlobalStorageDisabled) return;
        if (AppUserManager.Instance?.LoginProcedure != this || !HasSyncedRecords || IsLoginInvalid) return;
        if (!Users[..^1].Contains(GlobalData.LoginUserID)) return;
        new AccountLogin { isLate = true, retryDelay = Math.Min(2 * retryDelay, LongestRetryDelay) }.Start();
    }

    public override void SdkLinginOutCallBack()
    {
        if (isLate) EndLogin("注销");
    }

    public override void loginCallback(int code, string userInfo) { }
}
