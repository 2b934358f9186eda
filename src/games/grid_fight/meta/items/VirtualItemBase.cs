using ItemModule;

namespace Proj_serka;

public abstract class VirtualItemBase(int itemId) : ItemBase(itemId);

public sealed class VirtualItem_Gold(int itemId) : VirtualItemBase(itemId);

public sealed class VirtualItem_Diamond(int itemId) : VirtualItemBase(itemId);

public sealed class VirtualItem_Skin(int itemId) : VirtualItemBase(itemId);
