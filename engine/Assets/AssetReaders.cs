using System.Text;

namespace Engine;

/// <summary>Converts the entries of asset packages to assets. The file extension determines the asset's type and how it is read.</summary>
static class AssetReaders
{
    /// <summary>
    /// Version number of the package format. Increase it when the packer writes packages differently, so that all existing ones are
    /// built again.
    /// </summary>
    public const int Version = 1;

    delegate Asset Reader(PackageEntry entry, byte[] bytes, AssetPackage package);

    static readonly Dictionary<string, (Type Type, Reader Read)> byKind = new()
    {
        ["json"] = (typeof(TextAsset), static (e, bytes, _) => new TextAsset(DecodeText(bytes)) { Name = e.Name }),
        ["txt"] = (typeof(TextAsset), static (e, bytes, _) => new TextAsset(DecodeText(bytes)) { Name = e.Name }),
        ["template"] = (typeof(Template), static (e, bytes, _) => Template.Read(DecodeText(bytes), e.Path)),
        ["scene"] = (typeof(Template), static (e, bytes, _) => Template.Read(DecodeText(bytes), e.Path)),
        ["png"] = (typeof(Texture), static (e, bytes, _) => PictureFormat.CreateTextureFromPng(bytes, e.Name, e.Sharpness)),
        ["atlas"] = (typeof(SpriteAtlas), static (e, bytes, package) => AtlasFormat.Read(bytes, e.Name, package)),
        ["material"] = (typeof(Material), static (e, bytes, _) => MaterialFormat.Read(DecodeText(bytes), e)),
        ["motion"] = (typeof(Motion), static (e, bytes, _) => Motion.ParseXml(DecodeText(bytes), e.Path)),
        ["font"] = (typeof(Font), static (e, bytes, _) => FontFormat.Read(DecodeText(bytes), e)),
        ["mesh"] = (typeof(Mesh), static (e, bytes, _) => MeshFormat.Read(bytes, e.Name)),
        ["wav"] = (typeof(SoundClip), static (e, bytes, _) => SoundFormat.ReadWav(bytes, e.Name)),
        ["manifest"] = (typeof(PackageManifest), static (e, bytes, _) => PackageManifest.Read(bytes, e.Name)),
    };

    public static Type GetAssetType(string kind) => byKind.TryGetValue(kind, out var known) ? known.Type : typeof(DataAsset);

    public static Asset Read(PackageEntry entry, byte[] bytes, AssetPackage package) =>
        byKind.TryGetValue(entry.Kind, out var known) ? known.Read(entry, bytes, package) : new DataAsset(bytes) { Name = entry.Name };

    /// <summary>Decodes UTF-8 text with or without a byte order mark.</summary>
    static string DecodeText(byte[] bytes) => new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd();
}
