namespace GameFramework;

/// <summary>How a game logs its players in. The SDK's user manager tells it what became of each step.</summary>
public abstract class ILoginProcedure
{
    bool isLogining;

    static ILoginProcedure() => App.Exited += () => (accountType, IsLoginInvalid) = (AccountType.None, false);

    protected ILoginProcedure() { }

    /// <summary>Set by a login; it decides about local saves and game servers.</summary>
    public static AccountType accountType { get; set; } = AccountType.None;
    /// <summary>The servers refused the login; they aren't asked any more until a procedure clears this.</summary>
    public static bool IsLoginInvalid { get; set; }

    /// <summary>Nothing is stored meanwhile.</summary>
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
    /// <summary>The user logged out in the SDK's own pages.</summary>
    public virtual void SdkLinginOutCallBack() { }
    /// <summary>The code with which the servers refused.</summary>
    public virtual void LoginInvalid(int code) { }
    public abstract void Init(string first, string second);
    /// <summary>What the user text holds, <see cref="Util.ResolveUserInfo"/> reads.</summary>
    public abstract void loginCallback(int code, string userInfo);
    /// <summary>The user comes with type 1, which is a login that worked.</summary>
    public virtual void loginCallback3p0(int type, LoginUserData? user) { }
}
