namespace KVNSDK;

/// <summary>The video button of the games. It is grey while no video is available, but still accepts clicks and then shows the reason.</summary>
public class VideoButton : UIVideoBtn
{
    BtnState state = BtnState.Active;

    /// <summary>Whether the game currently offers no video here, even if one is ready.</summary>
    public bool IsDisabledByGame
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SetButtonState(state);
        }
    }

    public override void SetButtonState(BtnState btnState)
    {
        state = btnState;
        base.SetButtonState(IsDisabledByGame && btnState == BtnState.Active ? BtnState.ActiveNotClick : btnState);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (IsDisabledByGame && state == BtnState.Active)
            SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get(GameFrameWorkLang.GameFrameWorkLangKey.VideoNoReady));
    }

    public override void SetGay(bool i)
    {
        if (Get<DisabledLook>() is { } look) look.IsGreyAnyway = i;
    }
}
