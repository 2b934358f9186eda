namespace GameFramework;

/// <summary>Base class of login procedures. <see cref="AppUserManager"/> calls its methods with the results of the login.</summary>
public abstract class ILoginProcedure
{
    bool isLogining;

    static ILoginProcedure() => App.Exited += () => (accountType, IsLoginInvalid) = (AccountType.None, false);

    /// <summary>The kind of the current login. It determines whether saves are only local or also on the game servers.</summary>
    public static AccountType accountType { get; set; } = AccountType.None;
    /// <summary>Whether the game servers have rejected the login. Then no requests are sent until a login procedure resets this flag.</summary>
    public static bool IsLoginInvalid { get; set; }

    /// <summary>Whether a login is in progress. Until it ends, no saves are written.</summary>
    public bool IsLogining
    {
        get => isLogining;
        protected set
        {
            isLogining = value;
            DataManagerPool.SetGlobalStorageDisabled(value);
        }
    }

    public virtual void LoginInvalid() { }
    /// <summary>Called when the user has closed the account on the SDK's own pages.</summary>
    public virtual void SdkLinginOutCallBack() { }
    /// <summary>Called when the game servers reject the login, with their error code.</summary>
    public virtual void LoginInvalid(int code) { }
    public abstract void Init(string first, string second);
    /// <summary>Called with the result of a login. <see cref="Util.ResolveUserInfo"/> parses `userInfo`.</summary>
    public abstract void loginCallback(int code, string userInfo);
    /// <summary>Called with the result of a login of version 3.0. Type 1 means success; otherwise `user` is null.</summary>
    public virtual void loginCallback3p0(int type, LoginUserData? user) { }
}
