namespace KVNSDK;

// Logins take place on the SDK's own pages. Their results are passed to the game's login procedure.
public sealed partial class AppUserManager
{
    const int LoggedIn = 1;
    const string Guest = "0";

    Action<int, string>? loginCallBack;

    /// <summary>The login procedure of the running game, which receives the results of logins. Set by the code that starts a login.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>Raised when the user has closed the account.</summary>
    [KnownOutside] public event Action? SDKLoginOutUserOver;

    /// <summary>Whether the player is logged in to the game servers.</summary>
    internal bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public bool ShowLogin_Override() => !AppSetting.IsVersionPackage && ShowLogin();
    [KnownOutside] public void Login(int inOrOut) => LoginComStatic(inOrOut);

    /// <summary>Starts a login. The callback receives the next result, even if it belongs to another login.</summary>
    [KnownOutside] public void LoginComStatic_Override(int inOrOut, Action<int, string>? callback)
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
        var (code, userInfo) = (Util.GetInt(values, "code"), Util.GetValueAsText(values, "userInfo"));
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
        var type = Util.GetInt(Util.DataParse(data), "type");
        if (type != LoggedIn) LoginProcedure?.loginCallback3p0(type, null);
        else if (PlainJson.TryRead<SDKLoginInfo>(ServerLoginGetUserInfoStatic(), out var info) && info.userInfo != null)
            LoginProcedure?.loginCallback3p0(type, ConvertToUserData(info));
        else CLog.Error("Login:登录异常，SDK返回的用户信息无法解析");
    }

    static LoginUserData ConvertToUserData(SDKLoginInfo info)
    {
        CLog.Log("Login:解析SDK用户信息");
        var user = new LoginUserData { userId = info.userId, deviceId = info.userInfo!.deviceId };
        if (info.accountInfo is [var account, ..]) user.type = GetAccountTypeCode(account);
        else CLog.Error("Login:登录异常，SDK返回的accountInfo账号信息为空");
        if (user.type == Guest)
        {
            CLog.Log("Login:当前账号是游客，设备ID作为userid");
            user.userId = user.deviceId;
        }
        CLog.Log($"Login:登录用户信息 type[{user.type}]  userId[{user.userId}]  deviceId[{user.deviceId}]");
        return user;
    }

    static string? GetAccountTypeCode(SDKLoginInfo.AccountInfo account) => (account.type * 10 + account.subType) switch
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

    /// <summary>
    /// Marks the login as invalid when the game servers reject the player's token, because it is missing, unknown, or replaced by a
    /// login on another device.
    /// </summary>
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
