namespace GameFramework;

/// <summary>Base class of services that find bundles through a list. All their files are in one folder.</summary>
public abstract class ListedBundles : IBundleServices
{
    private protected PatchManifest? manifest;

    protected abstract string Folder { get; }
    protected abstract bool IsInApp { get; }
    protected abstract bool IsRawInApp { get; }

    public bool CheckContentIntegrity(string name) => true;
    public virtual bool CheckHaveLocalAsset(string name) => manifest?.ContainsByBundleName(name) == true;

    public BundleAssetInfo GetAssetBundleInfo(string name) => FindElement(name) is { } element
        ? new(name, Folder + element.ObfuscatorName, "", element.Version, manifest!.IsEncrypAB, element.ObfuscatorName, manifest.RandomSeed, IsInApp)
        : new(name, "");

    public RawAssetInfo GetRawAssetInfo(string name) => FindElement(name) is { } element
        ? new(name, Folder + element.ObfuscatorName, "", element.Version, IsRawInApp)
        : new(name, "");

    PatchElement? FindElement(string name)
    {
        if (manifest != null && manifest.TryGetValue(name, out var element))
        {
            if (IsInsideFolder(element.ObfuscatorName)) return element;
            CLog.Error($"资源文件名非法，已忽略：[{element.ObfuscatorName}]");
            return null;
        }
        CLog.Warning("Not found element in patch manifest : " + name);
        return null;
    }

    /// <summary>
    /// Whether a file name refers to a file inside the folder. Lists may come from an untrusted source, and must not give access to other files.
    /// </summary>
    static bool IsInsideFolder(string file) =>
        file.Length > 0 && !Path.IsPathRooted(file) && !file.Contains(':') && !file.Split('/', '\\').Contains("..");
}
