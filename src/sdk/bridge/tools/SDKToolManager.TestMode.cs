namespace KVNSDK;

// The cheat menu for testers, and the check whether a device may use it.
public sealed partial class SDKToolManager
{
    /// <summary>The result of the last check: whether this device is in test mode.</summary>
    public bool IntranetResult { get; private set; }
    public bool IsIntranetCheckOver { get; private set; }

    /// <summary>Asks the SDK whether this device is in test mode. The result arrives later in <see cref="IntranetResult"/>.</summary>
    [KnownOutside] public void IsIntranet()
    {
        IntranetResult = IsIntranetCheckOver = false;
        CheckTestModeStatic();
    }

    [FromNative]
    void checkTestModeCallback(string data)
    {
        Log.Info("获取内网情况：" + data);
        if (Util.GetInt(Util.DataParse(data), "code") == 1) StartTestMode();
        IsIntranetCheckOver = true;
    }

    void StartTestMode()
    {
        IntranetResult = true;
        CLog.SetIsShowLog(true);
        if (!GlobalData.IsReleaseVersion) return;
        ShowToast("警告：正式包开启GM模块");
        ReportManager.Instance!.ReportGMLogOpen();
    }

    /// <summary>Waits for the result of <see cref="IsIntranet"/>.</summary>
    [KnownOutside] public async Task Await()
    {
        while (!IsIntranetCheckOver) await Wait.Frame(this);
    }

    /// <summary>
    /// Returns whether the cheat menu can be shown. Only builds for mini-game platforms have one. It is available in test builds, on
    /// devices in test mode, or if an online parameter enables it.
    /// </summary>
    [KnownOutside] public async Task<bool> IsCanShowGM()
    {
        if (!MiniGamePlatforms.IsAnyIncluded) return false;
        if (IsDebugVer) return true;
        IsIntranet();
        await Await();
        var parameter = AppInfoManager.Instance!.GetOnlineConfigParams_Override("gm_tool_param");
        if (string.IsNullOrEmpty(parameter)) return IntranetResult;
        var number = Util.GetInt(parameter);
        Log.Info("GM在线参数值为" + number);
        if (number == 1) ShowToast("警告！，GM在线参数为1");
        return number == 1;
    }
}
