namespace Engine;

/// <summary>Files that are whole at every moment: a crash leaves the old content or the new one.</summary>
public static class SafeFile
{
    /// <summary>
    /// Writes beside the file, onto the disk, then puts the new file in the old one's place in one step.
    /// A failure is thrown and leaves the old file as it was.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var beside = path + ".temp";
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            Try(() => File.Delete(beside));
            throw;
        }
    }

    /// <summary>Gives a damaged file another name, so that nothing overwrites it: the new path, or none when that failed.</summary>
    public static string? SetAside(string path)
    {
        var aside = path + ".damaged";
        for (var i = 2; File.Exists(aside); i++) aside = path + ".damaged" + i;
        return Try(() => File.Move(path, aside)) ? aside : null;
    }

    static bool Try(Action step)
    {
        try { step(); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }
}
