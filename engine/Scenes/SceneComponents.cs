namespace Engine;

sealed class SceneComponents : IComponentList
{
    public void AddComponentTypes()
    {
        ComponentTypes.AddBaseClass<Component>()
            .With("enabled", c => c.Enabled, (c, v) => c.Enabled = v);
        ComponentTypes.Add<Outlets>("outlets")
            .With("names", o => o.Names, (o, v) => o.Names = v)
            .With("objects", o => o.Objects, (o, v) => o.Objects = v);
        ComponentTypes.Add<RectTransform>("rect-transform")
            .With("pivot", a => a.Pivot, (a, v) => a.Pivot = v)
            .With("anchor-min", a => a.AnchorMin, (a, v) => a.AnchorMin = v)
            .With("anchor-max", a => a.AnchorMax, (a, v) => a.AnchorMax = v)
            .With("offset-min", a => a.OffsetMin, (a, v) => a.OffsetMin = v)
            .With("offset-max", a => a.OffsetMax, (a, v) => a.OffsetMax = v);
    }
}
