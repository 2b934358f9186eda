using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>A fighter that the player is dragging, with the label that shows his stars.</summary>
public class BagCharacterData
{
    static readonly Vector2 labelOffset = new(0, 50);

    /// <summary>Whether the drag started in the bag, at slot <see cref="index"/>. Otherwise it started on the grid.</summary>
    public bool isInBag;
    public int index;
    public int characterId;
    /// <summary>The dragged model. A drag from the bag creates a new one, a drag on the grid uses the fighter's own.</summary>
    public SceneObject? characterObject;

    RectTransform? starLabel;
    SceneObject? starAnchor;
    bool isShow;
    int updateId = -1;

    public void InitCharacterStar()
    {
        starLabel = LevelControl.I.GetCharacterStar(characterId);
        if (starLabel == null) return;
        starLabel.AnchoredPosition = new(GameDefine.OutsideCamreaPos.X, GameDefine.OutsideCamreaPos.Y);
        starAnchor = characterObject?.FindDescendant(FightConst.ShowPoint);
        PlaceStarLabel();
        starLabel.Object.SetActive(true);
        updateId = UpdateManager.AddHandle(PlaceStarLabel);
    }

    void PlaceStarLabel()
    {
        if (starLabel is not { IsAlive: true } || starAnchor is not { IsAlive: true }) return;
        starLabel.AnchoredPosition = GameDefine.WorldPosToUI(starAnchor.Position) + labelOffset;
        starLabel.Object.SetActive(isShow);
    }

    public void ShowCharacter(bool show)
    {
        isShow = show;
        characterObject?.SetActive(show);
    }

    public void Dispose()
    {
        if (isInBag) characterObject?.Destroy();
        UpdateManager.RemoveHandleById(updateId);
        starLabel?.Object.Destroy();
        starLabel = null;
    }
}
