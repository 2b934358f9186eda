namespace GameFramework;

/// <summary>How content is brought up: not at all, out of the editor, with what came with the program,
/// with a host of newer content besides, or out of the web.</summary>
public enum EPlayMode { None, EditorSimulate, Offline, Host, Web }

/// <summary>Opens the files of bundles that were scrambled when they were published.</summary>
public interface IDecryptionServices
{
    /// <summary>Where in the file the bundle begins.</summary>
    ulong LoadFromFileOffset(string bundleName, string path);
    byte[] LoadFromMemory(string bundleName, string path);
    Stream LoadFromStream(string bundleName, string path);
    uint GetManagedReadBufferSize();
}

/// <summary>Tells which files came with the program.</summary>
public interface IBuiltinQueryServices
{
    bool QueryStreamingAssets(string packageName, string fileName, string digest);
}

/// <summary>Tells which files were brought by somebody else, and where they lie.</summary>
public interface IDeliveryQueryServices
{
    bool QueryDeliveryFiles(string packageName, string fileName);
    string GetDeliveryFileInfo(string packageName, string fileName);
}

/// <summary>Where the files of newer content are.</summary>
public interface IRemoteServices
{
    string GetRemoteMainURL(string fileName);
    string GetRemoteFallbackURL(string fileName);
}

/// <summary>
/// What a package needs to know before it can be used. Newer content is made for one version of the program, and
/// used only when that is told; what was downloaded once needs no host.
/// </summary>
public sealed record ContentSetup(string BuiltinRoot, IDecryptionServices Decryption, string? ProgramVersion = null, IRemoteServices? Host = null,
    IBuiltinQueryServices? Builtin = null, IDeliveryQueryServices? Delivery = null);
