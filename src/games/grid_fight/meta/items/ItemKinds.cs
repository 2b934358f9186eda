namespace Proj_serka;

/// <summary>The kinds of this game's items, by the two types of their rows.</summary>
public enum ItemType { VirtualItem = 1, PackageItem = 9 }

public enum VirtualItem { Gold = 0, Diamond = 1, Skin = 3 }

public enum PackageItem { OpenAuto = 0, OepnManual = 2 }
