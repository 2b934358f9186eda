namespace Proj_rivo.Home;

/// <summary>The window that shows the contents of an opened reward box.</summary>
[KnownOutside("The reward box belongs to an activity that isn't running.")]
public sealed class GetGrandRewardUI : BaseUI
{
    public GetGrandRewardUI() => UINode = EUINode.UIPopup;
}
