using System.Text;

namespace GameFramework;

// The saves of the games.
public static partial class FileCryptoHelper
{
    /// <summary>Stores a save under its key: in the login user's folder, or in the game's.</summary>
    public static bool SaveLocalDataFile(string dataKey, string json, bool autoSyn)
    {
        try
        {
            var path = LocalDataPath(dataKey, autoSyn);
            CLog.GameModelLog($"Login:存储本地数据文件=savePath:[{path}]  str[{json}]");
            return FileManager.Instance.SaveFileBytesSafe(path, XXTEAHelper.Encrypt(Encoding.Default.GetBytes(json), GameConst.LocalDataKey));
        }
        catch (Exception failure)
        {
            CLog.Error("存储本地文件发生异常：" + failure);
            return false;
        }
    }

    /// <summary>Empty when there is no such save. One that can't be read is set aside, so that the next save doesn't end it.</summary>
    public static string ReadLocalDataFile(string dataKey, bool autoSyn)
    {
        var path = "";
        try
        {
            path = LocalDataPath(dataKey, autoSyn);
            if (!File.Exists(path)) return "";
            var text = ReadLocalText(path);
            CLog.GameModelLog($"Login:读取本地数据文件=savePath:[{path}]  str[{text}]");
            return text;
        }
        catch (Exception failure)
        {
            ReportManager.Instance?.Reportclient_error(1006, $"path={dataKey} exceptionName={failure.GetType().Name}");
            CLog.Error($"读取[{dataKey}]本地文件发生异常:{failure}");
            FileManager.Instance.SetAside(path);
            return "";
        }
    }

    public static bool SaveEncryptedText(string path, string text)
    {
        try { return FileManager.Instance.SaveFileBytes(path, XXTEAHelper.Encrypt(Encoding.Default.GetBytes(text), GameConst.LocalDataKey)); }
        catch (Exception failure)
        {
            CLog.Error("存储本地文件发生异常：" + failure);
            return false;
        }
    }

    public static string ReadEncryptedText(string path)
    {
        if (!File.Exists(path)) return "";
        try { return ReadLocalText(path); }
        catch (Exception failure)
        {
            CLog.Error($"读取本地文件[{path}]发生异常{failure}");
            FileManager.Instance.SetAside(path);
            return "";
        }
    }

    /// <summary>After a logout nothing of the user stays, and nothing is stored until the next login or game.</summary>
    public static void ClearLocalData()
    {
        var root = GamePath.Instance.RootPath;
        if (GamePath.IsFolderName(AppSetting.MineGameName)) FileManager.Instance.DeletDir(root + AppSetting.MineGameName);
        FileManager.Instance.DeletDir(root + "UserData");
        DataManagerPool.SetGlobalStorageDisabled(true);
        CLog.DefaultLog("清空本地数据文件夹");
    }

    static string LocalDataPath(string dataKey, bool autoSyn)
    {
        if (!GamePath.IsFolderName(dataKey)) throw new ArgumentException($"'{dataKey}' can't name a file.");
        return (autoSyn ? GamePath.Instance.MineGameDataPath : GamePath.Instance.MineGameDataBasePath) + dataKey + ".txt";
    }

    static string ReadLocalText(string path) => strict.GetString(XXTEAHelper.Decrypt(File.ReadAllBytes(path), GameConst.LocalDataKey));
}
