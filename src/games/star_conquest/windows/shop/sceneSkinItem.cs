namespace Proj_rivo.Shop;

/// <summary>An island skin in the shop.</summary>
public sealed class sceneSkinItem : BaseItem;
