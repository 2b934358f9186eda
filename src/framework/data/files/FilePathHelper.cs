namespace GameFramework;

/// <summary>Returns parts of paths, or null if a path has no such part.</summary>
[KnownOutside]
public static class FilePathHelper
{
    /// <summary>
    /// Returns the extension without its dot. For a file without an extension, returns its name, or only the end of its name if the path has a
    /// single separator.
    /// </summary>
    public static string? GetExName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\[^\\]+.)[^\\.]+$|(?<=/[^/]+.)[^/.]+$");

    public static string? GetFileName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\]+$|(?<=/)[^/]+$");

    /// <summary>Returns the file name without its extension. Only works for paths with backslashes.</summary>
    public static string? GetTableName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\\.]+(?=\.)");

    /// <summary>Returns the last part of a path, or null if it has an extension. Only works for paths with backslashes.</summary>
    public static string? GetPackName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\\.]+$");

    public static string? RemoveExName(string? path) => StringTools.GetFirstMatch(path, @"[^\.]+(?=\.)") ?? path;
}
