/*
 * Checks what the desktop's SDK stores in its folder and what its methods return, in a game
 * started with only the SDK and no app around it. Restart ends the game and starts another one in
 * the same folder, which shows what survives from one run to the next and applies a changed
 * settings file. Managers are reached through static instances, so tests read them again after a
 * restart. Other tests use ReportAndroid, EventFile or the bridge classes directly.
 */
using System.Globalization;
using System.Text.Json;

namespace Tests.Sdk.Bridge;

/// <summary>Tests the desktop's SDK: its stored data, events, settings and the results of its methods.</summary>
public sealed class DesktopTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    /// <summary>
    /// The language is static and would leak into other tests, so Dispose puts this value back.
    /// </summary>
    readonly CultureInfo system = App.SystemLanguage;
    HeadlessGame game;

    public DesktopTests() => game = Start();

    public void Dispose()
    {
        game.Dispose();
        App.SystemLanguage = system;
        folder.Dispose();
    }

    /// <summary>
    /// The SDK is set up before the first scene, so its managers are ready as soon as the
    /// constructor returns.
    /// </summary>
    HeadlessGame Start() => new(new() { DataFolder = folder.Path, BeforeFirstScene = KVNSDKManager.InitSDK });

    void Restart()
    {
        // The old game must end first because both use the same folder.
        game.Dispose();
        game = Start();
    }

    [Fact]
    public void Data_about_the_installation_are_kept_between_runs()
    {
        var info = AppInfoManager.Instance!;
        var (device, first) = (info.GetDeviceId(), info.GetFirstInstallTime());
        // On the first run the start count is 1, and the last launch is 0 because there was none.
        Assert.Equal((1, true, true, 0L), (info.GetStartNum(), info.IsInstallVersion(), info.IsFirstStartVer(), info.GetAppLastLaunchTimeStatic()));
        info.SetAppChannelId(2);
        Clock.SetUtcNow(Clock.UtcNow.AddDays(3));
        Assert.Equal(3, SDKToolManager.Instance!.GetDaysByFirstLaunch());

        Restart();
        info = AppInfoManager.Instance!;
        Assert.Equal((2, 2, false, device, first),
            (info.GetStartNum(), info.GetAppChannelId(), info.IsFirstStartVer(), info.GetDeviceId(), info.GetFirstInstallTime()));
        // The last launch is that of the first run and not of the current one, so it lies within
        // 10,000 of the installation.
        Assert.InRange(info.GetAppLastLaunchTimeStatic(), first, first + 10_000);
    }

    [Fact]
    public void Events_are_written_as_lines_and_one_time_events_only_once()
    {
        var report = new ReportAndroid();
        report.OnEvent("OpenTime", "firstOpentimes_3");
        report.OnEventDuration("playtime", "Rivo", 30_000);
        report.OnNewEvent("start", """{"b":"2","a":"1","game_name":"Rivo"}""");
        for (var i = 0; i < 2; i++)
        {
            report.OnEventOnlyOnce("playpeople", "Rivo", 1);
            report.OnNewEventOnlyOnce("start_first", """{"game_total":"1"}""");
            // The second round runs after a restart, so the two one-time events must be recognised
            // from stored data and not only from memory.
            Restart();
        }
        // The same id with another label is an event of its own and is written.
        report.OnEventOnlyOnce("playpeople", "Serka", 1);
        // Properties that aren't valid JSON are written as a string, so the line itself stays
        // valid.
        report.OnNewEvent("broken", "{");
        game.Dispose();

        string[] expected =
        [
            """{"id":"OpenTime","label":"firstOpentimes_3"}""",
            """{"id":"playtime","label":"Rivo","ms":30000}""",
            """{"id":"start","properties":{"b":"2","a":"1","game_name":"Rivo"}}""",
            """{"id":"playpeople","label":"Rivo","count":1}""",
            """{"id":"start_first","properties":{"game_total":"1"}}""",
            """{"id":"playpeople","label":"Serka","count":1}""",
            """{"id":"broken","properties":"{"}""",
        ];
        var lines = File.ReadAllLines(folder["SDK/Events.jsonl"]);
        // The part before the id is cut off and the opening brace put back, which leaves text that
        // can be compared exactly, including the order of the members.
        Assert.Equal(expected, lines.Select(line => "{" + line[line.IndexOf("\"id\"", StringComparison.Ordinal)..]));
        Assert.All(lines, line => JsonDocument.Parse(line).Dispose());
    }

    [Fact]
    public void An_incomplete_line_does_not_damage_the_next_event()
    {
        Directory.CreateDirectory(folder["SDK"]);
        // A line without an end, as an interrupted write would leave it. The new event must start
        // on a line of its own, which is why index 1 is read below.
        File.WriteAllText(folder["SDK/Events.jsonl"], """{"at""");
        new EventFile().WriteEvent([("id", "start")]);
        Assert.Contains("\"start\"", JsonDocument.Parse(File.ReadAllLines(folder["SDK/Events.jsonl"])[1]).RootElement.ToString());
    }

    [Fact]
    public void Online_parameters_are_read_from_the_settings_file()
    {
        Assert.Null(AppInfoManager.Instance!.GetOnlineConfigParams("EnShare"));
        File.WriteAllText(folder["SDK/Settings.json"], """{"OnlineParameters":{"EnShare":"Come and play"},"IsDebugVersion":true}""");
        Restart();
        Assert.Equal("Come and play", AppInfoManager.Instance!.GetOnlineConfigParams("EnShare"));
        Assert.False(GlobalData.IsReleaseVersion);
        // The first value ends in half of a surrogate pair, which can't be decoded and becomes an
        // empty text. The number is returned as "2.5", and neither the bad text nor the null may
        // stop the other values from loading.
        File.WriteAllText(folder["SDK/Settings.json"], """{"OnlineParameters":{"EnShare":"Half \ud83d","pingjia2020":2.5,"none":null}}""");
        Restart();
        Assert.Equal(("", "2.5"), (AppInfoManager.Instance!.GetOnlineConfigParams("EnShare"), AppInfoManager.Instance!.GetOnlineConfigParams("pingjia2020")));

        File.WriteAllText(folder["SDK/Settings.json"], "{");
        // Capturing starts just before the restart, so the single line that names the file comes
        // from reading the broken settings.
        using var log = new LogLines();
        Restart();
        Assert.Single(log, line => line.Contains("Settings.json"));
    }

    [Theory]
    [InlineData("SDK/Settings.json")]
    [InlineData("SDK/Memory.json")]
    public void The_SDK_starts_although_one_of_its_files_is_locked(string name)
    {
        File.WriteAllText(folder[name], "{}");
        // The handle stays open during the restart, so the SDK can neither read nor replace the
        // file and must still provide a device id.
        using var held = File.Open(folder[name], FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Restart();
        Assert.NotNull(AppInfoManager.Instance!.GetDeviceId());
    }

    [Fact]
    public void Without_a_time_server_the_device_time_is_used() =>
        Assert.Equal(TimeHelper.ToTimestampLong(Clock.Now), SDKToolManager.Instance!.GetServerTimeByServerTimeZone());

    /// <summary>
    /// For Chinese the script or region decides: zh-CN and zh-Hans-SG give 1, zh-TW gives 2. A
    /// language without a number gives -1.
    /// </summary>
    [Theory]
    [InlineData("en-GB", 0)]
    [InlineData("zh-CN", 1)]
    [InlineData("zh-Hans-SG", 1)]
    [InlineData("zh-TW", 2)]
    [InlineData("pt-BR", 13)]
    [InlineData("sw-KE", -1)]
    public void Languages_are_converted_to_their_numbers(string culture, int code)
    {
        App.SystemLanguage = CultureInfo.GetCultureInfo(culture);
        Assert.Equal(code, AppInfoManager.Instance!.GetLocaleLanguageCode());
    }

    public static TheoryData<Type> Bridges =>
        [typeof(AdsAndroid), typeof(AppInfoAndroid), typeof(AppUserAndroid), typeof(ReportAndroid), typeof(SDKToolAndroid)];

    /// <summary>Calls every method of a bridge. A result or an argument of an unexpected type would throw an exception.</summary>
    [Theory]
    [MemberData(nameof(Bridges))]
    public void Every_method_returns_a_result_of_its_type(Type bridge)
    {
        var operations = Activator.CreateInstance(bridge);
        // Inherited methods such as ToString are left out. Parameters of value types get their
        // default and others get null, so each method, including those that take callbacks, has to
        // cope with null.
        Assert.All(bridge.GetMethods().Where(method => method.DeclaringType == bridge), method =>
            method.Invoke(operations, [.. method.GetParameters().Select(parameter =>
                parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null)]));
        // Lets work that the calls have put off to later frames run before the test ends.
        game.Step(2);
    }

    [Fact]
    public void The_country_is_that_of_the_operating_system()
    {
        var countries = new List<string>();
        AppInfoManager.Instance!.GetOnlineOsCountryCode_Override(countries.Add);
        game.Step(2);
        Assert.Equal([RegionInfo.CurrentRegion.TwoLetterISORegionName], countries);
    }

    [Fact]
    public void Missing_methods_are_logged_once()
    {
        using var log = new LogLines();
        // The two calls differ in their argument, yet one line is logged, so the message is
        // limited by method and not by call. Both calls still return false.
        for (var i = 0; i < 2; i++) Assert.False(SDKToolManager.Instance!.IsAppInstalled(i));
        Assert.Single(log.All, line => line.Contains("未实现[isAppInstalled]"));
    }
}
