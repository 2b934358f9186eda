using System.Collections;

namespace Bench;

/// <summary>Opens a window with a battlefield of 300 soldiers, and starts a measurement after some frames.</summary>
sealed class BattlefieldBenchmark : Component
{
    public const string Scene = "battlefield";
    const int Soldiers = 300, WarmUpFrames = 60;

    /// <summary>Temporary data folder, so that benchmarks don't change the player's saves and log.</summary>
    public static string OwnFolder { get; } = Directory.CreateTempSubdirectory("bench").FullName;

    Action<Component> measure = _ => { };

    public static int Run(Action<Component> measure)
    {
        DefineBattlefieldScene(() => new SceneObject("Benchmark").Add<BattlefieldBenchmark>().measure = measure);
        return Game.Run(new() { FirstScene = Scene, DataFolder = OwnFolder });
    }

    public static void DefineBattlefieldScene(Action? more = null) => Scenes.Define(Scene, _ =>
    {
        new Battlefield().Build(Soldiers);
        more?.Invoke();
    });

    protected override void OnStart()
    {
        // Don't limit the frame rate.
        App.TargetFrameRate = 1000;
        StartRoutine(WarmUpAndMeasure());
    }

    IEnumerator WarmUpAndMeasure()
    {
        for (var i = 0; i < WarmUpFrames; i++) yield return null;
        measure(this);
    }
}
