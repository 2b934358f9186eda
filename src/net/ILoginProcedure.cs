namespace GameFramework;

/// <summary>How a game logs its players in.</summary>
public abstract partial class ILoginProcedure
{
    bool isLogining;

    static ILoginProcedure() => Game.Ended += () => (accountType, IsLoginInvalid) = (AccountType.None, false);

    public static AccountType accountType { get; set; } = AccountType.None;
    /// <summary>The servers refused the login; they aren't asked any more.</summary>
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
}
