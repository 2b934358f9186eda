namespace GameCollection;

/// <summary>For buttons whose click is bound to <see cref="GotoGame"/>; one on the same object is bound by itself.</summary>
public sealed class BtnGoGame : Component
{
    public string GameName = "";

    protected override void OnStart()
    {
        if (Get<Button>() is { } button) button.Clicked += GotoGame;
    }

    public void GotoGame() => GameFrameEntry.StartGame(GameName, Scenes.Active.Name);
}
