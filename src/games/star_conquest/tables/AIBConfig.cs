namespace Proj_rivo;

/// <summary>The computer camps of the installations that try others.</summary>
public sealed class AIBConfig : AIConfig;
