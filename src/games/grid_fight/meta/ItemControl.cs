using ItemModule;

namespace Proj_serka;

/// <summary>The windows' way to the items.</summary>
public sealed class ItemControl : ControlBase<ItemControl>, IControl
{
    public bool ActiveUpdate { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() { }

    public void AddItem(int itemId, int amount) { }
    public void UseItem(int itemId, int amount) { }
    public bool CheckItemCount(int itemId, int amount) => default;
    public int GetItemCount(int itemId) => default;
    public ItemUserData? GetItemUserData(int itemId) => null;
}
