using System.Diagnostics;
using System.Globalization;

namespace Tests.Framework.Data;

public class KilledWhileSavingTests
{
#if DEBUG
    const int Kills = 40;
#else
    const int Kills = 200;
#endif
    const int Chains = 8;

    [Fact]
    public void After_a_kill_the_old_or_the_new_state_is_loaded_completely() =>
        Parallel.For(0, Chains, new() { MaxDegreeOfParallelism = Chains }, KillAgainAndAgain);

    static void KillAgainAndAgain(int seed)
    {
        using var folder = new TemporaryFolder();
        var random = new Random(seed);
        var start = Display.CreateStartInfo(SavingGame.Run);
        start.Environment[App.DataFolderSetting] = folder.Path;
        int[] stored = [0, 0, 0];
        for (var i = 0; i < Kills / Chains; i++)
        {
            using var game = Process.Start(start)!;
            var next = stored.Max() + 1;
            var read = game.StandardOutput.ReadLine()!.Split(' ').Select(Number).ToArray();
            Assert.All(read.Zip(stored), pair => Assert.True(pair.First == pair.Second || pair.First == next,
                $"{pair.Second} was stored, {next} on its way, {pair.First} was read"));
            stored = read;
            for (var saves = random.Next(3); saves > 0; saves--) Array.Fill(stored, Number(game.StandardOutput.ReadLine()!));
            Thread.Sleep(random.Next(20));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line) Array.Fill(stored, Number(line));
            game.WaitForExit();
        }
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
