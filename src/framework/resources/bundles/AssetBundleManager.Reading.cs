/*
 * Picks the kind of request that reads a package, from what the bundle services of ResourcesModule
 * know about its name. Encrypted packages under "data/" are tested first and get a config request
 * with a seed. Others are read through the web or straight from a file, where encrypted ones start
 * at BundleOffset. Null means that there is no local path, and so no read begins.
 */
namespace AssetBundles;

// Where the bytes of a package come from.
public sealed partial class AssetBundleManager
{
    static BundleRequest? StartReading(string name)
    {
        var services = GameFrameEntry.GetModule<ResourcesModule>().bundleServices;
        if (services?.GetAssetBundleInfo(name) is not { LocalPath.Length: > 0 } info)
        {
            CLog.Warning($"[{name}]本地资源未找到 offset=0");
            return null;
        }
        if (info.IsEncrypAB && name.StartsWith("data/", StringComparison.Ordinal))
        {
            var address = AddressOf(info, services);
            CLog.Log(LogTAG.AssetBundlesDetailed, "配置表资源加载路径：" + address);
            return new ConfigBundleRequest(address, info.RandomSeed);
        }
        CLog.Log(LogTAG.AssetBundlesDetailed, "资源加载路径：" + info.LocalPath);
        if (AppSetting.IsDYResMode_Web) return new WebBundleRequest(info.LocalPath);
        return new FileBundleRequest(info.LocalPath, info.IsEncrypAB ? AppSetting.BundleOffset : 0ul);
    }

    static string AddressOf(BundleAssetInfo info, IBundleServices services) =>
        !info.IsInApp ? "file:///" + info.LocalPath
        : services is AssetPackBundleServices ? info.LocalPath
        : AppSetting.StreamingAssetsURL + info.ObfuscatorName;
}
