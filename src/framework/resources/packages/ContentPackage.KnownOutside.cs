using System.Globalization;

namespace GameFramework;

// Members that only other games need.
public sealed partial class ContentPackage
{
    /// <summary>Whether there is a host from which newer content can be downloaded.</summary>
    internal bool HasHost => store?.Setup.Host != null;

    /// <summary>Loads all assets of the bundle that contains the given location.</summary>
    [KnownOutside] public AllAssetsHandle LoadAllAssetsInBundleAsync(string location) => StartRequest(new AllAssetsHandle(location), static (handle, found) =>
    {
        handle.AllAssetObjects = [.. found.Bundle.LoadAllAssets()];
        return Task.FromResult(true);
    });

    /// <summary>Requests the number of the newest version from the host.</summary>
    [KnownOutside] public UpdatePackageVersionOperation RequestNewestVersionAsync(bool appendTimeTicks, int timeout) =>
        ContentOperation.Start(new UpdatePackageVersionOperation(), async operation =>
        {
            var (bytes, error) = await DownloadIntoMemory(ContentManifest.GetVersionFileName(PackageName) + (appendTimeTicks ? $"?{Clock.Now.Ticks}" : ""),
                timeout);
            if (bytes != null) operation.PackageVersion = System.Text.Encoding.UTF8.GetString(bytes).Trim();
            return error;
        });

    /// <summary>Gets the manifest of a version, so that its files can be downloaded while the current version is in use.</summary>
    [KnownOutside] public PreDownloadContentOperation GetManifestForDownloadAsync(string packageVersion, int timeout) =>
        ContentOperation.Start(new PreDownloadContentOperation { Store = store }, async operation =>
        {
            (operation.Manifest, var error) = await GetOrDownloadManifest(packageVersion, timeout);
            return error;
        });

    /// <summary>Changes to another version. All files that are needed to start the game must already be there.</summary>
    [KnownOutside] public ContentOperation SwitchToVersionAsync(string packageVersion, bool autoSaveVersion, int timeout) =>
        ContentOperation.Start(new ContentOperation(), async _ =>
    {
        var (next, error) = await GetOrDownloadManifest(packageVersion, timeout);
        if (next == null) return error;
        if (!store!.HasAllRequiredFiles(next)) return $"Version {packageVersion} hasn't been downloaded completely.";
        if (autoSaveVersion) store.SelectVersionAndDeleteOldFiles(next);
        manifest = next;
        return null;
    });

    /// <summary>Creates a downloader for all missing files that have one of the tags.</summary>
    [KnownOutside] public ContentDownloader CreateMissingFilesDownloader(string[] tags, int downloadingMaxNumber, int failedTryAgain, int timeout) =>
        new(store!, store!.FindMissingBundles(manifest!, tags), downloadingMaxNumber, failedTryAgain, timeout);

    async Task<(ContentManifest?, string?)> GetOrDownloadManifest(string packageVersion, int timeout)
    {
        if (!long.TryParse(packageVersion, CultureInfo.InvariantCulture, out var version)) return (null, $"'{packageVersion}' isn't a valid version.");
        if (store!.ReadDownloadedManifest(version) is { } known) return (known, null);
        var (digest, error) = await DownloadIntoMemory(ContentManifest.GetDigestFileName(PackageName, version), timeout);
        if (digest == null) return (null, error);
        (var bytes, error) = await DownloadIntoMemory(ContentManifest.GetFileName(PackageName, version), timeout);
        if (bytes == null) return (null, error);
        return store.StoreManifestIfValid(version, bytes, digest) is { } next ? (next, null) : (null, $"The manifest of version {version} is damaged.");
    }

    async Task<(byte[]?, string?)> DownloadIntoMemory(string file, int timeout)
    {
        if (store?.Setup.Host is not { } host) return (null, "No host with newer content is configured.");
        var error = "";
        foreach (var address in new[] { host.GetRemoteMainURL(file), host.GetRemoteFallbackURL(file) }.Distinct())
        {
            var request = WebRequest.Get(address);
            request.Timeout = timeout;
            request.MaxBytes = WebRequest.MaxContentBytes;
            await Wait.For(request.Send());
            if (request.Error == WebError.None) return (request.Bytes, null);
            error = $"{address}: {request.ErrorText}";
        }
        return (null, error);
    }
}
