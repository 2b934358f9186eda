namespace KVNSDK;

/// <summary>A button with three states of its own: hidden ones ignore clicks, and those that are no longer to be clicked tell others.</summary>
public class KVNVideoBtn : Button
{
    BtnState state = BtnState.Active;

    /// <summary>Told of clicks while the button's own don't count.</summary>
    public Action? TSonClick { get; set; }

    [KnownOutside] public void SetButtonState(BtnState btnState) => state = btnState;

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
