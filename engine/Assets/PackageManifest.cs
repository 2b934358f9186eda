using System.Text.Json;

namespace Engine;

/// <summary>Lists the packages on which each package depends, directly or through others.</summary>
public sealed class PackageManifest : Asset
{
    IReadOnlyDictionary<string, string[]> dependencies = new Dictionary<string, string[]>();

    public IReadOnlyList<string> GetAllDependencies(string package) => dependencies.GetValueOrDefault(package) ?? [];

    /// <summary>Names of the packages that exist in several variants, written "package.variant". Empty, because the packer creates no variants.</summary>
    public IReadOnlyList<string> PackagesWithVariants => [];

    internal static byte[] EncodeAsJson(SortedDictionary<string, string[]> dependencies) => JsonSerializer.SerializeToUtf8Bytes(dependencies);

    internal static PackageManifest Read(byte[] json, string name)
    {
        try { return new() { Name = name, dependencies = JsonSerializer.Deserialize<Dictionary<string, string[]>>(json)! }; }
        catch (JsonException failure) { throw new InvalidDataException(failure.Message); }
    }
}
