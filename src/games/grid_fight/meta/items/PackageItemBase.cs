using ItemModule;

namespace Proj_serka;

public abstract class PackageItemBase(int itemId) : ItemBase(itemId);

public sealed class PackageItem_OpenAuto(int itemId) : PackageItemBase(itemId);

public sealed class PackageItem_OepnManual(int itemId) : PackageItemBase(itemId);
