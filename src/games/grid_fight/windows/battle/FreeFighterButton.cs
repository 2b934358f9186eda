namespace Proj_serka.Battle;

/// <summary>
/// Gives the player a fighter for a video. The button replaces a purchase that the player can't afford any more, often while he is still pressing there
/// quickly. Right after the last purchase, such presses don't start a video.
/// </summary>
public sealed class FreeFighterButton : VideoButton
{
    /// <summary>
    /// Seconds in which <see cref="IgnorePressesBriefly"/> ignores presses. Players who buy one fighter after the other press up to 0.9 s apart.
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

    /// <summary>Ignores presses for a moment, because the button has just replaced the one that the player is pressing.</summary>
    public void IgnorePressesBriefly() => acceptsPressesFrom = Clock.UnscaledTime + Pause;

    public override void SetButtonState(BtnState btnState)
    {
        stateBySdk = btnState;
        base.SetButtonState(IsUsedUp && btnState == BtnState.Active ? BtnState.ActiveNotClick : btnState);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.PressTime < acceptsPressesFrom) return;
        base.OnPointerClick(pointer);
        if (IsUsedUp && stateBySdk == BtnState.Active) SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get("Tip.Free.Later"));
    }
}
