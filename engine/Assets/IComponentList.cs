using System.Reflection;

namespace Engine;

/// <summary>
/// Registers the components of one assembly. They must be public and have a constructor without parameters. The assembly declares its
/// lists with [assembly: ComponentList(typeof(...))], so that the packer finds them, too.
/// </summary>
public interface IComponentList
{
    void AddComponentTypes();
}

[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ComponentListAttribute(Type list) : Attribute
{
    /// <summary>Creates the component lists that an assembly declares.</summary>
    public static IReadOnlyList<IComponentList> CreateLists(Assembly assembly) =>
        [.. assembly.GetCustomAttributes<ComponentListAttribute>().Select(static a => a.Create())];

    IComponentList Create() => (IComponentList)Activator.CreateInstance(list)!;
}
