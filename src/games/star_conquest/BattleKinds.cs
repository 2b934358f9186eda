namespace Proj_rivo;

/// <summary>Names of others for <see cref="SoldierClass"/>, which mislead: `Attack` is the general's number.</summary>
[KnownOutside]
public enum ShipTypeEnum { None, Attack, Defense, Reinforce, Occupy }

[KnownOutside("Levels of other games name formations so.")]
public enum ShipPosEnum { None, Center, TwoFlanks, Top, Bottom, TwoFlankCopy = 20 }

/// <summary>What a tower suffers from.</summary>
public enum BaseState { Normal, Ice, Dizzy, Rain, Fire }

public enum StarType { None, Tower, Boss }

public enum LevelType { Normal, Guide, Boss }

public enum StoreType { Normal, ProfitBag, CoinsBag, LimitedBag }
