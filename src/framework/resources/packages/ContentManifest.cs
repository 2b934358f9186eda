namespace GameFramework;

/// <summary>The way in which a bundle's file is read, which depends on its encryption.</summary>
public enum BundleReadMode { Plain, FileOffset, Memory, Stream }

/// <summary>A published bundle. Its file is named after its digest.</summary>
public sealed class ContentBundle
{
    public string Name = "", Digest = "";
    public long Size;
    public BundleReadMode Form;
    /// <summary>Tags by which content can be downloaded on request. Bundles without tags must be complete before the game starts.</summary>
    public string[] Tags = [];
    /// <summary>Indexes of all bundles that must be open together with this one, in <see cref="ContentManifest.Bundles"/>.</summary>
    public int[] Needs = [];

    public string File => Digest + ".bundle";
}

/// <summary>Lists the bundles and assets of one version of a game's content.</summary>
public sealed class ContentManifest
{
    public long Version;
    public List<ContentBundle> Bundles = [];
    /// <summary>Maps the lower-case location of each asset to its bundle's index, followed by "/" and the asset's name if it isn't the main one.</summary>
    public Dictionary<string, string> Locations = [];

    public static string GetVersionFileName(string package) => package + ".version";
    public static string GetFileName(string package, long version) => $"{package}_{version}.json";
    /// <summary>Returns the name of the file that contains the manifest's digest.</summary>
    public static string GetDigestFileName(string package, long version) => $"{package}_{version}.hash";

    /// <summary>Returns the bundle and name of the asset at a location, or null if there is none. The name of a main asset is empty.</summary>
    internal (ContentBundle Bundle, string Asset)? Find(string location)
    {
        if (!Locations.TryGetValue(location.ToLowerInvariant(), out var place)) return null;
        var parts = place.Split('/', 2);
        return (Bundles[ParseBundleIndex(place)], parts.Length > 1 ? parts[1] : "");
    }

    /// <summary>Whether all references to bundles are valid: those of the locations, and those of bundles that need other bundles.</summary>
    internal bool HasAllBundles =>
        Locations.Values.All(place => IsValidBundleIndex(ParseBundleIndex(place))) && Bundles.TrueForAll(bundle => bundle.Needs.All(IsValidBundleIndex));

    bool IsValidBundleIndex(int index) => index >= 0 && index < Bundles.Count;

    /// <summary>Reads the bundle's index from the beginning of a value of <see cref="Locations"/>. Returns -1 if there is none.</summary>
    static int ParseBundleIndex(string? place) =>
        int.TryParse(place?.Split('/', 2)[0], System.Globalization.CultureInfo.InvariantCulture, out var index) ? index : -1;
}
