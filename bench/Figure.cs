using System.Collections;

namespace Bench;

/// <summary>Shows the battlefield with 300 soldiers in a window and measures something about it.</summary>
sealed class Figure : Component
{
    public const string Scene = "battlefield";
    const int Soldiers = 300, WarmUpFrames = 60;

    /// <summary>Measuring leaves the player's own files and log alone.</summary>
    public static string OwnFolder { get; } = Directory.CreateTempSubdirectory("bench").FullName;

    Action<Component> measure = _ => { };

    public static int Run(Action<Component> measure)
    {
        DefineBattlefield(() => new SceneObject("Figure").Add<Figure>().measure = measure);
        return Game.Run(new() { FirstScene = Scene, DataFolder = OwnFolder });
    }

    public static void DefineBattlefield(Action? more = null) => Scenes.Define(Scene, _ =>
    {
        new Battlefield().Build(Soldiers);
        more?.Invoke();
    });

    protected override void OnStart()
    {
        // As fast as it goes.
        App.TargetFrameRate = 1000;
        StartRoutine(WarmUp());
    }

    IEnumerator WarmUp()
    {
        for (var i = 0; i < WarmUpFrames; i++) yield return null;
        measure(this);
    }
}
