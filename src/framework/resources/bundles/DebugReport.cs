/*
 * Holds the state of bundles as plain public fields, which JSON text in UTF-8 carries to a reader
 * and back. A report contains one entry per provider, and each entry lists its dependencies.
 */
namespace AssetBundles;

/// <summary>A snapshot of all open bundles, which can be sent to another tool.</summary>
[KnownOutside("For tools that watch the bundles at work.")]
public sealed class DebugReport
{
    /// <summary>
    /// The capacity only reserves space; the list grows if there are more entries.
    /// </summary>
    public List<DebugProviderInfo> ProviderInfos = new(1000);
    public int FrameCount, BundleCount, AssetCount;

    public static byte[] Serialize(DebugReport report) => System.Text.Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(report));
    /// <summary>
    /// Returns null if the text can't be read as a report, so callers must check the result.
    /// </summary>
    public static DebugReport? Deserialize(byte[] bytes) =>
        PlainJson.TryRead<DebugReport>(System.Text.Encoding.UTF8.GetString(bytes), out var report) ? report : null;
}

[KnownOutside]
public sealed class DebugProviderInfo : IComparable<DebugProviderInfo>, IComparer<DebugProviderInfo>
{
    public string BundleName = "";
    public int DependCount;
    public string SpawnTime = "";
    public int RefCount, Status;
    public List<DependBundle> DependBundleInfos = [];

    /// <summary>
    /// Compares names by character code, independent of culture. A null entry sorts before the
    /// others.
    /// </summary>
    public int Compare(DebugProviderInfo? a, DebugProviderInfo? b) => string.CompareOrdinal(a?.BundleName, b?.BundleName);
    public int CompareTo(DebugProviderInfo? other) => Compare(this, other);
}

public sealed class DependBundle
{
    public const int Missing = 5;

    public string BundleName = "";
    public int RefCount, Status;
}
