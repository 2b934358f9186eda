using System.Text.Json;

namespace Engine;

/// <summary>Which packages another one needs, directly or through others.</summary>
public sealed class PackageManifest : Asset
{
    IReadOnlyDictionary<string, string[]> needs = new Dictionary<string, string[]>();

    public IReadOnlyList<string> GetAllDependencies(string package) => needs.GetValueOrDefault(package) ?? [];

    /// <summary>Packages that come in several variants, named "package.variant".</summary>
    public IReadOnlyList<string> PackagesWithVariants { get; private init; } = [];

    internal static byte[] Write(SortedDictionary<string, string[]> needs) => JsonSerializer.SerializeToUtf8Bytes(needs);

    internal static PackageManifest Read(byte[] json, string name)
    {
        try { return new() { Name = name, needs = JsonSerializer.Deserialize<Dictionary<string, string[]>>(json)! }; }
        catch (JsonException failure) { throw new InvalidDataException(failure.Message); }
    }
}
