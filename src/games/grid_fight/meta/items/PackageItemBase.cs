using ItemModule;

namespace Proj_serka;

/// <summary>Packages of items. The table of items contains none yet, so they behave as any other item.</summary>
public abstract class PackageItemBase(int itemId) : ItemBase(itemId);

public sealed class PackageItem_OpenAuto(int itemId) : PackageItemBase(itemId);

public sealed class PackageItem_OepnManual(int itemId) : PackageItemBase(itemId);
