namespace Engine;

/// <summary>
/// A package on its way from a file. Another thread reads it and unpacks its main object; it is there for
/// everybody in a later frame. Done without a package when there was none to open.
/// </summary>
public sealed class PackageOpening : IOperation
{
    const int Step = 1 << 18;

    PackageOpening() { }

    public bool IsDone { get; private set; }
    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }
    public AssetPackage? Package { get; private set; }

    public static PackageOpening Start(string path, long offset = 0)
    {
        var opening = new PackageOpening();
        _ = opening.Run(path, offset);
        return opening;
    }

    async Task Run(string path, long offset)
    {
        // Where the frames are the clock, every run must take the same number of them.
        var package = Clock.Source == null ? Read(path, offset) : await Task.Run(() => Read(path, offset));
        await Wait.Frame();
        Package = AssetPackage.Enter(package);
        Progress = 1;
        IsDone = true;
    }

    AssetPackage? Read(string path, long offset)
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
            var package = AssetPackage.Read(bytes, 0, path);
            if (Clock.Source != null) package?.UnpackPictures();
            return package;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return AssetPackage.LogFailure(path, failure);
        }
    }
}
