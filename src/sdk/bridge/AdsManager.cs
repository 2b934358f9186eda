namespace KVNSDK;

/// <summary>Rewarded videos, interstitials and banners.</summary>
public sealed partial class AdsManager : Component
{
    static AdsManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static AdsManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Name and mode of the running game.</summary>
    public string GameName = "";

    public void HideBanner() { }
}
