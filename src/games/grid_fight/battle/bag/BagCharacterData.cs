namespace Proj_serka;

/// <summary>A fighter who is being dragged, with the label of his stars.</summary>
public class BagCharacterData
{
    /// <summary>The drag began in the bag, at that slot; else on the grid.</summary>
    public bool isInBag;
    public int index;
    public int characterId;
    /// <summary>Made for the drag, or the fighter's own model.</summary>
    public SceneObject? characterObject;

    public void InitCharacterStar() { }
    public void ShowCharacter(bool show) { }
    public void Dispose() { }
}
