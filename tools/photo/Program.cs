/*
 * Either photographs one battle in this process, or starts itself once per battle and joins the
 * results into a poster. The exit code is 2 for wrong arguments, 1 without content, and otherwise
 * that of the photographer or of the first child that failed.
 */
using Photos;

const string Help = """
    Takes pictures of battles. Needs a display, which may be a virtual one.

      photo [docs/games.jpg]             the README's picture, which shows a battle of each game
      photo StarBattle out.png [level]   a level of star-conquest
      photo GridBattle out.png [level]   a level of grid-fight
    """;

IBattle? battle = args switch
{
    [nameof(StarBattle), _] => new StarBattle(),
    [nameof(StarBattle), _, var number] when int.TryParse(number, out var level) && level >= 0 => new StarBattle(level),
    [nameof(GridBattle), _] => new GridBattle(),
    [nameof(GridBattle), _, var number] when int.TryParse(number, out var level) && level > 0 => new GridBattle(level),
    _ => null,
};
var poster = args.FirstOrDefault("docs/games.jpg");
// An invalid level also leaves battle null, and its three arguments then lead to the help instead
// of a poster.
if (battle == null && (args.Length > 1 || Path.GetExtension(poster) != ".jpg"))
{
    Console.Error.WriteLine(Help);
    return 2;
}
if (!GameApp.CheckContentExists()) return 1;
// The patterns that create a battle need at least two arguments, so args[1] exists.
if (battle != null) return Photographer.RunGameAndSaveScreenshot(battle, args[1]);

// Take each screenshot in a process of its own, because a process can only run one engine.
var folder = Directory.CreateTempSubdirectory("photo");
string[] names = [nameof(StarBattle), nameof(GridBattle)];
var photos = Array.ConvertAll(names, name => Path.Combine(folder.FullName, name + ".png"));
foreach (var (name, photo) in names.Zip(photos))
{
    // These two arguments make the child take the branch for a single battle, at its usual level.
    using var process = OwnProcess.Start([name, photo]);
    process.WaitForExit();
    if (process.ExitCode != 0) return process.ExitCode;
}
Poster.Write(poster, photos);
folder.Delete(recursive: true);
return 0;
