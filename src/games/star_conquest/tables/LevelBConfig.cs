namespace Proj_rivo;

/// <summary>The variant of <see cref="LevelConfig"/> for one of the test groups.</summary>
public sealed class LevelBConfig : LevelConfig;
