using System.Runtime.Loader;

namespace Packer;

/// <summary>Loads the game's assembly and registers its components and table classes, so that the packer can check content that uses them.</summary>
static class GameComponents
{
    public static void AddFromAssembly(string assembly, IEnumerable<string> needed)
    {
        var places = needed.ToLookup(static file => Path.GetFileNameWithoutExtension(file));
        AssemblyLoadContext.Default.Resolving += (context, name) => places[name.Name!].FirstOrDefault() is { } file ? context.LoadFromAssemblyPath(file) : null;
        var game = AssemblyLoadContext.Default.LoadFromAssemblyPath(Path.GetFullPath(assembly));
        foreach (var list in ComponentListAttribute.CreateLists(game)) list.AddComponentTypes();
        RowClasses.Add(game);
    }
}
