namespace GameCollection;

/// <summary>Opens the scene in which a game is chosen: after a game the black cover still lies on the screen.</summary>
public sealed class ChoiceScene : Component
{
    protected override void OnStart() => TransitionAnima.I.Show();
}
