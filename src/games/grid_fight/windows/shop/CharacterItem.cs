namespace Proj_serka.Shop;

public sealed class CharacterItem : BaseItem
{
    public int CharacterId { get; private set; }

    public void SetDate(CharacterConfig row) { }
}
