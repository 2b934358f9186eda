namespace KVNSDK;

/// <summary>A button that is clicked normally while active, only calls <see cref="TSonClick"/> while inactive, and ignores clicks while hidden.</summary>
[KnownOutside("For templates of other games.")]
public class KVNVideoBtn : Button
{
    BtnState state = BtnState.Active;

    /// <summary>Called for clicks while the button is in the state <see cref="BtnState.ActiveNotClick"/>.</summary>
    public Action? TSonClick { get; set; }

    public void SetButtonState(BtnState btnState) => state = btnState;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (state == BtnState.Active) base.OnPointerClick(pointer);
        else if (state == BtnState.ActiveNotClick) TSonClick?.Invoke();
    }

    public override void OnSubmit()
    {
        base.OnSubmit();
        Log.Info("KVNVideoBtn+OnSubmit");
    }

    protected override void OnDestroyed() => TSonClick = null;
}
