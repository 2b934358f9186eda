namespace Proj_rivo;

/// <summary>Item ids of what can be unlocked.</summary>
public static class ItemHelper
{
    public const int CoinItemId = 1001;

    public static int GetItemIdBySceneId(int sceneId) => sceneId + ItemBase.SceneSkinItemBase;
    public static int GetItemIdBySoldiderId(int skinId) => skinId + ItemBase.PlayerSkinItemBase;
}
