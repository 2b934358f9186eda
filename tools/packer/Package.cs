using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Packer;

/// <summary>An asset package that will be written, with its source files and dependencies.</summary>
sealed class Package(string game, string path, ContentFolder folder, IReadOnlyList<SourceFile> sources)
{
    static readonly string tool = Assembly.GetExecutingAssembly().ManifestModule.ModuleVersionId.ToString();

    /// <summary>Folder name of the package's game, or "builtin" for content of the first screen.</summary>
    public string Game { get; } = game;
    /// <summary>Path of the package in the content folder, such as "UI/Home" or "UIAtlas/Common".</summary>
    public string Path { get; } = path;
    public ContentFolder Folder { get; } = folder;
    public IReadOnlyList<SourceFile> Sources { get; } = sources;
    public string RequestName { get; } = folder.GetPackageRequestName(path, sources[0]);
    public string FileName => Path.ToLowerInvariant() + ".pack";

    /// <summary>Direct dependencies: packages of the same scope that contain assets to which this package refers.</summary>
    public HashSet<Package> DirectDependencies { get; } = [];

    /// <summary>All direct and indirect dependencies, which must be loaded together with this package.</summary>
    public IEnumerable<Package> Dependencies
    {
        get
        {
            var needed = new HashSet<Package>();
            Add(this);
            return needed.Where(other => other != this).OrderBy(static other => other.Path, StringComparer.Ordinal);

            void Add(Package package)
            {
                foreach (var used in package.DirectDependencies)
                    if (needed.Add(used)) Add(used);
            }
        }
    }

    /// <summary>Returns a hash of everything that determines the package's bytes: the packer's version, the format and the source files.</summary>
    public string CalculateSourceHash()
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
