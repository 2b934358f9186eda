using System.Diagnostics;
using Bench;

// Prints one figure a line, each with its target; with names as arguments only those.
var figures = new Dictionary<string, Func<int>>
{
    ["frame"] = () => Figure.Run(FrameFigure.Measure),
    ["garbage"] = () => Figure.Run(GarbageFigure.Measure),
    ["start"] = StartFigure.Run,
    ["screen"] = ScreenFigure.Run,
    ["battle"] = ScreenFigure.RunBattle,
    ["star"] = () => BattleFigure.Count(new StarBattle()),
    ["star-frame"] = () => BattleFigure.Draw(new StarBattle()),
    ["grid"] = () => BattleFigure.Count(new GridBattle()),
    ["grid-frame"] = () => BattleFigure.Draw(new GridBattle()),
    ["headless"] = HeadlessFigure.Run,
    ["framework"] = FrameworkFigure.Run,
    ["window"] = WindowFigure.Run,
    ["effects"] = EffectFigure.Run,
};
var parts = new Dictionary<string, Func<int>> { ["start-game"] = StartFigure.OpenGame, ["start-bare"] = StartFigure.OpenBareWindow };

if (!GameApp.CheckContent()) return 1;
if (args is [var part] && parts.TryGetValue(part, out var run) || args is [var figure] && figures.TryGetValue(figure, out run)) return run();
if (args.FirstOrDefault(name => !figures.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no figure '{unknown}'. There are: {string.Join(", ", figures.Keys)}.");
    return 2;
}
foreach (var name in args.Length > 0 ? args : [.. figures.Keys])
{
    using var process = Process.Start(OwnProcess.Of(name))!;
    process.WaitForExit();
    // What one can't do here, such as open a window, the others can't either.
    if (process.ExitCode != 0) return process.ExitCode;
}
return 0;
