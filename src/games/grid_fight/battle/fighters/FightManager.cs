namespace Proj_serka.Fight;

/// <summary>The player's fighters: who stands where, who was bought, who was ever owned.</summary>
[ModelRegister(nameof(Proj_serka))]
public sealed class FightManager : DataManagerBase
{
    public static FightManager Instance => DataManagerPool.Instance.GetModel<FightManager>()!;

    public FightUserData fightUserData { get; private set; } = new();
    public List<CharacterGridData> CharacterGridDatas => fightUserData.characterGridDatas;

    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }

    public void PurchasePlayerCharacterByGold(CharacterType type) { }
    /// <summary>For nothing: onto the first free cell, else into the bag.</summary>
    public void PurchasePlayerCharacter(int characterId) { }
    public long GetCharacterCost(CharacterType type) => default;
    /// <summary>Neither grid nor bag has room.</summary>
    public bool CheackPlayerCharacterFull() => default;

    public void AddCharacter(CharacterGridData data) { }
    public void RemoveCharacter(GridCell cell) { }
    public void MoveGridCharacter(GridCell from, GridCell to) { }
    public void ExchangeGridCharacter(GridCell a, GridCell b) { }
    /// <summary>Merges who stands at the first cell into his equal at the second.</summary>
    public void CompoundGridCharacter(GridCell from, GridCell to) { }

    public void AddUnlockCharacter(int characterId) { }
    public bool CheckCharacterUnlock(int characterId) => default;
    /// <summary>On the grid and in the bag.</summary>
    public int GetCharacterCount(int characterId) => default;
    public CharacterConfig GetPlayerBestCharacter() => null!;
}
