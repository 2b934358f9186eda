/*
 * Checks when PermissionMgr asks for the tracking and notification permissions, how the tool
 * manager handles notifications, and how the tracking reward is offered. Variant answers the SDK's
 * queries from fields that a test sets and writes requests into Story, so the tests compare
 * Story's entries and their order with what they expect. A permission is defined with
 * DefineRequestPermission before EnterHome simulates the visits that may trigger it. The test for
 * phones goes through the scripted native SDK of the base class instead.
 */
namespace Tests.Sdk.Bridge;

/// <summary>Tests requests for permissions. Only mini-game platforms need them, so the tests replace the SDK with that of such a platform.</summary>
public sealed class PermissionTests : BridgeGame
{
    sealed class Variant : ISDK
    {
        /// <summary>
        /// Tracking starts undecided at -1; the tests set 1 for allowed and 0 for an answer that
        /// leads to the settings. The other two start at 0, which means no notification permission
        /// and no review.
        /// </summary>
        public int Tracking = -1, Notifications, DesignMode;
        public Dictionary<string, string> Online { get; } = [];
        public List<string> Story { get; } = [];

        public override int GetDesignModeStatic() => DesignMode;
        public override string? GetOnlineConfigParams(string? param) => Online.GetValueOrDefault(param!);
        public override int GetATTrackStateStatic() => Tracking;
        public override void ShowAllowedUserATTrackStatic() => Story.Add("tracking?");
        public override int IsAllowedUserNotificationStatic() => Notifications;
        public override void ShowAllowedUserNotificationStatic() => Story.Add("notifications?");
        public override void CreateUserNotificationInfoStatic(string? title, string? content, string? dateStr, int type) => Story.Add(title!);
        public override void JumpToAppSetting() => Story.Add("settings");
        public override void ShowPreferences() => Story.Add("settings");
        /// <summary>
        /// Records each call, even a repeated one; the limit to one event is not applied here.
        /// </summary>
        public override void OnEventOnlyOnce(string? event_id, string? label) => Story.Add(label!);
    }

    readonly Variant platform = new();

    public PermissionTests()
    {
        UserDataPrefs.OnInit();
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        AppSetting.MineGameName = "Rivo";
        KVNSDKManager.Instance.OtherPlatformSdk = platform;
    }

    /// <summary>Enters the home window after 10, 20, 30... seconds of play. Returns the permissions that were requested, with "|" after each visit.</summary>
    string EnterHome(int count)
    {
        platform.Story.Clear();
        for (var visit = 1; visit <= count; visit++)
        {
            // Passes the number of the visit and the seconds played, so visit 3 comes with 30
            // seconds.
            PermissionMgr.TriggerRequestPermission(visit, visit * 10);
            platform.Story.Add("|");
        }
        // Only the marks at the end are cut. A request on visit 3 alone would give "||tracking?",
        // and an empty text means that no visit asked.
        return string.Concat(platform.Story).TrimEnd('|');
    }

    /// <summary>
    /// A valid rule has two numbers, the first visit and the least seconds. With 2_30, visit 2 has
    /// only 20 seconds, so the first request comes on visit 3 and is repeated on visit 4. A rule
    /// with one part, three parts or a part that is no number requests nothing.
    /// </summary>
    [Theory]
    [InlineData("2_30", "||tracking?|tracking?")]
    [InlineData("4_0.5", "|||tracking?")]
    [InlineData("5", "")]
    [InlineData("1_2_3", "")]
    [InlineData("1_x", "")]
    [InlineData(null, "")]
    public void An_online_parameter_sets_when_the_tracking_permission_is_requested(string? rule, string asked)
    {
        if (rule != null) platform.Online["IDFA_touchtime"] = rule;
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        Assert.Equal(asked, EnterHome(4));
        platform.Tracking = 1;
        Assert.Equal("", EnterHome(4));
        Assert.True(PermissionMgr.IDFAPermission);
    }

    /// <summary>
    /// Without a valid online rule the stored one applies, and without either the request comes on
    /// the first visit. In the third row a_b is ignored, so the stored 2_20 delays the request to
    /// visit 2 with its 20 seconds. A valid online rule replaces the stored one.
    /// </summary>
    [Theory]
    [InlineData(null, "", "notifications?", "")]
    [InlineData("2_0", "", "|notifications?", "2_0")]
    [InlineData("a_b", "2_20", "|notifications?", "2_20")]
    [InlineData("a_b", "", "notifications?", "")]
    public void The_notification_permission_falls_back_to_the_last_valid_rule(string? rule, string stored, string asked, string kept)
    {
        if (rule != null) platform.Online["Notice_touchtime"] = rule;
        GlobalData.NoticeTouchtime = stored;
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        Assert.StartsWith(asked, EnterHome(2));
        Assert.Equal(kept, GlobalData.NoticeTouchtime);

        // The system shows its dialog only once. After that, its settings are opened.
        PermissionMgr.ClearPermissions();
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        Assert.Equal("", EnterHome(4));
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        Assert.Equal("settings", platform.Story[^1]);
    }

