using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The defeat: once more, better soldiers, or two tools for a video.</summary>
public sealed class Proj_peloFailUI : BaseUI
{
    const int ToolsForVideo = 2;

    static readonly (string Offer, string Button, ToolType Tool)[] offers =
        [("tool_ice", "btn_adGet1", ToolType.Ice), ("tool_support", "btn_adGet2", ToolType.Boom), ("tool_upgrade", "btn_adGet3", ToolType.Stone)];

    public Proj_peloFailUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        var isNew = GameModule.Config.funcSettingConfig.useNewUIMask;
        Get("objNewMaskBg").SetActive(isNew);
        Get("imageBg").SetActive(!isNew);
        GameModule.PlaySound(AudioDefine.fail01);
        Get<Button>("btn_again").AddClick(TryAgain);
        Get<Button>("btn_showUpgradeUI").AddClick(ShowUpgrades);

        var offered = RandomHelper.Random(0, offers.Length - 1);
        for (var i = 0; i < offers.Length; i++)
        {
            var (offer, name, tool) = offers[i];
            var button = Get<UIVideoBtn>(name);
            button.RemoveVideoBtnListeners();
            button.AddVideoPlayCallBack(success => OnVideoResult(success, tool));
            Get(offer).SetActive(i == offered);
        }
        GameModule.LocalData.DefeatState = 1;
    }

    void OnVideoResult(bool success, ToolType tool)
    {
        if (success)
        {
            PlayerControl.I.ChangeToolCount(tool, ToolsForVideo);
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
