namespace GameFramework;

/// <summary>Where content comes from: nowhere, the editor, the files installed with the program, these files and newer ones from a host, or the web.</summary>
public enum EPlayMode { None, EditorSimulate, Offline, Host, Web }

/// <summary>Reads bundles whose files were scrambled when they were published.</summary>
public interface IDecryptionServices
{
    /// <summary>Returns the position in the file at which the bundle starts.</summary>
    ulong GetContentOffset(string bundleName, string path);
    byte[] ReadDecryptedFile(string bundleName, string path);
    Stream OpenDecryptedStream(string bundleName, string path);
    uint GetManagedReadBufferSize();
}

/// <summary>Checks which files were installed with the program.</summary>
public interface IBuiltinQueryServices
{
    bool IsBuiltinFile(string packageName, string fileName, string digest);
}

/// <summary>Finds files that were delivered in another way than with the program or from the host.</summary>
public interface IDeliveryQueryServices
{
    bool IsDeliveredFile(string packageName, string fileName);
    string GetDeliveredFilePath(string packageName, string fileName);
}

/// <summary>Returns the addresses of files with newer content.</summary>
public interface IRemoteServices
{
    string GetRemoteMainURL(string fileName);
    string GetRemoteFallbackURL(string fileName);
}

/// <summary>
/// Settings with which a content package is initialised. Downloaded updates belong to one version of the program, and are ignored if
/// <paramref name="ProgramVersion"/> is null. Content that is already downloaded needs no host.
/// </summary>
public sealed record ContentSetup(string BuiltinRoot, IDecryptionServices Decryption, string? ProgramVersion = null, IRemoteServices? Host = null,
    IBuiltinQueryServices? Builtin = null, IDeliveryQueryServices? Delivery = null);
