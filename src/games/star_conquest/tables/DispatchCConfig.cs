namespace Proj_rivo;

/// <summary>The towers of the installations that try others.</summary>
public sealed class DispatchCConfig : DispatchConfig;
