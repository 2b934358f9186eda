namespace Proj_rivo.RedDot;

/// <summary>The checks for red dots, which find new skins that the player hasn't looked at yet.</summary>
public sealed class GlobalRedDotEvent : Component
{
    static LocalDataManager Data => GameModule.LocalData;

    public static void SkinShopUI_CheckNew(RedDotItemBase item) =>
        item.IsShowRedDot = Data.dic_playerskin.Values.Any(static skin => skin.isNew) || HasNewIsland;
    public static void SkinShopUI_BasicSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(1);
    public static void SkinShopUI_DefenseSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(2);
    public static void SkinShopUI_AttackSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewSkin(3);
    public static void SkinShopUI_SceneSkin_CheckNew(RedDotItemBase item) => item.IsShowRedDot = HasNewIsland;

    static bool HasNewSkin(int type) => Data.dic_playerskin.Values.Any(skin => skin.isNew && skin.skinType == type);
    static bool HasNewIsland => Data.dic_sceneMapSkinData.Values.Any(static island => island.isNew);

    /// <summary>Returns the check with this name, or null if it doesn't exist. The templates of buttons contain the names.</summary>
    internal static RedDotEvent? FindCheckByName(string check)
    {
        if (typeof(GlobalRedDotEvent).GetMethod(check) is { } method) return method.CreateDelegate<RedDotEvent>();
        CLog.Error($"没有红点检测[{check}]");
        return null;
    }
}
