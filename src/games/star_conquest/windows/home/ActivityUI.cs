namespace Proj_rivo.Home;

/// <summary>The ways to the activities.</summary>
public sealed class ActivityUI : BaseUI
{
    public ActivityUI() => UINode = EUINode.UIPopup;

    public void ShowActivity() { }
    public void HideActivity() { }
}
