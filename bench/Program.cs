using Bench;

// Usage: bench [<name> ...]. Runs all benchmarks or only those with these names, and prints each result with its target.
var figures = new Dictionary<string, Func<int>>
{
    ["frame"] = () => BattlefieldBenchmark.Run(FrameBenchmark.MeasureAndQuit),
    ["garbage"] = () => BattlefieldBenchmark.Run(GarbageBenchmark.MeasureAndQuit),
    ["start"] = StartBenchmark.Run,
    ["screen"] = ScreenBenchmark.Run,
    ["battle"] = ScreenBenchmark.RunBattle,
    ["star"] = () => BattleBenchmark.MeasureWithoutWindow(new StarBattle()),
    ["star-frame"] = () => BattleBenchmark.MeasureInWindow(new StarBattle()),
    ["grid"] = () => BattleBenchmark.MeasureWithoutWindow(new GridBattle()),
    ["grid-frame"] = () => BattleBenchmark.MeasureInWindow(new GridBattle()),
    ["headless"] = HeadlessBenchmark.Run,
    ["framework"] = FrameworkBenchmark.Run,
    ["window"] = WindowBenchmark.Run,
    ["effects"] = EffectBenchmark.Run,
};
var parts = new Dictionary<string, Func<int>> { ["start-game"] = StartBenchmark.OpenGame, ["start-bare"] = StartBenchmark.OpenBareWindow };

if (!GameApp.CheckContentExists()) return 1;
if (args is [var part] && parts.TryGetValue(part, out var run) || args is [var figure] && figures.TryGetValue(figure, out run)) return run();
if (args.FirstOrDefault(name => !figures.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no benchmark '{unknown}'. Choose from: {string.Join(", ", figures.Keys)}.");
    return 2;
}
foreach (var name in args.Length > 0 ? args : [.. figures.Keys])
{
    using var process = OwnProcess.Start([name]);
    process.WaitForExit();
    // Stop at the first failure. It mostly means that this machine can't open a window, and the other benchmarks would fail as well.
    if (process.ExitCode != 0) return process.ExitCode;
}
return 0;
