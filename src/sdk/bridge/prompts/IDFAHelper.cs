namespace KVNSDK;

/// <summary>
/// The state of the reward for allowing tracking: not available on this device, tracking not allowed yet, reward not claimed yet, or
/// reward claimed.
/// </summary>
public enum IDFAState { NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward }

/// <summary>Rewards players who allow tracking for adverts. (IDFA is the device's advertising ID.) The two games here don't offer this reward.</summary>
public static class IDFAHelper
{
    const int NotAnswered = -1, Allowed = 1, Impossible = 2;

    static IDFAHelper() => App.Exited += () => (idfaState, isEnterOpen) = (IDFAState.NoIDFA, false);

    public static IDFAState idfaState { get; private set; }
    /// <summary>The last result of <see cref="RefreshIDFAEnterState"/>.</summary>
    public static bool isEnterOpen { get; private set; }

    static AppInfoManager Info => AppInfoManager.Instance!;

    /// <summary>Returns whether the game should currently show the button that offers a reward for allowing tracking.</summary>
    [KnownOutside] public static bool RefreshIDFAEnterState()
    {
        RefreshIDFAState();
        return isEnterOpen = IsPromptAllowed();
    }

    static bool IsPromptAllowed()
    {
        if (Info.GetOnlineConfigParams("IDFA_Game_" + AppSetting.MineGameName) != "1")
        {
            CLog.SDKLog("IDFA:在线参数配置错误");
            return false;
        }
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false))
        {
            CLog.SDKLog("IDFA:审核状态，不开启入口");
            return false;
        }
        CLog.SDKLog($"IDFA:iDFAState={idfaState}");
        return idfaState is IDFAState.NoOpenIDFA or IDFAState.NoReceiveAward;
    }

    [KnownOutside] public static void ClickIDFAEnterBtn() => ReportStep("Show");

    public static IDFAState RefreshIDFAState()
    {
        var tracking = Info.GetATTrackStateStatic();
        if (tracking == Impossible) return idfaState = IDFAState.NoIDFA;
        if (tracking == Allowed) ReportStep("Open");
        else if (GlobalData.IDFAIsOpen == 1) ReportStep("Close");
        GlobalData.IDFAIsOpen = tracking == Allowed ? 1 : 0;
        return idfaState = GlobalData.IDFAReceiveAward != 0 ? IDFAState.ReceiveAward : tracking == Allowed ? IDFAState.NoReceiveAward : IDFAState.NoOpenIDFA;
    }

    /// <summary>Asks for the permission. The system shows its dialog only once; after that, its settings are opened instead.</summary>
    public static void ClickOpenIDFA()
    {
        if (idfaState != IDFAState.NoOpenIDFA) return;
        ReportStep("Click");
        if (Info.GetATTrackStateStatic() == NotAnswered) Info.ShowAllowedUserATTrackStatic();
        else Info.ShowPreferences();
    }

    public static void ReceiveAward()
    {
        GlobalData.IDFAReceiveAward = 1;
        UserDataPrefs.OnSave();
        idfaState = IDFAState.ReceiveAward;
    }

    public static void MarkIDFAOpen()
    {
        if (idfaState == IDFAState.NoReceiveAward) GlobalData.IDFAIsOpen = 1;
    }

    static void ReportStep(string step) => ReportManager.Instance!.OnEventOnlyOnce("IDFAreward", $"{step}_{AppSetting.MineGameName}");
}
