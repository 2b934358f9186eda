/*
 * Reads the requested file whole and replies with all of it, or with the part named by a Range
 * header.
 */
using System.Globalization;

namespace Serving;

/// <summary>Serves the files of a folder for download. Supports requests for a range of bytes.</summary>
sealed class ContentHost
{
    public const string Path = "/content/";

    public static Response HandleRequest(string folder, string file, string? range)
    {
        // Resolves any "..", so that the prefix check sees the final place. The separator in that
        // check keeps "files2" from passing as "files".
        var full = System.IO.Path.GetFullPath(System.IO.Path.Combine(folder, file));
        if (folder.Length == 0 || !File.Exists(full)
            || !full.StartsWith(System.IO.Path.GetFullPath(folder) + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            return new() { Status = 404 };
        var bytes = File.ReadAllBytes(full);
        if (range == null || !range.StartsWith("bytes=", StringComparison.Ordinal)) return CreateResponse(200, bytes);

        // For 1000 bytes, "bytes=0-99" gives from 0 and to 100, which is exclusive, and
        // "bytes=500-" runs to 1000.
        var ends = range[6..].Split('-');
        var from = int.Parse(ends[0], CultureInfo.InvariantCulture);
        var to = Math.Min(ends[1].Length > 0 ? int.Parse(ends[1], CultureInfo.InvariantCulture) + 1 : bytes.Length, bytes.Length);
        // Also reached for an empty file, where even 0 is past the end.
        if (from >= bytes.Length) return new() { Status = 416, Headers = { ["Content-Range"] = $"bytes */{bytes.Length}" } };
        var part = CreateResponse(206, bytes[from..to]);
        part.Headers["Content-Range"] = $"bytes {from}-{to - 1}/{bytes.Length}";
        return part;
    }

    static Response CreateResponse(int status, byte[] bytes) =>
        new() { Status = status, ContentType = "application/octet-stream", Body = bytes, Headers = { ["Accept-Ranges"] = "bytes" } };
}
