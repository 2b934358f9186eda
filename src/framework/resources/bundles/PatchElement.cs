namespace GameFramework;

/// <summary>One package in a game's list.</summary>
public sealed class PatchElement
{
    /// <summary>The name by which it is asked for.</summary>
    public string EName = "";
    /// <summary>The name of its file.</summary>
    public string ObfuscatorName = "";
    public string MD5 = "";
    public ulong Size;
    public int Version;
    public bool IsEncrypAB;

    [KnownOutside] public string GetFileString() => $"{EName}|{ObfuscatorName}|{MD5}|{Size}|{Version}";
}
