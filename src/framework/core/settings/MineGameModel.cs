namespace GameFramework;

/// <summary>The game mode that is reported to analytics.</summary>
public enum MineGameModel { None, LevelModel, InterminableModel, PVPModel, Customize }
