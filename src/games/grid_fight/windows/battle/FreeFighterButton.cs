namespace Proj_serka.Battle;

/// <summary>
/// Gives the player a fighter for a video. The button replaces a purchase that the player can't afford any more, often while he is still pressing there
/// quickly. Such presses don't start a video.
/// </summary>
public sealed class FreeFighterButton : VideoButton
{
    /// <summary>
    /// Seconds between two presses after which <see cref="IgnoreQuickPresses"/> ends. Players who buy one fighter after the other press up to 0.9 s apart.
    /// </summary>
    const double Pause = 1;

    /// <summary>The state that the SDK has set last.</summary>
    BtnState stateBySdk = BtnState.Active;
    double acceptsPressesFrom;

    /// <summary>Whether the player has watched all videos for fighters that he is offered before the next fight.</summary>
    public bool IsUsedUp
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SetButtonState(stateBySdk);
        }
    }

    /// <summary>Ignores all presses until the player has paused.</summary>
    public void IgnoreQuickPresses() => acceptsPressesFrom = Clock.UnscaledTime + Pause;

    public override void SetButtonState(BtnState btnState)
    {
        stateBySdk = btnState;
        base.SetButtonState(IsUsedUp && btnState == BtnState.Active ? BtnState.ActiveNotClick : btnState);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // Compare the start of the press: holding the button down is no pause.
        if (pointer.PressTime < acceptsPressesFrom)
        {
            IgnoreQuickPresses();
            return;
        }
        base.OnPointerClick(pointer);
        if (IsUsedUp && stateBySdk == BtnState.Active) SDKToolManager.Instance?.ShowToast(GameFrameEntry.GetModule<LangModule>().Get("Tip.Free.Later"));
    }
}
