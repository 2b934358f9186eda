namespace Proj_rivo.Battle;

/// <summary>The card of a hero that can be dragged onto a tower.</summary>
public sealed class HeroDragbleItem : BaseItem
{
    public bool CanClickItem { get; private set; } = true;

    public void SetHero(int hero, bool listensPress) { }
    public void OpenItem() { }
    public void CloseItem() { }
    public void BeginDragHeroItem() { }
    public void CancelDragHeroItem() { }
    public void SetPosition(float x, float y) { }
}
