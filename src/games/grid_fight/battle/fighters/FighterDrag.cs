using Proj_serka.Battle;

namespace Proj_serka.Fight;

/// <summary>
/// The fighter whom the player is dragging, from his cell or out of the open bag. Only his picture follows the pointer: over the field his model, over the open
/// bag an icon. The fighter himself stays in his cell or slot until the drop.
/// </summary>
public sealed class FighterDrag
{
    /// <summary>Height of a dragged fighter above the ground, which keeps the cell below him visible.</summary>
    const float LiftHeight = 0.4f;
    /// <summary>Movement of the pointer in pixels below which a press and its release count as a tap.</summary>
    const float TapDistance = 10;

    /// <summary>The data of the dragged fighter, or null if the player isn't dragging one.</summary>
    BagCharacterData? carried;
    /// <summary>The dragged fighter if he comes from the field, or null if he comes from the bag.</summary>
    CharacterBase? fighter;
    /// <summary>Pointer position at the press.</summary>
    Vector2 pressPoint;
    /// <summary>
    /// Offset from the ground under the pointer to the ground below the fighter, measured at the press. A press usually hits the fighter's face, behind which
    /// the next row is visible.
    /// </summary>
    Vector3 holdOffset;
    Tween? lift;

    public bool IsActive => carried != null;
    /// <summary>World position of the dragged model. Still valid during and after the drop.</summary>
    public Vector3 Position { get; private set; }

    static bool IsOverClosedBag => !BagControl.I.IsOpenBag && GameUI.Current is { IsPointerOverClosedBag: true };

    /// <summary>Lifts a fighter from his cell. `fromPointer` is the offset from the ground under the pointer to the centre of the cell.</summary>
    public void Start(CharacterBase character, Vector3 fromPointer)
    {
        Start(new BagCharacterData { characterId = character.CharacterConfig.id, characterObject = character.CharacterObject });
        (fighter, holdOffset) = (character, fromPointer);
        // Finish a merge only after the drag has become active. Otherwise the window of the new fighter would open and cancel the drag.
        FightControl.I.Merge.FinishIfInCell(character.GridIndex);
        // Lift a fighter who is still in the air from there, not from the ground. VisiblePosition doesn't contain the hop of a drag hint.
        var from = character.Figure.Position;
        Position = GetLifted(character.CharacterObject.Position);
        lift = Tweens.TweenValue(character.Figure, static _ => 0, (_, share) => MoveModel(Vector3.Lerp(from, Position, share)), 1,
            FightConst.Character_Touch_Time);
        // With the run animation, the lifted fighter kicks his legs in the air.
        character.PlayAnima(FightConst.Anima_Move);
        LevelControl.I.ShowGridHeightLight(character.GridIndex);
        GameDefine.Vibration();
    }

    /// <summary>Starts to drag a fighter. Callers use this overload for the fighters in the open bag.</summary>
    public void Start(BagCharacterData data)
    {
        Cancel();
        (carried, pressPoint) = (data, Input.PointerPosition);
        data.characterObject ??= LevelControl.I.Models.CreateFighter(ConfigMgr.Instance.dicCharacter[data.characterId]);
        data.ShowCharacter(!data.isInBag);
        data.InitCharacterStar();
        AudioDefine.PlayAudio(AudioDefine.c_pickUp);
        FightControl.I.MergeHint.ShowHints(data.characterId, data.characterObject);
        if (BagControl.I.IsOpenBag) BagControl.I.Bag_StartMove(data);
    }

    static Vector3 GetLifted(Vector3 ground) => ground with { Y = LevelControl.I.PlayerArea.Position.Y + LiftHeight };

    void MoveModel(Vector3 position)
    {
        if (fighter != null) fighter.VisualOffset = position - fighter.CharacterObject.Position;
        else carried!.characterObject!.Position = position;
    }

    /// <summary>Moves the picture to the pointer and highlights the cell below it.</summary>
    public void Move()
    {
        if (carried == null) return;
        var (isOverOpenBag, isOverClosedBag) = (BagControl.I.IsPointerOverOpenBag, IsOverClosedBag);
        carried.ShowCharacter(!isOverOpenBag);
        GameUI.Current?.DragItem?.DragMove(Input.PointerPosition.X, Input.PointerPosition.Y);
        GameUI.Current?.SetClosedBagEnlarged(isOverClosedBag);
        LevelControl.I.ShowGridHeightLight(isOverOpenBag || isOverClosedBag ? FightConst.GridTouched_Empty : FindCell());
        if (!TryFindGroundBelowFighter(out var ground)) return;
        Position = GetLifted(ground);
        if (lift is not { IsPlaying: true }) MoveModel(Position);
    }

    bool TryFindGroundBelowFighter(out Vector3 ground)
    {
        var isFound = FightControl.TryFindGroundUnderPointer(out ground);
        ground += holdOffset;
        return isFound;
    }

    /// <summary>
    /// Returns the cell into which a drop puts the fighter. For a fighter from the field it is the nearest one. A fighter from the bag must be above a cell,
    /// or he returns to the bag.
    /// </summary>
    GridCell FindCell()
    {
        if (!TryFindGroundBelowFighter(out var ground)) return FightConst.GridTouched_Empty;
        return fighter != null ? LevelControl.I.GetGridIndexNearest(ground) : LevelControl.I.GetGridIndexByPos(ground);
    }

    /// <summary>Puts the fighter down at the pointer: into a cell, into the bag, or back to where he was.</summary>
    public void Drop()
    {
        if (carried == null) return;
        // Detect a tap by the pointer's movement on the screen, not on the ground. The camera may have moved since the press, for example because the bag is
        // opening.
        var isTap = Vector2.Distance(Input.PointerPosition, pressPoint) < TapDistance;
        var (data, character, cell) = (carried, fighter, isTap ? FightConst.GridTouched_Empty : FindCell());
        End();
        if (character == null || BagControl.I.IsPointerOverOpenBag)
        {
            BagControl.I.Bag_EndMove(data);
            return;
        }
        GameDefine.Vibration();
        var isPlaced = IsOverClosedBag ? BagControl.I.TryPutIntoClosedBag(character) : FightControl.I.TryDropIntoCell(character, cell);
        if (!isPlaced) character.SetCharacterPos(character.GridIndex);
        if (!character.IsDead) character.PlayLanding();
    }

    /// <summary>Ends the drag and leaves the fighter in his cell or slot.</summary>
    public void Cancel()
    {
        if (carried == null) return;
        var character = fighter;
        End();
        character?.SetCharacterPos(character.GridIndex);
        GameUI.Current?.RecoverBagItem();
    }

    void End()
    {
        fighter?.PlayAnima(FightConst.Anima_Idle);
        lift?.Kill();
        carried!.Dispose();
        (carried, fighter, lift, holdOffset) = (null, null, null, default);
        LevelControl.I.ShowGridHeightLight(FightConst.GridTouched_Empty);
        FightControl.I.MergeHint.HideHints();
        GameUI.Current?.SetClosedBagEnlarged(false);
        GameUI.Current?.DragItem?.EndDrag();
    }
}
