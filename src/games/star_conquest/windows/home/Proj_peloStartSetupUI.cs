/*
 * Wires up the buttons of the settings panel once, when the window awakes. BindButton gives a
 * button its click sound and an optional action, and can also hand it to the SDK. The sound switch
 * is a SwitchButton, which handles its own clicks and icons.
 */
namespace Proj_rivo.Home;

/// <summary>The settings window.</summary>
public sealed class Proj_peloStartSetupUI : BaseUI
{
    public Proj_peloStartSetupUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMask"), Get("imageBg"));
        Get("SetPanel").SetActive(true);
        BindButton("ResBtn", CloseSelf);
        Own(new BackKey(CloseSelf));
        SwitchButton.CreateForSound(Get<Button>("Sound"));
        BindButton("Share", static () => AppUserManager.Instance!.ShowShareApp(0, GameModule.Lang.Get(Constant.Global.ShareTitle), ConfigMgr.ShareURL),
            SDKOpenFunction.ShowShare);
        // With a null action, the click handler here only plays the sound, and the rest is up to
        // SDKExtension.BindFunctionBtn.
        BindButton("Feedback", null, SDKOpenFunction.ShowFeedback);
        BindButton("EUAgreement", null, SDKOpenFunction.GDPRUser);
        BindButton("PrivacyAgreement", null, SDKOpenFunction.ShowPolicy);
        BindButton("UserAgreement", null, SDKOpenFunction.ShowUserProtocol);
    }

    /// <summary>Binds an action or a function of the SDK to a button. The SDK hides buttons of functions that it doesn't offer.</summary>
    void BindButton(string name, Action? action, SDKOpenFunction? function = null)
    {
        var button = Get<Button>(name);
        button.AddClick(() =>
        {
            GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.button01);
            action?.Invoke();
        });
        if (function is { } feature) SDKExtension.BindFunctionBtn(feature, button);
    }
}
