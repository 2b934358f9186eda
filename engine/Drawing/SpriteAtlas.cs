namespace Engine;

public sealed class SpriteAtlas(IReadOnlyDictionary<string, Sprite> sprites) : Asset
{
    /// <summary>
    /// Raised with the name of an atlas when a template needs a sprite from it and it isn't loaded. A listener that can load the
    /// atlas passes it to the callback, immediately or later. If loading fails, it passes null.
    /// </summary>
    public static event Action<string, Action<SpriteAtlas?>>? Requested;

    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);

    /// <summary>Requests an atlas by its name. Returns false if <see cref="Requested"/> has no listeners.</summary>
    internal static bool Request(string name, Action<SpriteAtlas?> answer)
    {
        Requested?.Invoke(name, answer);
        return Requested != null;
    }

    protected override void OnDispose()
    {
        foreach (var sprite in Sprites.Values) sprite.Dispose();
    }
}
