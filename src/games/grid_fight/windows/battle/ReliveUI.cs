namespace Proj_serka.Battle;

public sealed class ReliveUI : BaseUI
{
    public ReliveUI() => UINode = EUINode.UIWindow;

    /// <summary>The opener tells the seconds that are left.</summary>
    public void SetReliveTime(float remaining) { }
}