    [Fact]
    public void One_permission_is_requested_at_a_time_and_only_tracking_during_a_stores_review()
    {
        platform.Online["IDFA_touchtime"] = "2_0";
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        Assert.Equal("notifications?|tracking?", EnterHome(2));

        PermissionMgr.ClearPermissions();
        platform.DesignMode = 1;
        platform.Tracking = 1;
        GlobalData.NoticeCount = 0;
        SDKExtension.IsOpen(SDKOpenFunction.DesignMode, true);
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        // During the review the rule 2_0 is not followed: tracking is requested on visit 6,
        // although Tracking is already 1, and notifications are not requested.
        Assert.Equal("|||||tracking?", EnterHome(6));
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        // The last entry is still the mark of visit 6, so the active request added nothing.
        Assert.Equal("|", platform.Story[^1]);
    }

    [Fact]
    public void Platform_notifications_need_the_permission()
    {
        var tools = SDKToolManager.Instance!;
        tools.CreateUserNotificationInfoStatic_Override("refused", "", "", 0);
        tools.CheckAllowedUserNotification();
        platform.Notifications = 1;
        tools.CreateUserNotificationInfoStatic_Override("shown", "", "", 0);
        tools.CheckAllowedUserNotification();
        Assert.Equal(["notifications?", "shown"], platform.Story);
    }

    [Fact]
    public void Phones_receive_notifications_and_return_launch_parameters_as_JSON()
    {
        AppSetting.EPlatformType = EReleasePlatform.RPAndroid;
        var tools = SDKToolManager.Instance!;
        tools.CreateNotify(new() { notifyId = "a", content = "你好", startTimeStr = "2026-01-31 18:30:00" });
        Assert.Equal(
            """gameShowDelayNotify({"notifyId":"a","content":"你好","startTimeStr":"2026-01-31 18:30:00","repeatType":""" +
            """0,"endTimeStr":null,"title":null,"imgUrl":null,"mParams":null})""", sdk.Calls[^1]);
        Assert.Equal(("", "", ""), Intent());
        sdk["getGlobeIntent"] = """{"CM_TYPE":"notify","CM_ACTION":3}""";
        // The number 3 arrives as text and the missing field as an empty string.
        Assert.Equal(("notify", "3", ""), Intent());

        (string, string, string) Intent() => tools.GetNotifyParams() is var intent ? (intent.CM_TYPE, intent.CM_ACTION, intent.CM_DATAFIELD) : default;
    }

    // The reward for allowing tracking.

    [Theory]
    [InlineData("1", 0, -1, true)]
    [InlineData("1", 0, 1, true)]
    [InlineData("1", 0, 2, false)]
    [InlineData("1", 1, 1, false)]
    [InlineData("0", 0, 1, false)]
    public void The_offer_is_shown_while_a_reward_is_available(string parameter, int designMode, int tracking, bool expected)
    {
        platform.Online["IDFA_Game_Rivo"] = parameter;
        (platform.DesignMode, platform.Tracking) = (designMode, tracking);
        Assert.Equal(expected, IDFAHelper.RefreshIDFAEnterState());
        IDFAHelper.ReceiveAward();
        Assert.False(IDFAHelper.RefreshIDFAEnterState());
    }

    [Fact]
    public void Allowing_tracking_while_the_panel_is_open_grants_the_reward_once()
    {
        var rewards = 0;
        var panel = new SceneObject("panel").Add<IDFAMono>();
        (panel.btnOpenIDFA, panel.btnReceiveAward, panel.objReceiveTips) =
            (new SceneObject("open").Add<Button>(), new SceneObject("receive").Add<Button>(), new("tips"));
        panel.ReceiveAwardCallBack = () => rewards++;
        game.Step(60);
        Assert.Equal("open", Shown());
        panel.btnOpenIDFA.ClickIfInteractable();
        platform.Tracking = 0;
        panel.btnOpenIDFA.ClickIfInteractable();
        // The first click asks the system because Tracking is -1; the second opens the settings
        // because it is 0.
        Assert.Equal(["Click_Rivo", "tracking?", "Click_Rivo", "settings"], platform.Story);
        Assert.Equal(0, rewards);

        platform.Tracking = 1;
        game.Step(70);
        // The panel grants the reward while the game runs, without another click, once tracking is
        // allowed.
        Assert.Equal(("tips", 1), (Shown(), rewards));
        platform.Tracking = 0;
        game.Step(130);
        Assert.Equal(("tips", 1), (Shown(), rewards));
        // The received state has to survive a new initialisation of the saved data.
        UserDataPrefs.OnInit();
        Assert.Equal(IDFAState.ReceiveAward, IDFAHelper.RefreshIDFAState());

        // Joins the names of the visible parts, so a result of one name also proves that the other
        // two are hidden.
        string Shown() => string.Concat(
            new[] { panel.btnOpenIDFA.Object, panel.btnReceiveAward.Object, panel.objReceiveTips }.Where(part => part.IsActive).Select(part => part.Name));
    }
}
