using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>Offers two tools before the battle that was lost the last time.</summary>
public sealed class FailRewardUI : BaseUI
{
    const int ToolsForVideo = 2;

    public FailRewardUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objMaskBg"), Get("imgBg"));
        Get<Button>("btn_exit").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            Leave();
        });
        LevelControl.I.haveCheck_failReward = true;

        var open = Tool.All.Where(static tool => tool.IsOpen).DefaultIfEmpty(Tool.All[0]).ToList();
        var offered = RandomHelper.Random(open);
        foreach (var tool in Tool.All)
        {
            var offer = Get(tool.Offer);
            offer.GetInDescendants<UIVideoBtn>(inactiveToo: true)!.AddVideoPlayCallBack(success => OnVideoResult(success, tool.Type));
            offer.SetActive(tool == offered);
        }
    }

    void OnVideoResult(bool success, ToolType tool)
    {
        if (success)
        {
            PlayerControl.I.ChangeToolCount(tool, ToolsForVideo);
            GameModule.LocalData.OnSave();
        }
        Leave();
    }

    /// <summary>The battle begins.</summary>
    void Leave()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
        GameModule.LocalData.DefeatState = 0;
        CloseSelf();
    }
}
