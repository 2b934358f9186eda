using System.Collections;

namespace Photos;

/// <summary>Starts the real game in its window, plays a battle and takes a screenshot of it.</summary>
static class Photographer
{
    /// <summary>Saves a screenshot of the battle to <paramref name="path"/>. Returns the exit code of the program.</summary>
    public static int RunGameAndSaveScreenshot(IBattle battle, string path)
    {
        var data = Directory.CreateTempSubdirectory("photo");
        try { return Game.Run(GameApp.CreateOptions(data.FullName, new WindowScript(() => PlayAndTakeScreenshot(battle, path)))); }
        finally { data.Delete(recursive: true); }
    }

    static IEnumerator PlayAndTakeScreenshot(IBattle battle, string path)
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
