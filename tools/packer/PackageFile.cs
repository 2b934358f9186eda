using System.IO.Compression;
using System.Text;

namespace Packer;

/// <summary>
/// Writes an asset package, which is a ZIP archive. The time stamps are fixed, so that equal content gives equal bytes. The archive's comment
/// contains the hash of the sources, so that the next build can check whether the package is up to date.
/// </summary>
sealed class PackageFile(string path, string key) : IDisposable
{
    static readonly DateTimeOffset time = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly MemoryStream bytes = new();
    ZipArchive? zip;

    ZipArchive Zip => zip ??= new(bytes, ZipArchiveMode.Create, leaveOpen: true) { Comment = key };

    /// <summary>Adds an asset. The first one is the package's main asset.</summary>
    public void AddAsset(string asset, string kind, ReadOnlySpan<byte> content, bool compress = true)
    {
        var entry = Zip.CreateEntry($"{asset}.{kind}", compress ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
        entry.LastWriteTime = time;
        entry.ExternalAttributes = 0;
        using var stream = entry.Open();
        stream.Write(content);
    }

    public void AddAsset(string asset, string kind, string text) => AddAsset(asset, kind, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes the package to a temporary file and then renames it, so that the package is never read half-written.</summary>
    public void Save()
    {
        Zip.Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes.ToArray());
        File.Move(path + ".new", path, overwrite: true);
    }

    public void Dispose() => zip?.Dispose();

    public static bool IsUpToDate(string path, string key)
    {
        if (!File.Exists(path)) return false;
        try
        {
            using var zip = ZipFile.OpenRead(path);
            return zip.Comment == key;
        }
        catch (InvalidDataException) { return false; }
    }
}
