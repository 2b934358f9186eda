namespace Engine;

/// <summary>Addresses that are files of this machine.</summary>
static class LocalFile
{
    const string Scheme = "file://";

    /// <summary>The path behind a plain path or a "file:///" address; none for addresses of the web.</summary>
    public static string? PathOf(string address)
    {
        if (!address.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase)) return address.Contains("://") ? null : address;
        var path = address[Scheme.Length..];
        // "file:///" + an absolute path has one slash too many here, and "file:///C:/" one on Windows.
        if (path.StartsWith("//") || path is ['/', _, ':', ..]) path = path[1..];
        // Callers put paths together without escaping them; only a true address needs the opposite.
        return File.Exists(path) ? path : Uri.UnescapeDataString(path);
    }
}
