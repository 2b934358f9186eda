namespace Engine;

/// <summary>A component in a template, with the parsed values of its attributes.</summary>
sealed class ComponentPlan(ComponentType type)
{
    readonly List<Action<Component>> values = [];
    readonly List<(ComponentProperty Attribute, AssetLink[] Assets)> assets = [];

    public ComponentType Type { get; } = type;
    /// <summary>Attributes that refer to other objects of the template. They are set once all objects exist.</summary>
    public List<(TemplateNode At, ComponentProperty Attribute, string Text)> Links { get; } = [];
    /// <summary>The table rows to which attributes refer. The packer checks that they exist.</summary>
    public List<(TemplateNode At, string Table, string Row)> Rows { get; } = [];
    public IEnumerable<AssetLink> Assets => assets.SelectMany(static a => a.Assets);

    public void AddAttribute(TemplateNode at, string name, string text, TemplateErrorHandler reportError)
    {
        if (!Type.TryGetAttribute(name, out var attribute)) reportError(at, $"'{Type.Name}' has no '{name}'.");
        else if (attribute.IsObject) Links.Add((at, attribute, text));
        else if (attribute.IsAsset) assets.Add((attribute, [.. TextValue.Split(text).Select(asset => new AssetLink(at, attribute.Element, asset))]));
        else
        {
            if (attribute.Table != null) Rows.Add((at, attribute.Table, text));
            try { values.Add(attribute.CreateSetterForValue(TextValue.ParseAs(attribute.ValueType, text))); }
            catch (FormatException failure) { reportError(at, $"{name}: {failure.Message}"); }
        }
    }

    public void AddOrUpdateComponentOn(SceneObject target)
    {
        var component = target.Get(Type.Type) is { } there && there.GetType() == Type.Type ? there : target.Add(Type.Create());
        foreach (var (attribute, links) in assets)
            attribute.SetValue(component, attribute.CreateValueFromElements(links.Length, (i, _) => links[i].FindAssetOrRequestAtlas(component, attribute)));
        foreach (var set in values) set(component);
    }
}
