namespace Proj_rivo.Home;

/// <summary>A page for something that is still to come.</summary>
[KnownOutside("Holds the place of pages that a game adds later.")]
public sealed class UnknownTabUI : BaseUI;
