/*
 * Builds file lists from two helpers: GetSubFiles filters the files of one folder, and Walk
 * repeats that for all nested folders, collecting into one list. The public methods mainly choose
 * the predicate. For a missing folder, GetAllFiles, GetAllFilesExcept and GetSubFolders return
 * null and GetSubFiles returns an empty list, while the searches with a list of extensions throw.
 */
namespace GameFramework;

// Lists of files. Paths have "/" between their names; a folder's own files come before those of its folders.
public sealed partial class FileManager
{
    /// <summary>All files with an ending, in any letter case; all files for none. Null when there is no such folder.</summary>
    public List<string>? GetAllFiles(string folder, string extension)
    {
        if (!Directory.Exists(folder)) return null;
        var wanted = extension.ToLowerInvariant();
        // LowerExName may return null, which equals no wanted ending, so such a file is listed
        // only when the extension is empty.
        return Walk(folder, path => wanted.Length == 0 || LowerExName(path) == wanted);
    }

    /// <summary>
    /// Case matters here: "txt" doesn't exclude "a/b.TXT".
    /// </summary>
    public List<string>? GetAllFilesExcept(string folder, string extension) =>
        Directory.Exists(folder) ? Walk(folder, path => FilePathHelper.GetExName(path) != extension) : null;

    public List<string> GetAllFilesIncludeList(string folder, List<string> extensions)
    {
        // Lowers the entries in the caller's list itself, so it must be writable and not shared
        // with code that needs the original case.
        LowerAll(extensions);
        return Walk(folder, path => LowerExName(path) is { } ending && extensions.Contains(ending));
    }

    public List<string> GetAllFilesExceptList(string folder, List<string> extensions)
    {
        LowerAll(extensions);
        // The null check comes first, so files without a recognized ending are dropped, not kept.
        return Walk(folder, path => LowerExName(path) is { } ending && !extensions.Contains(ending));
    }

    /// <summary>Files directly in the folder, with exactly this ending.</summary>
    public List<string> GetSubFiles(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) == extension);
    public List<string> GetSubFilesExcept(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) != extension);

    public List<string>? GetSubFolders(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetDirectories(folder).Select(StringTools.ChangePathFormat)] : null;

    static List<string> GetSubFiles(string folder, Predicate<string> wanted) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder).Select(StringTools.ChangePathFormat).Where(path => wanted(path))] : [];

    static List<string> Walk(string folder, Predicate<string> wanted)
    {
        var found = new List<string>();
        Add(folder);
        return found;

        void Add(string from)
        {
            found.AddRange(GetSubFiles(from, wanted));
            foreach (var inner in Directory.GetDirectories(from)) Add(inner);
        }
    }

    static string? LowerExName(string path) => FilePathHelper.GetExName(path)?.ToLowerInvariant();

    static void LowerAll(List<string> extensions)
    {
        for (var i = 0; i < extensions.Count; i++) extensions[i] = extensions[i].ToLowerInvariant();
    }
}
