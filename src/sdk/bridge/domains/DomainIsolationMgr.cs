namespace KVNSDK;

/// <summary>Returns the domains of the servers, from a table that builds for mini-game platforms include. Phones get them from their SDK instead.</summary>
[KnownOutside]
public static class DomainIsolationMgr
{
    static GameDonmainInfo? domains;

    static DomainIsolationMgr() => App.Exited += () => (domains, IsUse) = (null, false);

    /// <summary>Whether this build uses the table of domains. Set by <see cref="LoadDomainCongfig"/>.</summary>
    public static bool IsUse { get; private set; }

    public static void LoadDomainCongfig()
    {
        IsUse = AppSetting.IsXYXNativeMode;
        if (!IsUse) return;
        CLog.Log("加载域名隔离文件");
        try
        {
            var text = Assets.Find<TextAsset>(DomainDefine.DomainFileName)?.Text ?? throw new FileNotFoundException(DomainDefine.DomainFileName);
            CLog.Log("完成加载域名隔离文件：" + text);
            domains = PlainJson.Read<GameDonmainInfo>(text);
            domains?.Log(1);
        }
        catch (Exception failure) { Log.Error("域名文件加载异常:" + failure.Message); }
    }

    /// <summary>Returns the domain of a game's service, or an empty string if there is none.</summary>
    public static string GetGameDonmain(string gameKey, string? bizKey)
    {
        if (string.IsNullOrEmpty(bizKey)) bizKey = DomainDefine.DefaultBiz;
        if (domains == null)
        {
            CLog.Error("获取域名失败：域名信为空");
            return "";
        }
        foreach (var game in domains.game)
            if (game.game_key == gameKey && game.domains.Find(domain => domain.biz == bizKey) is { } found) return found.domain;
        CLog.Error($"未找到[{gameKey}]游戏对应[{bizKey}]业务的游戏域名");
        return "";
    }

    /// <summary>Returns the domains of the SDK's own services, one for each key. Unknown services get an empty string.</summary>
    public static string[]? GetSDKDomain(string[] sdkBiz)
    {
        if (!IsSupported()) return null;
        if (domains == null)
        {
            CLog.Error("获取SDK公共域名失败：域名信为空");
            return null;
        }
        return Array.ConvertAll(sdkBiz, key =>
        {
            if (domains.sdk.TryGetValue(key, out var service)) return service.domain;
            CLog.Error($"未找到[{key}]公共SDK对应域名");
            return "";
        });
    }

    public static string[]? GetSDKDomain(XYXSDKBiz[] sdkBizes) => GetSDKDomain(Array.ConvertAll(sdkBizes, biz => biz.ToString()));

    /// <summary>Returns the domain of the publisher's privacy policy.</summary>
    public static string? GetPubliish()
    {
        if (!IsSupported()) return null;
        if (domains == null)
        {
            CLog.Error("获取主体隐私域名失败：域名信为空");
            return null;
        }
        CLog.Log($"获取[{domains.publish.keyword}]主体隐私域名[{domains.publish.domain}]");
        return domains.publish.domain;
    }

    static bool IsSupported()
    {
        if (!IsUse) Log.Info("当前渠道不支持框架控制域名隔离");
        return IsUse;
    }
}
