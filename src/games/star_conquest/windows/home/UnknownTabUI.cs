namespace Proj_rivo.Home;

/// <summary>A page for something that is still to come.</summary>
public sealed class UnknownTabUI : BaseUI;
