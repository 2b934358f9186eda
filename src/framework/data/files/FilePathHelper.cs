namespace GameFramework;

/// <summary>Cuts parts out of paths; null where a path has no such part.</summary>
[KnownOutside]
public static class FilePathHelper
{
    /// <summary>What follows the last dot; a name without a dot answers itself.</summary>
    public static string? GetExName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\[^\\]+.)[^\\.]+$|(?<=/[^/]+.)[^/.]+$");

    public static string? GetFileName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\]+$|(?<=/)[^/]+$");

    /// <summary>The name without its ending; backslash paths only.</summary>
    public static string? GetTableName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\\.]+(?=\.)");

    /// <summary>The last name when it has no ending; backslash paths only.</summary>
    public static string? GetPackName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\\.]+$");

    public static string? RemoveExName(string? path) => StringTools.GetFirstMatch(path, @"[^\.]+(?=\.)") ?? path;
}
