using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The window before the player repeats a lost level. Offers a random tool, of which the player gets two for watching a video.</summary>
public sealed class FailRewardUI : BaseUI
{
    public FailRewardUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    /// <summary>The player's tools, without the one that the defeat window has just offered.</summary>
    public static IEnumerable<Tool> ToolsToOffer => Tool.All.Where(static tool => tool.IsOpen && tool != LevelControl.I.LastOfferedTool);

    protected override void Awake()
    {
        WindowShade.Show(Get("objMaskBg"), Get("imgBg"));
        Get<Button>("btn_exit").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            StartBattle();
        });
        LevelControl.I.haveCheck_failReward = true;

        var offered = RandomHelper.Random(ToolsToOffer.DefaultIfEmpty(Tool.All[0]).ToList());
        ToolOffer.Show(this, offered, static tool => tool.Offer, StartBattle);
    }

    /// <summary>Closes the window and starts the battle.</summary>
    void StartBattle()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
        GameModule.LocalData.DefeatState = 0;
        CloseSelf();
    }
}
