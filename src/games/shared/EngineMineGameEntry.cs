namespace GameCollection;

/// <summary>Starts a game that runs in this engine. When the player leaves it, he returns to the current scene.</summary>
[KnownOutside("For templates of other games.")]
public sealed class EngineMineGameEntry : MineGameEntry
{
    public override void EnterGame() => GameFrameEntry.StartGame(mineGameName, Scenes.Active.Name);
}
