namespace Proj_rivo.Home;

/// <summary>An empty page for a feature that doesn't exist yet.</summary>
[KnownOutside("A placeholder for pages that a game adds later.")]
public sealed class UnknownTabUI : BaseUI;
