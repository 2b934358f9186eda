/*
 * Picks the configuration row that decides this installation's variant, and keeps it beside a flag
 * and two level counters. InitProcedure looks the row up in GameModule.Config, so the tables must
 * be loaded first. Until it has run, procedureConfig is null and the three channel properties are
 * false. Other code sets the counters, and the completed one holds back adverts and rating
 * requests.
 */
using Proj_rivo.ABProcess;

namespace Proj_rivo;

/// <summary>Chooses the variant of the game for this installation.</summary>
public sealed class ProcessControl : ControlBase<ProcessControl>, IControl
{
    const int PlainProcedure = 1;

    public bool ActiveUpdate { get; set; }
    public ChannelProcedureConfig? procedureConfig { get; private set; }
    public int SDK_CompleteLevelCount { get; set; }
    public int SDK_StartLevelCount { get; set; }

    [KnownOutside] public bool isAChannel => procedureConfig?.id == 1;
    [KnownOutside] public bool isBChannel => procedureConfig?.id == 2;
    [KnownOutside] public bool isCChannel => procedureConfig?.id == 3;

    /// <summary>Chooses the variant of the test group. Reviewers and players who have updated from an older version get the plain one.</summary>
    public void InitProcedure()
    {
        var platform = APPInfo.releasePlatform;
        var app = AppInfoManager.Instance;
        var channel = app?.GetAppChannelId() ?? (int)ABChannelType.NOAB;
        var plain = GameModule.Config.dicChannelProcedure.GetValueOrDefault(PlainProcedure);
        // Without a row for this group and platform, row 1 applies; if that is missing too, the
        // result stays null.
        procedureConfig = ABProcessConst.GetChannelProcedureConfig(channel, (int)platform) ?? plain;
        if (platform == EReleasePlatform.RPIOS && !SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false))
        {
            CLog.LogGreen("当前为IOS开审核状态");
            procedureConfig = plain;
        }
        if (app is { } known && !known.IsInstallVersion())
        {
            CLog.LogGreen("当前为老用户");
            known.SetAppChannelId((int)ABChannelType.NOAB);
            procedureConfig = plain;
        }
        // The group was read before the possible reset to NOAB, so this can log a group whose row
        // isn't used.
        CLog.LogGreen($"当前获取到的AB测试: {(ABChannelType)channel}");
        CLog.LogGreen($"当前渠道: {platform}");
        CLog.LogGreen($"当前流程id: {procedureConfig?.id}");
    }

    [KnownOutside] public void ShowInsertAD()
    {
        // A count of 2 still shows nothing, 3 is the first that does.
        if (SDK_CompleteLevelCount > 2) AdsManager.Instance?.ShowInterst(true);
    }

    [KnownOutside] public void ShowEvaluate()
    {
        if (SDK_CompleteLevelCount > 1) AppUserManager.Instance?.ShowEvaluate_M(null);
    }

    /// <summary>
    /// Leaves procedureConfig alone, which only InitProcedure sets.
    /// </summary>
    public void OnInit() => (ActiveUpdate, SDK_CompleteLevelCount, SDK_StartLevelCount) = (false, 0, 0);
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        ActiveUpdate = false;
        instance = null;
    }
}
