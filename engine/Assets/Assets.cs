namespace Engine;

/// <summary>Finds assets in all open packages. Packages are kept in the order in which they were opened.</summary>
public static class Assets
{
    static readonly List<AssetPackage> open = [];
    static string builtInFolder = "";

    /// <summary>
    /// Returns the asset with this name and type, or null if no open package contains it. The package that was opened last is
    /// searched first. The name can include any number of its folders: "Keep2" or "Models/Keep2". Sprites are found by the names of
    /// their atlas and their own: "Common/green". If <paramref name="kind"/> is set, only files with this extension count.
    /// </summary>
    public static T? Find<T>(string name, string kind = "") where T : Asset => (T?)Find(typeof(T), name, kind);

    internal static Asset? Find(Type type, string name, string kind = "")
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (open[i].Find(type, name, kind) is { } found) return found;
        return null;
    }

    /// <summary>Unloads all packages except the built-in ones, and disposes their assets.</summary>
    public static void UnloadAllExceptBuiltIn()
    {
        foreach (var package in open.ToArray())
            if (!package.IsBuiltIn) package.Unload();
    }

    internal static void Add(AssetPackage package) => open.Add(package);
    internal static void Remove(AssetPackage package) => open.Remove(package);

    /// <summary>Opens the built-in packages, which the program needs before a game is chosen. Unloads all others.</summary>
    internal static void ResetToBuiltInPackages()
    {
        UnloadAllExceptBuiltIn();
        open.ForEach(static package => package.DisposeAssets());
        var folder = Path.Combine(App.ContentFolder, "builtin");
        // Keep the built-in packages open if they are already: tests start the game many times in one process.
        if (folder == builtInFolder) return;
        while (open.Count > 0) open[^1].Unload();
        builtInFolder = folder;
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*.pack", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            AssetPackage.OpenAsBuiltIn(file);
    }
}
