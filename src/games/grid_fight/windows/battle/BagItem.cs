using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>A slot of the bag, or the icon that follows the finger.</summary>
public sealed class BagItem : BaseItem
{
    static readonly Colour Dimmed = new(0.5f, 0.5f, 0.5f);

    Image objInfo = null!, imgIcon = null!;
    Label textStar = null!;
    CharacterConfig config = null!;
    bool isBagCell;

    public SceneObject OnlyRaycastTarget => objInfo.Object;
    public BagCharacterData? bagCharacter { get; private set; }
    public RectTransform Rect => rectTransform;

    protected override void InitializeComponent() =>
        (objInfo, imgIcon, textStar) = (Get<Image>("objInfo"), Get<Image>("imgIcon"), Get<Label>("textStar"));

    public void SetData(bool bagCell, BagCharacterData data)
    {
        if (gameObject is not { IsAlive: true }) return;
        (bagCharacter, config) = (data, ConfigMgr.Instance.dicCharacter[data.characterId]);
        Refresh();
        if (!bagCell)
        {
            objInfo.IsTouchable = false;
            DragMove(Input.PointerPosition.X, Input.PointerPosition.Y);
        }
        else if (!isBagCell)
        {
            isBagCell = true;
            gameObject.AddDown(BeginDragFromBag);
        }
    }

    public override void Refresh()
    {
        textStar.Text = config.stars.ToString();
        imgIcon.SetSprite(config.unlockIcon, UIAtlas.Character);
        SetMask(false);
        gameObject.SetActive(true);
    }

    public void SetMask(bool dim)
    {
        foreach (var graphic in gameObject.GetAllInBranch<Graphic>(inactiveToo: true)) graphic.Colour = dim ? Dimmed : Colour.White;
        // The touch target remains invisible.
        objInfo.Colour = Colour.Clear;
    }

    /// <summary>Starts a drag from this slot, which stays dimmed until the drop.</summary>
    public void BeginDragFromBag()
    {
        if (!FightControl.I.ActiveUpdate) return;
        FightControl.I.Drag.Start(new() { isInBag = true, index = bagCharacter!.index, characterId = bagCharacter.characterId });
        SetMask(true);
    }

    // The drag icon, which is only visible over the bag: over the field, the player sees the fighter's model

    /// <summary>Moves the drag icon to a position on the screen.</summary>
    public void DragMove(float x, float y)
    {
        Rect.AnchoredPosition = GameDefine.ScreenPointToLocalUI(new Vector2(x, y));
        gameObject.SetActive(BagControl.I.IsPointerOverOpenBag);
    }

    public void EndDrag() => gameObject.SetActive(false);
}
