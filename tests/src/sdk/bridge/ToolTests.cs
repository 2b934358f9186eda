/*
 * Tests single services of SDKToolManager: server time, vibration, the cheat menu and addresses.
 * The tests script the native SDK's results, call the manager, and check the returned value or the
 * recorded calls. A method without a scripted result returns null from the SDK, and some tests
 * start with that case.
 */
namespace Tests.Sdk.Bridge;

public sealed class ToolTests : BridgeGame
{
    static SDKToolManager Tools => SDKToolManager.Instance!;

    [Fact]
    public void The_server_time_is_converted_from_its_time_zone()
    {
        Assert.Equal(0, Tools.GetServerTimeByServerTimeZone());
        sdk["getServerTimeByServerTimeZoneStatic"] = 1000L;
        // 28,800,000 milliseconds are 8 hours, subtracted from the SDK's time.
        Assert.Equal(1000 - 28_800_000, Tools.GetServerTimeByServerTimeZone());
    }

    [Fact]
    public void The_device_vibrates_only_if_the_player_has_enabled_it()
    {
        UserDataPrefs.OnInit();
        sdk.Calls.Clear();
        Tools.VibrateStatic_Override(20, 1);
        Assert.Empty(sdk.Calls);
        GlobalData.Vibration = 1;
        Tools.VibrateStatic_Override(20, 1);
        Assert.Equal(["vibrateStatic(20, 1)"], sdk.Calls);
    }

    /// <summary>
    /// A parameter that is not empty decides alone, and only 1 allows the menu, so "on" refuses it.
    /// With an empty one, the device's code decides.
    /// </summary>
    [Theory]
    [InlineData("", "0", false)]
    [InlineData("", "1", true)]
    [InlineData("1", "0", true)]
    [InlineData("0", "1", false)]
    [InlineData("on", "1", false)]
    public void The_cheat_menu_needs_a_test_device_or_an_online_parameter(string parameter, string code, bool expected)
    {
        bool? answer = null;
        Ask();
        // Outside a mini-game build the answer is there at once, without a message.
        Assert.False(answer);

        answer = null;
        using var build = new MiniGameBuild();
        sdk["getOnlineConfigParams"] = parameter;
        Ask();
        game.Step(5);
        Assert.Null(answer);
        Receive("checkTestModeCallback", $$"""{"code":"{{code}}"}""");
        game.Step(2);
        Assert.Equal(expected, answer);

        // Returns at the first wait, so the test can go on and send the message that completes the
        // answer.
        async void Ask() => answer = await Tools.IsCanShowGM();
    }

    [Fact]
    public void The_content_URL_contains_team_stage_and_game()
    {
        AppSetting.MineGameName = "Rivo";
        sdk["getGameCDNDomainStatic"] = "https://cdn";
        Assert.Equal("https://cdn/team/Release/Rivo/Android", Tools.GetGameNewCDNDomainByTeam(TeamType.Team3));
        sdk["getLocaleCountryCode"] = 100;
        Assert.Equal("https://cdn/team5/Release/Rivo/Android", Tools.GetGameNewCDNDomainByTeam(TeamType.Team5));
        // An unknown type gives null without asking the SDK, so the list below has just two calls.
        Assert.Null(Tools.GetGameCDNDomainStatic_Override((CdnType)9));
        Assert.Equal(["getGameCDNDomainStatic(cdn-xjp)", "getGameCDNDomainStatic(cdn-hz)"], sdk.Calls.Where(call => call.StartsWith("getGameCDN")));
    }

    [Fact]
    public void Test_domains_need_an_online_parameter()
    {
        sdk["getGameBizDomainStatic"] = "real";
        Assert.Equal(("real", ""), (Tools.GetGameBizDomainStatic_Override("g", DType.RD, "b"), Tools.GetGameBizDomainStatic_Override("g", DType.TD, "b")));
    }
}
