namespace GameFramework;

/// <summary>
/// Logs in the account that the environment settings name, and synchronises its saves, whenever a game starts. If that fails, the game
/// starts with its local saves. Afterwards, also in the menu of games, waiting saves are uploaded in the background, with a new login if necessary.
/// </summary>
public sealed class AccountLogin : ILoginProcedure
{
    /// <summary>Seconds until the loading image is shown. Shorter logins need none.</summary>
    const double LoadingImageDelay = 1;
    /// <summary>Seconds after which the game starts without waiting any longer for the login.</summary>
    internal static double Timeout { get; set; } = 8;
    /// <summary>Seconds until waiting saves are uploaded, and until a failed login is repeated. The latter double with each failure.</summary>
    const double UploadDelay = 30, FirstRetryDelay = 60, LongestRetryDelay = 16 * 60;

    /// <summary>The user of the latest login, which remains valid after a change of game. Null before the first one.</summary>
    static ResponseLoginInfo.Data? currentUser;
    /// <summary>The latest sync. The next one waits for its end.</summary>
    static Task latest = Task.CompletedTask;

    static AccountLogin() => App.Exited += static () => (currentUser, latest) = (null, Task.CompletedTask);

    /// <summary>Whether the player has left the game during this login.</summary>
    bool hasPlayerLeft;
    /// <summary>Whether this login has faded in a black screen, which would have hidden the loading image. False again once the screen is black.</summary>
    bool hasFadedIn;

    static string AccountHash => MD5Utils.MD5(ServerAddress.Account);
    /// <summary>Whether the game servers accept uploads. False after another device has logged in.</summary>
    static bool IsLoggedIn => AppUserManager.Instance is { IsUseServer: true };

    /// <summary>The IDs that the game servers have given to the account, latest first, followed by the MD5 of its name.</summary>
    internal static string[] Users =>
        [.. UserDataPrefs.GetString(UserDataKey.LoginUsers + AccountHash).Split(' ', StringSplitOptions.RemoveEmptyEntries), AccountHash];

    /// <summary>Selects the user of the configured account, also without a connection. Must run before the game's folder is determined.</summary>
    internal static void SelectConfiguredUser()
    {
        if (ServerAddress.Account.Length > 0 && Users[0] is var user && user != GlobalData.LoginUserID) GlobalData.LoginUserID = user;
    }

    // The login at the start of a game

    /// <summary>
    /// Logs in, and calls <paramref name="then"/> whether that succeeds or not; at once if no account is configured.
    /// The data managers must exist.
    /// </summary>
    public static async void StartLoginIfConfigured(Action then)
    {
        if (ServerAddress.GameServer.Length == 0 || ServerAddress.Account.Length == 0 || AppUserManager.Instance is not { } users
            || !DataManagerPool.Instance.SyncedManagers.Any())
        {
            then();
            return;
        }
        var login = new AccountLogin();
        users.LoginProcedure = login;
        login.Init(ServerAddress.GameServer, ServerAddress.Account);
        // Wait until the screen is black again. A game that fades in earlier would show the loading image once more.
        await Wait.Until(() => !login.IsLogining && !login.hasFadedIn);
        if (!login.hasPlayerLeft) then();
    }

