namespace Proj_rivo;

/// <summary>The classes of soldiers and towers. Tables and code call them by number: 1 general, 2 defense, 3 attack.</summary>
public enum ShipTypeEnum { None, Attack, Defense, Reinforce, Occupy }

public enum ShipPosEnum { None, Center, TwoFlanks, Top, Bottom, TwoFlankCopy = 20 }

/// <summary>What a tower suffers from.</summary>
public enum BaseState { Normal, Ice, Dizzy, Rain, Fire }

public enum StarType { None, Tower, Boss }

public enum LevelType { Normal, Guide, Boss }

public enum StoreType { Normal, ProfitBag, CoinsBag, LimitedBag }
