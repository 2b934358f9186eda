using System.Reflection;
using GameFramework;

namespace Packer;

/// <summary>The classes of the tables' rows, from the game's own assembly.</summary>
static class RowClasses
{
    static readonly HashSet<Type> known = [];

    public static void Add(Assembly assembly) =>
        known.UnionWith(assembly.GetTypes().Where(static type => typeof(ITableRow).IsAssignableFrom(type) && type is { IsAbstract: false, IsGenericType: false }));

    /// <summary>The game's own class of a table comes before the framework's.</summary>
    public static IReadOnlyList<Type> Of(string game, string table) =>
        [.. known.Where(type => TableAttribute.Of(type) == table && (IsOf(game, type) || type.Namespace == typeof(PlainJson).Namespace)).OrderByDescending(type => IsOf(game, type))];

    static bool IsOf(string game, Type type) => type.Namespace == game || type.Namespace?.StartsWith(game + ".", StringComparison.Ordinal) == true;
}
