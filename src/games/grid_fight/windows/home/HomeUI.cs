/*
 * Wires the buttons for start, settings and two platform functions, and shows the anti-addiction
 * notice while the window is open. The start button only closes the window.
 */
namespace Proj_serka.Home;

/// <summary>The title page of the grid-fight game. Nothing in this game opens it.</summary>
public sealed class HomeUI : BaseUI
{
    const float NoticeOffset = -60;

    public HomeUI() => UINode = EUINode.UIAlert;

    protected override void Awake()
    {
        Get("btnStart").SetClick(CloseSelf);
        Get<Button>("btnSetting").AddClick(static () => GameModule.UI.Show<SettingUI>());
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowGameBanHao, Get<Button>("btnBanhao"));
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowOppoGameCenter, Get<Button>("btnOppoGame"));
    }

    protected override void OpenLater()
    {
        AppUserManager.Instance?.ShowAntiAddiction(false, NoticeOffset, "#ffffff", "");
        GameFrameEntry.EnterHomeUI();
    }

    protected override void CloseBefore()
    {
        AppUserManager.Instance?.CloseAntiAddiction();
        base.CloseBefore();
    }

    /// <summary>
    /// Closes the notice here as well as in CloseBefore, so that it also goes if the window is
    /// disposed without that step.
    /// </summary>
    public override void Dispose()
    {
        AppUserManager.Instance?.CloseAntiAddiction();
        base.Dispose();
    }
}
