using System.Reflection;

namespace Engine;

/// <summary>
/// Tells the components of one assembly: public, with a constructor without arguments. The assembly names
/// its lists, so that the packer finds them too: [assembly: ComponentList(typeof(...))].
/// </summary>
public interface IComponentList
{
    void AddAll();
}

[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ComponentListAttribute(Type list) : Attribute
{
    /// <summary>The lists that an assembly names.</summary>
    public static IReadOnlyList<IComponentList> Of(Assembly assembly) =>
        [.. assembly.GetCustomAttributes<ComponentListAttribute>().Select(static a => a.Create())];

    IComponentList Create() => (IComponentList)Activator.CreateInstance(list)!;
}
