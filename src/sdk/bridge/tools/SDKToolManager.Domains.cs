/*
 * Picks the domains, IP addresses and content URLs of games. InitConfig, which OnStart calls,
 * reads an online parameter to decide whether test domains are in use, and asks the framework to
 * load their table. GetGameBizDomainStatic_Override follows that decision through IsActiveD.
 * GetGameNewCDNDomainByTeam builds on GetGameCDNDomainStatic_Override, which turns country and CDN
 * type into a key for the SDK.
 */
namespace KVNSDK;

// Network addresses of a game's services and content.
public sealed partial class SDKToolManager
{
    const int China = 100;

    /// <summary>Folders of teams 4 to 6 on the content server. The other teams share the default folder.</summary>
    static readonly string[] teamFolders = ["team4", "team5", "team6"];
    const string DefaultTeamFolder = "team";

    /// <summary>Whether test domains are available, from a table that the framework loads.</summary>
    public bool IsActiveD { get; private set; }

    void InitConfig()
    {
        // Null, empty or "1" leaves IsActiveD false and loads nothing. Other values switch test
        // domains on, even outside test builds, where a toast and a report are added.
        if (AppInfoManager.Instance!.GetOnlineConfigParams(SdkDefine.DParam) is null or "" or "1") return;
        IsActiveD = true;
        if (!IsDebugVer)
        {
            ShowToast("错误!，非法的域名获取模式");
            ReportManager.Instance!.ReportGetDType();
        }
        CLog.SDKLog("准备加载域名配置");
        GameFrameWorkMono.GetInstance().LoadDomainConfig();
    }

    [KnownOutside] public string? GetGameBizDomainStatic_Override(string gamename, DType dType, string businessName)
    {
        // DType.RD works without the table. For the other types the caller gets an empty string,
        // not null, while IsActiveD is false.
        if (dType == DType.RD)
            return KVNSDKManager.IsXYXNativeMode ? DomainIsolationMgr.GetGameDonmain(gamename, businessName) : GetGameBizDomainStatic(gamename, businessName);
        if (IsActiveD) return GameFrameWorkMono.GetInstance().GetDomain(gamename, dType, businessName);
        CLog.SDKLog("要获取测试域名，请打开[NetDType]在线参数");
        return "";
    }

    [KnownOutside] public string? GetGameBizDomainStatic(string? gamename, string? businessName) => Sdk.GetGameBizDomainStatic(gamename, businessName);
    [KnownOutside] public string? GetGameBizIpStatic(string? gamename, string? businessName) => Sdk.GetGameBizIpStatic(gamename, businessName);
    public string? GetGameCDNDomainStatic(string? key) => Sdk.GetGameCDNDomainStatic(key);

    public string? GetGameCDNDomainStatic_Override(CdnType cdnType)
    {
        // Outside China the key is the same whatever cdnType is. In China a type without a case
        // gives null, and then the SDK isn't asked.
        var key = AppInfoManager.Instance!.GetLocaleCountryCode() != China ? "cdn-xjp" : cdnType switch
        {
            CdnType.Old => "vantilapposs",
            CdnType.New => "cdn-hz",
            _ => null,
        };
        return key == null ? null : GetGameCDNDomainStatic(key);
    }

    /// <summary>Returns the base URL of the running game's content.</summary>
    public string GetGameNewCDNDomainByTeam(TeamType teamType)
    {
        // The range check keeps the index inside teamFolders: Team5 - Team4 = 1 gives "team5".
        // This needs consecutive enum values in the order of the array.
        var team = teamType is >= TeamType.Team4 and <= TeamType.Team6 ? teamFolders[teamType - TeamType.Team4] : DefaultTeamFolder;
        var stage = GlobalData.IsReleaseVersion ? "Release" : "Test";
        var path = $"{GetGameCDNDomainStatic_Override(CdnType.New)}/{team}/{stage}/{AppSetting.MineGameName}/{AppSetting.PlatformName}";
        CLog.SDKLog("获取的CDN地址：" + path);
        return path;
    }
}
