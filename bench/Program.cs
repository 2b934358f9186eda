using System.Diagnostics;
using Bench;

// Prints one figure a line, each with its target. There is one engine in a process: each figure gets its own.
var figures = new Dictionary<string, Func<int>>
{
    ["frame"] = () => Figure.Run(FrameFigure.Measure),
    ["garbage"] = () => Figure.Run(GarbageFigure.Measure),
    ["framework"] = FrameworkFigure.Run,
    ["window"] = WindowFigure.Run,
};

if (args is [var name] && figures.TryGetValue(name, out var run)) return run();
foreach (var figure in figures.Keys)
{
    using var process = Process.Start(Environment.ProcessPath!, Path.GetFileName(Environment.ProcessPath!) == "dotnet" ? [typeof(Figure).Assembly.Location, figure] : [figure]);
    process.WaitForExit();
}
return 0;
