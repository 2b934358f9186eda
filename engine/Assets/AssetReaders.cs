using System.Text;

namespace Engine;

/// <summary>What each kind of entry becomes.</summary>
static class AssetReaders
{
    /// <summary>Grows when packages are written in another way, so that the packer makes them all anew.</summary>
    public const int Version = 1;

    delegate Asset Reader(PackageEntry entry, byte[] bytes, AssetPackage package);

    static readonly Dictionary<string, (Type Type, Reader Read)> byKind = new()
    {
        ["json"] = (typeof(TextAsset), static (e, bytes, _) => new TextAsset(Text(bytes)) { Name = e.Name }),
        ["txt"] = (typeof(TextAsset), static (e, bytes, _) => new TextAsset(Text(bytes)) { Name = e.Name }),
        ["template"] = (typeof(Template), static (e, bytes, _) => Template.Read(Text(bytes), e.Path)),
        ["scene"] = (typeof(Template), static (e, bytes, _) => Template.Read(Text(bytes), e.Path)),
        ["png"] = (typeof(Texture), static (e, bytes, _) => PictureFormat.Read(bytes, e.Name, e.Sharpness)),
        ["atlas"] = (typeof(SpriteAtlas), static (e, bytes, package) => AtlasFormat.Read(bytes, e.Name, package)),
        ["material"] = (typeof(Material), static (e, bytes, _) => MaterialFormat.Read(Text(bytes), e)),
        ["motion"] = (typeof(Motion), static (e, bytes, _) => Motion.Read(Text(bytes), e.Path)),
        ["font"] = (typeof(Font), static (e, bytes, _) => FontFormat.Read(Text(bytes), e)),
        ["mesh"] = (typeof(Mesh), static (e, bytes, _) => MeshFormat.Read(bytes, e.Name)),
        ["wav"] = (typeof(SoundClip), static (e, bytes, _) => SoundFormat.Read(bytes, e.Name)),
        ["manifest"] = (typeof(PackageManifest), static (e, bytes, _) => PackageManifest.Read(bytes, e.Name)),
    };

    public static Type TypeOf(string kind) => byKind.TryGetValue(kind, out var known) ? known.Type : typeof(DataAsset);

    public static Asset Read(PackageEntry entry, byte[] bytes, AssetPackage package) =>
        byKind.TryGetValue(entry.Kind, out var known) ? known.Read(entry, bytes, package) : new DataAsset(bytes) { Name = entry.Name };

    /// <summary>UTF-8, with or without a byte order mark.</summary>
    static string Text(byte[] bytes) => new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd();
}
