namespace Proj_rivo.Shop;

/// <summary>A soldier skin in the shop.</summary>
public sealed class SkinItem : BaseItem;
