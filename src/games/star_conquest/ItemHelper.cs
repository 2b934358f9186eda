namespace Proj_rivo;

/// <summary>Returns the item IDs of gold and skins.</summary>
public static class ItemHelper
{
    public const int CoinItemId = 1001;

    public static int GetItemIdBySceneId(int sceneId) => sceneId + ItemBase.SceneSkinItemBase;
    public static int GetItemIdBySoldiderId(int skinId) => skinId + ItemBase.PlayerSkinItemBase;
}
