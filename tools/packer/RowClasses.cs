using System.Reflection;
using GameFramework;

namespace Packer;

/// <summary>The classes of table rows in the game's assembly.</summary>
static class RowClasses
{
    static readonly string[] sharedModules = ["ItemModule", "CommonGameModule"];
    static readonly HashSet<Type> known = [];

    public static void Add(Assembly assembly) =>
        known.UnionWith(assembly.GetTypes()
            .Where(static type => typeof(ITableRow).IsAssignableFrom(type) && type is { IsAbstract: false, IsGenericType: false }));

    /// <summary>
    /// Returns the classes that read a table: first the game's own class (or that of a shared module, if the game has none), then always the framework's class,
    /// if there is one.
    /// </summary>
    public static IReadOnlyList<Type> FindClasses(string game, string table)
    {
        var types = known.Where(type => TableAttribute.GetTableName(type) == table).ToArray();
        var own = types.Where(type => IsInNamespace(game, type)).ToArray();
        if (own.Length == 0) own = [.. types.Where(static type => sharedModules.Any(module => IsInNamespace(module, type)))];
        return [.. own, .. types.Where(static type => type.Namespace == typeof(PlainJson).Namespace)];
    }

    static bool IsInNamespace(string space, Type type) => type.Namespace == space || type.Namespace?.StartsWith(space + ".", StringComparison.Ordinal) == true;
}
