namespace Proj_serka.Battle;

/// <summary>Gives the player a fighter for a video. The button replaces a purchase that the player can't afford any more.</summary>
public sealed class FreeFighterButton : VideoButton
{
    /// <summary>The state that the SDK has set last.</summary>
    BtnState stateBySdk = BtnState.Active;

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

    public override void SetButtonState(BtnState btnState)
    {
        stateBySdk = btnState;
        base.SetButtonState(IsUsedUp && btnState == BtnState.Active ? BtnState.ActiveNotClick : btnState);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (IsUsedUp && stateBySdk == BtnState.Active) SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get("Tip.Free.Later"));
    }
}
