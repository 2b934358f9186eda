using System.Text;

namespace GameFramework;

/// <summary>
/// Reads and writes files for the framework and the games. A write either replaces the whole file or, if it fails, leaves
/// the old file unchanged.
/// </summary>
[KnownOutside]
public sealed class FileManager
{
    const double SecondsBetweenNotices = 3;

    static FileManager? instance;

    double nextNotice;

    static FileManager()
    {
        SafeFile.Failed += static () => Instance.ShowSaveErrorToast();
        App.Exited += static () => instance = null;
    }

    FileManager() { }

    public static FileManager Instance => instance ??= new();

    /// <summary>Writes a text in UTF-8 or in the system's default encoding. On failure shows a message to the player and returns false.</summary>
    public bool SaveFile(string path, string text, bool utf8 = true) => SaveFileBytes(path, GetUtf8OrDefaultEncoding(utf8).GetBytes(text));

    public bool SaveFileBytes(string path, byte[] bytes)
    {
        try
        {
            CreateOrReplaceFile(path, bytes);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            LogAndShowSaveFailure(failure);
            return false;
        }
    }

    /// <summary>Does the same as <see cref="SaveFileBytes"/>, but never throws, and also reports failures to analytics.</summary>
    public bool SaveFileBytesSafe(string path, byte[] bytes)
    {
        try
        {
            CreateOrReplaceFile(path, bytes);
            return true;
        }
        catch (Exception failure)
        {
            LogAndShowSaveFailure(failure);
            ReportManager.Instance?.Reportclient_error(1005, $"path={path}  tempFilePath={path}.temp exceptionName={failure.GetType().Name}");
            return false;
        }
    }

    public void SaveFileByCode(string path, string text, Encoding encoding)
    {
        CheckFileSavePath(path, true);
        CreateOrReplaceFile(path, [.. encoding.GetPreamble(), .. encoding.GetBytes(text)]);
    }

