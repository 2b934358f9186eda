using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The defeat window. The player can retry the level, open the upgrades, or watch a video for two tools.</summary>
public sealed class Proj_peloFailUI : BaseUI
{
    /// <summary>A defeat counts as close if <see cref="LevelControl.LowestEnemyShare"/> is at most this percentage.</summary>
    const int CloseDefeatShare = 20;
    const int ToolsForVideo = 2;

    public Proj_peloFailUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        GameModule.PlaySound(AudioDefine.fail01);
        Get<Button>("btn_again").AddClick(RetryLevel);
        Get<Button>("btn_showUpgradeUI").AddClick(ExitToUpgrades);

        ShowDefeatReason();
        var tools = Tool.All.Where(static tool => tool.DefeatOffer != null).ToList();
        var open = tools.FindAll(static tool => tool.IsOpen);
        var offered = open.Count > 0 ? RandomHelper.Random(open) : null;
        Get("tip").SetActive(offered == null);
        foreach (var tool in tools)
        {
            var offer = Get(tool.DefeatOffer!);
            var button = offer.GetInDescendants<UIVideoBtn>(inactiveToo: true)!;
            button.RemoveVideoBtnListeners();
            button.AddVideoPlayCallBack(success => OnVideoResult(success, tool.Type));
            offer.SetActive(tool == offered);
        }
        GameModule.LocalData.DefeatState = LocalDataManager.LostLastBattle;
        LevelControl.I.LastOfferedTool = offered;
    }

    void ShowDefeatReason()
    {
        var (level, texts) = (LevelControl.I, GameModule.Lang);
        Get<Label>("txt_title").Text = texts.Get(level.LowestEnemyShare <= CloseDefeatShare ? "Result.Close" : "Result.Defeat");
        Get<Label>("txt_told").Text = level.IsBossLv ? string.Format(texts.Get("Result.BossLeft"), level.LowestEnemyShare) : texts.Get("Result.TowersFell");
    }

    void OnVideoResult(bool success, ToolType tool)
    {
        if (success)
        {
            PlayerControl.I.ChangeToolCount(tool, ToolsForVideo);
            // Clear the defeat, so that FailRewardUI doesn't offer tools again before the next attempt.
            GameModule.LocalData.DefeatState = 0;
            GameModule.LocalData.OnSave();
        }
        // A slow SDK may report the video's end when the player has already left the window and the next battle is running.
        if (GameModule.UI.GetUI<Proj_peloFailUI>() == this) RetryLevel();
    }

    void RetryLevel()
    {
        GameModule.PlaySound(AudioDefine.popup);
        CloseAndSetPlayState(Constant.PlayStateEnum.Again);
    }

    void ExitToUpgrades()
    {
        GameModule.PlaySound(AudioDefine.popup);
        UpgradeControl.I.isShowUpgradeAfterFail = true;
        CloseAndSetPlayState(Constant.PlayStateEnum.Exit);
    }

    void CloseAndSetPlayState(Constant.PlayStateEnum next)
    {
        LevelControl.I.SetPlaySate(next, false);
        CloseSelf();
    }
}
