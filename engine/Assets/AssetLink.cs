namespace Engine;

/// <summary>An asset that a template names. Looked up when first needed, and again when it has gone since.</summary>
sealed class AssetLink(TemplateNode at, Type type, string name)
{
    Asset? found;
    bool complained;

    public TemplateNode At { get; } = at;
    public Type Type { get; } = type;
    public string Name { get; } = name;

    public Asset? Resolve()
    {
        if (found is { IsAlive: true }) return found;
        found = Assets.Find(Type, Name);
        if (found == null && !complained) Log.Error($"{At.File}({At.Line}): there is no {Type.Name.ToLowerInvariant()} '{Name}'.");
        complained = found == null;
        return found;
    }
}
