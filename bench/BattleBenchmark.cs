using System.Collections;
using System.Diagnostics;

namespace Bench;

/// <summary>
/// Measures large battles of the real games: the time until a level has started, and the garbage per frame. In a window, also compares the CPU
/// time of a frame with that of <see cref="BareLoop"/>.
/// </summary>
static class BattleBenchmark
{
    const int WarmUp = 900, Frames = 600, Tending = 10;

    static readonly string folder = Directory.CreateTempSubdirectory("bench").FullName;

    static double Work => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;

    /// <summary>Starts the game and the level, and fills the battle. Passes the duration of the level's start to <paramref name="begun"/>.</summary>
    static IEnumerator StartLargeBattle(IBattle battle, Func<double> now, Action<double> begun)
    {
        while (Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count == 0) yield return null;
        GameFrameEntry.StartGame(battle.Game, Scenes.Active.Name);
        while (!GameStartEntry.EnterGame) yield return null;
        for (var steps = battle.PrepareLevel(); steps.MoveNext();) yield return null;
        var start = now();
        battle.StartLevel();
        yield return null;
        while (!battle.IsPlaying) yield return null;
        begun(now() - start);
        battle.StartLargeFight();
    }

    // Measuring without a window

    public static int MeasureWithoutWindow(IBattle battle)
    {
        var console = Console.Out;
        Console.SetOut(TextWriter.Null);
        using var game = new HeadlessGame(GameApp.CreateOptions(folder));
        var renderQueue = new RenderQueue();
        // Time as in a window: each frame lasts as long as its work, but at least as long as the display needs.
        var time = 0.0;
        for (var steps = StartLargeBattle(battle, () => time, PrintStart); steps.MoveNext();)
        {
            var start = Work;
            game.Step();
            time += Math.Max(HeadlessGame.FrameTime, (Work - start) / 1000);
        }
        for (var i = 0; i < WarmUp; i++) Step();

        var (all, calm, calmFrames, clean) = (0L, 0L, 0, 0);
        var before = Work;
        for (var i = 0; i < Frames; i++)
        {
            if (i % Tending == 0) battle.ReplaceLostTroops();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            game.Step();
            renderQueue.BuildDrawLists();
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            all += bytes;
            if (!battle.IsCalm) continue;
            (calm, calmFrames, clean) = (calm + bytes, calmFrames + 1, clean + (bytes == 0 ? 1 : 0));
        }
        console.WriteLine($"{battle.Name,-9} {all / Frames} bytes of garbage per frame; {calm / Math.Max(calmFrames, 1)} in frames without a hit (target: 0), "
            + $"{100 * clean / Math.Max(calmFrames, 1)} % of which create none");
        console.WriteLine($"{battle.Name,-9} {(Work - before) / Frames:0.0} ms of CPU time per frame, without drawing");
        return 0;

        void PrintStart(double seconds) => console.WriteLine($"{battle.Name,-9} {seconds:0.00} s from the press until the level has started (target: below 1)");

        void Step()
        {
            battle.ReplaceLostTroops();
            game.Step();
            renderQueue.BuildDrawLists();
        }
    }

    // Measuring in a window

    public static int MeasureInWindow(IBattle battle) => Game.Run(GameApp.CreateOptions(folder, new WindowScript(() => MeasureBattleAndQuit(battle))));

    static IEnumerator MeasureBattleAndQuit(IBattle battle)
    {
        for (var steps = StartLargeBattle(battle, static () => Clock.RealTime, static _ => { }); steps.MoveNext();) yield return null;
        App.TargetFrameRate = 1000;
        for (var i = 0; i < WarmUp / 6; i++)
        {
            for (var times = 0; times < 6; times++) battle.ReplaceLostTroops();
            yield return null;
        }
        for (var steps = FrameBenchmark.CompareWithBareLoopAndQuit(battle.Name, battle.ReplaceLostTroops); steps.MoveNext();) yield return steps.Current;
    }
}
