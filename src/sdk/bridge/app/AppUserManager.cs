namespace KVNSDK;

/// <summary>The player as a user of the publisher's services: login, sharing, reviews and notices.</summary>
public sealed partial class AppUserManager : Component
{
    static readonly AppUserAndroid android = new();
    static AppUserManager? instance;

    static ISDK Sdk => KVNSDKManager.Route(android);

    /// <summary>None until the SDK is up.</summary>
    public static AppUserManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Set by whoever runs a login.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>The game servers know the player.</summary>
    internal bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public bool IsShowShare_Override() => !AppSetting.IsVersionPackage && IsShowShare();
    public bool ShowLogin_Override() => !AppSetting.IsVersionPackage && ShowLogin();

    /// <summary>Another game begins.</summary>
    internal void PrepareForGame() { }
}
