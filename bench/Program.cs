using Bench;

// Usage: bench [<name> ...]. Runs all benchmarks or only those with these names, and prints each result with its target.
var benchmarks = new Dictionary<string, Func<int>>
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
// Parts of the benchmark "start", which runs them in processes of their own.
var parts = new Dictionary<string, Func<int>> { ["start-game"] = StartBenchmark.OpenGame, ["start-bare"] = StartBenchmark.OpenBareWindow };

if (!GameApp.CheckContentExists()) return 1;
if (args is [var only] && (parts.TryGetValue(only, out var run) || benchmarks.TryGetValue(only, out run))) return run();
if (args.FirstOrDefault(name => !benchmarks.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no benchmark '{unknown}'. Choose from: {string.Join(", ", benchmarks.Keys)}.");
    return 2;
}
foreach (var name in args.Length > 0 ? args : [.. benchmarks.Keys])
{
    using var process = OwnProcess.Start([name]);
    process.WaitForExit();
    // Stop at the first failure. It mostly means that this machine can't open a window, and the other benchmarks would fail as well.
    if (process.ExitCode != 0) return process.ExitCode;
}
return 0;
