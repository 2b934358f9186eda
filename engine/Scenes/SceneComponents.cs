/*
 * Registers component attributes by name, each with a getter and a setter.
 */
namespace Engine;

sealed class SceneComponents : IComponentList
{
    public void AddComponentTypes()
    {
        ComponentTypes.AddBaseClass<Component>()
            .With("enabled", c => c.Enabled, (c, v) => c.Enabled = v);
        // Outlets.Find pairs the two arrays by index, so their order must match.
        ComponentTypes.Add<Outlets>("outlets")
            .With("names", o => o.Names, (o, v) => o.Names = v)
            .With("objects", o => o.Objects, (o, v) => o.Objects = v);
    }
}
