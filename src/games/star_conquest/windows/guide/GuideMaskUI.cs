namespace Proj_rivo.Guide;

/// <summary>Darkens everything but one button. Takes the button's area.</summary>
public sealed class GuideMaskUI : BaseUI
{
    public GuideMaskUI() => UINode = EUINode.UIAlert;

    public void SetHoleRect(Area target, int step) { }
}
