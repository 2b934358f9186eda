using System.Diagnostics;
using Bench;

// Usage: bench [<name> ...]. Runs all benchmarks or only those with these names, and prints each result with its target.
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
    Console.Error.WriteLine($"There is no benchmark '{unknown}'. Choose from: {string.Join(", ", figures.Keys)}.");
    return 2;
}
foreach (var name in args.Length > 0 ? args : [.. figures.Keys])
{
    using var process = Process.Start(OwnProcess.Of(name))!;
    process.WaitForExit();
    // Stop at the first failure. It mostly means that this machine can't open a window, and the other benchmarks would fail as well.
    if (process.ExitCode != 0) return process.ExitCode;
}
return 0;
