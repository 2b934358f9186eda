using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>Who may know whom, and what no compiler checks.</summary>
public partial class HouseTests
{
    const string Games = "Proj_(rivo|serka)|star.?conquest|grid.?fight";

    [Theory]
    [InlineData("engine", Games + "|GameFramework|KVNSDK|GameCollection")]
    [InlineData("src", Games)]
    [InlineData("src/framework", "using GameCollection")]
    [InlineData("src/sdk", "using GameCollection")]
    [InlineData("src/net", "using GameCollection")]
    [InlineData("tools/packer", Games)]
    [InlineData("tools/player", Games)]
    public void No_room_names_what_stands_on_it(string room, string names) => Check(room, names, static line => line);

    /// <summary>Another game may be started by its name, which is a text.</summary>
    [Theory]
    [InlineData("src/games/shared", "Proj_(rivo|serka)")]
    [InlineData("src/games/star_conquest", "Proj_serka")]
    [InlineData("src/games/grid_fight", "Proj_rivo")]
    public void No_game_knows_the_code_of_another(string room, string names) => Check(room, names, static line => Texts().Replace(line, ""));

    [Theory]
    [InlineData("engine")]
    [InlineData("src")]
    [InlineData("src/games")]
    [InlineData("tests")]
    [InlineData("tools")]
    [InlineData("bench")]
    public void Lines_end_where_a_reader_still_sees_them(string room) => Check(room, ".{161}", static line => line);

    static void Check(string room, string pattern, Func<string, string> read)
    {
        var folder = Path.Combine(FolderOfThis(), "..", room);
        if (!Directory.Exists(folder)) return;
        var found =
            from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(folder, file)
            where Path.GetExtension(file) is ".cs" or ".csproj" or ".targets" && !ElsewhereOrBuilt().IsMatch(path)
            from line in File.ReadLines(file).Index()
            where Regex.IsMatch(read(line.Item), pattern, RegexOptions.IgnoreCase)
            select $"{room}/{path}({line.Index + 1}): {line.Item.Trim()}";
        Assert.Empty(found);
    }

    [GeneratedRegex("""@?"([^"\\]|\\.)*"|//.*""")]
    private static partial Regex Texts();

    [GeneratedRegex(@"^games[\\/]|(^|[\\/])(bin|obj)[\\/]")]
    private static partial Regex ElsewhereOrBuilt();

    static string FolderOfThis([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
