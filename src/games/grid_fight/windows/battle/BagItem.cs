namespace Proj_serka.Battle;

/// <summary>A slot of the bag, or the icon that follows the finger.</summary>
public sealed class BagItem : BaseItem
{
    public SceneObject OnlyRaycastTarget => null!;
    public BagCharacterData? bagCharacter { get; private set; }
    public Area Rect => null!;

    public void SetData(bool bagCell, BagCharacterData data) { }
    public void SetMask(bool dim) { }
    public void BeginDragFromBag() { }
    public void DragMove(float x, float y) { }
    public void EndDrag(float x, float y) { }
}
