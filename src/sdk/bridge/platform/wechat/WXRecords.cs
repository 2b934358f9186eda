/*
 * Holds the data that passes between the game and a WXSdkHandler. The advert settings travel in
 * arrays through WXSdkManager's Create methods, which hand them on unchanged, while WXAccountInfo
 * comes back from GetAccountInfoSync. The types check nothing, so an empty adUnitId reaches the
 * handler as it is.
 */
namespace KVNSDK;

// Data types of the WeChat platform.

public enum WXEnvVersion { develop, trial, release }
public enum WxReportType { Time, Count }

/// <summary>Position and size of a banner on the screen.</summary>
[KnownOutside("For builds inside another app.")]
public struct Style
{
    public int left, top, width, height;
}

[KnownOutside("For builds inside another app.")]
public sealed class WXCreateBannerAdParam
{
    public string adUnitId = "";
    public int adIntervals, FixedHeight;
    /// <summary>
    /// Style is a struct: param.style.left = 5 changes this field, but a change to a local copy has
    /// to be assigned back.
    /// </summary>
    public Style style;
}

[KnownOutside("For builds inside another app.")]
public sealed class WXCreateInterstitialAdParam
{
    public string adUnitId = "";
}

[KnownOutside("For builds inside another app.")]
public sealed class WXCreateRewardedVideoAdParam
{
    public string adUnitId = "";
    public bool multiton;
}

[KnownOutside("For builds inside another app.")]
public sealed class WXAccountInfo
{
    /// <summary>
    /// Stays null unless the handler fills it in, so test it before reading appId or envVersion.
    /// </summary>
    public MiniProgram? miniProgram;
    public Plugin? plugin;
}

/// <summary>The running mini-program and its release stage.</summary>
[KnownOutside("For builds inside another app.")]
public sealed class MiniProgram
{
    public string appId = "";
    public WXEnvVersion envVersion;
    public string version = "";
}

[KnownOutside("For builds inside another app.")]
public sealed class Plugin
{
    public string appId = "", version = "";
}
