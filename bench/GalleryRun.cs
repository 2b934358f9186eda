using Gallery;

namespace Bench;

/// <summary>Plays the gallery without a window for a figure, in a folder of its own.</summary>
static class GalleryRun
{
    /// <summary>Prints the lines that the figure measured; the game's own words are not shown.</summary>
    public static int Measure(Func<HeadlessGame, IEnumerable<string>> measure)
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
