namespace Packer;

/// <summary>A content file. <see cref="Path"/> is relative to the scope's folder. Code and templates refer to the file by this path.</summary>
sealed record SourceFile(string Path, string FullPath)
{
    public string PathWithoutExtension => Path[..Path.LastIndexOf('.')];
    public string Name => Asset.GetLastPartOfPath(PathWithoutExtension);
    public string Extension => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    public string ReadText() => File.ReadAllText(FullPath);

    public static IEnumerable<SourceFile> FindAll(string folder) =>
        !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => new SourceFile(System.IO.Path.GetRelativePath(folder, file).Replace('\\', '/'), file))
            .Where(static file => !file.Path.Split('/').Any(static part => part.StartsWith('.')));
}
