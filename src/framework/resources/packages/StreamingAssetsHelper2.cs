namespace GameFramework;

/// <summary>Checks on Android whether a file was installed with the program. The result is cached for each file.</summary>
[KnownOutside("For phones, where the installed files are in an archive.")]
public static class StreamingAssetsHelper2
{
    static readonly Dictionary<string, bool> cache = new(1000);

    static StreamingAssetsHelper2() => App.Exited += cache.Clear;

    public static bool FileExists(string path)
    {
        if (!cache.TryGetValue(path, out var exists)) cache.Add(path, exists = AndroidClass.BaseActivityHelper.Call<bool>("CheckAssetExist", path));
        return exists;
    }
}
