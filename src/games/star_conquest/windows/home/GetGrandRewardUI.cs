namespace Proj_rivo.Home;

/// <summary>What the reward box held.</summary>
[KnownOutside("The reward box belongs to an activity that isn't running.")]
public sealed class GetGrandRewardUI : BaseUI
{
    public GetGrandRewardUI() => UINode = EUINode.UIPopup;
}
