namespace KVNSDK;

// The records of the WeChat platform.

public enum WXEnvVersion { develop, trial, release }
public enum WxReportType { Time, Count }

public struct Style
{
    public int left, top, width, height;
}

public sealed class WXCreateBannerAdParam
{
    public string adUnitId = "";
    public int adIntervals, FixedHeight;
    public Style style;
}

public sealed class WXCreateInterstitialAdParam
{
    public string adUnitId = "";
}

public sealed class WXCreateRewardedVideoAdParam
{
    public string adUnitId = "";
    public bool multiton;
}

public sealed class WXAccountInfo
{
    public MiniProgram? miniProgram;
    public Plugin? plugin;
}

public sealed class MiniProgram
{
    public string appId = "";
    public WXEnvVersion envVersion;
    public string version = "";
}

public sealed class Plugin
{
    public string appId = "", version = "";
}
