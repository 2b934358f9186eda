using System.Text;

namespace GameFramework;

/// <summary>
/// Reads and writes files for the framework and the games. A write either replaces the whole file or, if it fails, leaves
/// the old file unchanged.
/// </summary>
public sealed partial class FileManager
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

    /// <summary>Returns the text of a file, or an empty text if the file doesn't exist.</summary>
    public string ReadFileText(string path, bool utf8 = true)
    {
        using var reader = new StreamReader(new MemoryStream(ReadFileBytes(path) ?? []), GetUtf8OrDefaultEncoding(utf8));
        return reader.ReadToEnd();
    }

    /// <summary>Returns the content of a file, or null if it doesn't exist.</summary>
    public byte[]? ReadFileBytes(string path) => UnsavedFiles.Find(path) ?? (File.Exists(path) ? File.ReadAllBytes(path) : null);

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

    /// <summary>Shows the player that a save has failed, and schedules the next attempt.</summary>
    void ShowSaveErrorToast()
    {
        UnsavedFiles.ScheduleRetry();
        if (Clock.Time <= nextNotice) return;
        nextNotice = Clock.Time + SecondsBetweenNotices;
        SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveDataError"));
    }

    static Encoding GetUtf8OrDefaultEncoding(bool utf8) => utf8 ? new UTF8Encoding(false) : Encoding.Default;

    // Encrypted files

    /// <summary>Encrypts a text and writes it. <paramref name="utf8"/> has no effect.</summary>
    public bool SaveFileByEncrypt(string path, string text, bool utf8 = true) => FileCryptoHelper.SaveTextEncrypted(path, text);
    public string ReadFilByEncrypt(string path) => FileCryptoHelper.ReadTextDecrypted(path);
    public string DecryptString(byte[] bytes) => FileCryptoHelper.DecryptBytesToText(bytes);

    // Checking and deleting files and folders

    public bool IsFileExists(string path) => UnsavedFiles.Find(path) != null || File.Exists(path);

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

    public void DelFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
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
}
