/*
 * Passes encrypted reads and writes on to FileCryptoHelper, and key-value storage to the platform
 * SDK. SaveFileByEncrypt encrypts with FrameworkKey, SaveGameData with LocalDataKey. A file must
 * therefore be read with the matching method, ReadFilByEncrypt or ReadGameData.
 */
namespace GameFramework;

// Enciphered files, and the storage of mini-game platforms.
public sealed partial class FileManager
{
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
        // The fallback covers both a missing SDK and a null result, so callers get an empty text
        // instead of null.
        var value = KVNSDKManager.Instance.OtherPlatformSdk?.WebGlGetStringSync(key, "") ?? "";
        CLog.Log($"调用小游戏读取数据：key[{key}] value[{value}]");
        return value;
    }
}
