using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using GameFramework;

namespace Packer;

/// <summary>
/// Writes and reads the two files in a packed game's folder that describe its packages: their dependencies, and the list in which the
/// framework looks up files. The list is encrypted, because the framework expects that of every release.
/// </summary>
static class GameFiles
{
    const string List = "ABFiles.txt", Dependencies = "AssetBundleManifest", Ending = ".unity3d";
    const int Version = 1;

    public const string DependencyFile = "dependencies.pack";
    /// <summary>Name of the package that contains all tables of a game.</summary>
    public const string Tables = "data/config";

    public static bool ExistIn(string folder) => File.Exists(Path.Combine(folder, List));

    public static void WriteLists(Scope game, string folder)
    {
        var needs = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var package in game.Packages)
            if (package.Dependencies.Select(GetPackageRequestNameWithEnding).ToArray() is { Length: > 0 } names)
                needs[GetPackageRequestNameWithEnding(package)] = names;
        var json = PackageManifest.EncodeAsJson(needs);
        var path = Path.Combine(folder, DependencyFile);
        using (var file = new PackageFile(path, Convert.ToHexStringLower(SHA256.HashData(json))))
        {
            file.AddAsset(Dependencies, "manifest", json);
            file.Save();
        }

        var lines = game.Packages.Select(package => CreateListLine(folder, GetPackageRequestNameWithEnding(package), package.FileName))
            .Append(CreateListLine(folder, game.Name, DependencyFile));
        var text = $"{Version}|{game.Name}\n{string.Join('\n', lines)}\n";
        File.WriteAllBytes(Path.Combine(folder, List), XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), GameConst.FrameworkKey));
    }

    static string GetPackageRequestNameWithEnding(Package package) => package.RequestName + Ending;

    static string CreateListLine(string folder, string name, string file)
    {
        var bytes = File.ReadAllBytes(Path.Combine(folder, file));
        return $"{name}|{file}|{Convert.ToHexStringLower(MD5.HashData(bytes))}|{bytes.Length}";
    }

    /// <summary>Returns the package files of a packed game. The keys are the names under which the framework requests them.</summary>
    public static SortedDictionary<string, string> ReadPackageFilesOfGame(string folder)
    {
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var list = Encoding.UTF8.GetString(XXTEAHelper.Decrypt(File.ReadAllBytes(Path.Combine(folder, List)), GameConst.FrameworkKey));
        foreach (var line in list.Split('\n').Skip(1))
            if (line.Split('|') is [var name, var file, ..] && file != DependencyFile) files.Add(RemoveExtension(name), file);
        return files;
    }

    /// <summary>
    /// Returns a function that returns the dependencies of a package. Packages have the same names as in <see cref="ReadPackageFilesOfGame"/>.
    /// </summary>
    public static Func<string, IEnumerable<string>> CreateDependencyLookup(string folder)
    {
        using var zip = ZipFile.OpenRead(Path.Combine(folder, DependencyFile));
        using var entry = zip.Entries[0].Open();
        using var json = new MemoryStream();
        entry.CopyTo(json);
        var manifest = PackageManifest.Read(json.ToArray(), Dependencies);
        return name => manifest.GetAllDependencies(name + Ending).Select(RemoveExtension);
    }

    static string RemoveExtension(string name) => name[..^Ending.Length];
}
