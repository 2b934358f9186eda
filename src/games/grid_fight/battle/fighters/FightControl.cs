using System.Collections;

namespace Proj_serka.Fight;

/// <summary>The battlefield as a whole: who is on it, dragging before the fight, and who has won.</summary>
public sealed class FightControl : ControlBase<FightControl>, IControl
{
    /// <summary>The grid takes touches.</summary>
    public bool ActiveUpdate { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    /// <summary>Makes one fighter a frame, then asks for the state in which the player arranges them.</summary>
    public IEnumerator InitLevelCharacter() { yield break; }
    public void FightStart() { }
    public void FightOver() { }
    public void FightPause() { }

    /// <summary>The fighter's name from now on.</summary>
    public string AddLevelCharacter(CharacterBase character) => "";
    public void RemoveLevelCharacter(string name) { }

    public CharacterBase? GetCharacter(SceneObject? model) => null;
    public CharacterBase? GetCharacterByGrid(GridCell cell) => null;
    /// <summary>The living of that camp, or of all others, in a list that the next call fills again.</summary>
    public List<CharacterBase> GetCharactersByCamp(CampType camp, bool same) => [];

    /// <summary>An entry for the first free cell.</summary>
    public CharacterGridData? GetPlayerGridData(int characterId) => null;
    /// <summary>Whether the player has somebody there.</summary>
    public bool CheackPlayerGridData(GridCell cell) => default;
    public void PurchasePlayerCharacter(CharacterGridData data) { }

    public void OnInputDown(float x, float y) { }
    public void OnInputMove(float x, float y) { }
    public void OnInputUp(float x, float y) { }

    /// <summary>A window that keeps touches away from the grid opens or closes.</summary>
    public void CharacterControlByUI<T>(bool open) where T : BaseUI { }
}
