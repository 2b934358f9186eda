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
            BeginDrag();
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
        objInfo.Colour = Colour.Clear;
    }

    /// <summary>Starts a drag from this slot, which stays dimmed until the drop.</summary>
    public void BeginDragFromBag()
    {
        SetMask(true);
        AudioDefine.PlayAudio(AudioDefine.c_pickUp);
        BagControl.I.Bag_StartMove(new() { isInBag = true, index = bagCharacter!.index, characterId = bagCharacter.characterId });
    }

    // The drag icon is visible over the bag, the fighter's model over the field.

    void BeginDrag()
    {
        InputManager.AddTouchMoveListener(DragMove);
        InputManager.AddTouchEndListener(EndDrag);
        Rect.AnchoredPosition = GameDefine.ScreenPointToLocalUI(Input.PointerPosition);
        var data = bagCharacter!;
        if (data.characterObject != null)
        {
            data.InitCharacterStar();
            data.ShowCharacter(true);
            gameObject.SetActive(data.isInBag);
        }
        else ResLoadHelper.LoadPrefab(config.model, resources => OnDragModelLoaded(data, resources));
    }

    void OnDragModelLoaded(BagCharacterData data, ResourcesInfo? resources)
    {
        // The drag may have ended before the model was loaded.
        if (data != bagCharacter || resources == null) return;
        data.characterObject = resources.Instantiate(null, false);
        if (data.characterObject != null) TeamMarkings.ApplyTeamColour(data.characterObject, CampType.Player);
        data.InitCharacterStar();
        data.ShowCharacter(false);
    }

    public void DragMove(float x, float y)
    {
        var place = GameDefine.ScreenPointToLocalUI(new Vector2(x, y));
        Rect.AnchoredPosition = place;
        if (bagCharacter is not { characterObject: { } model } data) return;
        var isOverField = place.Y >= BagControl.I.BagBorderY;
        var isOnGround = FightControl.I.TryFindDraggedPosition(out var position);
        if (data.isInBag)
        {
            if (isOnGround) model.Position = position with { Y = model.Position.Y };
            LevelControl.I.ShowGridHeightLight(isOnGround ? LevelControl.I.GetGridIndexByPos(position) : FightConst.GridTouched_Empty);
        }
        else if (isOnGround)
        {
            model.LocalPosition = LevelControl.I.PlayerArea.ToLocal(position) with { Y = model.LocalPosition.Y };
            LevelControl.I.ShowGridHeightLight(isOverField ? LevelControl.I.GetGridIndexNearest(position) : FightConst.GridTouched_Empty);
        }
        data.ShowCharacter(isOverField);
        gameObject.SetActive(!isOverField);
    }

    public void EndDrag(float x, float y)
    {
        StopFollowingPointer();
        var data = bagCharacter!;
        BagControl.I.Bag_EndMove(data);
        bagCharacter = null;
        data.Dispose();
        gameObject?.SetActive(false);
    }

    /// <summary>Cancels the drag. The fighter stays in his slot or cell.</summary>
    public void CancelDrag()
    {
        if (bagCharacter == null) return;
        StopFollowingPointer();
        FightControl.I.MergeHint.HideHints();
        LevelControl.I.ShowGridHeightLight(FightConst.GridTouched_Empty);
        bagCharacter.Dispose();
        bagCharacter = null;
        gameObject?.SetActive(false);
    }

    void StopFollowingPointer()
    {
        InputManager.RemoveTouchMoveListener(DragMove);
        InputManager.RemoveTouchEndListener(EndDrag);
    }

    public override void Dispose()
    {
        if (!isBagCell) StopFollowingPointer();
        base.Dispose();
    }
}
