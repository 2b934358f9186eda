namespace Engine;

/// <summary>
/// Opens a package from a file in the background. Another thread reads the file and decodes its textures and sounds, and all code can use
/// the package from a later frame on. If the package can't be opened, <see cref="IsDone"/> becomes true and <see cref="Package"/> stays
/// null.
/// </summary>
public sealed class PackageOpening : IOperation
{
    const int Step = 1 << 18;

    PackageOpening() { }

    public bool IsDone { get; private set; }
    /// <summary>Loading progress from 0 to 1.</summary>
    public float Progress { get; private set; }
    public AssetPackage? Package { get; private set; }

    public static PackageOpening Start(string path, long offset = 0)
    {
        var opening = new PackageOpening();
        _ = opening.OpenPackageFile(path, offset);
        return opening;
    }

    async Task OpenPackageFile(string path, long offset)
    {
        // Without a window, time is counted in frames, and each run must take the same number of them. So read the file without another thread.
        var package = App.HasWindow ? await Task.Run(() => ReadPackageFile(path, offset)) : ReadPackageFile(path, offset);
        await Wait.Frame();
        Package = AssetPackage.Register(package);
        Progress = 1;
        IsDone = true;
    }

    AssetPackage? ReadPackageFile(string path, long offset)
    {
        try
        {
            using var file = File.OpenRead(path);
            file.Position = Math.Min(offset, file.Length);
            var bytes = new byte[file.Length - file.Position];
            for (var at = 0; at < bytes.Length; at += Step)
            {
                file.ReadExactly(bytes, at, Math.Min(Step, bytes.Length - at));
                Progress = 0.9f * at / bytes.Length;
            }
            var package = AssetPackage.CreateFromBytes(bytes, 0, path);
            if (App.HasWindow) package?.PreloadIfTexturesOrSounds();
            return package;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return AssetPackage.LogOpeningFailure(path, failure);
        }
    }
}
