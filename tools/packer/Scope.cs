/*
 * Builds the packages of one scope from the files on disk. The constructor merges two folders,
 * assigns each file to a content folder, groups the files into packages and then indexes these.
 * Misplaced files are recorded as problems and left out, so that one run can report several. The
 * checks run as a separate step, because they need the finished index.
 */
namespace Packer;

/// <summary>
/// The content that is loaded together: the shared content, and that of the first screen or of one game. If both contain a file with the same
/// path, the shared one is ignored.
/// </summary>
sealed class Scope
{
    public string Name { get; }
    public IReadOnlyList<Package> Packages { get; }
    public AssetIndex Index { get; }

    public Scope(string content, string name, Scope? start, Problems problems)
    {
        Name = Path.GetFileName(name);
        var files = new SortedDictionary<string, SourceFile>(StringComparer.Ordinal);
        // The order matters: a later file replaces an earlier one with the same path, so "shared"
        // has to come first.
        foreach (var folder in new[] { "shared", name })
            foreach (var file in SourceFile.FindAll(Path.Combine(content, folder)))
                files[file.Path] = file;

        var groups = new SortedDictionary<string, (ContentFolder Folder, List<SourceFile> Files)>(StringComparer.Ordinal);
        foreach (var file in files.Values)
        {
            if (ContentFolder.All.FirstOrDefault(f => file.Path.StartsWith(f.Name, StringComparison.Ordinal)) is not { } folder)
            {
                // Files directly in the scope's folder have no slash in their path, and are
                // skipped without an error.
                if (file.Path.Contains('/')) problems.Add(file.FullPath, 1, $"'{file.Path[..file.Path.LastIndexOf('/')]}' is not a content folder.");
                continue;
            }
            if (!folder.Endings.Contains(file.Extension))
            {
                problems.Add(file.FullPath, 1, $"'{folder.Name}' can only contain {string.Join(" and ", folder.Endings)} files.");
                continue;
            }
            var package = folder.GetPackagePathForFile(file);
            // The tuple is copied, but its list is shared with the dictionary, so adding to it
            // below is enough.
            if (!groups.TryGetValue(package, out var group)) groups[package] = group = (folder, []);
            group.Files.Add(file);
        }
        Packages = [.. groups.Select(g => new Package(Name, g.Key, g.Value.Folder, g.Value.Files))];
        Index = new(Packages, start?.Index, problems);
    }

    public void CheckContentAndAddDependencies(Problems problems) =>
        Parallel.ForEach(Packages, package => package.Folder.Maker.CheckContentAndAddDependencies(package, Index, problems));
}
