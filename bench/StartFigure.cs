using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Bench;

/// <summary>From the start of a process to the first picture of the first screen, beside a bare window of the same size,
/// and the longest frame on the way.</summary>
static class StartFigure
{
    const int Times = 3;

    public static int Run()
    {
        var (game, bare) = (Fastest("start-game"), Fastest("start-bare"));
        var frame = Fastest("start-game", "frame ");
        Console.WriteLine($"start     {game - bare:0.00} s more than a bare window's {bare:0.00} s (target: at most 1.5)");
        Console.WriteLine($"start     {frame * 1000:0} ms in its longest frame (target: about 100)");
        return 0;
    }

    static double Fastest(string part, string what = "took ") => Enumerable.Range(0, Times).Min(_ =>
    {
        using var process = Process.Start(OwnProcess.Of(part, isRead: true))!;
        var line = process.StandardOutput.ReadToEnd().Split('\n').Last(line => line.StartsWith(what));
        return double.Parse(line[what.Length..], CultureInfo.InvariantCulture);
    });

    static void Tell() =>
        Console.WriteLine("took " + (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds.ToString(CultureInfo.InvariantCulture));

    public static int OpenGame() => Game.Run(GameApp.Options(Directory.CreateTempSubdirectory("bench").FullName, new Watcher()));

    /// <summary>Is asked at the beginning of every frame, when the one before was drawn. The screen appears from below a black cover.</summary>
    sealed class Watcher : IInputDevice
    {
        readonly Stopwatch watch = new();
        double longest;

        public void Poll(InputReport report)
        {
            longest = Math.Max(longest, watch.Elapsed.TotalSeconds);
            watch.Restart();
            if (Scenes.Active.Name != "SampleScene" || TransitionAnima.Darkness == 1 || App.IsQuitting) return;
            Tell();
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
        Tell();
        Raylib.CloseWindow();
        return 0;
    }
}
