namespace Proj_rivo.Home;

/// <summary>The pause of a battle.</summary>
public sealed class Proj_peloPauseUI : BaseUI;
