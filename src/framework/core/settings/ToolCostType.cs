namespace GameFramework;

/// <summary>How a tool of a game is paid for.</summary>
public enum ToolCostType { UnlimitedUse, AD, UseCount, Currency }
