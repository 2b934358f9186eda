/*
 * Holds the table that DomainIsolationMgr reads from JSON and then searches, and writes it to the
 * log. Games are found by going through a list, the SDK's services by their key in a dictionary.
 * Members start out empty instead of null, so a new table can be searched and logged without null
 * checks.
 */
namespace KVNSDK;

/// <summary>The table of server domains that builds for mini-game platforms include.</summary>
[KnownOutside]
public sealed class GameDonmainInfo
{
    public string group = "";
    public Publish publish = new();
    public List<Game> game = [];
    /// <summary>
    /// GetSDKDomain searches by the dictionary's key, not by the `biz` inside an entry.
    /// </summary>
    public Dictionary<string, SdkDomain> sdk = [];
    public Dictionary<string, CDNDomain> cdn = [];

    public sealed class Publish
    {
        public string keyword = "", name = "", domain = "";
    }

    /// <summary>
    /// GetGameDonmain compares `game_key` and then `biz`, which is "default" if the caller names no
    /// service. The first match wins.
    /// </summary>
    public sealed class Game
    {
        public string game_key = "";
        public List<Domains> domains = [];

        public sealed class Domains
        {
            public string biz = "", domain = "";
            public int port;
            public string protocol = "";
        }
    }

    public sealed class SdkDomain
    {
        public string biz = "", domain = "", accelerate = "", ip = "";
    }

    public sealed class CDNDomain
    {
        public string cdn_key = "", domain = "";
    }

    /// <summary>Logs the table. The SDK's services and the content servers are only included at level 0.</summary>
    public void Log(int logLv)
    {
        LogLine("==========================当前游戏的域名信息=================================");
        LogLine("当前域名组：" + group);
        LogLine($"隐私协议信息: 主体key[{publish.keyword}] 主体名称[{publish.name}] 域名[{publish.domain}]");
        foreach (var one in game)
        {
            LogLine($"游戏[{one.game_key}]使用到如下[{one.domains.Count}]个域名:");
            foreach (var domain in one.domains)
                LogLine($"游戏名称[{one.game_key}] 业务名称[{domain.biz}] 域名[{domain.domain}] 端口[{domain.port}] 协议类型[{domain.protocol}]");
        }
        // DomainIsolationMgr passes 1 after loading, which skips this part.
        if (logLv <= 0)
        {
            LogLine($"游戏使用到如下[{sdk.Count}]个公共SDK域名:");
            foreach (var service in sdk.Values) LogLine($"SDK业务名[{service.biz}] 域名[{service.domain}] 加速[{service.accelerate}] Ip[{service.ip}]");
            LogLine($"游戏使用到如下[{cdn.Count}]个云存储CDN:");
            foreach (var content in cdn.Values) LogLine($"CDNKey[{content.cdn_key}] 域名[{content.domain}]");
        }
        LogLine(new('=', 77));
    }

    /// <summary>
    /// Within this class, `Log` alone means the method above, so the logger needs its prefix.
    /// </summary>
    static void LogLine(string line) => Engine.Log.Info(line);
}
