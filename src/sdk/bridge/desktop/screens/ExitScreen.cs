namespace KVNSDK;

/// <summary>Asks whether the player wants to leave the program.</summary>
sealed class ExitScreen : Component
{
    protected override void OnCreated() => Question.Ask(Object, "Sdk_Exit", "Sdk_Stay", "Sdk_Leave", goesOn =>
    {
        Object.Destroy();
        if (!goesOn) App.Quit();
    });

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Object.Destroy();
    }
}
