using System.Collections;

namespace Photos;

/// <summary>
/// Starts the real game in its window, plays a battle and takes a screenshot of it. Implements <see cref="IInputDevice"/> only because the engine polls input
/// devices in every frame.
/// </summary>
sealed class Photographer(IBattle battle, string path) : IInputDevice
{
    bool hasBegun;

    /// <summary>Saves a screenshot of the battle to <paramref name="path"/>. Returns the exit code of the program.</summary>
    public static int RunGameAndSaveScreenshot(IBattle battle, string path)
    {
        var data = Directory.CreateTempSubdirectory("photo");
        try { return Game.Run(GameApp.CreateOptions(data.FullName, new Photographer(battle, path))); }
        finally { data.Delete(recursive: true); }
    }

    public void Poll(InputReport report)
    {
        if (hasBegun || Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count == 0) return;
        hasBegun = true;
        var host = new SceneObject(nameof(Photographer));
        host.KeepAcrossScenes();
        Routine.Start(PlayAndTakeScreenshot(), host);
    }

    IEnumerator PlayAndTakeScreenshot()
    {
        GameFrameEntry.StartGame(battle.Game, Scenes.Active.Name);
        while (!GameStartEntry.EnterGame) yield return null;
        for (var steps = battle.PlayToScreenshot(); steps.MoveNext();) yield return steps.Current;
        AdsManager.Instance?.HideBanner();
        yield return null;
        Game.SaveScreenshot(path);
        // The screenshot is taken from the next frame, so wait before quitting.
        yield return null;
        yield return null;
        App.Quit();
    }
}
