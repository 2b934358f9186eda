namespace Proj_rivo;

/// <summary>The variant of <see cref="AIConfig"/> for one of the test groups.</summary>
public sealed class AIBConfig : AIConfig;
