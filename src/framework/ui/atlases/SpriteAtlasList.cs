namespace GameFramework;

/// <summary>Keeps atlases loaded as long as the template that refers to them.</summary>
[KnownOutside("For templates of other games.")]
public sealed class SpriteAtlasList : Component
{
    public SpriteAtlas[] AtlasList { get; set; } = [];
}
