/*
 * Adds file operations around the core write path: whole-file writes go through
 * CreateOrReplaceFile or FileCryptoHelper, while moves, deletions and appends act on the disk
 * directly. The recursive searches share FindFilesRecursively, which asks GetSubFiles for the
 * matching files of each folder. Several methods treat a missing source as nothing to do, but the
 * searches that take a list of extensions need an existing folder.
 */
using System.Text;

namespace GameFramework;

// Members that only other games need.
public sealed partial class FileManager
{
    [KnownOutside] public void SaveFileByCode(string path, string text, Encoding encoding)
    {
        // Passing true removes a file that occupies the folder's name. CreateOrReplaceFile checks
        // the path again but passes false, so it would throw for such a file.
        CheckFileSavePath(path, true);
        // GetBytes never emits a byte order mark, so the preamble is put in front here. It is
        // empty for encodings without one.
        CreateOrReplaceFile(path, [.. encoding.GetPreamble(), .. encoding.GetBytes(text)]);
    }

    [KnownOutside] public void SaveAllLines(string path, string[] lines)
    {
        CheckFileSavePath(path, true);
        // The last line also ends with a line break, and an empty array writes an empty file.
        CreateOrReplaceFile(path, Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + Environment.NewLine))));
    }

    /// <summary>Appends a line to the file, and creates the file if necessary.</summary>
    [KnownOutside] public void SaveLine(string path, string line)
    {
        CheckFileSavePath(path, true);
        // Appends in place instead of using CreateOrReplaceFile, so the existing lines needn't be
        // read and rewritten.
        File.AppendAllText(path, line + Environment.NewLine);
    }

    /// <summary>
    /// Null means that the file is missing; an empty file gives an empty array.
    /// </summary>
    [KnownOutside] public string[]? ReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : null;
    [KnownOutside] public long GetFileSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    [KnownOutside] public void EncryptFile(string path) => FileCryptoHelper.EncryptFileInPlace(path);
    [KnownOutside] public void EncryptAssetBundle(string bundleName, string path, string? key) => FileCryptoHelper.ObfuscateBundleFile(bundleName, path, key);
    [KnownOutside] public bool SaveGameData(string path, string text) => FileCryptoHelper.SaveEncryptedText(path, text);
    [KnownOutside] public string ReadGameData(string path) => FileCryptoHelper.ReadEncryptedText(path);

    [KnownOutside] public void SaveWebGLFile(string key, string value)
    {
        CLog.Log($"调用小游戏存储数据：key[{key}] value[{value}]");
        KVNSDKManager.Instance.OtherPlatformSdk?.WebGlSetStringSync(key, value);
    }

    [KnownOutside] public string ReadWebGLFile(string key)
    {
        var value = KVNSDKManager.Instance.OtherPlatformSdk?.WebGlGetStringSync(key, "") ?? "";
        CLog.Log($"调用小游戏读取数据：key[{key}] value[{value}]");
        return value;
    }

    [KnownOutside] public bool IsDirectoryExists(string path) => Directory.Exists(path);
    [KnownOutside] public void CheckDirection(string folder) => Directory.CreateDirectory(folder);

    [KnownOutside] public void CopyFile(string source, string destination)
    {
        // Reading first matters: when "a/b" is copied to "a/b/c", the next call deletes the file
        // "a/b" to make room for the folder. ReadFileBytes also finds content that is still
        // waiting to be written.
        if (ReadFileBytes(source) is not { } bytes) return;
        CheckFileSavePath(destination, true);
        CreateOrReplaceFile(destination, bytes);
    }

    [KnownOutside] public void MoveFile(string source, string destination)
    {
        // File.Move creates no folders, so the destination's folder must exist already.
        if (File.Exists(source)) File.Move(source, destination, overwrite: true);
    }

    /// <summary>Moves a folder. The destination must not exist, or be an empty folder.</summary>
    [KnownOutside] public void MoveFolder(string source, string destination)
    {
        if (!Directory.Exists(source)) return;
        // Directory.Move needs a destination that doesn't exist but whose parent does. Creating
        // the folder supplies missing parents, and deleting it again frees the name. This deletion
        // isn't recursive, so it throws for a folder with content before anything is moved.
        Directory.CreateDirectory(destination);
        Directory.Delete(destination);
        Directory.Move(source, destination);
    }

    [KnownOutside] public void DeleteFile(string path) => DelFile(path);

    [KnownOutside] public void DelFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Deletes a folder, even if its files are write-protected.</summary>
    [KnownOutside] public void DelDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
        {
            // On Windows, File.Delete throws for a read-only file, so the attributes are reset
            // first.
            File.SetAttributes(file, FileAttributes.Normal);
            File.Delete(file);
        }
        foreach (var inner in Directory.GetDirectories(folder)) DelDir(inner);
        // Works only on an empty folder, so it must follow both loops.
        Directory.Delete(folder);
    }

    /// <summary>Deletes all subfolders that contain no files. Returns true if the folder itself was empty and is deleted, too.</summary>
    [KnownOutside] public bool RemoveEmptyDirectory(string folder) => Utility.Path.RemoveEmptyDirectory(folder);

    /// <summary>
    /// Returns all files with this extension, in upper or lower case, also in subfolders. Returns all files if
    /// <paramref name="extension"/> is empty, and null if the folder doesn't exist.
    /// </summary>
    [KnownOutside] public List<string>? GetAllFiles(string folder, string extension)
    {
        if (!Directory.Exists(folder)) return null;
        var wanted = extension.ToLowerInvariant();
        // The extension is given without its dot: "TXT" becomes "txt" and matches "a/b.TXT", while
        // ".txt" matches nothing.
        return FindFilesRecursively(folder, path => wanted.Length == 0 || GetLowercaseExtension(path) == wanted);
    }

    /// <summary>
    /// Compares letter case exactly, so excluding "txt" keeps "a/b.TXT". Files for which GetExName
    /// returns null are kept.
    /// </summary>
    [KnownOutside] public List<string>? GetAllFilesExcept(string folder, string extension) =>
        Directory.Exists(folder) ? FindFilesRecursively(folder, path => FilePathHelper.GetExName(path) != extension) : null;

    [KnownOutside] public List<string> GetAllFilesIncludeList(string folder, List<string> extensions)
    {
        // Changes the caller's own list, which stays in lower case afterwards.
        LowercaseExtensionsInPlace(extensions);
        return FindFilesRecursively(folder, path => GetLowercaseExtension(path) is { } ending && extensions.Contains(ending));
    }

    [KnownOutside] public List<string> GetAllFilesExceptList(string folder, List<string> extensions)
    {
        LowercaseExtensionsInPlace(extensions);
        // A path without a recognized ending is left out here too, unlike in GetAllFilesExcept.
        return FindFilesRecursively(folder, path => GetLowercaseExtension(path) is { } ending && !extensions.Contains(ending));
    }

    /// <summary>Returns the files in the folder, without its subfolders, that have exactly this extension.</summary>
    [KnownOutside] public List<string> GetSubFiles(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) == extension);
    [KnownOutside]
    public List<string> GetSubFilesExcept(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) != extension);

    [KnownOutside] public List<string>? GetSubFolders(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetDirectories(folder).Select(StringTools.ChangePathFormat)] : null;

    /// <summary>
    /// Paths are converted before the filter runs, so the predicate sees the same form that the
    /// caller receives.
    /// </summary>
    static List<string> GetSubFiles(string folder, Predicate<string> wanted) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder).Select(StringTools.ChangePathFormat).Where(path => wanted(path))] : [];

    static List<string> FindFilesRecursively(string folder, Predicate<string> wanted)
    {
        var found = new List<string>();
        Add(folder);
        return found;

        void Add(string from)
        {
            found.AddRange(GetSubFiles(from, wanted));
            // Throws if the starting folder is missing, although GetSubFiles returns an empty list
            // for it.
            foreach (var inner in Directory.GetDirectories(from)) Add(inner);
        }
    }

    static string? GetLowercaseExtension(string path) => FilePathHelper.GetExName(path)?.ToLowerInvariant();

    static void LowercaseExtensionsInPlace(List<string> extensions)
    {
        for (var i = 0; i < extensions.Count; i++) extensions[i] = extensions[i].ToLowerInvariant();
    }
}
