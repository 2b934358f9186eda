namespace Gallery;

/// <summary>A window in the middle of the screen.</summary>
public abstract class PageUI : BaseUI
{
    protected PageUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    protected override void OpenLater() => Get<Button>("btnClose").AddClick(CloseSelf);
}
