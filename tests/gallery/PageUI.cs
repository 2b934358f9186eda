namespace Gallery;

/// <summary>Base class of the gallery's pages: a window in the middle of the screen with a close button.</summary>
public abstract class PageUI : BaseUI
{
    protected PageUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    protected override void OpenLater() => Get<Button>("btnClose").AddClick(CloseSelf);
}
