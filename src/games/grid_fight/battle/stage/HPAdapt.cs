namespace Proj_serka;

/// <summary>Keeps an object from turning with its parent.</summary>
public sealed class HPAdapt : Component;
