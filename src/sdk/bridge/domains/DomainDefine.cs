namespace KVNSDK;

public static class DomainDefine
{
    public const string DomainFileName = "Domain", DefaultBiz = "default";
}

/// <summary>The SDK's own services. Their names are the keys of the `sdk` table in <see cref="GameDonmainInfo"/>.</summary>
public enum XYXSDKBiz { adscfg, Event, remotecfg, pay, rn, feedback, codeman, tarnix, bvcfg, datatrack, announcement, utils, utils4, adsreport }
