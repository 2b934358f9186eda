using System.Text;

namespace GameFramework;

/// <summary>
/// Enciphered files. The keys are part of the file formats and hide nothing from anybody who has the program.
/// </summary>
public static class FileCryptoHelper
{
    /// <summary>Damaged bytes must not pass as text.</summary>
    static readonly Encoding strict = new UTF8Encoding(false, throwOnInvalidBytes: true);

    public static bool SaveTextEncrypted(string path, string text) =>
        FileManager.Instance.SaveFileBytes(path, XXTEAHelper.Encrypt(Encoding.Default.GetBytes(text), GameConst.FrameworkKey));

    /// <summary>Empty when there is no such file.</summary>
    public static string ReadTextDecrypted(string path) => File.Exists(path) ? DecryptBytesToText(File.ReadAllBytes(path)) : "";

    public static string DecryptBytesToText(byte[] bytes) => Encoding.Default.GetString(XXTEAHelper.Decrypt(bytes, GameConst.FrameworkKey));
    public static byte[] ReadFileDecrypt(string path) => XXTEAHelper.Decrypt(File.ReadAllBytes(path), GameConst.FrameworkKey);
    public static byte[] ReadFileEncrypt(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), GameConst.FrameworkKey);
    public static void EncryptFileInPlace(string path) => FileManager.Instance.SaveFileBytes(path, ReadFileEncrypt(path));

    public static void EncryptFileWithKey(string path, string? key) =>
        SafeFile.Write(path, XXTEAHelper.Encrypt(File.ReadAllBytes(path), KeyOr(key, GameConst.DefaultKey)));

    public static byte[] DecryptWithKeyOrDefault(byte[] bytes, string? key) => XXTEAHelper.Decrypt(bytes, KeyOr(key, GameConst.DefaultKey));

    /// <summary>Hides the beginning of an asset package behind a block made from its content; tables are enciphered whole.</summary>
    public static void ObfuscateBundleFile(string bundleName, string path, string? key)
    {
        if (bundleName.StartsWith("data/", StringComparison.Ordinal))
        {
            Log.Info("单独混淆配置文件：" + path);
            EncryptFileWithKey(path, key);
            return;
        }
        var digest = Encoding.UTF8.GetBytes(MD5Utils.MD5File(path, out _));
        var block = new byte[AppSetting.BundleOffset];
        for (var i = 0; i < block.Length; i++) block[^(i + 1)] = digest[i % digest.Length];
        try
        {
            var prefix = XXTEAHelper.Encrypt(block, KeyOr(key, GameConst.FrameworkKey)).AsSpan(0, AppSetting.BundleOffset);
            SafeFile.Write(path, [.. prefix, .. File.ReadAllBytes(path)]);
        }
        catch (Exception failure)
        {
            Log.Error("加密文件错误：" + path);
            Log.Error("异常信息：" + failure);
        }
    }

    static string KeyOr(string? key, string otherwise) => string.IsNullOrEmpty(key) ? otherwise : key;

    // The saves of the games.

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
            FileManager.Instance.Quarantine(path);
            return "";
        }
    }

    internal static bool HasLocalDataFile(string dataKey, bool autoSyn) => File.Exists(LocalDataPath(dataKey, autoSyn));

    /// <summary>For a save whose text is no record.</summary>
    public static void QuarantineLocalData(string dataKey, bool autoSyn) => FileManager.Instance.Quarantine(LocalDataPath(dataKey, autoSyn));

    /// <summary>One of a game's files that can be read, whichever of the two keys it has, and fits what the game keeps in it.</summary>
    internal static bool HoldsRecord(string path, Type? record)
    {
        if (!File.Exists(path)) return false;
        var bytes = File.ReadAllBytes(path);
        return Fits(GameConst.LocalDataKey) || Fits(GameConst.FrameworkKey);

        bool Fits(string key)
        {
            try { return PlainJson.IsRecord(strict.GetString(XXTEAHelper.Decrypt(bytes, key)), record); }
            catch (Exception failure) when (failure is InvalidDataException or DecoderFallbackException) { return false; }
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
            FileManager.Instance.Quarantine(path);
            return "";
        }
    }

    /// <summary>After a logout nothing of the user stays, and nothing is stored until the next login or game.</summary>
    public static void ClearLocalData()
    {
        var root = GamePath.Instance.RootPath;
        if (GamePath.IsFolderName(AppSetting.MineGameName)) FileManager.Instance.DeletDir(root + AppSetting.MineGameName);
        FileManager.Instance.DeletDir(root + "UserData");
        DataManagerPool.Instance.ForgetFiles();
        UserDataPrefs.ForgetFile();
        CLog.DefaultLog("清空本地数据文件夹");
    }

    static string LocalDataPath(string dataKey, bool autoSyn)
    {
        if (!GamePath.IsFolderName(dataKey)) throw new ArgumentException($"'{dataKey}' can't name a file.");
        return (autoSyn ? GamePath.Instance.MineGameDataPath : GamePath.Instance.MineGameDataBasePath) + dataKey + ".txt";
    }

    static string ReadLocalText(string path) => strict.GetString(XXTEAHelper.Decrypt(File.ReadAllBytes(path), GameConst.LocalDataKey));
}