    public override async void Init(string server, string account)
    {
        HttpManager.Instance.Init(server);
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, OnGameLeft);
        IsLogining = true;
        Scheduler.RunAfterUnscaled(LoadingImageDelay, ShowLoadingImageIfNeeded);
        var sync = Synchronise();
        // Counts frames instead of waiting once: while a question such as whether to quit pauses the game, no replies are handled either.
        for (var left = Timeout; (!sync.IsCompleted || IsFadingIn) && !hasPlayerLeft && left > 0; left -= Clock.UnscaledDelta) await Wait.Frame();
        if ((sync.IsCompleted ? await sync : "Timeout") is { } failure) Log.Warning($"Login:登录失败，存档暂时只保存在本地：{failure}");
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReadyExitGame, OnGameLeft);
        if (!hasPlayerLeft) EndLogin();
        KeepSavesUploaded();
    }

    void OnGameLeft(object?[]? args)
    {
        hasPlayerLeft = true;
        // End the login at once: the game saves for the last time before the next frame.
        EndLogin();
    }

    void EndLogin()
    {
        IsLogining = false;
        HideLoadingImage();
        UserDataPrefs.OnSave();
    }

    /// <summary>Whether the loading image is still appearing. If the login ended now, the image would flash.</summary>
    bool IsFadingIn => hasFadedIn && TransitionAnima.Darkness > 0;

    static SceneObject? LoadingImage => GameFrameEntry.HaveModule<UIModule>()?.Loading;

    /// <summary>Shows the loading image if the login still runs, and the game has no window yet.</summary>
    void ShowLoadingImageIfNeeded()
    {
        if (!IsLogining || LoadingImage is not { } image || GameFrameEntry.GetModule<UIModule>().UIList.Count > 0) return;
        image.SetActive(true);
        if (TransitionAnima.Darkness == 0) return;
        hasFadedIn = true;
        TransitionAnima.I.Show();
    }

    void HideLoadingImage()
    {
        if (hasFadedIn) TransitionAnima.I.Hide(OnHidden);
        else OnHidden();

        void OnHidden()
        {
            LoadingImage?.SetActive(false);
            hasFadedIn = false;
        }
    }

    // The sync

    /// <summary>
    /// Whether saves of the account wait for an upload. Local saves don't belong to it before its first login on this device, which changes their folder and is
    /// therefore left to the next start. After a logout they are deleted, and uploading them would delete the progress on the game servers, too.
    /// </summary>
    static bool HasWaitingSaves =>
        Users[..^1].Contains(GlobalData.LoginUserID) && !DataManagerPool.IsGlobalStorageDisabled && GameDataVersionMgr.Instance.HasWaitingSaves;

    /// <summary>Uploads waiting saves until the next login at the start of a game.</summary>
    async void KeepSavesUploaded()
    {
        // What the player has seen at the end must be there on the next device, even if another one has logged in since.
        Task? last = null;
        App.IsFinishing = () => !(last ??= SynchroniseForLastTime()).IsCompleted;
        // The same applies when he returns to the menu. The game saves for the last time before the next frame.
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, _ => Scheduler.RunInNextFrame(() =>
        {
            if (IsLoggedIn) Synchronise();
        }));
        // The saves of the other games are uploaded right after the start.
        var (uploadDelay, retryDelay) = (0.0, FirstRetryDelay);
        while (true)
        {
            await Wait.UnscaledSeconds(IsLoggedIn ? uploadDelay : retryDelay);
            if (AppUserManager.Instance?.LoginProcedure != this) return;
            uploadDelay = UploadDelay;
            if (!HasWaitingSaves) continue;
            await Synchronise();
            retryDelay = IsLoggedIn ? FirstRetryDelay : Math.Min(2 * retryDelay, LongestRetryDelay);
        }
    }

    async Task SynchroniseForLastTime()
    {
        await Synchronise();
        // If only the reply to the last upload was lost, a second sync confirms the upload. The next start couldn't do that after changes by another device.
        if (IsLoggedIn && HasWaitingSaves) await Synchronise();
    }

    /// <summary>Logs in if necessary, and synchronises the saves. Returns the reason for a failure, or null.</summary>
    Task<string?> Synchronise()
    {
        var sync = SynchroniseAfter(latest);
        latest = sync;
        return sync;
    }

    async Task<string?> SynchroniseAfter(Task earlier)
    {
        await earlier;
        // A login that isn't needed would only log out another device.
        if (!IsLogining && !HasWaitingSaves) return null;
        try
        {
            if (IsLoggedIn && currentUser != null && !await GameDataVersionMgr.Instance.HasLostUpload())
            {
                var failure = await SynchroniseSaves(isNewPlayer: false);
                // Another device may have logged in since the last request.
                if (IsLoggedIn) return failure;
            }
            return await LogIn() ? await SynchroniseSaves(currentUser!.isNewPlayer) : "登录";
        }
        catch (Exception failure)
        {
            // The game must start all the same, and later syncs must run.
            Log.Error(failure);
            return failure.Message;
        }
    }

    Task<string?> SynchroniseSaves(bool isNewPlayer)
    {
        var id = GameDataVersionMgr.FormatUserId(currentUser!.uid);
        // The saves of another user ID are in another folder. The next start changes to it.
        if (!IsLogining) return id != GlobalData.LoginUserID ? Task.FromResult<string?>("用户") : GameDataVersionMgr.Instance.UploadWaitingSaves(currentUser.uid);
        UserDataPrefs.SetString(UserDataKey.LoginUsers + AccountHash, string.Join(' ', Users.SkipLast(1).Prepend(id).Distinct()));
        return GameDataVersionMgr.Instance.UserLogin(currentUser.uid, isFocusUpdate: false, isNewPlayer, mayReplace: () => IsLogining);
    }

    async Task<bool> LogIn()
    {
        var last = IsLoggedIn ? currentUser : null;
        (accountType, IsLoginInvalid, currentUser) = (AccountType.None, false, null);
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        var app = AppInfoManager.Instance!;
        await HttpManager.Instance.LoginTransmitter!.Login(new()
        {
            userId = ServerAddress.Account, deviceID = app.GetDeviceId(), packVersion = app.GetVersionName(), os = Environment.OSVersion.Platform.ToString(),
        });
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReceiveLogin, OnLogin);
        if (currentUser == null)
        {
            // After a lost upload, the last login is still valid. With it, the next try follows soon.
            if (last != null) (accountType, currentUser) = (AccountType.Account, last);
            return false;
        }
        GameDataVersionMgr.Instance.ClearServerVersions();
        accountType = AccountType.Account;
        return true;
    }

    static void OnLogin(object?[]? args)
    {
        if (args.TryRead(out ResponseLoginInfo.Data? data)) currentUser = data;
    }

    public override void SdkLinginOutCallBack() => GameDataVersionMgr.Instance.CloseSynData();

    public override void loginCallback(int code, string userInfo) { }
}
