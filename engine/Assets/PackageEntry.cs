using System.IO.Compression;
using System.Xml;

namespace Engine;

/// <summary>An asset in a package, loaded on first use.</summary>
sealed class PackageEntry
{
    /// <summary>Suffix of images that have two pixels per unit in each direction: "Common@2x.png".</summary>
    public const string SharpSuffix = "@2x";
    /// <summary>Maximum size of an asset in bytes. Without this limit, a few compressed kilobytes could fill the memory.</summary>
    const int MaxSize = 1 << 28;

    readonly AssetPackage package;
    readonly ZipArchiveEntry source;
    Asset? asset;
    Sprite? whole;

    public PackageEntry(AssetPackage package, ZipArchiveEntry source)
    {
        this.package = package;
        this.source = source;
        var dot = source.FullName.LastIndexOf('.');
        Path = dot < 0 ? source.FullName : source.FullName[..dot];
        if (Path.EndsWith(SharpSuffix)) (Path, Sharpness) = (Path[..^SharpSuffix.Length], 2);
        Kind = dot < 0 ? "" : source.FullName[(dot + 1)..].ToLowerInvariant();
        Name = Asset.GetLastPartOfPath(Path);
    }

    /// <summary>Path of the asset in the package, without its extension: "Models/Keep2".</summary>
    public string Path { get; }
    public string Name { get; }
    public string Kind { get; }
    public float Sharpness { get; } = 1;
    public Type Type => AssetReaders.GetAssetType(Kind);
    public bool HasFailed { get; private set; }

    /// <summary>Returns whether the asset has this name, which can include any number of its folders.</summary>
    public bool PathEndsWithName(string name) => PathEndsWithName(Path, name);

    public static bool PathEndsWithName(string path, string name) =>
        path.EndsWith(name, StringComparison.Ordinal) && (name.Length == path.Length || path[^(name.Length + 1)] == '/');

    public Asset? Load()
    {
        if (asset != null || HasFailed) return asset;
        try
        {
            return asset = AssetReaders.Read(this, ReadAllBytes(), package);
        }
        catch (Exception failure) when (failure is InvalidDataException or FormatException or XmlException or IOException or ArgumentException)
        {
            HasFailed = true;
            Log.Error($"'{Path}' in the asset package '{package.Name}' is damaged: {failure.Message}");
            return null;
        }
    }

    /// <summary>Decompresses the asset. The buffer gets the asset's size from the start, because growing and copying it is slow for music.</summary>
    /// <exception cref="InvalidDataException">The entry is larger than <see cref="MaxSize"/>.</exception>
    byte[] ReadAllBytes()
    {
        // Limit the initial capacity, because damaged archives can contain any size.
        const int maxCapacity = 1 << 24;
        using var stream = source.Open();
        using var bytes = new MemoryStream((int)Math.Clamp(source.Length, 0, maxCapacity));
        Span<byte> part = new byte[1 << 16];
        for (int count; (count = stream.Read(part)) > 0; bytes.Write(part[..count]))
            if (bytes.Length + count > MaxSize) throw new InvalidDataException($"It has more than {MaxSize >> 20} MB.");
        return bytes.Length == bytes.Capacity ? bytes.GetBuffer() : bytes.ToArray();
    }

    public Sprite? LoadAsSprite() =>
        whole ??= Load() is Texture texture ? new Sprite(texture, 0, 0, texture.Width, texture.Height) { Name = Name } : null;

    public void Dispose()
    {
        whole?.Dispose();
        asset?.Dispose();
        (whole, asset) = (null, null);
    }
}
