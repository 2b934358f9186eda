namespace Engine;

/// <summary>One component of a template's object with the values that it gets.</summary>
sealed class ComponentPlan(ComponentType type)
{
    readonly List<Action<Component>> values = [];
    readonly List<(ComponentProperty Attribute, AssetLink[] Assets)> assets = [];

    public ComponentType Type { get; } = type;
    /// <summary>Attributes that want objects; they are set when the whole branch is there.</summary>
    public List<(TemplateNode At, ComponentProperty Attribute, string Text)> Links { get; } = [];
    /// <summary>Rows of tables that are named.</summary>
    public List<(TemplateNode At, string Table, string Row)> Rows { get; } = [];
    public IEnumerable<AssetLink> Assets => assets.SelectMany(static a => a.Assets);

    public void Read(TemplateNode at, string name, string text, TemplateErrorHandler complain)
    {
        if (!Type.TryGet(name, out var attribute)) complain(at, $"'{Type.Name}' has no '{name}'.");
        else if (attribute.IsObject) Links.Add((at, attribute, text));
        else if (attribute.IsAsset) assets.Add((attribute, [.. TextValue.Split(text).Select(asset => new AssetLink(at, attribute.Element, asset))]));
        else
        {
            if (attribute.Table != null) Rows.Add((at, attribute.Table, text));
            try { values.Add(attribute.Always(TextValue.Read(attribute.ValueType, text))); }
            catch (FormatException failure) { complain(at, $"{name}: {failure.Message}"); }
        }
    }

    public void AddTo(SceneObject target)
    {
        var component = target.Get(Type.Type) is { } there && there.GetType() == Type.Type ? there : target.Add(Type.Create());
        foreach (var (attribute, links) in assets) attribute.Set(component, attribute.Gather(links.Length, (i, _) => links[i].Resolve(component, attribute)));
        foreach (var set in values) set(component);
    }
}
