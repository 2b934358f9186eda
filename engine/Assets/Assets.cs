namespace Engine;

/// <summary>All open packages, in the order in which they were opened.</summary>
public static class Assets
{
    static readonly List<AssetPackage> open = [];
    static string builtInFolder = "";

    /// <summary>
    /// The asset of that name and type in any open package, the latest opened first; none when nobody has it.
    /// A name may carry as much of its folders as is wanted: "Keep2", "Models/Keep2". Sprites are found by their
    /// own name inside their atlas: "Common/green".
    /// </summary>
    public static T? Find<T>(string name, string kind = "") where T : Asset => (T?)Find(typeof(T), name, kind);

    internal static Asset? Find(Type type, string name, string kind = "")
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (open[i].Find(type, name, kind) is { } found) return found;
        return null;
    }

    /// <summary>Ends every package but the built-in ones, with all that was loaded from it.</summary>
    public static void UnloadAll()
    {
        foreach (var package in open.ToArray())
            if (!package.IsBuiltIn) package.Unload();
    }

    internal static void Add(AssetPackage package) => open.Add(package);
    internal static void Remove(AssetPackage package) => open.Remove(package);

    /// <summary>Opens the packages that the program needs before any game is chosen.</summary>
    internal static void OpenBuiltIn()
    {
        UnloadAll();
        open.ForEach(static package => package.Forget());
        var folder = Path.Combine(App.ContentFolder, "builtin");
        // A process that plays one game after the other, as the tests do, opens them only once.
        if (folder == builtInFolder) return;
        while (open.Count > 0) open[^1].Unload();
        builtInFolder = folder;
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*.pack", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            AssetPackage.OpenInPlace(file);
    }
}
