using System.Globalization;

namespace GameFramework;

/// <summary>
/// The content of a game in one version. Finds assets by their locations, opens the bundles that they need, and changes to newer
/// versions. Published versions are numbered.
/// </summary>
public sealed partial class ContentPackage(string name)
{
    sealed class OpenBundle
    {
        public required ContentBundle Info;
        public AssetPackage? Assets;
        public Task Opening = Task.CompletedTask;
        public bool IsOpening => !Opening.IsCompleted;
        public int Users;
    }

    static readonly Dictionary<string, ContentPackage> packages = [];

    static ContentPackage() => App.Exited += packages.Clear;

    /// <summary>Open bundles of the running game by file name. A bundle that is the same in the next version stays open.</summary>
    Dictionary<string, OpenBundle> open = [];
    ContentStore? store;
    ContentManifest? manifest;

    public string PackageName { get; } = name;

    /// <summary>Returns the package with this name, and creates it if necessary.</summary>
    public static ContentPackage Get(string name)
    {
        if (!packages.TryGetValue(name, out var package)) packages.Add(name, package = new(name));
        return package;
    }

    /// <summary>Selects the newest version whose files are complete. Fails if there is none.</summary>
    public ContentOperation InitializeAsync(ContentSetup setup)
    {
        store = new(PackageName, setup);
        return ContentOperation.Start(new ContentOperation(), async _ =>
        {
            manifest = await ContentStore.RunInBackground(store.ReadNewestCompleteManifest);
            return manifest == null ? $"There is no content package '{PackageName}' in '{setup.BuiltinRoot}'." : null;
        });
    }

    public string GetPackageVersion() => (manifest?.Version ?? -1).ToString(CultureInfo.InvariantCulture);
    public bool IsBuiltinFile(string fileName) => store!.IsBuiltin(fileName);
    /// <summary>Returns the name of the bundle that contains the asset at a location, or an empty string if there is none.</summary>
    public string GetBundleName(string location) => manifest?.Find(location)?.Bundle.Name ?? "";

    // Loading

    public AssetHandle LoadAssetAsync(string location, Type type, object?[]? args = null) => StartRequest(new AssetHandle(location, args), (handle, found) =>
    {
        handle.AssetObject = LoadFromBundle(found, type);
        return Task.FromResult(handle.AssetObject != null);
    });

    /// <summary>Loads an asset immediately. The returned handle is already done.</summary>
    public AssetHandle LoadAssetSync(string location, Type type)
    {
        var handle = new AssetHandle(location, null);
        if (manifest?.Find(location) is { } place)
        {
            foreach (var opened in AcquireWithDependencies(handle, place.Bundle))
                if (opened.Assets == null && store!.FindBundlePath(opened.Info) is { } path) opened.Assets = OpenBundleFile(opened.Info, path);
            if (open[place.Bundle.File].Assets is { } assets) handle.AssetObject = LoadFromBundle((assets, place.Asset), type);
        }
        handle.Finish(handle.AssetObject == null ? GetMissingAssetMessage(location) : null);
        return handle;
    }

    /// <summary>Loads a scene, which replaces the running ones.</summary>
    public SceneHandle LoadSceneAsync(string location) => StartRequest(new SceneHandle(location), static async (handle, found) =>
    {
        handle.Load = Scenes.Load(found.Bundle.AssetNames[0]);
        await Wait.For(handle.Load);
        return !handle.Load.Failed;
    });

    T StartRequest<T>(T handle, Func<T, (AssetPackage Bundle, string Asset), Task<bool>> load) where T : ContentHandle
    {
        var openAtRequest = open;
        return ContentOperation.Start(handle, async _ =>
        {
            await WaitForeverIfClosed();
            var found = await OpenWithDependencies(handle);
            await WaitForeverIfClosed();
            var isLoaded = found is { } asset && await load(handle, asset);
            await WaitForeverIfClosed();
            return isLoaded ? null : GetMissingAssetMessage(handle.Location);
        });

        // Never completes if the game that made the request has ended, because its callbacks must not run any more.
        Task WaitForeverIfClosed() => openAtRequest == open ? Task.CompletedTask : new TaskCompletionSource().Task;
    }

    static string GetMissingAssetMessage(string location) => $"There is no asset at '{location}'.";

