namespace Engine;

/// <summary>An asset that a template names. Looked up when first needed, and again when it has gone since.</summary>
sealed class AssetLink(TemplateNode at, Type type, string name)
{
    Asset? found;
    bool complained;

    public TemplateNode At { get; } = at;
    public Type Type { get; } = type;
    public string Name { get; } = name;

    /// <summary>None when nobody has it. A sprite may then still come with its atlas, and is set where it was wanted.</summary>
    public Asset? Resolve(Component target, ComponentProperty attribute)
    {
        if (found is { IsAlive: true }) return found;
        found = Assets.Find(Type, Name);
        if (found == null && !RequestAtlas(target, attribute)) LogMissing();
        return found;
    }

    bool RequestAtlas(Component target, ComponentProperty attribute)
    {
        if (Type != typeof(Sprite) || attribute.ValueType.IsArray || Name.Split('/') is not [.., var atlas, var sprite]) return false;
        return SpriteAtlas.Request(atlas, answer =>
        {
            found = answer?.Find(sprite);
            if (found == null) LogMissing();
            else if (target.IsAlive) attribute.Set(target, found);
        });
    }

    void LogMissing()
    {
        if (!complained) Log.Error($"{At.File}({At.Line}): there is no {Type.Name.ToLowerInvariant()} '{Name}'.");
        complained = true;
    }
}
