/*
 * Registers the SDK's answers about version, launches, device, language and online parameters.
 * Registration also records the current launch in DesktopMemory, so calling AddHandlers twice in
 * one run would count two launches. Answers passed as plain values are computed during
 * registration and stay fixed for the run, while those passed as lambdas are computed again at
 * each call.
 */
using System.Globalization;

namespace KVNSDK;

/// <summary>Answers questions of the games about the program, the device and the distribution channel.</summary>
static class DesktopApp
{
    const string PackageName = "com.toybattles.desktop";

    public static void AddHandlers(DesktopSDK sdk)
    {
        var memory = sdk.Memory;
        // This and the last launch time must be read before CountLaunch overwrites them. A new
        // memory has an empty LastVersion, so the first start after installing also counts as the
        // first of its version.
        var isFirstOfVersion = memory.LastVersion != DesktopMemory.Version;
        var lastLaunch = memory.LastLaunch;
        CountLaunch(memory);

        sdk.AddHandler("getPackageName", PackageName);
        sdk.AddHandler("getVersionName", DesktopMemory.Version);
        sdk.AddHandler("getInstallVersion", memory.InstallVersion);
        sdk.AddHandler("isInstallVersion", memory.InstallVersion == DesktopMemory.Version);
        sdk.AddHandler("isFirstStartVer", isFirstOfVersion);
        sdk.AddHandler("getPreviousVersion", memory.PreviousVersion);
        sdk.AddHandler("getStartNum", memory.Launches);
        sdk.AddHandler("getFirstInstallTime", ToUnixMilliseconds(memory.FirstLaunch));
        sdk.AddHandler("getAppLastLaunchTimeStatic", ToUnixMilliseconds(lastLaunch));
        // Compares calendar dates, not spans of 24 hours: a first launch at 23:50 already gives 1
        // at 00:10.
        sdk.AddHandler("getDaysByFirstLaunch", _ => (Clock.Now.Date - memory.FirstLaunch.Date).Days);

        sdk.AddHandler("getAppChannel", "desktop");
        sdk.AddHandler("getAppChannelId", _ => memory.ChannelId);
        sdk.AddHandler("setAppChannelId", args => memory.ApplyAndSaveChange(() => memory.ChannelId = (int)args[0]!));

        sdk.AddHandler("getDeviceId", memory.DeviceId);
        sdk.AddHandler("getUUID", memory.DeviceId);
        sdk.AddHandler("getAndroidId", memory.DeviceId);
        sdk.AddHandler("getUmengAppKey", "desktop");
        sdk.AddHandler("getPhoneInfo", "desktop");
        sdk.AddHandler("getScreenWidth", _ => Screen.Width);
        sdk.AddHandler("getScreenHeight", _ => Screen.Height);
        sdk.AddHandler("isWifi", true);
        // Chinese is split by script or region: zh-TW and names with Hant give 2, others such as
        // zh-CN give 1.
        sdk.AddHandler("getLocaleLanguageCode", _ => GetLanguageNumber(App.SystemLanguage));
        sdk.AddHandler("getSystemLanguage", _ => GetLanguageNumber(App.SystemLanguage));
        sdk.AddHandler("getOsCountryCode", _ => Country);
        sdk.AddHandler("getOnlineOsCountryCode", _ => NativeMessages.SendMessage("OnlineIsoCountryCodeCallback", $$"""{"result":"{{Country}}"}"""));

        var written = Util.DataParse($"{sdk.Settings.OnlineParameters}") ?? [];
        var parameters = written.Keys.ToDictionary(static name => name, name => Util.GetValueAsText(written, name));
        // Only fills a gap: a value from the settings file wins over this default.
        parameters.TryAdd("moregames_show", "1");
        // A missing parameter is null and so differs from "0", which means that feedback is shown
        // unless it is switched off explicitly.
        sdk.AddHandler("isShowFeedback", parameters.GetValueOrDefault("feedback_show") != "0");
        sdk.AddHandler("getOnlineConfigParams", args => parameters.GetValueOrDefault((string?)args[0] ?? ""));
        sdk.AddHandler("getOnlineConfigParamsByAppVer", args => parameters.GetValueOrDefault((string?)args[0] ?? ""));
        sdk.AddHandler("getAllOnlineConfigParamsStatic", _ => PlainJson.ConvertToJson(parameters));
        sdk.AddHandler("getAllOnlineConfigJsonParamsStatic", _ => PlainJson.ConvertToJson(parameters));

        // The design mode is 0 unless a store is reviewing the program, which never happens on the desktop.
        sdk.AddHandler("getDesignModeStatic", 0);
        sdk.AddHandler("getChannelInfoStatic", "{}");
    }

    static void CountLaunch(DesktopMemory memory)
    {
        // The right side is evaluated before anything is assigned, so the old version isn't lost:
        // going from 1.4 to 1.5 stores 1.4 as previous and 1.5 as last. Later starts of 1.5 skip
        // this and keep 1.4.
        if (memory.LastVersion != DesktopMemory.Version) (memory.PreviousVersion, memory.LastVersion) = (memory.LastVersion, DesktopMemory.Version);
        // This saves the whole memory, including the versions set above, so it has to come last.
        memory.ApplyAndSaveChange(() => (memory.Launches, memory.LastLaunch) = (memory.Launches + 1, Clock.Now));
    }

    static string Country => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>
    /// An unset time gives 0. Converting it would yield a large negative number, or an exception in
    /// time zones ahead of UTC.
    /// </summary>
    static long ToUnixMilliseconds(DateTime time) => time == default ? 0 : new DateTimeOffset(time).ToUnixTimeMilliseconds();

    /// <summary>Returns the number that <see cref="LangModule"/> uses for a language, or -1 if it has none.</summary>
    static int GetLanguageNumber(CultureInfo language) => language.TwoLetterISOLanguageName switch
    {
        "en" => 0,
        "zh" => language.Name.Contains("Hant") || language.Name is "zh-TW" or "zh-HK" or "zh-MO" ? 2 : 1,
        "fr" => 3, "it" => 4, "de" => 5, "es" => 6, "nl" => 8, "ru" => 9, "ko" => 10, "ja" => 11, "hu" => 12, "pt" => 13, "ar" => 14,
        "nb" or "no" => 15, "pl" => 16, "tr" => 17, "ro" => 19, "id" => 22, "vi" => 23, "ms" => 25, "th" => 26, "sv" => 27, "fi" => 28, "cs" => 29,
        _ => -1,
    };
}
