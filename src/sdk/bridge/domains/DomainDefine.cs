namespace KVNSDK;

public static class DomainDefine
{
    public const string DomainFileName = "Domain", DefaultBiz = "default";
}

/// <summary>The SDK's own services; their names are the keys of the table.</summary>
public enum XYXSDKBiz { adscfg, Event, remotecfg, pay, rn, feedback, codeman, tarnix, bvcfg, datatrack, announcement, utils, utils4, adsreport }
