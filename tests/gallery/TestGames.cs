extern alias PackerTool;
using System.Runtime.CompilerServices;
using PackerTool::Packer;

namespace Gallery;

/// <summary>Packs games that lie in tests/content beside the real ones, as a build would do it.</summary>
public static class TestGames
{
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(FolderOfThis(), "../content"));

    /// <summary>What is wrong with their content.</summary>
    public static IReadOnlyList<string> Pack(params IEnumerable<string> games)
    {
        foreach (var list in GalleryGame.Components) list.AddAll();
        RowClasses.Add(typeof(UIModule).Assembly);
        var problems = new Problems();
        ContentPacker.Run(Path.Combine(Folder, "../../content"), App.BuiltContentFolder, problems, [.. games.Select(game => Path.Combine(Folder, game))]);
        return [.. problems.Lines];
    }

    static string FolderOfThis([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
