using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Bench;

/// <summary>
/// Measures the time from the start of the process until the first screen is visible, compared with an empty window of the same size. Also measures the
/// longest frame during the start.
/// </summary>
static class StartBenchmark
{
    const int Times = 3;

    public static int Run()
    {
        if (MeasureFastestRun("start-game") is not { } game || MeasureFastestRun("start-bare") is not { } bare
            || MeasureFastestRun("start-game", "frame ") is not { } frame)
            return 1;
        Console.WriteLine($"start     {game - bare:0.00} s more than a bare window's {bare:0.00} s (target: at most 1.5)");
        Console.WriteLine($"start     {frame * 1000:0} ms in its longest frame (target: about 100)");
        return 0;
    }

    /// <summary>
    /// Runs a part of this benchmark several times, and returns the lowest value that it prints after <paramref name="prefix"/>. Returns null if the program
    /// can't start on this machine; it prints the reason itself.
    /// </summary>
    static double? MeasureFastestRun(string part, string prefix = "took ")
    {
        var fastest = double.MaxValue;
        for (var i = 0; i < Times; i++)
        {
            using var process = OwnProcess.Start([part], readsOutput: true);
            if (process.StandardOutput.ReadToEnd().Split('\n').LastOrDefault(line => line.StartsWith(prefix)) is not { } line) return null;
            fastest = Math.Min(fastest, double.Parse(line[prefix.Length..], CultureInfo.InvariantCulture));
        }
        return fastest;
    }

    static void PrintTimeSinceStart() =>
        Console.WriteLine("took " + (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds.ToString(CultureInfo.InvariantCulture));

    public static int OpenGame() => Game.Run(GameApp.CreateOptions(Directory.CreateTempSubdirectory("bench").FullName, new Watcher()));

    /// <summary>
    /// Waits until the first screen is visible, below the black overlay that fades out. Is polled at the beginning of every frame, when the previous one was
    /// already drawn.
    /// </summary>
    sealed class Watcher : IInputDevice
    {
        readonly Stopwatch watch = new();
        double longest;

        public void Poll(InputReport report)
        {
            longest = Math.Max(longest, watch.Elapsed.TotalSeconds);
            watch.Restart();
            if (Scenes.Active.Name != "SampleScene" || TransitionAnima.Darkness == 1 || App.IsQuitting) return;
            PrintTimeSinceStart();
            Console.WriteLine("frame " + longest.ToString(CultureInfo.InvariantCulture));
            App.Quit();
        }
    }

    public static int OpenBareWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint);
        Raylib.InitWindow(Screen.DesignWidth, Screen.DesignHeight, "bare");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.SkyBlue);
        Raylib.EndDrawing();
        PrintTimeSinceStart();
        Raylib.CloseWindow();
        return 0;
    }
}
