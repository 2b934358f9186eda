/*
 * Passes calls on to ItemManager and GlobalItemManager and holds no item data itself. OnInit must
 * run first, because it fetches the manager that most methods use.
 */
using CommonGameModule;
using ItemModule;

namespace Proj_serka;

/// <summary>Gives the game's windows access to the player's items.</summary>
public sealed class ItemControl : ControlBase<ItemControl>, IControl
{
    ItemManager itemManager = null!;

    public bool ActiveUpdate { get; set; }

    public void OnInit()
    {
        itemManager = DataManagerPool.Instance.GetModel<ItemManager>()!;
        // The skin window reads the number of gold items from this statistic.
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.GoldNumber, _ => GetItemCount(ItemConst.ItemId_Gold));
    }

    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() { }

    /// <summary>
    /// Does nothing if no item can be produced for the ID, so the caller doesn't learn that nothing
    /// was added.
    /// </summary>
    public void AddItem(int itemId, int amount) => itemManager.GetItem(itemId)?.AddItem(amount);
    public void UseItem(int itemId, int amount) => itemManager.GetItem(itemId)?.Use(amount);
    public bool CheckItemCount(int itemId, int amount) => GlobalItemManager.Instance.CheckItemCount(itemId, amount);
    /// <summary>
    /// An item without user data counts as 0.
    /// </summary>
    public int GetItemCount(int itemId) => (int)(GetItemUserData(itemId)?.itemCount ?? 0);
    public ItemUserData? GetItemUserData(int itemId) => itemManager.GetItemUserData(itemId);
}
