namespace KVNSDK;

/// <summary>Asks whether the player wants to quit the program or, during a game, return to the menu of all games.</summary>
sealed class ExitScreen : Component
{
    protected override void OnCreated()
    {
        if (GameStartEntry.IsRunning && GameFrameEntry.GameMenuSceneName.Length > 0)
            Question.ShowQuestion(Object, "UI/Sdk/LeaveGame", "Sdk_LeaveGame",
                ("btnStay", "Sdk_Stay", Object.Destroy), ("btnGames", "Sdk_OtherGames", ReturnToMenuOfAllGames), ("btnQuit", "Sdk_Quit", QuitProgram));
        else Question.ShowQuestion(Object, "Sdk_Exit", "Sdk_Stay", "Sdk_Leave", stays =>
        {
            if (stays) Object.Destroy();
            else QuitProgram();
        });
    }

    void ReturnToMenuOfAllGames()
    {
        Object.Destroy();
        GameFrameEntry.BackToGameGameMenu();
    }

    void QuitProgram()
    {
        Object.Destroy();
        App.Quit();
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Object.Destroy();
    }
}
