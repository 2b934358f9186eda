using Gallery;

namespace Bench;

/// <summary>Runs the gallery, a test game with all widgets, without a window and with a temporary data folder.</summary>
static class GalleryRun
{
    /// <summary>Starts the gallery and prints the lines that <paramref name="measure"/> returns. The game's own console output is hidden.</summary>
    public static int RunBenchmark(Func<HeadlessGame, IEnumerable<string>> measure)
    {
        var console = Console.Out;
        Console.SetOut(TextWriter.Null);
        TestGames.Pack(GalleryGame.Name);
        var folder = Directory.CreateTempSubdirectory("bench");
        using (var game = new HeadlessGame(GalleryGame.Options(folder.FullName)))
        {
            game.StepUntil(static () => Scenes.Find(nameof(HomeUI)) != null);
            foreach (var line in measure(game)) console.WriteLine(line);
        }
        folder.Delete(recursive: true);
        return 0;
    }
}
