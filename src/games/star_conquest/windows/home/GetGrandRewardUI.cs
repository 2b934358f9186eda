namespace Proj_rivo.Home;

/// <summary>What the reward box held.</summary>
public sealed class GetGrandRewardUI : BaseUI
{
    public GetGrandRewardUI() => UINode = EUINode.UIPopup;
}
