namespace GameFramework;

/// <summary>How a tool of a game is paid for.</summary>
[KnownOutside("Tables of other games name the price of a tool so.")]
public enum ToolCostType { UnlimitedUse, AD, UseCount, Currency }
