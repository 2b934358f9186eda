/*
 * Every button of the defeat window ends in one of two exits, retry or leave for the upgrades, and
 * both pass through CloseAndSetPlayState. Awake picks at most one tool to offer for a video and
 * hands RetryLevel to ToolOffer as the follow-up, so the level restarts after the video even if it
 * wasn't watched to its end.
 */
using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The defeat window. The player can retry the level, open the upgrades, or watch a video for two tools.</summary>
public sealed class Proj_peloFailUI : BaseUI
{
    /// <summary>A defeat counts as close if <see cref="LevelControl.LowestEnemyShare"/> is at most this percentage.</summary>
    const int CloseDefeatShare = 20;

    public Proj_peloFailUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        GameModule.PlaySound(AudioDefine.fail01);
        Get<Button>("btn_again").AddClick(RetryLevel);
        Get<Button>("btn_showUpgradeUI").AddClick(ExitToUpgrades);

        ShowDefeatReason();
        var open = Tool.All.Where(static tool => tool.DefeatOffer != null && tool.IsOpen).ToList();
        // With no open tool that has a defeat offer, this stays null: ToolOffer then hides all
        // offers, and the tip takes their place.
        var offered = open.Count > 0 ? RandomHelper.Random(open) : null;
        Get("tip").SetActive(offered == null);
        Get<UILangText>("txt_tip").Key = LevelControl.I.HasDrawnLine ? "Result.Tip" : "Result.TipDraw";
        ToolOffer.Show(this, offered, static tool => tool.DefeatOffer, RetryLevel);
        // A video watched to its end later resets this to 0 in ToolOffer.GiveTools.
        GameModule.LocalData.DefeatState = LocalDataManager.LostLastBattle;
        LevelControl.I.LastOfferedTool = offered;
    }

    void ShowDefeatReason()
    {
        var (level, texts) = (LevelControl.I, GameModule.Lang);
        // The limit is inclusive: a lowest share of 20 shows the close title, 21 the plain one.
        Get<Label>("txt_title").Text = texts.Get(level.LowestEnemyShare <= CloseDefeatShare ? "Result.Close" : "Result.Defeat");
        Get<Label>("txt_told").Text = level.IsBossLv ? string.Format(texts.Get("Result.BossLeft"), level.LowestEnemyShare) : texts.Get("Result.TowersFell");
    }

    void RetryLevel()
    {
        GameModule.PlaySound(AudioDefine.popup);
        CloseAndSetPlayState(Constant.PlayStateEnum.Again);
    }

    void ExitToUpgrades()
    {
        GameModule.PlaySound(AudioDefine.popup);
        // Set before the state changes, so that whatever reacts to Exit already finds it.
        UpgradeControl.I.isShowUpgradeAfterFail = true;
        CloseAndSetPlayState(Constant.PlayStateEnum.Exit);
    }

    void CloseAndSetPlayState(Constant.PlayStateEnum next)
    {
        LevelControl.I.SetPlaySate(next, false);
        CloseSelf();
    }
}
