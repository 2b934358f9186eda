namespace Proj_rivo.RedDot;

/// <summary>The checks for red dots, which find new skins that the player hasn't looked at yet.</summary>
public sealed class GlobalRedDotEvent : Component
{
    static LocalDataManager Data => GameModule.LocalData;

    public static void SkinShopUI_CheckNew(RedDotItemBase item) =>
        item.IsShowRedDot = Data.dic_playerskin.Values.Any(static skin => skin.isNew) || HasNewIsland;
    public static void SkinShopUI_BasicSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(SoldierClass.General);
    public static void SkinShopUI_DefenseSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(SoldierClass.Defense);
    public static void SkinShopUI_AttackSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(SoldierClass.Attack);
    public static void SkinShopUI_SceneSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewIsland;

    static bool HasNewSkin(SoldierClass soldierClass) => Data.dic_playerskin.Values.Any(skin => skin.isNew && skin.skinType == soldierClass.Id);
    static bool HasNewIsland => Data.dic_sceneMapSkinData.Values.Any(static island => island.isNew);

    /// <summary>Returns the check with this name, or null if it doesn't exist. The templates of buttons contain the names.</summary>
    internal static RedDotEvent? FindCheckByName(string check)
    {
        if (typeof(GlobalRedDotEvent).GetMethod(check) is { } method) return method.CreateDelegate<RedDotEvent>();
        CLog.Error($"没有红点检测[{check}]");
        return null;
    }
}
