namespace GameCollection;

/// <summary>Starts a game of this engine, which comes back to the running scene.</summary>
public sealed class EngineMineGameEntry : MineGameEntry
{
    public override void EnterGame() => GameFrameEntry.StartGame(mineGameName, Scenes.Active.Name);
}
