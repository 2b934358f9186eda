namespace Proj_rivo.RedDot;

/// <summary>The checks that red dots name.</summary>
public sealed class GlobalRedDotEvent : Component
{
    public static void SkinShopUI_CheckNew(RedDotItemBase item) { }
    public static void SkinShopUI_BasicSkin_CheckNew(RedDotItemBase item) { }
    public static void SkinShopUI_DefenseSkin_CheckNew(RedDotItemBase item) { }
    public static void SkinShopUI_AttackSkin_CheckNew(RedDotItemBase item) { }
    public static void SkinShopUI_SceneSkin_CheckNew(RedDotItemBase item) { }
}
