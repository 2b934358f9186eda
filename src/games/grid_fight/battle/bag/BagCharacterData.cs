using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>A fighter in a slot of the bag, or the fighter whom the player is dragging, with the label that shows his stars.</summary>
public class BagCharacterData
{
    static readonly Vector2 labelOffset = new(0, 50);

    /// <summary>Whether the fighter is in the bag, in slot <see cref="index"/>. Otherwise he is on the grid.</summary>
    public bool isInBag;
    public int index;
    public int characterId;
    /// <summary>The dragged model. A drag from the bag creates a new one, a drag on the grid uses the fighter's own.</summary>
    public SceneObject? characterObject;

    RectTransform? starLabel;
    bool isShow;

    public void InitCharacterStar()
    {
        starLabel = LevelControl.I.GetCharacterStar(characterId);
        if (starLabel != null && characterObject?.FindDescendant(FightConst.ShowPoint) is { } top)
            Routine.Start(KeepLabelAbove(top, starLabel), starLabel.Object);
    }

    IEnumerator KeepLabelAbove(SceneObject top, RectTransform label)
    {
        while (top.IsAlive)
        {
            label.AnchoredPosition = GameDefine.WorldPosToUI(top.Position) + labelOffset;
            label.Object.SetActive(isShow);
            yield return null;
        }
    }

    public void ShowCharacter(bool show)
    {
        isShow = show;
        characterObject?.SetActive(show);
    }

    public void Dispose()
    {
        if (isInBag) characterObject?.Destroy();
        starLabel?.Object.Destroy();
        starLabel = null;
    }
}
