namespace Engine;

public sealed class SpriteAtlas(IReadOnlyDictionary<string, Sprite> sprites) : Asset
{
    /// <summary>
    /// A template wants a sprite of an atlas that isn't open. Who can get the atlas, by this name, hands it over, or
    /// none, at once or later.
    /// </summary>
    public static event Action<string, Action<SpriteAtlas?>>? Requested;

    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);

    /// <summary>False when nobody can get any.</summary>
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
