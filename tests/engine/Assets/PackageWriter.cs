/*
 * Collects named entries in memory and turns them into a ZIP archive in the order they were added.
 * Open calls the package "test", a name that expected error messages contain.
 */
using System.IO.Compression;
using System.Text;

namespace Tests.Packages;

/// <summary>Creates small asset packages for tests.</summary>
sealed class PackageWriter
{
    readonly List<(string Name, byte[] Bytes)> entries = [];

    public PackageWriter Add(string name, byte[] bytes)
    {
        entries.Add((name, bytes));
        return this;
    }

    public PackageWriter Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        // The archive must be closed before the bytes are taken, because that writes its
        // directory.
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in entries)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        return stream.ToArray();
    }

    public AssetPackage Open() => AssetPackage.Open(ToBytes(), "test")!;
}
