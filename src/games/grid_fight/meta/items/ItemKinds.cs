namespace Proj_serka;

/// <summary>
/// Main type of an item, as in <see cref="ItemModule.GameItemConfig.type1"/>. The enums below contain the subtypes in
/// <see cref="ItemModule.GameItemConfig.type2"/>.
/// </summary>
public enum ItemType { VirtualItem = 1, PackageItem = 9 }

public enum VirtualItem { Gold = 0, Diamond = 1, Skin = 3 }

public enum PackageItem { OpenAuto = 0, OepnManual = 2 }
