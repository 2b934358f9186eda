namespace Proj_serka.Fight;

/// <summary>The player's saved fighters. The names and order of the fields are part of the file format.</summary>
public class FightUserData
{
    /// <summary>Number of melee fighters and of ranged fighters that were bought with gold. Each purchase raises the price of the next one.</summary>
    public int movePurchase, unMovePurchase;
    public List<CharacterGridData> characterGridDatas = [];
    /// <summary>IDs of all fighters that the player has ever had.</summary>
    public List<int> unlockCharacters = [];
    /// <summary>Number of assassins that were bought with gold.</summary>
    public int assassinPurchase;
}

/// <summary>The ID and cell of a fighter on the field.</summary>
public class CharacterGridData
{
    public int characterId;
    public GridCell gridIndex;

    public CharacterGridData() { }
    public CharacterGridData(int characterId, GridCell gridIndex) => (this.characterId, this.gridIndex) = (characterId, gridIndex);
}
