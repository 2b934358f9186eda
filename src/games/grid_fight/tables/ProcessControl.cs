/*
 * InitProcedure turns the test group and release platform into a ChannelProcedureConfig, whose
 * configType later tells ConfigMgr.InitChanelData whether to replace tables. It needs the tables
 * to be loaded. The assassin methods read the opening level from the settings at each call.
 */
namespace Proj_serka;

/// <summary>Selects the game variant for the player's A/B test group, and knows from which level on assassins are available.</summary>
public sealed class ProcessControl : ControlBase<ProcessControl>, IControl
{
    const string Tip_Character_Lock = "Tip.Character.Lock";
    const int DefaultProcedure = 1;

    public bool ActiveUpdate { get; set; }
    public ChannelProcedureConfig procedureConfig { get; private set; } = new() { id = DefaultProcedure };

    public void InitProcedure()
    {
        var platform = APPInfo.releasePlatform;
        // Without an AppInfoManager the group is 0, which is channelA and not NOAB (-1).
        var channel = (ABChannelType)(AppInfoManager.Instance?.GetAppChannelId() ?? 0);
        var chosen = ABProcessConst.GetChannelProcedureConfig(channel, platform);
        // On iOS, while DesignMode isn't open, row 1 replaces the choice for the test group.
        if (platform == EReleasePlatform.RPIOS && !SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false))
        {
            CLog.Log("当前为IOS开审核状态");
            chosen = ConfigMgr.Instance.dicChannelProcedure.GetValueOrDefault(DefaultProcedure);
        }
        if (chosen == null) CLog.Error($"没有对应的流程配置: {channel} {platform}");
        // The substitute has configType 0, which isn't Variant (2), so a missing row leads to the
        // normal tables.
        procedureConfig = chosen ?? new() { id = DefaultProcedure };
        CLog.LogGreen("当前获取到的AB测试: " + channel);
        CLog.LogGreen("当前渠道: " + platform);
        CLog.LogGreen("当前流程id: " + procedureConfig.id);
    }

    /// <summary>
    /// The opening level itself counts: with 5 in the settings, level 4 gives false and level 5
    /// true.
    /// </summary>
    public bool IsReachAssassin() => LevelControl.I.LevelId >= ConfigMgr.Instance.settingConfig.Assassin_OpenLevel;

    public string GetAssassinTypeTip() => GameModule.Lang.GetFormat(Tip_Character_Lock, ConfigMgr.Instance.settingConfig.Assassin_OpenLevel);

    public void OnInit() => ActiveUpdate = false;
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        ActiveUpdate = false;
        instance = null;
    }
}
