using System.Diagnostics;

namespace Bench;

/// <summary>How many pictures a second the first screen shows, as the player meets it.</summary>
static class ScreenFigure
{
    const double WarmUp = 4, Time = 6;

    public static int Run() => Game.Run(GameApp.Options(Directory.CreateTempSubdirectory("bench").FullName, new Counter()));

    /// <summary>Is asked once a frame.</summary>
    sealed class Counter : IInputDevice
    {
        readonly Stopwatch watch = Stopwatch.StartNew();
        int frames;

        public void Poll(InputReport report)
        {
            var now = watch.Elapsed.TotalSeconds;
            if (now < WarmUp || App.IsQuitting) return;
            frames++;
            if (now < WarmUp + Time) return;
            Console.WriteLine($"screen    {frames / Time:0} pictures of the first screen a second (target: above 30)");
            App.Quit();
        }
    }
}
