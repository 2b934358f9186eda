using GameFramework;

namespace Packer.Publishing;

/// <summary>Encrypts the files of bundles, and returns how the game has to read them.</summary>
abstract class Encryption
{
    public abstract (BundleReadMode Form, byte[] Bytes) Encrypt(string bundleName, string path);

    public static Encryption? Find(string name) => name switch
    {
        nameof(KVNEncryption) => new KVNEncryption(),
        nameof(FileStreamEncryption) => new FileStreamEncryption(),
        nameof(MemoryEncryption) => new MemoryEncryption(),
        _ => null,
    };

    private protected static byte[] EncryptFile(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), GameConst.FrameworkKey);
}

/// <summary>Encrypts only levels and tables. Other bundles can be large, so they only get some empty bytes at the start, which readers skip.</summary>
sealed class KVNEncryption : Encryption
{
    public override (BundleReadMode, byte[]) Encrypt(string bundleName, string path) =>
        bundleName.Contains("data_level", StringComparison.Ordinal) || bundleName.Contains("data_config", StringComparison.Ordinal)
            ? (BundleReadMode.Memory, EncryptFile(path))
            : (BundleReadMode.FileOffset, [.. new byte[bundleName.Length], .. File.ReadAllBytes(path)]);
}

sealed class FileStreamEncryption : Encryption
{
    public override (BundleReadMode, byte[]) Encrypt(string bundleName, string path)
    {
        var bytes = File.ReadAllBytes(path);
        BundleStream.Scramble(bytes);
        return (BundleReadMode.Stream, bytes);
    }
}

sealed class MemoryEncryption : Encryption
{
    public override (BundleReadMode, byte[]) Encrypt(string bundleName, string path) => (BundleReadMode.Memory, EncryptFile(path));
}
