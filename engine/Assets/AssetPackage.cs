using System.IO.Compression;

namespace Engine;

/// <summary>
/// An asset package: a ZIP whose entries are named after the asset, with its kind as the ending
/// ("Models/Keep2.mesh"). The first entry is the main object. Assets are read on first use and end with the package.
/// </summary>
public sealed class AssetPackage
{
    readonly ZipArchive archive;
    readonly List<PackageEntry> entries;

    AssetPackage(Stream stream, string name)
    {
        Name = name;
        archive = new(stream);
        entries = [.. archive.Entries.Where(static e => e.Name.Length > 0).Select(e => new PackageEntry(this, e))];
        if (entries.Find(static e => !IsSafe(e.Path)) is { } foreign) throw new InvalidDataException($"'{foreign.Path}' leaves the package.");
    }

    /// <summary>What messages call it: the file, unless another name was given.</summary>
    public string Name { get; }
    public bool IsOpen { get; private set; } = true;
    internal bool IsBuiltIn { get; private init; }

    /// <summary>Names without folders and kinds, in the order of the package.</summary>
    public IReadOnlyList<string> AssetNames => [.. entries.Select(static e => e.Name)];

    /// <summary>The first asset, or none in an empty package.</summary>
    public Asset? Main => entries.Count > 0 ? entries[0].Load() : null;

    /// <summary>Every asset that isn't damaged.</summary>
    public IEnumerable<Asset> LoadAll() => entries.Select(static e => e.Load()).OfType<Asset>();

    /// <summary>The asset of that name and type, or none with one line in the log.</summary>
    public T? Load<T>(string name) where T : Asset => (T?)Load(typeof(T), name);

    public Asset? Load(Type type, string name)
    {
        if (Find(type, name) is { } found) return found;
        var other = entries.Find(e => e.IsCalled(name));
        if (other is { HasFailed: true }) return null;
        Log.Error(other == null
            ? $"The asset package '{Name}' has no '{name}'."
            : $"'{name}' in the asset package '{Name}' is a {other.Kind}, not a {type.Name.ToLowerInvariant()}.");
        return null;
    }

    /// <summary>The same without a line in the log, for what may be missing.</summary>
    public T? Find<T>(string name) where T : Asset => (T?)Find(typeof(T), name);

    internal Asset? Find(Type type, string name, string kind = "")
    {
        if (type == typeof(Sprite)) return FindSprite(name);
        foreach (var entry in entries)
            if (type.IsAssignableFrom(entry.Type) && (kind.Length == 0 || kind == entry.Kind) && entry.IsCalled(name)) return entry.Load();
        return null;
    }

    /// <summary>A sprite is a part of an atlas, or a whole picture of its own.</summary>
    Sprite? FindSprite(string name)
    {
        var slash = name.LastIndexOf('/');
        foreach (var entry in entries)
            if (entry.Type == typeof(SpriteAtlas) && (slash < 0 || entry.IsCalled(name[..slash])))
            {
                if ((entry.Load() as SpriteAtlas)?.Find(name[(slash + 1)..]) is { } part) return part;
            }
            else if (entry.Type == typeof(Texture) && entry.IsCalled(name) && entry.LoadWhole() is { } whole) return whole;
        return null;
    }

    /// <summary>Unpacks the pictures of the main object, so that no frame has to wait for them.</summary>
    internal void UnpackPictures()
    {
        if (entries.Count == 0 || entries[0].Type != typeof(Texture) && entries[0].Type != typeof(SpriteAtlas)) return;
        foreach (var entry in entries) _ = (entry.Load() as Texture)?.Pixels;
    }

    /// <summary>Ends what was loaded; it is read anew when wanted again.</summary>
    internal void Forget()
    {
        foreach (var entry in entries) entry.Dispose();
    }

    /// <summary>Ends the package with everything that was loaded from it.</summary>
    public void Unload()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Assets.Remove(this);
        Forget();
        archive.Dispose();
    }

    static bool IsSafe(string path) => !Path.IsPathRooted(path) && !path.Contains('\\') && !path.Contains(':') && !path.Split('/').Contains("..");

    public static AssetPackage? Open(Stream stream, string name = "stream")
    {
        using var copy = new MemoryStream();
        try { stream.CopyTo(copy); }
        catch (IOException failure) { return LogFailure(name, failure); }
        return Open(copy.ToArray(), name);
    }

    /// <summary>Opens what was read before. A damaged package costs one line in the log; the caller goes on with none.</summary>
    public static AssetPackage? Open(byte[] bytes, string name = "memory") => Enter(Read(bytes, 0, name));

    /// <summary>Opens a file whose package begins behind so many bytes.</summary>
    public static AssetPackage? OpenFile(string path, long offset = 0)
    {
        try { return Enter(Read(File.ReadAllBytes(path), offset, path)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return LogFailure(path, failure); }
    }

    /// <summary>Opens a file that stays where it is and is read bit by bit, for packages that are always open.</summary>
    internal static AssetPackage? OpenInPlace(string path)
    {
        try
        {
            var file = File.OpenRead(path);
            try { return Enter(new(file, path) { IsBuiltIn = true }); }
            catch (InvalidDataException)
            {
                file.Dispose();
                throw;
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException) { return LogFailure(path, failure); }
    }

    internal static AssetPackage? Read(byte[] bytes, long offset, string name)
    {
        var start = (int)Math.Min(offset, bytes.Length);
        try { return new(new MemoryStream(bytes, start, bytes.Length - start, writable: false), name); }
        catch (InvalidDataException failure) { return LogFailure(name, failure); }
    }

    internal static AssetPackage? Enter(AssetPackage? package)
    {
        if (package != null) Assets.Add(package);
        return package;
    }

    internal static AssetPackage? LogFailure(string name, Exception failure)
    {
        Log.Error($"The asset package '{name}' can't be opened: {failure.Message}");
        return null;
    }
}
