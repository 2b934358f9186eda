namespace KVNSDK;

/// <summary>Rewarded videos, interstitials and banners.</summary>
public sealed partial class AdsManager : Component
{
    static readonly AdsAndroid android = new();
    static AdsManager? instance;

    static ISDK Sdk => KVNSDKManager.Route(android);

    /// <summary>None until the SDK is up.</summary>
    public static AdsManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Name and mode of the running game; goes with every request for an interstitial.</summary>
    internal string GameName = "SDKTest";
}
