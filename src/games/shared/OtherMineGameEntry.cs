namespace GameCollection;

/// <summary>The place of a game that runs elsewhere; nothing starts yet.</summary>
public sealed class OtherMineGameEntry : MineGameEntry
{
    public override void EnterGame() { }
}
