using System.Diagnostics;
using Bench;

// Prints one figure a line, each with its target. There is one engine in a process: each figure gets its own.
var figures = new Dictionary<string, Action<Component>>
{
    ["frame"] = FrameFigure.Measure,
    ["garbage"] = GarbageFigure.Measure,
};

if (args is [var name] && figures.TryGetValue(name, out var measure)) return Figure.Run(measure);
foreach (var figure in figures.Keys)
{
    using var process = Process.Start(Environment.ProcessPath!, Path.GetFileName(Environment.ProcessPath!) == "dotnet" ? [typeof(Figure).Assembly.Location, figure] : [figure]);
    process.WaitForExit();
}
return 0;
