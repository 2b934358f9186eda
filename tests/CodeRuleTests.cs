using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>Checks rules for the code that the compiler doesn't check: allowed dependencies between folders, and the length of lines.</summary>
public partial class CodeRuleTests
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
    public void Folders_do_not_refer_to_code_that_depends_on_them(string room, string names) => FindLines(room, names, static line => line);

    /// <summary>Ignores strings, because a game may start another one by its name.</summary>
    [Theory]
    [InlineData("src/games/shared", "Proj_(rivo|serka)")]
    [InlineData("src/games/star_conquest", "Proj_serka")]
    [InlineData("src/games/grid_fight", "Proj_rivo")]
    public void Games_do_not_use_each_others_code(string room, string names) => FindLines(room, names, static line => Texts().Replace(line, ""));

    [Theory]
    [InlineData("engine")]
    [InlineData("src")]
    [InlineData("src/games")]
    [InlineData("tests")]
    [InlineData("tools")]
    [InlineData("bench")]
    public void Lines_have_at_most_160_characters(string room) => FindLines(room, ".{161}", static line => line);

    static void FindLines(string room, string pattern, Func<string, string> read)
    {
        var folder = Path.Combine(GetTestFolder(), "..", room);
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

    static string GetTestFolder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
