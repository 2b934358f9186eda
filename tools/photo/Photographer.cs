using System.Collections;

namespace Photos;

/// <summary>Starts the real game in its window, plays a battle and takes a picture of it. The engine polls it once a frame.</summary>
sealed class Photographer(IBattle battle, string path) : IInputDevice
{
    bool hasBegun;

    /// <summary>Returns the exit code of the program.</summary>
    public static int Take(IBattle battle, string path)
    {
        var data = Directory.CreateTempSubdirectory("photo");
        try { return Game.Run(GameApp.Options(data.FullName, new Photographer(battle, path))); }
        finally { data.Delete(recursive: true); }
    }

    public void Poll(InputReport report)
    {
        if (hasBegun || Scenes.FindAll<GameCollection.ChoiceScene>().Count == 0) return;
        hasBegun = true;
        var host = new SceneObject(nameof(Photographer));
        host.KeepAcrossScenes();
        Routine.Start(Lead(), host);
    }

    IEnumerator Lead()
    {
        GameFrameEntry.StartGame(battle.Game, Scenes.Active.Name);
        while (!GameStartEntry.EnterGame) yield return null;
        for (var steps = battle.Play(); steps.MoveNext();) yield return steps.Current;
        AdsManager.Instance?.HideBanner();
        yield return null;
        Game.Screenshot(path);
        // The frame that is drawn next is written.
        yield return null;
        yield return null;
        App.Quit();
    }
}
