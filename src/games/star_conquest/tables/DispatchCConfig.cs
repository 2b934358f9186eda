namespace Proj_rivo;

/// <summary>The variant of <see cref="DispatchConfig"/> for one of the test groups.</summary>
public sealed class DispatchCConfig : DispatchConfig;
