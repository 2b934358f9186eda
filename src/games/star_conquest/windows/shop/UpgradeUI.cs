namespace Proj_rivo.Shop;

/// <summary>The upgrades of the three classes.</summary>
public sealed class UpgradeUI : BaseUI;