    static Asset? LoadFromBundle((AssetPackage Bundle, string Name) found, Type type) =>
        found.Name.Length > 0 ? found.Bundle.Load(type, found.Name) : found.Bundle.Main is { } main && type.IsInstanceOfType(main) ? main : null;

    /// <summary>Returns a bundle preceded by all bundles that it needs. They stay open until the handle is released.</summary>
    OpenBundle[] AcquireWithDependencies(ContentHandle handle, ContentBundle wanted)
    {
        OpenBundle[] used = [.. wanted.Needs.Select(place => manifest!.Bundles[place]).Append(wanted).Select(bundle =>
        {
            if (!open.TryGetValue(bundle.File, out var opened)) open.Add(bundle.File, opened = new() { Info = bundle });
            opened.Users++;
            return opened;
        })];
        handle.ReleaseAction = () =>
        {
            foreach (var opened in used) opened.Users--;
        };
        return used;
    }

    async Task<(AssetPackage Bundle, string Asset)?> OpenWithDependencies(ContentHandle handle)
    {
        if (manifest?.Find(handle.Location) is not { } place) return null;
        var used = AcquireWithDependencies(handle, place.Bundle);
        foreach (var opened in used)
            if (opened is { Assets: null, IsOpening: false }) opened.Opening = DownloadAndOpenInBackground(opened);
        foreach (var opened in used) await opened.Opening;
        return used[^1].Assets is { } assets ? (assets, place.Asset) : null;
    }

    async Task DownloadAndOpenInBackground(OpenBundle opened)
    {
        var bundle = opened.Info;
        var (path, problem) = (store!.FindBundlePath(bundle), "");
        if (path == null && store.Setup.Host != null)
        {
            // Use a short timeout and only one retry, because the player is waiting for this content.
            var fetching = new ContentDownloader(store, [bundle], parallel: 1, furtherTries: 1, timeOut: 15);
            fetching.BeginDownload();
            await Wait.For(fetching);
            (path, problem) = (store.FindBundlePath(bundle), fetching.Error);
        }
        if (path == null)
        {
            Log.Error($"The content '{bundle.Name}' isn't available. {problem}");
            return;
        }
        AssetPackage? assets;
        if (bundle.Form is BundleReadMode.Plain or BundleReadMode.FileOffset)
        {
            var opening = PackageOpening.Start(path, GetBundleOffset(bundle, path));
            await Wait.For(opening);
            assets = opening.Package;
        }
        else assets = OpenBundleFile(bundle, path);
        // In the meantime, a synchronous load may have opened the bundle, or the game may have ended.
        if (opened.Assets == null && open.GetValueOrDefault(bundle.File) == opened) opened.Assets = assets;
        else assets?.Unload();
    }

    long GetBundleOffset(ContentBundle bundle, string path) =>
        bundle.Form == BundleReadMode.FileOffset ? (long)store!.Setup.Decryption.GetContentOffset(bundle.Name, path) : 0;

    AssetPackage? OpenBundleFile(ContentBundle bundle, string path)
    {
        try
        {
            if (bundle.Form == BundleReadMode.Memory) return AssetPackage.Open(store!.Setup.Decryption.ReadDecryptedFile(bundle.Name, path), bundle.Name);
            if (bundle.Form != BundleReadMode.Stream) return AssetPackage.OpenFromFile(path, GetBundleOffset(bundle, path));
            using var stream = new BufferedStream(store!.Setup.Decryption.OpenDecryptedStream(bundle.Name, path),
                (int)store.Setup.Decryption.GetManagedReadBufferSize());
            return AssetPackage.Open(stream, bundle.Name);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The content '{bundle.Name}' can't be opened: {failure.Message}");
            return null;
        }
    }

    /// <summary>Closes all bundles for which there is no unreleased handle.</summary>
    public void UnloadUnusedAssets()
    {
        foreach (var (file, opened) in open.ToArray())
        {
            if (opened.Users > 0 || opened.IsOpening) continue;
            opened.Assets?.Unload();
            open.Remove(file);
        }
    }

    /// <summary>Closes all bundles and cancels all running requests. The selected version stays the same.</summary>
    internal void Close()
    {
        foreach (var opened in open.Values) opened.Assets?.Unload();
        open = [];
    }
}
