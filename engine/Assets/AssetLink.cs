namespace Engine;

/// <summary>A template's reference to an asset by name. The asset is looked up on first use, and again if it was unloaded since then.</summary>
sealed class AssetLink(TemplateNode at, Type type, string name)
{
    Asset? found;
    bool hasLoggedError;

    public TemplateNode At { get; } = at;
    public Type Type { get; } = type;
    public string Name { get; } = name;

    /// <summary>
    /// Returns the asset, or null if no open package contains it. If a sprite is missing, its atlas is requested, and the sprite is
    /// assigned to the component as soon as the atlas is loaded.
    /// </summary>
    public Asset? FindAssetOrRequestAtlas(Component target, ComponentProperty attribute)
    {
        if (found is { IsAlive: true }) return found;
        found = Assets.Find(Type, Name);
        if (found == null && !TryRequestAtlas(target, attribute)) LogMissingAsset();
        return found;
    }

    bool TryRequestAtlas(Component target, ComponentProperty attribute)
    {
        if (Type != typeof(Sprite) || attribute.ValueType.IsArray || Name.Split('/') is not [.., var atlas, var sprite]) return false;
        return SpriteAtlas.Request(atlas, answer =>
        {
            found = answer?.Find(sprite);
            if (found == null) LogMissingAsset();
            else if (target.IsAlive) attribute.SetValue(target, found);
        });
    }

    void LogMissingAsset()
    {
        if (!hasLoggedError) Log.Error($"{At.File}({At.Line}): there is no {Type.Name.ToLowerInvariant()} '{Name}'.");
        hasLoggedError = true;
    }
}
