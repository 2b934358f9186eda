namespace Proj_rivo.Battle;

/// <summary>What lies over a battle: level, shares of the camps, labels of the towers, and the heroes to place.</summary>
public sealed class Proj_peloPlayUI : BaseUI
{
    public Proj_peloPlayUI() => OpenAnim = EUIAnim.FadeIn;

    public HeroDragbleItem? objdragItem { get; private set; }

    /// <summary>0 means the card that was pressed last.</summary>
    public void DragHeroItem(int hero) { }
    public void CancelDragHeroItem() { }
    public void RestoreDragHeroItem(int hero) { }
    public void SetPreRunning() { }
    public void SelectedHeroItem(int hero) { }
    public void UnSelectedHeroId() { }
    public void RefreshHerosItem() { }
    public SceneObject? GetStarCanvasObj() => null;
}