    public void SaveAllLines(string path, string[] lines)
    {
        CheckFileSavePath(path, true);
        CreateOrReplaceFile(path, Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + Environment.NewLine))));
    }

    /// <summary>Appends a line to the file, and creates the file if necessary.</summary>
    public void SaveLine(string path, string line)
    {
        CheckFileSavePath(path, true);
        File.AppendAllText(path, line + Environment.NewLine);
    }

    /// <summary>Returns the text of a file, or an empty text if the file doesn't exist.</summary>
    public string ReadFileText(string path, bool utf8 = true)
    {
        using var reader = new StreamReader(new MemoryStream(ReadFileBytes(path) ?? []), GetUtf8OrDefaultEncoding(utf8));
        return reader.ReadToEnd();
    }

    /// <summary>Returns the content of a file, or null if it doesn't exist.</summary>
    public byte[]? ReadFileBytes(string path) => UnsavedFiles.Find(path) ?? (File.Exists(path) ? File.ReadAllBytes(path) : null);
    public string[]? ReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : null;
    public long GetFileSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    void CreateOrReplaceFile(string path, byte[] bytes)
    {
        UnreadableFiles.RenameOrThrowBeforeWrite(path);
        UnsavedFiles.WriteGroupOf(path);
        CheckFileSavePath(path, false);
        SafeFile.Write(path, bytes);
    }

    void LogAndShowSaveFailure(Exception failure)
    {
        CLog.Error("存储数据发生异常：" + (failure is IOException or UnauthorizedAccessException ? failure.Message : failure));
        ShowSaveErrorToast();
    }

    void ShowSaveErrorToast()
    {
        UnsavedFiles.ScheduleRetry();
        if (Clock.Time <= nextNotice) return;
        nextNotice = Clock.Time + SecondsBetweenNotices;
        SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveDataError"));
    }

    static Encoding GetUtf8OrDefaultEncoding(bool utf8) => utf8 ? new UTF8Encoding(false) : Encoding.Default;

    // Encrypted files, and the storage of mini-game platforms

    public bool SaveFileByEncrypt(string path, string text, bool utf8 = true) => FileCryptoHelper.SaveTextEncrypted(path, text);
    public string ReadFilByEncrypt(string path) => FileCryptoHelper.ReadTextDecrypted(path);
    public string DecryptString(byte[] bytes) => FileCryptoHelper.DecryptBytesToText(bytes);
    public void EncryptFile(string path) => FileCryptoHelper.EncryptFileInPlace(path);
    public void EncryptAssetBundle(string bundleName, string path, string? key) => FileCryptoHelper.ObfuscateBundleFile(bundleName, path, key);
    public bool SaveGameData(string path, string text) => FileCryptoHelper.SaveEncryptedText(path, text);
    public string ReadGameData(string path) => FileCryptoHelper.ReadEncryptedText(path);

    public void SaveWebGLFile(string key, string value)
    {
        CLog.Log($"调用小游戏存储数据：key[{key}] value[{value}]");
        KVNSDKManager.Instance.OtherPlatformSdk?.WebGlSetStringSync(key, value);
    }

    public string ReadWebGLFile(string key)
    {
        var value = KVNSDKManager.Instance.OtherPlatformSdk?.WebGlGetStringSync(key, "") ?? "";
        CLog.Log($"调用小游戏读取数据：key[{key}] value[{value}]");
        return value;
    }

    // Copying, moving and deleting files and folders

    public bool IsFileExists(string path) => UnsavedFiles.Find(path) != null || File.Exists(path);
    public bool IsDirectoryExists(string path) => Directory.Exists(path);
    public void CheckDirection(string folder) => Directory.CreateDirectory(folder);

    /// <summary>Creates the folder of a file. If <paramref name="delete"/> is true, deletes a file that has the folder's name.</summary>
    public void CheckFileSavePath(string path, bool delete)
    {
        var end = path.LastIndexOf('/');
        if (end < 0) end = path.LastIndexOf('\\');
        if (end <= 0) return;
        var folder = path[..end];
        if (delete) DelFile(folder);
        Directory.CreateDirectory(folder);
    }

    public void CopyFile(string source, string destination)
    {
        if (ReadFileBytes(source) is not { } bytes) return;
        CheckFileSavePath(destination, true);
        CreateOrReplaceFile(destination, bytes);
    }

    public void MoveFile(string source, string destination)
    {
        if (File.Exists(source)) File.Move(source, destination, overwrite: true);
    }

    /// <summary>Moves a folder. The destination must not exist, or be an empty folder.</summary>
    public void MoveFolder(string source, string destination)
    {
        if (!Directory.Exists(source)) return;
        Directory.CreateDirectory(destination);
        Directory.Delete(destination);
        Directory.Move(source, destination);
    }

    public void DelFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    public void DeleteFile(string path) => DelFile(path);

    public void DelFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Deletes a folder, even if its files are write-protected.</summary>
    public void DelDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
        {
            File.SetAttributes(file, FileAttributes.Normal);
            File.Delete(file);
        }
        foreach (var inner in Directory.GetDirectories(folder)) DelDir(inner);
        Directory.Delete(folder);
    }

    /// <summary>Deletes the content of a folder, but not the folder itself.</summary>
    public void DeletDir(string folder)
    {
        UnsavedFiles.Discard(folder);
        if (!Directory.Exists(folder)) return;
        try
        {
            foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
            foreach (var inner in Directory.GetDirectories(folder)) Directory.Delete(inner, recursive: true);
        }
        catch (Exception failure)
        {
            CLog.Log("删除文件夹发生异常=" + failure);
        }
    }

    /// <summary>Deletes all subfolders that contain no files. Returns true if the folder itself was empty and is deleted, too.</summary>
    public bool RemoveEmptyDirectory(string folder) => Utility.Path.RemoveEmptyDirectory(folder);

    // Lists of files. Paths use "/" as separator. The files of a folder come before those of its subfolders.

    /// <summary>
    /// Returns all files with this extension, in upper or lower case, also in subfolders. Returns all files if
    /// <paramref name="extension"/> is empty, and null if the folder doesn't exist.
    /// </summary>
    public List<string>? GetAllFiles(string folder, string extension)
    {
        if (!Directory.Exists(folder)) return null;
        var wanted = extension.ToLowerInvariant();
        return FindFilesRecursively(folder, path => wanted.Length == 0 || GetLowercaseExtension(path) == wanted);
    }

    public List<string>? GetAllFilesExcept(string folder, string extension) =>
        Directory.Exists(folder) ? FindFilesRecursively(folder, path => FilePathHelper.GetExName(path) != extension) : null;

    public List<string> GetAllFilesIncludeList(string folder, List<string> extensions)
    {
        LowercaseExtensionsInPlace(extensions);
        return FindFilesRecursively(folder, path => GetLowercaseExtension(path) is { } ending && extensions.Contains(ending));
    }

    public List<string> GetAllFilesExceptList(string folder, List<string> extensions)
    {
        LowercaseExtensionsInPlace(extensions);
        return FindFilesRecursively(folder, path => GetLowercaseExtension(path) is { } ending && !extensions.Contains(ending));
    }

    /// <summary>Returns the files in the folder, without its subfolders, that have exactly this extension.</summary>
    public List<string> GetSubFiles(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) == extension);
    public List<string> GetSubFilesExcept(string folder, string extension) => GetSubFiles(folder, path => FilePathHelper.GetExName(path) != extension);

    public List<string>? GetSubFolders(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetDirectories(folder).Select(StringTools.ChangePathFormat)] : null;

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
            foreach (var inner in Directory.GetDirectories(from)) Add(inner);
        }
    }

    static string? GetLowercaseExtension(string path) => FilePathHelper.GetExName(path)?.ToLowerInvariant();

    static void LowercaseExtensionsInPlace(List<string> extensions)
    {
        for (var i = 0; i < extensions.Count; i++) extensions[i] = extensions[i].ToLowerInvariant();
    }
}
