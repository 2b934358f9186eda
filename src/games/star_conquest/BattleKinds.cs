namespace Proj_rivo;

/// <summary>The numbers of <see cref="SoldierClass"/> under misleading names: `Attack` is the number of general soldiers.</summary>
public enum ShipTypeEnum { None, Attack, Defense, Reinforce, Occupy }

[KnownOutside("Names of formations in levels of other games.")]
public enum ShipPosEnum { None, Center, TwoFlanks, Top, Bottom, TwoFlankCopy = 20 }

/// <summary>The status effects of a tower.</summary>
public enum BaseState { Normal, Ice, Dizzy, Rain, Fire }

public enum StarType { None, Tower, Boss }

public enum LevelType { Normal, Guide, Boss }

public enum StoreType { Normal, ProfitBag, CoinsBag, LimitedBag, NoAds }
