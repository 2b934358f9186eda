namespace KVNSDK;

/// <summary>
/// The features that the SDK can disable, one row per feature. Their states are remembered, because each query calls the native SDK. Buttons that are bound to
/// a feature are only visible while it is enabled.
/// </summary>
sealed class FeatureSwitches
{
    /// <summary><paramref name="Query"/> returns whether the SDK enables the feature. <paramref name="Click"/> is the action of its buttons.</summary>
    sealed record Feature(Func<bool> Query, Action? Click = null)
    {
        /// <summary>Whether the feature is enabled. Null until it is first queried.</summary>
        public bool? State { get; set; }
        public List<Button> Buttons { get; } = [];
    }

    readonly Dictionary<SDKOpenFunction, Feature> features = new()
    {
        [SDKOpenFunction.InstallVersion] = new(static () => Info.IsInstallVersion()),
        [SDKOpenFunction.FirstStartVer] = new(static () => Info.IsFirstStartVer()),
        [SDKOpenFunction.IsWifi] = new(static () => Info.IsWifi()),
        [SDKOpenFunction.isRootSystem] = new(static () => Info.IsRootSystem()),
        [SDKOpenFunction.ShowMoreGameStatic] = new(static () => Info.ShowMoreGameStatic()),
        [SDKOpenFunction.AdsVideo] = new(static () => Ads.IsCanShowVideo(), static () => KVNSDKManager.Instance.AdsVideoFunction()),
        [SDKOpenFunction.DesignMode] = new(static () => Info.GetDesignModeStatic() == 0),
        [SDKOpenFunction.ShowShare] = new(static () => User.IsShowShare_Override()),
        [SDKOpenFunction.ShowLogin] = new(static () => User.ShowLogin_Override(), static () => User.LoginComStatic(1)),
        [SDKOpenFunction.ShowFeedback] = new(static () => User.IsShowFeedback(), static () => User.ShowFeedback()),
        [SDKOpenFunction.GDPRUser] = new(static () => User.IsRequestLocationInEeaOrUnknownStatic(), static () => User.ShowGDPRDialogStatic()),
        [SDKOpenFunction.ShowPolicy] = new(static () => Tools.IsShowPolicy(), static () => Tools.GotoPrivacyPolicyStatic()),
        [SDKOpenFunction.ShowUserProtocol] = new(static () => Tools.IsShowPolicy(), static () => Tools.GotoTermsServiceStatic()),
        [SDKOpenFunction.ShowRealName] = new(static () => Tools.IsShowRealNameRegistration()),
        [SDKOpenFunction.ShowContactInfo] = new(static () => Tools.IsShowContactInformation()),
        [SDKOpenFunction.VideoIsReady] = new(static () => Ads.isVideoReady()),
        [SDKOpenFunction.ShowEvaluate] = new(static () => User.IsShowEvaluate()),
        [SDKOpenFunction.ShowGameBanHao] = new(static () => Tools.GetGameBanHaoType() == 0, static () => Tools.ShowGameBanHao()),
        [SDKOpenFunction.ShowOppoGameCenter] = new(static () => Tools.CanShowOppoGameCenterStatic(), static () => Tools.OpenOppoGameCenterStatic()),
        [SDKOpenFunction.DrawVideo] = new(static () => Ads.GetDrawVideoButtonStatusStatic() == 1, static () => Ads.ShowDrawVideoStatic()),
        [SDKOpenFunction.PrivacyRecall] = new(static () => Info.ShowPrivacyRecallStatic(), static () => Info.OpenPrivacyRecallActStatic()),
    };

    static AdsManager Ads => AdsManager.Instance!;
    static AppInfoManager Info => AppInfoManager.Instance!;
    static AppUserManager User => AppUserManager.Instance!;
    static SDKToolManager Tools => SDKToolManager.Instance!;

    /// <summary>Whether buttons get the click action of their feature when they are bound.</summary>
    public bool AddsClicks { get; set; }

    /// <summary>Returns the feature's row. Features without a row are always disabled.</summary>
    Feature GetFeature(SDKOpenFunction function)
    {
        if (!features.TryGetValue(function, out var feature)) features[function] = feature = new(static () => false);
        return feature;
    }

    /// <summary>Returns whether a feature is enabled. The SDK is queried the first time and whenever `refresh` is set.</summary>
    public bool IsEnabled(SDKOpenFunction function, bool refresh)
    {
        LogState(function, "==IsRefresh==", refresh);
        var feature = GetFeature(function);
        if (refresh || feature.State == null) SetState(function, feature.Query());
        var state = feature.State == true;
        LogState(function, "==Get==", state);
        return state;
    }

    public void SetState(SDKOpenFunction function, bool state)
    {
        var feature = GetFeature(function);
        LogState(function, feature.State == null ? "Add======" : "======", state);
        feature.State = state;
    }

    /// <summary>Logs the state of a feature. Checks first whether the log is on, because games query the features constantly.</summary>
    static void LogState(SDKOpenFunction function, string what, bool state)
    {
        if (CLog.IsShowLog) CLog.SDKLog($"{function}{what}{state}");
    }

    /// <summary>Binds buttons to a feature: they are visible while it is enabled, and run its action when clicked.</summary>
    public void BindButtons(SDKOpenFunction function, Button[] buttons)
    {
        var (click, bound) = (GetFeature(function).Click, GetButtons(function));
        foreach (var button in buttons)
        {
            if (AddsClicks && click != null) button.Clicked += click;
            bound.Add(button);
            button.Object.SetActive(IsEnabled(function, false));
        }
    }

    /// <summary>
    /// Returns the buttons that are bound to a feature. Removes those that were destroyed with their scenes first, because they don't unregister themselves.
    /// </summary>
    public List<Button> GetButtons(SDKOpenFunction function)
    {
        var buttons = GetFeature(function).Buttons;
        buttons.RemoveAll(static button => !button.IsAlive);
        return buttons;
    }
}
