namespace GameFramework;

/// <summary>How the player pays for a tool: not at all, by watching an advert, with one of a limited number of uses, or with game money.</summary>
[KnownOutside("For tables of other games, which contain these names.")]
public enum ToolCostType { UnlimitedUse, AD, UseCount, Currency }
