namespace GameFramework;

/// <summary>The kind of login. Values above <see cref="None"/> use the game servers.</summary>
public enum AccountType { None = 10, TryGame = 1, OnlyLogin = 2, Tourist = 11, Account = 12 }
