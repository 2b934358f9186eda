using System.Globalization;

namespace GameFramework;

/// <summary>
/// The list of a game's bundles. The first line describes the whole list, and each of the others one bundle. If the first line has
/// a fourth field, the bundles are encrypted, and this field is the seed.
/// </summary>
public sealed class PatchManifest
{
    public bool IsEncrypAB;
    public int ResourceVersion;
    public string? ResourceVersionData;

    public PatchManifest(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            CLog.AssetBundlesLog("清单文件为空");
            return;
        }
        var lines = text.Split('\n');
        var header = lines[0].Split('|');
        ResourceVersion = ParseIntegerOrThrow(header[0]);
        if (header.Length > 3) (IsEncrypAB, RandomSeed) = (true, header[3]);
        ResourceVersionData = header[1];
        foreach (var line in lines.Skip(1))
            if (line.Split('|') is { Length: > 3 } fields) AddElement(fields);
    }

    public string? RandomSeed { get; set; }
    public Dictionary<string, PatchElement> DicPatchInfo { get; set; } = [];

    void AddElement(string[] fields) => DicPatchInfo.Add(fields[0], new()
    {
        EName = fields[0],
        ObfuscatorName = fields[1],
        MD5 = fields[2],
        Size = ulong.Parse(fields[3], NumberStyles.Integer, CultureInfo.InvariantCulture),
        Version = fields.Length == 5 ? ParseIntegerOrThrow(fields[4]) : ResourceVersion,
    });

    static int ParseIntegerOrThrow(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public bool TryGetValue(string name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PatchElement? element) =>
        DicPatchInfo.TryGetValue(name, out element);

    [KnownOutside] public bool ContainsByBundleName(string name) => DicPatchInfo.ContainsKey(name);
    [KnownOutside] public bool ContainsByMD5(PatchElement element) => TryGetValue(element.EName, out var own) && own.MD5 == element.MD5;

    /// <summary>
    /// Compares the version of a bundle with the listed one. Returns 1 if the given bundle is newer or isn't listed, 0 if both are
    /// equal, and 2 if the given bundle is older.
    /// </summary>
    [KnownOutside] public int CheckVer(PatchElement element)
    {
        if (!TryGetValue(element.EName, out var own) || own.Version < element.Version) return 1;
        return own.Version == element.Version ? 0 : 2;
    }
}
