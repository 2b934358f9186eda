namespace Proj_rivo.Home;

/// <summary>Shows how far the start has come.</summary>
public sealed class Proj_peloLoadingUI : BaseUI;
