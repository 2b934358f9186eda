using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>The level, the gold, the bag and the time of the last save.</summary>
[ModelRegister(nameof(Proj_serka))]
public sealed class LevelManager : DataManagerBase
{
    public static LevelManager Instance => DataManagerPool.Instance.GetModel<LevelManager>()!;

    public LevelData saveData { get; private set; } = new();

    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }

    /// <summary>Counts a save; the new number.</summary>
    public int VarUp() => default;
    /// <summary>Goes to a level and saves everything.</summary>
    public void SetLevelId(int levelId) { }

    public void ChangeGold(long amount) { }
    public bool CheckGold(long amount) => default;

    /// <summary>Puts a map in the queue of those to show.</summary>
    public void UnlockMap(int mapId) { }
    public void ShowNewMap(object?[]? args = null) { }
    public void CheckOffline() { }

    // The bag. Slots count from 0.

    public List<int> BagCharacterIds => saveData.BagCharacterIds;
    public bool IsBagFull() => default;
    public void AddBagCharacter(int characterId) { }
    /// <summary>The id that was there, or -1.</summary>
    public int RemoveBagCharacter(int slot) => -1;
    public void ChangeBagCharacter(int slot, int characterId) { }

    public void BagToCharacter_Add(int slot, GridCell cell) { }
    public void BagToCharacter_Compound(int slot, CharacterBase character) { }
    public void CharactetToBag_Exchange(int slot, CharacterBase character) { }
    public void BagToBag_Compound(int from, int to) { }
    public void CharacterToBag_Add(CharacterBase character) { }
    public void CharacterToBag_Compound(int slot, CharacterBase character) { }
}
