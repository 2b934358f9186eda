using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>Lies over the field for the whole run: numbers of gold, labels of stars, and the cover until the first level stands.</summary>
public sealed class CharacterInfoUI : BaseUI
{
    public CharacterInfoUI() => UINode = EUINode.UIMain;

    public void ShowHurt(Vector3 worldPos, long value) { }
    /// <summary>A new label, which belongs to the caller.</summary>
    public Area GetCharacterStar(int characterId) => null!;
    public Area GetCharacterHP(CampType camp) => null!;
    public void FightLoadOver() { }
}
