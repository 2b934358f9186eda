namespace Proj_serka.Fight;

/// <summary>Saved as it stands.</summary>
public class FightUserData
{
    /// <summary>How many fighters of this kind were bought with gold.</summary>
    public int movePurchase, unMovePurchase;
    public List<CharacterGridData> characterGridDatas = [];
    /// <summary>Every fighter that the player ever had.</summary>
    public List<int> unlockCharacters = [];
    public int assassinPurchase;
}

/// <summary>A fighter on the grid.</summary>
public class CharacterGridData
{
    public int characterId;
    public GridCell gridIndex;

    public CharacterGridData() { }
    public CharacterGridData(int characterId, GridCell gridIndex) => (this.characterId, this.gridIndex) = (characterId, gridIndex);
}
