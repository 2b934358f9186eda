using System.IO.Compression;
using System.Text;

namespace Packer;

/// <summary>
/// Writes one asset package. Equal content gives equal bytes: the time stamps are fixed. The key of its sources
/// stands in the archive's comment, so that the next build can tell whether it is still good.
/// </summary>
sealed class PackageFile(string path, string key) : IDisposable
{
    static readonly DateTimeOffset time = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly MemoryStream bytes = new();
    ZipArchive? zip;

    ZipArchive Zip => zip ??= new(bytes, ZipArchiveMode.Create, leaveOpen: true) { Comment = key };

    /// <summary>The first asset added is the main object.</summary>
    public void Add(string asset, string kind, ReadOnlySpan<byte> content, bool compress = true)
    {
        var entry = Zip.CreateEntry($"{asset}.{kind}", compress ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
        entry.LastWriteTime = time;
        entry.ExternalAttributes = 0;
        using var stream = entry.Open();
        stream.Write(content);
    }

    public void Add(string asset, string kind, string text) => Add(asset, kind, Encoding.UTF8.GetBytes(text));

    /// <summary>Puts the finished package in its place at once, so that nobody reads half of one.</summary>
    public void Save()
    {
        _ = Zip;
        zip!.Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes.ToArray());
        File.Move(path + ".new", path, overwrite: true);
    }

    public void Dispose() => zip?.Dispose();

    public static bool IsGood(string path, string key)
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
