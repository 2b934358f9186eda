namespace GameFramework;

public enum CdnType { Old, New }

/// <summary>The development team of a game. Each team has its own folder on the content server.</summary>
public enum TeamType { Team2, Team3, Team4, Team5, Team6 }
