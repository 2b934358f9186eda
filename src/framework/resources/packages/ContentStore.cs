using System.Globalization;
using System.Security.Cryptography;

namespace GameFramework;

/// <summary>
/// Finds the files of a content package: the ones installed with the program, and newer ones in the player's data folder.
/// A downloaded file gets its final name only when its size and digest are right.
/// </summary>
sealed class ContentStore(string package, ContentSetup setup)
{
    readonly string cache = $"{GamePath.Instance.RootPath}ResPackage/{package}/{setup.ProgramVersion}/";

    public ContentSetup Setup => setup;

    /// <summary>Returns the manifest of the newest version whose files are complete, or null if even the installed one is missing.</summary>
    public ContentManifest? ReadNewestCompleteManifest()
    {
        var own = ReadCurrentManifest(setup.BuiltinRoot + "/");
        try
        {
            if (setup.ProgramVersion != null && CleanUpAndReadNewerManifest(own?.Version ?? -1) is { } newer) return newer;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { Log.Error(failure); }
        return own;
    }

    ContentManifest? CleanUpAndReadNewerManifest(long version)
    {
        Directory.CreateDirectory(cache);
        foreach (var folder in Directory.GetDirectories(cache + ".."))
            if (Path.GetFileName(folder) != setup.ProgramVersion) Directory.Delete(folder, recursive: true);
        // After a disk error or a power failure a file may have its final name, but not its content.
        foreach (var file in Directory.GetFiles(cache, "*.bundle"))
            if (ComputeDigest(file) != Path.GetFileNameWithoutExtension(file)) File.Delete(file);
        return ReadCurrentManifest(cache) is { } newer && newer.Version > version && HasAllRequiredFiles(newer) ? newer : null;
    }

    static string ComputeDigest(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(SHA256.HashData(file));
    }

    /// <summary>Runs the work on another thread, or at once in a game without a window: there the result must not depend on how long the work takes.</summary>
    public static Task<T> RunInBackground<T>(Func<T> work) => App.HasWindow ? Task.Run(work) : Task.FromResult(work());

    ContentManifest? ReadCurrentManifest(string folder)
    {
        var file = folder + ContentManifest.GetVersionFileName(package);
        if (!File.Exists(file) || !long.TryParse(File.ReadAllText(file).Trim(), CultureInfo.InvariantCulture, out var version)) return null;
        return ReadManifest(folder, version);
    }

    ContentManifest? ReadManifest(string folder, long version)
    {
        var (file, digest) = (folder + ContentManifest.GetFileName(package, version), folder + ContentManifest.GetDigestFileName(package, version));
        if (!File.Exists(file) || !File.Exists(digest)) return null;
        var bytes = File.ReadAllBytes(file);
        if (!MatchesDigest(bytes, File.ReadAllText(digest))) return null;
        return PlainJson.TryRead<ContentManifest>(DecodeText(bytes), out var manifest) && IsUsableManifest(manifest) ? manifest : null;
    }

    public ContentManifest? ReadDownloadedManifest(long version) => ReadManifest(cache, version);

    /// <summary>Stores a downloaded manifest and returns it. Returns null if it is damaged.</summary>
    public ContentManifest? StoreManifestIfValid(long version, byte[] manifest, byte[] digest)
    {
        if (!MatchesDigest(manifest, DecodeText(digest)) || !PlainJson.TryRead<ContentManifest>(DecodeText(manifest), out var read)
            || read.Version != version || !IsUsableManifest(read)) return null;
        SafeFile.Write(cache + ContentManifest.GetDigestFileName(package, version), digest);
        SafeFile.Write(cache + ContentManifest.GetFileName(package, version), manifest);
        return read;
    }

    /// <summary>
    /// Whether a manifest can be used: it lists assets, their bundles exist, and no bundle's file is outside the package's folder.
    /// A manifest that is stored once is never downloaded again.
    /// </summary>
    static bool IsUsableManifest(ContentManifest manifest) =>
        manifest is { Bundles.Count: > 0, Locations.Count: > 0, HasAllBundles: true }
            && manifest.Bundles.TrueForAll(static bundle => GamePath.IsValidFolderName(bundle.Digest));

    static string DecodeText(byte[] bytes) => System.Text.Encoding.UTF8.GetString(bytes);
    static bool MatchesDigest(byte[] bytes, string digest) => Convert.ToHexStringLower(SHA256.HashData(bytes)) == digest.Trim();

    /// <summary>Makes this version the one that the next start uses, and deletes files that only older versions need.</summary>
    public void SelectVersionAndDeleteOldFiles(ContentManifest manifest)
    {
        SafeFile.Write(cache + ContentManifest.GetVersionFileName(package),
            System.Text.Encoding.UTF8.GetBytes(manifest.Version.ToString(CultureInfo.InvariantCulture)));
        var kept = new HashSet<string> { ContentManifest.GetVersionFileName(package) };
        foreach (var file in Directory.GetFiles(cache, "*.json"))
        {
            if (!PlainJson.TryRead<ContentManifest>(File.ReadAllText(file), out var other) || other.Version < manifest.Version) continue;
            kept.Add(ContentManifest.GetFileName(package, other.Version));
            kept.Add(ContentManifest.GetDigestFileName(package, other.Version));
            foreach (var bundle in other.Bundles) kept.UnionWith([bundle.File, bundle.File + Unfinished]);
        }
        foreach (var file in Directory.GetFiles(cache))
            try
            {
                if (!kept.Contains(Path.GetFileName(file))) File.Delete(file);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { Log.Warning(failure.Message); }
    }

    public bool IsBuiltin(string file) => File.Exists($"{setup.BuiltinRoot}/{file}");

    /// <summary>Returns the path of a bundle's file, or null if it must be downloaded first.</summary>
    public string? FindBundlePath(ContentBundle bundle)
    {
        if (setup.Builtin?.IsBuiltinFile(package, bundle.File, bundle.Digest) ?? IsBuiltin(bundle.File)) return $"{setup.BuiltinRoot}/{bundle.File}";
        if (setup.Delivery?.IsDeliveredFile(package, bundle.File) == true) return setup.Delivery.GetDeliveredFilePath(package, bundle.File);
        var file = new FileInfo(cache + bundle.File);
        return file.Exists && file.Length == bundle.Size ? file.FullName : null;
    }

    /// <summary>Whether the files of all bundles that are needed to start the game are there.</summary>
    public bool HasAllRequiredFiles(ContentManifest manifest) =>
        manifest.Bundles.TrueForAll(bundle => bundle.Tags.Length > 0 || FindBundlePath(bundle) != null);

    /// <summary>Returns the bundles that must be downloaded: all, or only those with one of the tags.</summary>
    public List<ContentBundle> FindMissingBundles(ContentManifest manifest, string[]? tags) =>
        [.. manifest.Bundles.Where(bundle => (tags == null || bundle.Tags.Intersect(tags).Any()) && FindBundlePath(bundle) == null)];

    // Downloads

    const string Unfinished = ".part";
    const long RoomForSaves = 32 << 20;

    /// <summary>Whether the disk has enough free space for a download of this size, and for the player's saves.</summary>
    public bool HasRoomFor(long bytes)
    {
        try { return new DriveInfo(cache).AvailableFreeSpace >= bytes + RoomForSaves; }
        // Network folders have no drive, so their free space is unknown.
        catch (ArgumentException) { return true; }
    }

    public FileStream OpenPartialFile(ContentBundle bundle) =>
        new(cache + bundle.File + Unfinished, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, bufferSize: 0);

    /// <summary>Gives a downloaded file its final name. If its digest is wrong, deletes it and returns false.</summary>
    public bool KeepDownloadIfIntact(ContentBundle bundle)
    {
        var path = cache + bundle.File + Unfinished;
        var isRight = ComputeDigest(path) == bundle.Digest;
        if (isRight) SafeFile.ReplaceFile(path, cache + bundle.File);
        else File.Delete(path);
        return isRight;
    }
}
