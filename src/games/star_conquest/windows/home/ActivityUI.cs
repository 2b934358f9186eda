/*
 * Shows or hides the whole group of activity buttons; both calls do nothing until
 * InitializeComponent has looked the group up.
 */
namespace Proj_rivo.Home;

/// <summary>The buttons that open the activities.</summary>
[KnownOutside]
public sealed class ActivityUI : BaseUI
{
    SceneObject? layoutGroup;

    public ActivityUI() => UINode = EUINode.UIPopup;

    protected override void InitializeComponent() => layoutGroup = Get(nameof(layoutGroup));

    public void ShowActivity() => layoutGroup?.SetActive(true);
    public void HideActivity() => layoutGroup?.SetActive(false);
}
