using System.Text;

namespace GameFramework;

/// <summary>
/// Enciphered files. The keys are part of the file formats and hide nothing from anybody who has the program.
/// </summary>
public static partial class FileCryptoHelper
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
}
