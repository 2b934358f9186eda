namespace KVNSDK;

/// <summary>Login, sharing and reviews.</summary>
public sealed partial class AppUserManager : Component
{
    static AppUserManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static AppUserManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Set by whoever runs a login.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>The game servers know the player.</summary>
    internal bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public void ShowUpdateDalogStatic() { }
    public int GetUnderAgeLimitLevelStatic() => 0;
}
