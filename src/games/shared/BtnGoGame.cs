namespace GameCollection;

/// <summary>Starts a game when the button on the same object is clicked. Other buttons can call <see cref="GotoGame"/>.</summary>
[KnownOutside("For templates of other games.")]
public sealed class BtnGoGame : Component
{
    public string GameName = "";

    protected override void OnStart()
    {
        if (Get<Button>() is { } button) button.Clicked += GotoGame;
    }

    public void GotoGame() => GameFrameEntry.StartGame(GameName, Scenes.Active.Name);
}
