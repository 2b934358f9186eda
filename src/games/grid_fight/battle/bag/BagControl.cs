namespace Proj_serka;

/// <summary>Drags between bag and grid, and what a drop means.</summary>
public sealed class BagControl : ControlBase<BagControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public bool IsOpenBag { get; set; }
    /// <summary>The bag's upper edge on the play screen: below it the pointer is over the bag.</summary>
    public float BagBorderY { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void Bag_StartMove(BagCharacterData data) { }
    public void Bag_EndMove(BagCharacterData data) { }
}
