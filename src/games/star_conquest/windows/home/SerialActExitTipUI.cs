/*
 * Pauses the battle once the window has opened, and ends the pause with the player's answer. Both
 * buttons go through CloseAndSetPlayState, which sets the new state before it closes the window.
 */
using static Proj_rivo.Constant;

namespace Proj_rivo.Home;

/// <summary>Asks whether to restart or to continue when the player leaves a level of the winning-streak activity.</summary>
[KnownOutside("Its activity isn't running.")]
public sealed class SerialActExitTipUI : BaseUI
{
    public SerialActExitTipUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        Get<Button>("btn_again").AddClick(() => CloseAndSetPlayState(PlayStateEnum.Again));
        // Continuing leads to Running whatever the state was before, since it isn't remembered
        // here.
        Get<Button>("btn_continue").AddClick(() => CloseAndSetPlayState(PlayStateEnum.Running));
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        LevelControl.I.SetPlaySate(PlayStateEnum.Pause, false);
    }

    void CloseAndSetPlayState(PlayStateEnum state)
    {
        GameModule.PlaySound(AudioDefine.popup);
        LevelControl.I.SetPlaySate(state, false);
        CloseSelf();
    }
}
