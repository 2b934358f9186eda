namespace GameFramework;

public static partial class Utility
{
    /// <summary>Combines paths and changes their form. Returned paths use "/" as separator on every platform.</summary>
    [KnownOutside]
    public static class Path
    {
        public static string? GetRegularPath(string? path) => path?.Replace('\\', '/');

        public static string? GetCombinePath(params string[]? parts) =>
            parts is { Length: > 0 } ? GetRegularPath(System.IO.Path.Combine(parts)) : null;

        /// <summary>Combines the parts to a path and returns it as a "file:///" URL. A path that is a URL already stays unchanged.</summary>
        public static string? GetRemotePath(params string[]? parts)
        {
            var path = GetCombinePath(parts);
            return path == null || path.Contains("://") ? path : "file:///" + path;
        }

        public static string GetResourceNameWithSuffix(string name) => Text.Format("{0}.dat", RequireNonEmptyName(name));
        public static string GetResourceNameWithCrc32AndSuffix(string name, int crc) => Text.Format("{0}.{1:x8}.dat", RequireNonEmptyName(name), crc);

        static string RequireNonEmptyName(string name) => string.IsNullOrEmpty(name) ? throw new GameFrameworkException("Resource name is invalid.") : name;

        /// <summary>Deletes all subfolders that contain no files. Returns true if the folder itself was empty and is deleted, too.</summary>
        public static bool RemoveEmptyDirectory(string folder)
        {
            if (string.IsNullOrEmpty(folder)) throw new GameFrameworkException("Directory name is invalid.");
            try
            {
                if (!Directory.Exists(folder)) return false;
                var isEmpty = true;
                foreach (var inner in Directory.GetDirectories(folder)) isEmpty &= RemoveEmptyDirectory(inner);
                if (!isEmpty || Directory.GetFiles(folder).Length > 0) return false;
                Directory.Delete(folder);
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
        }
    }
}
