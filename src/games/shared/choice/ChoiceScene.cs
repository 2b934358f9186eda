namespace GameCollection;

/// <summary>Fades in the scene in which the player chooses a game, because the screen is black after he has left a game.</summary>
public sealed class ChoiceScene : Component
{
    protected override void OnStart() => TransitionAnima.I.Show();
}
