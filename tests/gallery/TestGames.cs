extern alias PackerTool;
using System.Runtime.CompilerServices;
using PackerTool::Packer;

namespace Gallery;

/// <summary>Packs test games from tests/content into the program's content folder, as a build does for the real games.</summary>
public static class TestGames
{
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(FolderOfThis(), "../content"));

    /// <summary>Packs games by the names of their folders. Returns the errors in their content.</summary>
    public static IReadOnlyList<string> Pack(params IEnumerable<string> games)
    {
        foreach (var list in GalleryGame.Components) list.AddComponentTypes();
        RowClasses.Add(typeof(UIModule).Assembly);
        var problems = new Problems();
        ContentPacker.PackContent(Path.Combine(Folder, "../../content"), App.BuiltContentFolder, problems,
            [.. games.Select(game => Path.Combine(Folder, game))]);
        return [.. problems.Lines];
    }

    static string FolderOfThis([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
