namespace Packer;

/// <summary>Packs the content folder into asset packages. Only writes packages whose sources have changed.</summary>
static class ContentPacker
{
    const string Start = "builtin", Shared = "shared";

    /// <summary>
    /// Checks and packs all content. Returns the number of written packages. If the content has errors, writes nothing and returns 0. The folders of
    /// <paramref name="otherGames"/> can be outside of the content folder.
    /// </summary>
    public static int PackContent(string content, string output, Problems problems, params string[] otherGames)
    {
        var start = new Scope(content, Start, null, problems);
        var games = Directory.EnumerateDirectories(content).Select(static folder => Path.GetFileName(folder))
            .Where(static name => name is not (Start or Shared)).Order(StringComparer.Ordinal)
            .Concat(otherGames).Select(name => new Scope(content, name, start, problems)).ToArray();
        foreach (var scope in games.Prepend(start)) scope.CheckContentAndAddDependencies(problems);
        if (problems.Any) return 0;

        var made = UpdatePackages(start, Path.Combine(output, Start), problems);
        foreach (var game in games)
        {
            var folder = Path.Combine(output, App.ContentPlatform.ToString(), game.Name);
            made += UpdatePackages(game, folder, problems);
            if (!problems.Any) GameFiles.WriteLists(game, folder);
        }
        // JSON files directly in the content folder aren't packed, because the program reads them as plain files.
        Directory.CreateDirectory(output);
        foreach (var file in Directory.EnumerateFiles(content, "*.json")) File.Copy(file, Path.Combine(output, Path.GetFileName(file)), overwrite: true);
        return made;
    }

    static int UpdatePackages(Scope scope, string folder, Problems problems)
    {
        var made = 0;
        Parallel.ForEach(scope.Packages, package =>
        {
            var (path, key) = (Path.Combine(folder, package.FileName), package.CalculateSourceHash());
            if (PackageFile.IsUpToDate(path, key)) return;
            using var file = new PackageFile(path, key);
            package.Folder.Maker.WriteAssets(package, file, problems);
            if (problems.Any) return;
            file.Save();
            Interlocked.Increment(ref made);
        });
        DeleteUnusedPackages(folder, [.. scope.Packages.Select(package => Path.GetFullPath(Path.Combine(folder, package.FileName))),
            Path.GetFullPath(Path.Combine(folder, GameFiles.DependencyFile))]);
        return made;
    }

    static void DeleteUnusedPackages(string folder, HashSet<string> wanted)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.pack", SearchOption.AllDirectories))
            if (!wanted.Contains(Path.GetFullPath(file))) File.Delete(file);
    }
}
