namespace GameFramework;

/// <summary>An entry in the list of a game's bundles.</summary>
public sealed class PatchElement
{
    /// <summary>The name by which callers request the bundle.</summary>
    public string EName = "";
    /// <summary>The name of the bundle's file.</summary>
    public string ObfuscatorName = "";
    public string MD5 = "";
    public ulong Size;
    public int Version;
    public bool IsEncrypAB;

    [KnownOutside] public string GetFileString() => $"{EName}|{ObfuscatorName}|{MD5}|{Size}|{Version}";
}
