using System.Diagnostics;
using Photos;

// photo [<file>]: takes the README's picture, a battle of each game beside the other. It needs a display, also a virtual one.
// photo StarBattle <file> [<level>]: takes a picture of a level of star-conquest.
const string Usual = "docs/games.jpg";
if (!GameApp.CheckContent()) return 1;
if (args is [nameof(StarBattle), var star]) return Photographer.Take(new StarBattle(), star);
if (args is [nameof(StarBattle), var picture, var number] && int.TryParse(number, out var level)) return Photographer.Take(new StarBattle(level), picture);
if (args is [nameof(GridBattle), var grid]) return Photographer.Take(new GridBattle(), grid);

// There is one engine in a process.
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
