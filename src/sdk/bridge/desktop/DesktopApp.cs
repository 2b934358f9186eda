using System.Globalization;

namespace KVNSDK;

/// <summary>Answers questions of the games about the program, the device and the distribution channel.</summary>
static class DesktopApp
{
    const string PackageName = "com.toybattles.desktop";

    public static void Add(DesktopSDK sdk)
    {
        var memory = sdk.Memory;
        var isFirstOfVersion = memory.LastVersion != DesktopMemory.Version;
        var lastLaunch = memory.LastLaunch;
        CountLaunch(memory);

        sdk.On("getPackageName", PackageName);
        sdk.On("getVersionName", DesktopMemory.Version);
        sdk.On("getInstallVersion", memory.InstallVersion);
        sdk.On("isInstallVersion", memory.InstallVersion == DesktopMemory.Version);
        sdk.On("isFirstStartVer", isFirstOfVersion);
        sdk.On("getPreviousVersion", memory.PreviousVersion);
        sdk.On("getStartNum", memory.Launches);
        sdk.On("getFirstInstallTime", Milliseconds(memory.FirstLaunch));
        sdk.On("getAppLastLaunchTimeStatic", Milliseconds(lastLaunch));
        sdk.On("getDaysByFirstLaunch", _ => (Clock.Now.Date - memory.FirstLaunch.Date).Days);

        sdk.On("getAppChannel", "desktop");
        sdk.On("getAppChannelId", _ => memory.ChannelId);
        sdk.On("setAppChannelId", args => memory.Change(() => memory.ChannelId = (int)args[0]!));

        sdk.On("getDeviceId", memory.DeviceId);
        sdk.On("getUUID", memory.DeviceId);
        sdk.On("getAndroidId", memory.DeviceId);
        sdk.On("getUmengAppKey", "desktop");
        sdk.On("getPhoneInfo", "desktop");
        sdk.On("getScreenWidth", _ => Screen.Width);
        sdk.On("getScreenHeight", _ => Screen.Height);
        sdk.On("isWifi", true);
        sdk.On("getLocaleLanguageCode", _ => LanguageCode(App.SystemLanguage));
        sdk.On("getSystemLanguage", _ => LanguageCode(App.SystemLanguage));
        sdk.On("getOsCountryCode", _ => Country);
        sdk.On("getOnlineOsCountryCode", _ => NativeMessages.Send("OnlineIsoCountryCodeCallback", $$"""{"result":"{{Country}}"}"""));

        var written = Util.DataParse($"{sdk.Settings.OnlineParameters}") ?? [];
        var parameters = written.Keys.ToDictionary(static name => name, name => Util.TextOf(written, name));
        parameters.TryAdd("moregames_show", "1");
        sdk.On("isShowFeedback", parameters.GetValueOrDefault("feedback_show") != "0");
        sdk.On("getOnlineConfigParams", args => parameters.GetValueOrDefault((string?)args[0] ?? ""));
        sdk.On("getOnlineConfigParamsByAppVer", args => parameters.GetValueOrDefault((string?)args[0] ?? ""));
        sdk.On("getAllOnlineConfigParamsStatic", _ => PlainJson.Write(parameters));
        sdk.On("getAllOnlineConfigJsonParamsStatic", _ => PlainJson.Write(parameters));

        // 0 means that no store is reviewing the program.
        sdk.On("getDesignModeStatic", 0);
        sdk.On("getChannelInfoStatic", "{}");
    }

    static void CountLaunch(DesktopMemory memory)
    {
        if (memory.LastVersion != DesktopMemory.Version) (memory.PreviousVersion, memory.LastVersion) = (memory.LastVersion, DesktopMemory.Version);
        memory.Change(() => (memory.Launches, memory.LastLaunch) = (memory.Launches + 1, Clock.Now));
    }

    static string Country => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    static long Milliseconds(DateTime time) => time == default ? 0 : new DateTimeOffset(time).ToUnixTimeMilliseconds();

    /// <summary>Returns the number that <see cref="LangModule"/> uses for a language, or -1 if it has none.</summary>
    static int LanguageCode(CultureInfo language) => language.TwoLetterISOLanguageName switch
    {
        "en" => 0,
        "zh" => language.Name.Contains("Hant") || language.Name is "zh-TW" or "zh-HK" or "zh-MO" ? 2 : 1,
        "fr" => 3, "it" => 4, "de" => 5, "es" => 6, "nl" => 8, "ru" => 9, "ko" => 10, "ja" => 11, "hu" => 12, "pt" => 13, "ar" => 14,
        "nb" or "no" => 15, "pl" => 16, "tr" => 17, "ro" => 19, "id" => 22, "vi" => 23, "ms" => 25, "th" => 26, "sv" => 27, "fi" => 28, "cs" => 29,
        _ => -1,
    };
}
