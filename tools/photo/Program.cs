using System.Diagnostics;
using Photos;

// Usage: photo [<file>]. Creates the README's picture, which shows a battle of each game. Needs a display, which may be a virtual one.
// Usage: photo StarBattle <file> [<level>]. Takes a screenshot of a level of star-conquest.
const string Usual = "docs/games.jpg";
if (!GameApp.CheckContentExists()) return 1;
if (args is [nameof(StarBattle), var star]) return Photographer.RunGameAndSaveScreenshot(new StarBattle(), star);
if (args is [nameof(StarBattle), var picture, var number] && int.TryParse(number, out var level))
    return Photographer.RunGameAndSaveScreenshot(new StarBattle(level), picture);
if (args is [nameof(GridBattle), var grid]) return Photographer.RunGameAndSaveScreenshot(new GridBattle(), grid);

// Take each screenshot in a process of its own, because a process can only run one engine.
var folder = Directory.CreateTempSubdirectory("photo");
string[] battles = [nameof(StarBattle), nameof(GridBattle)];
var photos = Array.ConvertAll(battles, name => Path.Combine(folder.FullName, name + ".png"));
foreach (var (battle, photo) in battles.Zip(photos))
{
    var host = Environment.ProcessPath!;
    string[] program = Path.GetFileNameWithoutExtension(host) == "dotnet" ? [typeof(Photographer).Assembly.Location] : [];
    using var process = Process.Start(host, [.. program, battle, photo]);
    process.WaitForExit();
    if (process.ExitCode != 0) return process.ExitCode;
}
Poster.Write(args.FirstOrDefault(Usual), photos);
folder.Delete(recursive: true);
return 0;
