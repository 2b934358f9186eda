using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The defeat: once more, better soldiers, or two tools for a video.</summary>
public sealed class Proj_peloFailUI : BaseUI
{
    /// <summary>Who had left the enemies this many hundredths or less has nearly won.</summary>
    const int Close = 20;
    const int ToolsForVideo = 2;

    public Proj_peloFailUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        GameModule.PlaySound(AudioDefine.fail01);
        Get<Button>("btn_again").AddClick(TryAgain);
        Get<Button>("btn_showUpgradeUI").AddClick(ShowUpgrades);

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
        GameModule.LocalData.DefeatState = 1;
    }

    void ShowDefeatReason()
    {
        var (level, texts) = (LevelControl.I, GameModule.Lang);
        Get<Label>("txt_title").Text = texts.Get(level.LeastLeft <= Close ? "Result.Close" : "Result.Defeat");
        Get<Label>("txt_told").Text = level.IsBossLv ? string.Format(texts.Get("Result.BossLeft"), level.LeastLeft) : texts.Get("Result.TowersFell");
    }

    void OnVideoResult(bool success, ToolType tool)
    {
        if (success)
        {
            PlayerControl.I.ChangeToolCount(tool, ToolsForVideo);
            // Nobody is asked twice.
            GameModule.LocalData.DefeatState = 0;
            GameModule.LocalData.OnSave();
        }
        TryAgain();
    }

    void TryAgain()
    {
        GameModule.PlaySound(AudioDefine.popup);
        Leave(Constant.PlayStateEnum.Again);
    }

    void ShowUpgrades()
    {
        GameModule.PlaySound(AudioDefine.popup);
        UpgradeControl.I.isShowUpgradeAfterFail = true;
        Leave(Constant.PlayStateEnum.Exit);
    }

    void Leave(Constant.PlayStateEnum next)
    {
        LevelControl.I.SetPlaySate(next, false);
        CloseSelf();
    }
}
