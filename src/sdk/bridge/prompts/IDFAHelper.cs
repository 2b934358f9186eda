namespace KVNSDK;

/// <summary>
/// How far the offer of a reward for tracking is: none on this device, tracking isn't allowed yet, the reward
/// waits, the reward was taken.
/// </summary>
public enum IDFAState { NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward }

/// <summary>A game may reward players who let themselves be known again in adverts.</summary>
[KnownOutside]
public static class IDFAHelper
{
    const int NotAnswered = -1, Allowed = 1, Impossible = 2;

    static IDFAHelper() => App.Exited += () => (idfaState, isEnterOpen) = (IDFAState.NoIDFA, false);

    public static IDFAState idfaState { get; private set; }
    /// <summary>What <see cref="RefreshIDFAEnterState"/> answered last.</summary>
    public static bool isEnterOpen { get; private set; }

    static AppInfoManager Info => AppInfoManager.Instance!;

    /// <summary>Whether the game shows its entry to the offer now.</summary>
    public static bool RefreshIDFAEnterState()
    {
        RefreshIDFAState();
        return isEnterOpen = IsOffered();
    }

    static bool IsOffered()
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

    public static void ClickIDFAEnterBtn() => Report("Show");

    public static IDFAState RefreshIDFAState()
    {
        var tracking = Info.GetATTrackStateStatic();
        if (tracking == Impossible) return idfaState = IDFAState.NoIDFA;
        if (tracking == Allowed) Report("Open");
        else if (GlobalData.IDFAIsOpen == 1) Report("Close");
        GlobalData.IDFAIsOpen = tracking == Allowed ? 1 : 0;
        return idfaState = GlobalData.IDFAReceiveAward != 0 ? IDFAState.ReceiveAward : tracking == Allowed ? IDFAState.NoReceiveAward : IDFAState.NoOpenIDFA;
    }

    /// <summary>The system asks once; an earlier answer is changed in its settings.</summary>
    public static void ClickOpenIDFA()
    {
        if (idfaState != IDFAState.NoOpenIDFA) return;
        Report("Click");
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

    static void Report(string step) => ReportManager.Instance!.OnEventOnlyOnce("IDFAreward", $"{step}_{AppSetting.MineGameName}");
}
