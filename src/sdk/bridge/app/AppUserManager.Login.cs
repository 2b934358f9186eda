namespace KVNSDK;

// Logins run in the SDK's own pages; their results go to the game's login procedure.
public sealed partial class AppUserManager
{
    const int LoggedIn = 1;
    const string Guest = "0";

    Action<int, string>? loginCallBack;

    /// <summary>Set by whoever runs a login.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>The user gave up the account.</summary>
    public event Action? SDKLoginOutUserOver;

    /// <summary>The game servers know the player.</summary>
    internal bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public bool ShowLogin_Override() => !AppSetting.IsVersionPackage && ShowLogin();
    public void Login(int inOrOut) => LoginComStatic(inOrOut);

    /// <summary>The callback takes the next result, whatever it is.</summary>
    public void LoginComStatic_Override(int inOrOut, Action<int, string>? callback)
    {
        loginCallBack = callback;
        LoginComStatic(inOrOut);
    }

    [FromNative]
    void loginCallback(string data)
    {
        CLog.SDKLog("Login:收到登陆回调");
        var values = Util.DataParse(data, isSecret: true);
        if (values == null) Log.Warning("登录回调数据解析异常：不是JSON对象");
        var (code, userInfo) = (Util.IntOf(values, "code"), Util.TextOf(values, "userInfo"));
        if (LoginProcedure == null) Log.Warning("登录流程为null");
        else LoginProcedure.loginCallback(code, userInfo);

        var callback = loginCallBack;
        loginCallBack = null;
        callback?.Invoke(code, userInfo);
    }

    [FromNative]
    void serverLoginResultCallBack(string data)
    {
        CLog.SDKLog("Login:收到3.0登陆回调" + data);
        var type = Util.IntOf(Util.DataParse(data), "type");
        if (type != LoggedIn) LoginProcedure?.loginCallback3p0(type, null);
        else if (PlainJson.TryRead<SDKLoginInfo>(ServerLoginGetUserInfoStatic(), out var info) && info.userInfo != null)
            LoginProcedure?.loginCallback3p0(type, UserOf(info));
        else CLog.Error("Login:登录异常，SDK返回的用户信息无法解析");
    }

    static LoginUserData UserOf(SDKLoginInfo info)
    {
        CLog.Log("Login:解析SDK用户信息");
        var user = new LoginUserData { userId = info.userId, deviceId = info.userInfo!.deviceId };
        if (info.accountInfo is [var account, ..]) user.type = KindOf(account);
        else CLog.Error("Login:登录异常，SDK返回的accountInfo账号信息为空");
        if (user.type == Guest)
        {
            CLog.Log("Login:当前账号是游客，设备ID作为userid");
            user.userId = user.deviceId;
        }
        CLog.Log($"Login:登录用户信息 type[{user.type}]  userId[{user.userId}]  deviceId[{user.deviceId}]");
        return user;
    }

    static string? KindOf(SDKLoginInfo.AccountInfo account) => (account.type * 10 + account.subType) switch
    {
        21 => "2",
        22 => "1",
        23 => "7",
        26 => "5",
        27 => "8",
        28 => "11",
        50 => Guest,
        _ => null,
    };

    [FromNative]
    void serverLoginStateExitCallBack()
    {
        CLog.DefaultLog("收到登出回调：serverLoginStateExitCallBack");
        FileCryptoHelper.ClearLocalData();
        App.Quit();
    }

    [FromNative]
    void serverLoginUserOverCallBack()
    {
        CLog.DefaultLog("收到注销回调：serverLoginUserOverCallBack");
        SDKLoginOutUserOver?.Invoke();
        LoginProcedure?.SdkLinginOutCallBack();
        FileCryptoHelper.ClearLocalData();
    }

    /// <summary>The game servers don't take the player's token any more: none was sent, it is unknown, or another device took over.</summary>
    void HttpServerErrorCode(object?[]? args)
    {
        // Error codes of the game servers always come with a message.
        if (args is not [_, _, ..] || !args.TryRead(out int code)) return;
        if (code is not (HttpErrorCode.TOKEN_NO or HttpErrorCode.TOKEN_INVALID or HttpErrorCode.TOKEN_Replaced)) return;
        ILoginProcedure.IsLoginInvalid = true;
        LoginProcedure?.LoginInvalid();
        LoginProcedure?.LoginInvalid(code);
    }
}
