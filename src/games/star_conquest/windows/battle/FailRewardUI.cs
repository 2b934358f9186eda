using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The window before the player repeats a lost level. Offers two tools for watching a video.</summary>
public sealed class FailRewardUI : BaseUI
{
    const int ToolsForVideo = 2;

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
        // A slow SDK may report the video's end when the player has already left the window and the battle is running.
        if (GameModule.UI.GetUI<FailRewardUI>() == this) StartBattle();
    }

    /// <summary>Closes the window and starts the battle.</summary>
    void StartBattle()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
        GameModule.LocalData.DefeatState = 0;
        CloseSelf();
    }
}
