namespace Proj_rivo.Home;

/// <summary>The list of all levels.</summary>
public sealed class SelectStageUI : BaseUI
{
    public SelectStageUI() => UINode = EUINode.UIPopup;
}
