namespace Engine;

/// <summary>Recognises addresses of local files.</summary>
static class LocalFile
{
    const string Scheme = "file://";

    /// <summary>Returns the path of a local file, given as a plain path or a "file:///" address. Returns null for web addresses.</summary>
    public static string? GetPath(string address)
    {
        if (!address.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase)) return address.Contains("://") ? null : address;
        var path = address[Scheme.Length..];
        // "file:///" followed by an absolute path has one slash too many, and so has "file:///C:/" on Windows.
        if (path.StartsWith("//") || path is ['/', _, ':', ..]) path = path[1..];
        // Callers often append a path without escaping it, so unescape the address only if no such file exists.
        return File.Exists(path) ? path : Uri.UnescapeDataString(path);
    }
}
