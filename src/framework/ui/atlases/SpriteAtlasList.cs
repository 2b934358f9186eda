namespace GameFramework;

/// <summary>Keeps atlases open as long as the template that names them.</summary>
public sealed class SpriteAtlasList : Component
{
    public SpriteAtlas[] AtlasList { get; set; } = [];
}
