namespace KVNSDK;

// Strips at the edge of the screen.
public sealed partial class AdsManager
{
    public void HideBanner() => Sdk.HideBannerStatic();
}
