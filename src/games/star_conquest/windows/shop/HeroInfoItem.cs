namespace Proj_rivo.Shop;

/// <summary>A hero in the gallery.</summary>
public sealed class HeroInfoItem : BaseItem;
