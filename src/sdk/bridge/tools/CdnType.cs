namespace GameFramework;

public enum CdnType { Old, New }

/// <summary>Whose folder on the content server holds a game.</summary>
public enum TeamType { Team2, Team3, Team4, Team5, Team6 }
