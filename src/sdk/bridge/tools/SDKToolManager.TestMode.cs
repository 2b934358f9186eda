namespace KVNSDK;

// The tools of game masters, and the devices that may see them.
public sealed partial class SDKToolManager
{
    /// <summary>What the SDK said last.</summary>
    public bool IntranetResult { get; private set; }
    public bool IsIntranetCheckOver { get; private set; }

    /// <summary>Asks whether this device is in test mode.</summary>
    public void IsIntranet()
    {
        IntranetResult = IsIntranetCheckOver = false;
        CheckTestModeStatic();
    }

    [FromNative]
    void checkTestModeCallback(string data)
    {
        Log.Info("获取内网情况：" + data);
        if (Util.IntOf(Util.DataParse(data), "code") == 1) StartTestMode();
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

    /// <summary>Until the answer is there.</summary>
    public async Task Await()
    {
        while (!IsIntranetCheckOver) await Wait.Frame(this);
    }

    /// <summary>Only builds for mini-game platforms have the tools: testers see them, and others when the operator says so online.</summary>
    public async Task<bool> IsCanShowGM()
    {
        if (!MiniGamePlatforms.AreHere) return false;
        if (IsDebugVer) return true;
        IsIntranet();
        await Await();
        var parameter = AppInfoManager.Instance!.GetOnlineConfigParams_Override("gm_tool_param");
        if (string.IsNullOrEmpty(parameter)) return IntranetResult;
        var number = Util.IntOf(parameter);
        Log.Info("GM在线参数值为" + number);
        if (number == 1) ShowToast("警告！，GM在线参数为1");
        return number == 1;
    }
}
