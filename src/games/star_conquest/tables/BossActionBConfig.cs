namespace Proj_rivo;

/// <summary>The bosses of the installations that try others.</summary>
public sealed class BossActionBConfig : BossConfig;
