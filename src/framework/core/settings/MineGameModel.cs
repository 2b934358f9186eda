namespace GameFramework;

/// <summary>The kind of run that analytics are told of.</summary>
public enum MineGameModel { None, LevelModel, InterminableModel, PVPModel, Customize }
