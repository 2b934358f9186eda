namespace KVNSDK;

/// <summary>The games' video button: grey while there is no video. It still takes clicks and then says why.</summary>
public class VideoButton : UIVideoBtn
{
    BtnState state = BtnState.Active;

    /// <summary>The game offers no video here for now, although one may be ready.</summary>
    public bool IsHeldBack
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
        base.SetButtonState(IsHeldBack && btnState == BtnState.Active ? BtnState.ActiveNotClick : btnState);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (IsHeldBack && state == BtnState.Active)
            SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get(GameFrameWorkLang.GameFrameWorkLangKey.VideoNoReady));
    }

    public override void SetGay(bool i)
    {
        if (Get<DisabledLook>() is { } look) look.IsAlwaysGrey = i;
    }
}
