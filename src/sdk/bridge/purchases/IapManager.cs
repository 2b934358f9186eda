namespace KVNSDK;

/// <summary>Purchases in the store.</summary>
public sealed class IapManager : Component
{
    static IapManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static IapManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;
}
