using CommonGameModule;
using ItemModule;
using KVNSDK.NewReport.JsonProperties;

namespace Proj_serka;

public abstract class VirtualItemBase(int itemId) : ItemBase(itemId);

/// <summary>Gold for skins, which is counted as an item and as a statistic. The gold for fighters is <see cref="LevelData.gold"/>.</summary>
public sealed class VirtualItem_Gold(int itemId) : VirtualItemBase(itemId)
{
    public override void AddItem(long count)
    {
        base.AddItem(count);
        GameStatisticsExpansion.AddEventCount(StatisticsEvent.GoldNumber, (int)count);
    }

    public override void Use(long count) => AddItem(-count);
}

public sealed class VirtualItem_Diamond(int itemId) : VirtualItemBase(itemId);

/// <summary>An item that represents all skins. The ID of the skin is passed as the item's count.</summary>
public sealed class VirtualItem_Skin(int itemId) : VirtualItemBase(itemId)
{
    public override void AddItem(long count)
    {
        base.AddItem(count);
        SkinControl.I.Skin_Unlock(SkinControl.I.GetSkinConfig((int)count));
    }

    public override void Use(long count)
    {
        if (ItemConfig != null)
            ReportManager.Send<item_use>(record =>
            {
                record.item_id = ItemConfig.id;
                record.item_game = ItemConfig.item_game;
                record.item_type1 = ItemConfig.type1;
                record.item_type2 = ItemConfig.type2;
                record.item_type3 = (int)count;
            });
        SkinControl.I.Skin_Use(SkinControl.I.GetSkinConfig((int)count));
    }
}
