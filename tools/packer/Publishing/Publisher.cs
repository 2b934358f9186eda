using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using GameFramework;

namespace Packer.Publishing;

/// <summary>
/// Writes a packed game as a numbered version for a download server or for delivery with the program. The files are named after their hashes,
/// and a manifest lists them.
/// </summary>
static class Publisher
{
    const string PackageName = "DefaultPackage";

    /// <summary>
    /// Writes a version to the target folder. Assets whose location begins with the Start of one of the <paramref name="tags"/> get that tag.
    /// The game can start before tagged assets are downloaded.
    /// </summary>
    public static void WriteContentFiles(string game, string target, long version, Encryption encryption, params (string Tag, string Start)[] tags)
    {
        var files = GameFiles.ReadPackageFilesOfGame(game);
        var needs = GameFiles.CreateDependencyLookup(game);
        var indexes = files.Keys.Select((name, index) => (name, index)).ToDictionary(static pair => pair.name, static pair => pair.index);
        var manifest = new ContentManifest { Version = version };
        Directory.CreateDirectory(target);
        foreach (var (name, file) in files)
        {
            var path = Path.Combine(game, file);
            var bundle = new ContentBundle { Name = name.Replace('/', '_') };
            (bundle.Form, var bytes) = encryption.Encrypt(bundle.Name, path);
            bundle.Digest = Convert.ToHexStringLower(SHA256.HashData(bytes));
            bundle.Size = bytes.Length;
            bundle.Tags = [.. tags.Where(tag => name.StartsWith(tag.Start, StringComparison.Ordinal)).Select(static tag => tag.Tag)];
            bundle.Needs = [.. needs(name).Select(needed => indexes[needed])];
            // Write the file again if its length is wrong, because an interrupted run may have written only a part of it.
            var published = new FileInfo(Path.Combine(target, bundle.File));
            if (!published.Exists || published.Length != bytes.Length) File.WriteAllBytes(published.FullName, bytes);

            manifest.Bundles.Add(bundle);
            manifest.Locations[name] = $"{indexes[name]}";
            if (name == GameFiles.Tables)
                foreach (var table in GetEntryNamesWithoutExtension(path)) manifest.Locations.TryAdd(table.ToLowerInvariant(), $"{indexes[name]}/{table}");
        }

        var list = Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(manifest));
        File.WriteAllBytes(Path.Combine(target, ContentManifest.GetFileName(PackageName, version)), list);
        File.WriteAllText(Path.Combine(target, ContentManifest.GetDigestFileName(PackageName, version)), Convert.ToHexStringLower(SHA256.HashData(list)));
        File.WriteAllText(Path.Combine(target, ContentManifest.GetVersionFileName(PackageName)), $"{version}");
    }

    static string[] GetEntryNamesWithoutExtension(string path)
    {
        using var zip = ZipFile.OpenRead(path);
        return [.. zip.Entries.Select(static entry => Path.GetFileNameWithoutExtension(entry.Name))];
    }
}
