namespace GameFramework;

/// <summary>Up to here without the game servers: <see cref="None"/>; above it with them.</summary>
public enum AccountType { None = 10, TryGame = 1, OnlyLogin = 2, Tourist = 11, Account = 12 }
