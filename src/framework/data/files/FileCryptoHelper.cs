using System.Text;

namespace GameFramework;

/// <summary>
/// Reads and writes encrypted files. The keys are part of the file formats. They protect no secrets, because every copy of the program contains them.
/// </summary>
public static class FileCryptoHelper
{
    /// <summary>UTF-8 that throws for invalid bytes, so that a damaged file isn't mistaken for text.</summary>
    static readonly Encoding strict = new UTF8Encoding(false, throwOnInvalidBytes: true);

    /// <summary>Writes a text, encrypted with the framework's key. If that fails, returns false, and the text is written later.</summary>
    public static bool SaveTextEncrypted(string path, string text) =>
        UnsavedFiles.SaveNowOrLater(path, XXTEAHelper.Encrypt(Encoding.Default.GetBytes(text), GameConst.FrameworkKey));

    /// <summary>Returns the decrypted text of a file, or an empty text if the file doesn't exist.</summary>
    public static string ReadTextDecrypted(string path) => FileManager.Instance.ReadFileBytes(path) is { } bytes ? DecryptBytesToText(bytes) : "";

    public static string DecryptBytesToText(byte[] bytes) => Encoding.Default.GetString(XXTEAHelper.Decrypt(bytes, GameConst.FrameworkKey));
    public static byte[] ReadFileDecrypt(string path) => XXTEAHelper.Decrypt(File.ReadAllBytes(path), GameConst.FrameworkKey);
    [KnownOutside] public static byte[] ReadFileEncrypt(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), GameConst.FrameworkKey);
    [KnownOutside] public static void EncryptFileInPlace(string path) => FileManager.Instance.SaveFileBytes(path, ReadFileEncrypt(path));

    [KnownOutside] public static void EncryptFileWithKey(string path, string? key) =>
        SafeFile.Write(path, XXTEAHelper.Encrypt(File.ReadAllBytes(path), GetKeyOrDefault(key, GameConst.DefaultKey)));

    public static byte[] DecryptWithKeyOrDefault(byte[] bytes, string? key) => XXTEAHelper.Decrypt(bytes, GetKeyOrDefault(key, GameConst.DefaultKey));

    /// <summary>
    /// Obfuscates an asset package by inserting a block of <see cref="AppSetting.BundleOffset"/> bytes at its beginning. Packages that contain
    /// tables are encrypted as a whole instead.
    /// </summary>
    [KnownOutside] public static void ObfuscateBundleFile(string bundleName, string path, string? key)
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
            var prefix = XXTEAHelper.Encrypt(block, GetKeyOrDefault(key, GameConst.FrameworkKey)).AsSpan(0, AppSetting.BundleOffset);
            SafeFile.Write(path, [.. prefix, .. File.ReadAllBytes(path)]);
        }
        catch (Exception failure)
        {
            Log.Error("加密文件错误：" + path);
            Log.Error("异常信息：" + failure);
        }
    }

    static string GetKeyOrDefault(string? key, string otherwise) => string.IsNullOrEmpty(key) ? otherwise : key;

    // Saves of the games

    /// <summary>Saves a record in the folder of the logged-in user, or of the game if <paramref name="autoSyn"/> is false. Returns false on failure.</summary>
    public static bool SaveLocalDataFile(string dataKey, string json, bool autoSyn)
    {
        try
        {
            var path = GetLocalDataPath(dataKey, autoSyn);
            CLog.GameModelLog($"Login:存储本地数据文件=savePath:[{path}]  str[{json}]");
            return FileManager.Instance.SaveFileBytesSafe(path, EncryptLocalText(json));
        }
        catch (Exception failure)
        {
            CLog.Error("存储本地文件发生异常：" + failure);
            return false;
        }
    }

    /// <summary>Returns a saved record, or an empty text if there is none. Renames a file that can't be read, so that no save overwrites it.</summary>
    public static string ReadLocalDataFile(string dataKey, bool autoSyn)
    {
        var path = "";
        try
        {
            path = GetLocalDataPath(dataKey, autoSyn);
            if (UnreadableFiles.IsMissingOrInUnreadableFolder(path)) return "";
            var text = ReadLocalTextOrThrow(path);
            CLog.GameModelLog($"Login:读取本地数据文件=savePath:[{path}]  str[{text}]");
            return text;
        }
        catch (Exception failure)
        {
            ReportManager.Instance?.Reportclient_error(1006, $"path={dataKey} exceptionName={failure.GetType().Name}");
            CLog.Error($"读取[{dataKey}]本地文件发生异常:{failure}");
            UnreadableFiles.Rename(path);
            return "";
        }
    }

    internal static bool HasLocalDataFile(string dataKey, bool autoSyn) => FileManager.Instance.IsFileExists(GetLocalDataPath(dataKey, autoSyn));

    /// <summary>Renames a save whose text isn't a valid record.</summary>
    public static void RenameDamagedLocalData(string dataKey, bool autoSyn) => UnreadableFiles.Rename(GetLocalDataPath(dataKey, autoSyn));

    /// <summary>
    /// Whether a file of a game can be read with one of the two keys and contains JSON that fits the type
    /// <paramref name="record"/>, or any JSON object if the type is null.
    /// </summary>
    internal static bool ContainsRecord(string path, Type? record)
    {
        if (!File.Exists(path)) return false;
        byte[] bytes;
        try { bytes = File.ReadAllBytes(path); }
        catch (UnauthorizedAccessException) { return false; }
        return Fits(GameConst.LocalDataKey) || Fits(GameConst.FrameworkKey);

        bool Fits(string key)
        {
            try { return PlainJson.CanReadObjectAs(strict.GetString(XXTEAHelper.Decrypt(bytes, key)), record); }
            catch (Exception failure) when (failure is InvalidDataException or DecoderFallbackException) { return false; }
        }
    }

    /// <summary>Writes a text, encrypted with the key of the saves. Returns false on failure.</summary>
    public static bool SaveEncryptedText(string path, string text)
    {
        try { return FileManager.Instance.SaveFileBytes(path, EncryptLocalText(text)); }
        catch (Exception failure)
        {
            CLog.Error("存储本地文件发生异常：" + failure);
            return false;
        }
    }

    /// <summary>Returns the text that <see cref="SaveEncryptedText"/> has written, or an empty text. Renames a file that can't be read.</summary>
    public static string ReadEncryptedText(string path)
    {
        if (!FileManager.Instance.IsFileExists(path)) return "";
        try { return ReadLocalTextOrThrow(path); }
        catch (Exception failure)
        {
            CLog.Error($"读取本地文件[{path}]发生异常{failure}");
            UnreadableFiles.Rename(path);
            return "";
        }
    }

    /// <summary>Deletes all files of the user after a logout. Nothing is saved until the next login, or until the next game starts.</summary>
    public static void ClearLocalData()
    {
        var root = GamePath.Instance.RootPath;
        if (GamePath.IsValidFolderName(AppSetting.MineGameName)) FileManager.Instance.DeletDir(root + AppSetting.MineGameName);
        FileManager.Instance.DeletDir(root + "UserData");
        DataManagerPool.Instance.DisableSavingAfterDeletion();
        UserDataPrefs.ForceNextSave();
        CLog.DefaultLog("清空本地数据文件夹");
    }

    internal static string GetLocalDataPath(string dataKey, bool autoSyn)
    {
        if (!GamePath.IsValidFolderName(dataKey)) throw new ArgumentException($"'{dataKey}' can't name a file.");
        return (autoSyn ? GamePath.Instance.MineGameDataPath : GamePath.Instance.MineGameDataBasePath) + dataKey + ".txt";
    }

    internal static byte[] EncryptLocalText(string text) => XXTEAHelper.Encrypt(Encoding.Default.GetBytes(text), GameConst.LocalDataKey);

    static string ReadLocalTextOrThrow(string path) =>
        strict.GetString(XXTEAHelper.Decrypt(FileManager.Instance.ReadFileBytes(path) ?? [], GameConst.LocalDataKey));
}
