namespace GameFramework;

public static partial class Utility
{
    /// <summary>Paths are joined with "/" everywhere.</summary>
    public static class Path
    {
        public static string? GetRegularPath(string? path) => path?.Replace('\\', '/');

        public static string? GetCombinePath(params string[]? parts) =>
            parts is { Length: > 0 } ? GetRegularPath(System.IO.Path.Combine(parts)) : null;

        /// <summary>The path as an address; addresses stay as they are.</summary>
        public static string? GetRemotePath(params string[]? parts)
        {
            var path = GetCombinePath(parts);
            return path == null || path.Contains("://") ? path : "file:///" + path;
        }

        public static string GetResourceNameWithSuffix(string name) => Text.Format("{0}.dat", Checked(name));
        public static string GetResourceNameWithCrc32AndSuffix(string name, int crc) => Text.Format("{0}.{1:x8}.dat", Checked(name), crc);

        static string Checked(string name) => string.IsNullOrEmpty(name) ? throw new GameFrameworkException("Resource name is invalid.") : name;

        /// <summary>Deletes the branches of a folder that hold no file; true when the folder itself went.</summary>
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
