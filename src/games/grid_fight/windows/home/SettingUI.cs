using Proj_serka.Fight;

namespace Proj_serka.Home;

public sealed class SettingUI : BaseUI, ISysBackKeyHandle
{
    static readonly Colour pressed = new(0.7843f, 0.7843f, 0.7843f);

    /// <summary>Whether the window pauses a fight, which would otherwise be decided behind it.</summary>
    readonly bool pausesFight = GameState.GameStateControl.I.gameState == GameState.GameState.Start;
    /// <summary>Whether this window has paused the game. It hasn't if it is closed while it is still loading.</summary>
    bool hasPausedGame;

    public SettingUI()
    {
        UINode = EUINode.UIStory;
        // Don't fade if the window pauses a fight: the fade runs in game time, which is then paused.
        if (!pausesFight) (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);
    }

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<SettingUI>(true);
        if (pausesFight)
        {
            hasPausedGame = true;
            GameFrameEntry.PauseGame(true, true);
        }
        Get<Button>("btnClose").AddClick(() =>
        {
            AudioDefine.PlayAudio(AudioDefine.ui_openClose);
            CloseSelf();
        });
        BindSwitch("btnVibration", static () => GlobalData.Vibration = GlobalData.Vibration == 1 ? 0 : 1);
        BindSwitch("btnAudio", static () => AudioManager.Instance.IsSoundOn = !AudioManager.Instance.IsSoundOn);
        Get<Button>("btnShare").AddClick(static () => AppUserManager.Instance?.ShowShareApp(0, "", ""));
        BindPlatformPageButton("btnShare", SDKOpenFunction.ShowShare);
        BindPlatformPageButton("btnFeedBack", SDKOpenFunction.ShowFeedback);
        BindPlatformPageButton("btnUserPrivacy", SDKOpenFunction.ShowUserProtocol);
        BindPlatformPageButton("btnPrivacyPolicy", SDKOpenFunction.ShowPolicy);
        BindPlatformPageButton("btnGDPR", SDKOpenFunction.GDPRUser);
        ShowSwitchStates();
    }

    void BindSwitch(string name, Action turn)
    {
        var button = Get<Button>(name);
        button.AddClick(() =>
        {
            turn();
            // Play the sound after the change, so that it is audible if the player has just switched the sound on.
            AudioDefine.PlayAudio(AudioDefine.ui_switch);
            UserDataPrefs.OnSave();
            ShowSwitchStates();
        });
        button.Object.AddDown(() => TintButton(button.Object, pressed));
        button.Object.AddUp(() => TintButton(button.Object, Colour.White));
    }

    static void TintButton(SceneObject button, Colour colour)
    {
        foreach (var child in button.Children)
            if (child.Name == "Image") child.Get<Image>()!.Colour = colour;
    }

    /// <summary>Makes a button open a page of the platform. Hides the button if the platform doesn't offer the page.</summary>
    void BindPlatformPageButton(string name, SDKOpenFunction feature)
    {
        SDKExtension.BindFunctionBtn(feature, Get<Button>(name));
        Get<Button>(name).AddClick(static () => AudioDefine.PlayAudio(AudioDefine.ui_openClose));
    }

    void ShowSwitchStates()
    {
        ShowSwitchState("btnVibration", GlobalData.Vibration == 1);
        ShowSwitchState("btnAudio", AudioManager.Instance.IsSoundOn);
    }

    void ShowSwitchState(string name, bool on)
    {
        Get(name).Find("objShow")!.SetActive(on);
        Get(name).Find("objHide")!.SetActive(!on);
    }

    public void OnSysBackkeyClick() => CloseSelf();

    public override void Dispose()
    {
        base.Dispose();
        // Continue the game, unless the pause window has replaced this one: it needs the game to stay paused.
        if (hasPausedGame && GameModule.UI.GetUI<PauseUI>() == null) GameFrameEntry.PauseGame(false, true);
        FightControl.I.CharacterControlByUI<SettingUI>(false);
    }
}
