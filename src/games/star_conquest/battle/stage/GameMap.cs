namespace Proj_rivo;

/// <summary>Stretches the map's background over the screen.</summary>
public sealed class GameMap : Component;
