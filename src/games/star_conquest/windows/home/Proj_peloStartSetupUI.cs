namespace Proj_rivo.Home;

/// <summary>The settings.</summary>
public sealed class Proj_peloStartSetupUI : BaseUI
{
    BackKey? backKey;

    public Proj_peloStartSetupUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMask"), Get("imageBg"));
        Get("SetPanel").SetActive(true);
        Bind("ResBtn", CloseSelf);
        backKey = new(CloseSelf);
        SwitchButton.ForSound(Get<Button>("Sound"));
        Bind("Share", static () => AppUserManager.Instance!.ShowShareApp(0, GameModule.Lang.Get(Constant.Global.ShareTitle), ConfigMgr.ShareURL),
            SDKOpenFunction.ShowShare);
        Bind("Feedback", null, SDKOpenFunction.ShowFeedback);
        Bind("EUAgreement", null, SDKOpenFunction.GDPRUser);
        Bind("PrivacyAgreement", null, SDKOpenFunction.ShowPolicy);
        Bind("UserAgreement", null, SDKOpenFunction.ShowUserProtocol);
    }

    /// <summary>The SDK hides the buttons of what it doesn't offer, and does the rest for the others.</summary>
    void Bind(string name, Action? action, SDKOpenFunction? function = null)
    {
        var button = Get<Button>(name);
        button.AddClick(() =>
        {
            GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.button01);
            action?.Invoke();
        });
        if (function is { } feature) SDKExtension.BindFunctionBtn(feature, button);
    }

    public override void Dispose()
    {
        base.Dispose();
        backKey?.Dispose();
    }
}
