namespace GameFramework;

/// <summary>How the file of a bundle is read.</summary>
public enum BundleReadMode { Plain, FileOffset, Memory, Stream }

/// <summary>An asset package as it is published. Its file is named after its digest.</summary>
public sealed class ContentBundle
{
    public string Name = "", Digest = "";
    public long Size;
    public BundleReadMode Form;
    /// <summary>A bundle without tags belongs to the game from the start; others may come when they are wanted.</summary>
    public string[] Tags = [];
    /// <summary>The places in the manifest of all bundles that must be open with it.</summary>
    public int[] Needs = [];

    public string File => Digest + ".bundle";
}

/// <summary>All that one version of a game's content consists of.</summary>
public sealed class ContentManifest
{
    public long Version;
    public List<ContentBundle> Bundles = [];
    /// <summary>Where the assets are, by their locations in lower case: the place of the bundle, then the asset's name, if it isn't the main one.</summary>
    public Dictionary<string, string> Locations = [];

    public static string VersionFile(string package) => package + ".version";
    public static string FileOf(string package, long version) => $"{package}_{version}.json";
    /// <summary>Holds the digest of the manifest.</summary>
    public static string DigestFileOf(string package, long version) => $"{package}_{version}.hash";

    internal (ContentBundle Bundle, string Asset)? Find(string location)
    {
        if (!Locations.TryGetValue(location.ToLowerInvariant(), out var place)) return null;
        var parts = place.Split('/', 2);
        return (Bundles[int.Parse(parts[0], System.Globalization.CultureInfo.InvariantCulture)], parts.Length > 1 ? parts[1] : "");
    }
}
