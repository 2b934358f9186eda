using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Packer;

/// <summary>One asset package to be: where its content comes from and what it needs besides.</summary>
sealed class Package(string game, string path, ContentFolder folder, IReadOnlyList<SourceFile> sources)
{
    static readonly string tool = Assembly.GetExecutingAssembly().ManifestModule.ModuleVersionId.ToString();

    /// <summary>Or the start, by the name of its folder.</summary>
    public string Game { get; } = game;
    /// <summary>Such as "UI/Home" or "UIAtlas/Common".</summary>
    public string Path { get; } = path;
    public ContentFolder Folder { get; } = folder;
    public IReadOnlyList<SourceFile> Sources { get; } = sources;
    public string RequestName { get; } = folder.RequestName(path, sources[0]);
    public string FileName => Path.ToLowerInvariant() + ".pack";

    /// <summary>Packages of the same scope whose assets this one names itself.</summary>
    public HashSet<Package> Uses { get; } = [];

    /// <summary>All that must be open for this one to be complete.</summary>
    public IEnumerable<Package> Needs
    {
        get
        {
            var needed = new HashSet<Package>();
            Add(this);
            return needed.Where(other => other != this).OrderBy(static other => other.Path, StringComparer.Ordinal);

            void Add(Package package)
            {
                foreach (var used in package.Uses)
                    if (needed.Add(used)) Add(used);
            }
        }
    }

    /// <summary>Stands for everything that the package's bytes follow from.</summary>
    public string Key()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{tool} {AssetReaders.Version}\n"));
        foreach (var source in Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(source.Path + "\n"));
            hash.AppendData(File.ReadAllBytes(source.FullPath));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
