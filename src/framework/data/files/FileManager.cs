using System.Text;

namespace GameFramework;

/// <summary>
/// The way of framework and games to the file system. A file is replaced whole or stays as it was, and
/// whoever writes is told which.
/// </summary>
public sealed partial class FileManager
{
    const double SecondsBetweenNotices = 3;

    static FileManager? instance;

    readonly HashSet<string> unread = [];
    double nextNotice;

    static FileManager() => Game.Ended += () => instance = null;

    FileManager() { }

    public static FileManager Instance => instance ??= new();

    /// <summary>UTF-8, or the system's default encoding. The player is told when the file can't be written.</summary>
    public bool SaveFile(string path, string text, bool utf8 = true) => SaveFileBytes(path, EncodingOf(utf8).GetBytes(text));

    public bool SaveFileBytes(string path, byte[] bytes)
    {
        try
        {
            Replace(path, bytes);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            TellFailure(failure);
            return false;
        }
    }

    /// <summary>As <see cref="SaveFileBytes"/>; never throws, and reports its failure to analytics too.</summary>
    public bool SaveFileBytesSafe(string path, byte[] bytes)
    {
        try
        {
            Replace(path, bytes);
            return true;
        }
        catch (Exception failure)
        {
            TellFailure(failure);
            ReportManager.Instance?.Reportclient_error(1005, $"path={path}  tempFilePath={path}.temp exceptionName={failure.GetType().Name}");
            return false;
        }
    }

    public void SaveFileByCode(string path, string text, Encoding encoding)
    {
        CheckFileSavePath(path, true);
        Replace(path, [.. encoding.GetPreamble(), .. encoding.GetBytes(text)]);
    }

    public void SaveAllLines(string path, string[] lines)
    {
        CheckFileSavePath(path, true);
        Replace(path, Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + Environment.NewLine))));
    }

    /// <summary>Appends a line.</summary>
    public void SaveLine(string path, string line)
    {
        CheckFileSavePath(path, true);
        File.AppendAllText(path, line + Environment.NewLine);
    }

    /// <summary>Empty when there is no such file.</summary>
    public string ReadFileText(string path, bool utf8 = true) => File.Exists(path) ? File.ReadAllText(path, EncodingOf(utf8)) : "";
    public byte[]? ReadFileBytes(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;
    public string[]? ReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : null;
    public long GetFileSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    /// <summary>
    /// Saves a file that can't be read from being written over: it gets another name. Where even that fails,
    /// nothing is written to it until it works.
    /// </summary>
    public bool SetAside(string path)
    {
        if (File.Exists(path))
        {
            unread.Add(path);
            var aside = SafeFile.SetAside(path);
            CLog.Error(aside == null ? $"文件[{path}]既无法读取也无法改名" : $"无法读取的文件已保留为[{aside}]");
            if (aside == null) return false;
        }
        unread.Remove(path);
        return true;
    }

    void Replace(string path, byte[] bytes)
    {
        if (unread.Contains(path) && !SetAside(path)) throw new IOException($"'{path}' can't be read and isn't written over.");
        CheckFileSavePath(path, false);
        SafeFile.Write(path, bytes);
    }

    void TellFailure(Exception failure)
    {
        CLog.Error("存储数据发生异常：" + failure);
        if (Clock.Time <= nextNotice) return;
        nextNotice = Clock.Time + SecondsBetweenNotices;
        SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveDataError"));
    }

    static Encoding EncodingOf(bool utf8) => utf8 ? new UTF8Encoding(false) : Encoding.Default;
}
