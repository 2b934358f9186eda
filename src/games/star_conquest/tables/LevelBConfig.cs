namespace Proj_rivo;

/// <summary>The levels of the installations that try others.</summary>
public sealed class LevelBConfig : LevelConfig;
