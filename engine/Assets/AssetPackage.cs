using System.IO.Compression;

namespace Engine;

/// <summary>
/// An asset package: a ZIP file whose entries are named after the asset, with its kind as the extension ("Models/Keep2.mesh"). The
/// first entry is the main asset. Assets are loaded on first use and disposed when the package is unloaded.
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
        if (entries.Find(static e => !IsSafePath(e.Path)) is { } foreign) throw new InvalidDataException($"'{foreign.Path}' is a path outside the package.");
    }

    /// <summary>Name of the package in log messages: the path of its file, unless another name was given.</summary>
    public string Name { get; }
    public bool IsOpen { get; private set; } = true;
    internal bool IsBuiltIn { get; private init; }

    /// <summary>Names of all assets without folders and extensions, in the order of the package.</summary>
    public IReadOnlyList<string> AssetNames => [.. entries.Select(static e => e.Name)];

    /// <summary>The first asset, or null if the package is empty.</summary>
    public Asset? Main => entries.Count > 0 ? entries[0].Load() : null;

    /// <summary>Loads all assets of the package and skips damaged ones.</summary>
    public IEnumerable<Asset> LoadAllAssets() => entries.Select(static e => e.Load()).OfType<Asset>();

    /// <summary>Returns the asset with this name and type. If it is missing, logs an error and returns null.</summary>
    public Asset? Load(Type type, string name)
    {
        if (Find(type, name) is { } found) return found;
        var other = entries.Find(e => e.PathEndsWithName(name));
        if (other is { HasFailed: true }) return null;
        Log.Error(other == null
            ? $"The asset package '{Name}' has no '{name}'."
            : $"'{name}' in the asset package '{Name}' is a {other.Kind}, not a {type.Name.ToLowerInvariant()}.");
        return null;
    }

    /// <summary>
    /// Returns the asset with this name and type, or null if it is missing. Unlike <see cref="Load"/>, it logs no error,
    /// so it suits optional assets.
    /// </summary>
    public T? Find<T>(string name) where T : Asset => (T?)Find(typeof(T), name);

    internal Asset? Find(Type type, string name, string kind = "")
    {
        if (type == typeof(Sprite)) return FindSprite(name);
        foreach (var entry in entries)
            if (type.IsAssignableFrom(entry.Type) && (kind.Length == 0 || kind == entry.Kind) && entry.PathEndsWithName(name)) return entry.Load();
        return null;
    }

    /// <summary>Returns a sprite with this name, which is either part of an atlas or a whole texture.</summary>
    Sprite? FindSprite(string name)
    {
        var slash = name.LastIndexOf('/');
        foreach (var entry in entries)
            if (entry.Type == typeof(SpriteAtlas) && (slash < 0 || entry.PathEndsWithName(name[..slash])))
            {
                if ((entry.Load() as SpriteAtlas)?.Find(name[(slash + 1)..]) is { } part) return part;
            }
            else if (entry.Type == typeof(Texture) && entry.PathEndsWithName(name) && entry.LoadAsSprite() is { } whole) return whole;
        return null;
    }

    /// <summary>Loads and decodes all assets if the main one is a texture, an atlas or a sound, so that no frame has to wait for them.</summary>
    internal void PreloadIfTexturesOrSounds()
    {
        var type = entries.FirstOrDefault()?.Type;
        if (type != typeof(Texture) && type != typeof(SpriteAtlas) && type != typeof(SoundClip)) return;
        foreach (var entry in entries) _ = (entry.Load() as Texture)?.Pixels;
    }

    /// <summary>Disposes all loaded assets. They are loaded again on their next use.</summary>
    internal void DisposeAssets()
    {
        foreach (var entry in entries) entry.Dispose();
    }

    /// <summary>Closes the package and disposes all assets that were loaded from it.</summary>
    public void Unload()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Assets.Remove(this);
        DisposeAssets();
        archive.Dispose();
    }

    static bool IsSafePath(string path) => !Path.IsPathRooted(path) && !path.Contains('\\') && !path.Contains(':') && !path.Split('/').Contains("..");

    public static AssetPackage? Open(Stream stream, string name = "stream")
    {
        using var copy = new MemoryStream();
        try { stream.CopyTo(copy); }
        catch (IOException failure) { return LogOpeningFailure(name, failure); }
        return Open(copy.ToArray(), name);
    }

    /// <summary>Opens a package whose bytes are in memory. If the package is damaged, logs an error and returns null.</summary>
    public static AssetPackage? Open(byte[] bytes, string name = "memory") => Register(CreateFromBytes(bytes, 0, name));

    /// <summary>Opens the package that starts at byte <paramref name="offset"/> of a file. If it can't be read, logs an error and returns null.</summary>
    public static AssetPackage? OpenFromFile(string path, long offset = 0)
    {
        try { return Register(CreateFromBytes(File.ReadAllBytes(path), offset, path)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return LogOpeningFailure(path, failure); }
    }

    /// <summary>Opens a package and keeps its file open, so that only the assets in use are read. Meant for packages that stay open all the time.</summary>
    internal static AssetPackage? OpenAsBuiltIn(string path)
    {
        try
        {
            var file = File.OpenRead(path);
            try { return Register(new(file, path) { IsBuiltIn = true }); }
            catch (InvalidDataException)
            {
                file.Dispose();
                throw;
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return LogOpeningFailure(path, failure);
        }
    }

    internal static AssetPackage? CreateFromBytes(byte[] bytes, long offset, string name)
    {
        var start = (int)Math.Min(offset, bytes.Length);
        try { return new(new MemoryStream(bytes, start, bytes.Length - start, writable: false), name); }
        catch (InvalidDataException failure) { return LogOpeningFailure(name, failure); }
    }

    internal static AssetPackage? Register(AssetPackage? package)
    {
        if (package != null) Assets.Add(package);
        return package;
    }

    internal static AssetPackage? LogOpeningFailure(string name, Exception failure)
    {
        Log.Error($"The asset package '{name}' can't be opened: {failure.Message}");
        return null;
    }
}
