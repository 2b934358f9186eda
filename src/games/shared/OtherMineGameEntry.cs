namespace GameCollection;

/// <summary>Placeholder for a game that runs outside this engine. A click does nothing yet.</summary>
[KnownOutside("For templates of other games.")]
public sealed class OtherMineGameEntry : MineGameEntry
{
    public override void EnterGame() { }
}
