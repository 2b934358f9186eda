using System.Collections;

namespace Proj_serka.Fight;

/// <summary>The battlefield as a whole: who is on it, dragging before the fight, and who has won.</summary>
public sealed class FightControl : ControlBase<FightControl>, IControl
{
    // In the order in which they came, also after others have gone.
    readonly OrderedDictionary<string, CharacterBase> levelCharacters = [];
    readonly List<CharacterBase> campCharactersTemp = [];
    /// <summary>They keep touches away from the grid.</summary>
    readonly HashSet<Type> openWindowUIs = [];
    FightManager fightManager = null!;
    int characterCounter;
    bool isFirstLoad = true;

    /// <summary>The grid takes touches.</summary>
    public bool ActiveUpdate { get; set; }

    public MergeAnimation Merge { get; } = new();
    public MergeHint MergeHint { get; } = new();
    public NewFighterPresenter NewFighterPresenter { get; } = new();

    /// <summary>The level stands, and the player buys and arranges.</summary>
    public static bool IsArranging => GameState.GameStateControl.I.gameState == GameState.GameState.Ready && !LevelControl.I.ActiveUpdate;

    public void OnInit()
    {
        CharacterFamily.LogMissingParts();
        fightManager = FightManager.Instance;
        // Now that all managers stand.
        if (fightManager.IsNew) FightManager.SaveAll();
        ModelShowControl.Init();
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        ModelShowControl.Destroy();
        DisposeCharacters();
        ActiveUpdate = false;
        instance = null;
    }

    // A level, from its fighters to its result.

    /// <summary>Makes one fighter a frame, then asks for the state in which the player arranges them.</summary>
    public IEnumerator InitLevelCharacter()
    {
        levelCharacters.Clear();
        for (var i = 0; i < fightManager.CharacterGridDatas.Count; i++)
        {
            CreateCharacter(fightManager.CharacterGridDatas[i], CampType.Player);
            yield return LevelControl.I.LoadWait;
        }
        foreach (var enemy in LevelConst.GetCharacterGridDatas(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]) ?? [])
        {
            if (!ConfigMgr.Instance.dicCharacter.ContainsKey(enemy.characterId)) continue;
            CreateCharacter(enemy, CampType.Enemy);
            yield return LevelControl.I.LoadWait;
        }
        yield return LevelControl.I.LoadWait;
        ListenToTouches(true);
        MsgDispatcher.AddEventListener(GlobalEventType.Fight_Dead, OnFightDead);
        MsgDispatcher.SendMessage(GlobalEventType.Relax_ChangeGameState, GameState.GameState.Ready);
        ActiveUpdate = openWindowUIs.Count == 0;
        if (!isFirstLoad) yield break;
        isFirstLoad = false;
        LevelControl.I.characterInfoUI?.FightLoadOver();
        LevelManager.Instance.ShowNewMap();
    }

    static void CreateCharacter(CharacterGridData entry, CampType camp)
    {
        var character = FightConst.GetCharacter((CharacterType)ConfigMgr.Instance.dicCharacter[entry.characterId].type)!;
        character.Init(entry.characterId, camp);
        character.SetCharacterPos(entry.gridIndex);
    }

    void ListenToTouches(bool on) => InputManager.SetTouchListeners(on, OnInputDown, OnInputMove, OnInputUp);

    public void FightStart()
    {
        ListenToTouches(false);
        PutBack();
        Merge.Finish();
        // Whoever looks for the nearest opponent finds everybody in his cell.
        foreach (var character in levelCharacters.Values) character.FinishDrop();
        foreach (var character in levelCharacters.Values.ToArray()) character.SetActive(true);
        // A side may be empty from the start, and then nobody's death would tell.
        CheckResult(null);
    }

    void OnFightDead(object?[]? args)
    {
        if (args.TryRead(out CharacterBase? fallen)) CheckResult(fallen);
    }

    /// <summary>The first death that leaves a side empty decides, also when both fall in the same frame.</summary>
    void CheckResult(CharacterBase? fallen)
    {
        if (!LevelControl.I.ActiveUpdate) return;
        if (GetCharactersByCamp(CampType.Enemy, true).Count == 0) ShowResult(true, fallen);
        else if (GetCharactersByCamp(CampType.Player, true).Count == 0) ShowResult(false, fallen);
    }

    async void ShowResult(bool isWon, CharacterBase? fallen)
    {
        // Saved at the last blow: the program may end, or the player leave, before the result is shown. While ActiveUpdate
        // is still true, the play screen only counts the gold up and offers nothing for it.
        if (isWon) LevelControl.I.RecordVictory();
        else FightManager.SaveAll();
        LevelControl.I.ActiveUpdate = false;
        EnemyLeft = ShareLeft(CampType.Enemy);
        foreach (var character in levelCharacters.Values)
        {
            if (character.IsDead) continue;
            character.SetActive(false);
            character.Cheer();
        }
        if (fallen != null) Finale.Play(fallen);
        AudioDefine.PlayAudio(isWon ? AudioDefine.ui_win : AudioDefine.ui_fail);
        await Wait.Seconds(GameDefine.LevelOverShowTime, LevelControl.I.PlayerArea);
        // Another save has replaced this one, and its level is loading already.
        if (GameState.GameStateControl.I.gameState != GameState.GameState.Start) return;
        // The result comes over a field that is still full.
        foreach (var character in levelCharacters.Values) character.LeaveFigure();
        FightOver();
        InsertControl.I.FightOver();
        if (isWon) LevelControl.I.Relax_LevelPass();
        else LevelControl.I.Relax_Fail();
    }

    /// <summary>Of the health with which the enemies began the last fight.</summary>
    public float EnemyLeft { get; private set; }

    float ShareLeft(CampType camp)
    {
        var (whole, left) = (0, 0);
        foreach (var character in levelCharacters.Values)
        {
            if (character.CampType != camp) continue;
            whole += character.CharacterConfig.HP;
            if (!character.IsDead) left += character.HP;
        }
        return whole > 0 ? (float)left / whole : 0;
    }

    public void FightOver()
    {
        ListenToTouches(false);
        Merge.Finish();
        DisposeCharacters();
        ActiveUpdate = false;
        GuideManager.Instance.FightOver();
        GameFrameEntry.GetModule<UIModule>().Close<Battle.GameUI>();
        GameFrameEntry.GetModule<UIModule>().Close<Shop.SupplyUI>();
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Dead, OnFightDead);
    }

    void DisposeCharacters()
    {
        foreach (var character in levelCharacters.Values.ToArray()) character.Dispose();
        levelCharacters.Clear();
    }

    [KnownOutside] public void FightPause()
    {
        foreach (var character in levelCharacters.Values) character.SetActive(false);
        ActiveUpdate = false;
    }

    // Who is there.

    /// <summary>The fighter's name from now on.</summary>
    public string AddLevelCharacter(CharacterBase character)
    {
        var name = (++characterCounter).ToString();
        levelCharacters.Add(name, character);
        return name;
    }

    public void RemoveLevelCharacter(string name) => levelCharacters.Remove(name);

    public CharacterBase? GetCharacter(SceneObject? model)
    {
        foreach (var character in levelCharacters.Values)
            if (character.CharacterObject == model) return character;
        return null;
    }

    public CharacterBase? GetCharacterByGrid(GridCell cell)
    {
        foreach (var character in levelCharacters.Values)
            if (character.CampType == CampType.Player && character.GridIndex == cell) return character;
        return null;
    }

    /// <summary>The living of that camp, or of all others, in a list that the next call fills again.</summary>
    public List<CharacterBase> GetCharactersByCamp(CampType camp, bool same)
    {
        campCharactersTemp.Clear();
        foreach (var character in levelCharacters.Values)
            if (!character.IsDead && character.CampType == camp == same) campCharactersTemp.Add(character);
        return campCharactersTemp;
    }

    /// <summary>An entry for the first free cell.</summary>
    public CharacterGridData? GetPlayerGridData(int characterId)
    {
        foreach (var cell in FightConst.GridIndexOrder)
            if (!CheackPlayerGridData(cell)) return new(characterId, cell);
        CLog.Error("玩家网格已经满员");
        return null;
    }

    /// <summary>Whether the player has somebody there.</summary>
    public bool CheackPlayerGridData(GridCell cell) => FightManager.Instance.CharacterGridDatas.Exists(entry => entry.gridIndex == cell);

    /// <summary>Whoever comes while a level loads or a fight runs stands on the field from the next level on.</summary>
    public void PurchasePlayerCharacter(CharacterGridData data)
    {
        if (!ConfigMgr.Instance.dicCharacter.TryGetValue(data.characterId, out var row)) return;
        var isArranging = IsArranging;
        if (isArranging) CreateCharacter(data, CampType.Player);
        fightManager.AddCharacter(data);
        if (isArranging) MsgDispatcher.SendMessage(GlobalEventType.Character_Create, (CharacterType)row.type);
    }

    // Dragging.

    /// <summary>Height of a dragged fighter above the ground, which keeps the cell below him visible.</summary>
    const float LiftHeight = 0.4f;

    /// <summary>Movement of the pointer in pixels below which a press and its release count as a tap.</summary>
    const float TapDistance = 10;

    CharacterBase? touchedCharacter;
    /// <summary>Pointer position at the press on the touched fighter.</summary>
    Vector2 pressPoint;
    /// <summary>Offset from the ground under the pointer to the centre of the touched fighter's cell, at the press. Zero without such a fighter.</summary>
    Vector3 holdOffset;
    Tween<Vector3>? touchedTweener;
    BagCharacterData? bagCharacter;

    /// <summary>Finds the position on the ground under the pointer.</summary>
    public static bool FindGround(out Vector3 place)
    {
        var isHit = Physics.Raycast(LevelControl.I.LevelCamera.GetScreenRay(Input.PointerPosition), GameDefine.RayCast_MaxDis,
            1u << GameDefine.Layer_Plane, out var hit);
        place = hit.Point;
        return isHit;
    }

    /// <summary>
    /// Finds the position on the ground at which the dragged fighter stands. A press usually hits his face, and the ground behind it belongs to
    /// the next row, so the offset of the press is kept during the whole drag.
    /// </summary>
    public bool FindDraggedPosition(out Vector3 position)
    {
        var isFound = FindGround(out position);
        position += holdOffset;
        return isFound;
    }

    /// <summary>Size of the part of a figure that takes presses. It doesn't cover the centre of the cell behind.</summary>
    const float PressedHeight = 1.1f, PressedWidth = 0.8f;

    /// <summary>Returns the cell of the nearest figure under the pointer, or without a figure the cell of the ground there.</summary>
    GridCell FindTouched(Vector3 ground)
    {
        var ray = LevelControl.I.LevelCamera.GetScreenRay(Input.PointerPosition);
        for (var row = GameDefine.AreaSize.x - 1; row >= 0; row--)
            for (var column = 0; column < GameDefine.AreaSize.y; column++)
            {
                var cell = new GridCell(row, column);
                var foot = LevelControl.I.GetGridPos(CampType.Player, cell);
                var touched = ray.Origin + ray.Direction * ((foot.Z - ray.Origin.Z) / ray.Direction.Z) - foot;
                if (touched.Y is >= 0 and < PressedHeight && MathF.Abs(touched.X) < PressedWidth / 2 && CheackPlayerGridData(cell)) return cell;
            }
        return LevelControl.I.GetGridIndexByPos(ground);
    }

    /// <summary>Returns the position of a lifted fighter above the ground, in the player's area.</summary>
    static Vector3 Lift(Vector3 ground) => LevelControl.I.PlayerArea.ToLocal(ground) with { Y = LiftHeight };

    /// <summary>Position of a lifted fighter under the pointer, in the player's area.</summary>
    public Vector3 PlaceOfFinger => FindGround(out var ground) ? Lift(ground) : default;

    public void OnInputDown(float x, float y)
    {
        if (!ActiveUpdate || Utils.IsClickOnUI()) return;
        PutBack();
        if (!FindGround(out var ground)) return;
        var cell = FindTouched(ground);
        if (!CheackPlayerGridData(cell) || Merge.IsLocked(cell) || GetCharacterByGrid(cell) is not { } character) return;
        Merge.FinishAt(cell);
        character.FinishDrop();
        var centre = LevelControl.I.GetGridPos(CampType.Player, cell);
        (touchedCharacter, pressPoint, holdOffset) = (character, Input.PointerPosition, centre - ground);
        touchedTweener = character.CharacterObject!.TweenLocalPosition(Lift(centre), FightConst.Character_Touch_Time);
        // Legs in the air.
        character.PlayAnima(FightConst.Anima_Move);
        LevelControl.I.ShowGridHeightLight(cell);
        AudioDefine.PlayAudio(AudioDefine.c_pickUp);
        MergeHint.Begin(character.CharacterConfig.id, character.CharacterObject);
        GameDefine.Vibration();
        bagCharacter = new() { characterId = character.CharacterConfig.id, characterObject = character.CharacterObject };
        if (BagControl.I.IsOpenBag) BagControl.I.Bag_StartMove(bagCharacter);
        else
        {
            bagCharacter.InitCharacterStar();
            bagCharacter.ShowCharacter(true);
        }
    }

    public void OnInputMove(float x, float y)
    {
        if (!ActiveUpdate || touchedCharacter == null || BagControl.I.IsOpenBag || !FindDraggedPosition(out var position)) return;
        if (touchedTweener is { IsPlaying: true }) touchedTweener.ChangeEnd(Lift(position));
        else touchedCharacter.SetCharacterPos(Lift(position));
        LevelControl.I.ShowGridHeightLight(LevelControl.I.GetGridIndexNearest(position));
    }

    public void OnInputUp(float x, float y)
    {
        if (!ActiveUpdate || touchedCharacter == null)
        {
            PutBack();
            return;
        }
        GameDefine.Vibration();
        var character = touchedCharacter;
        // The camera may have moved since the press, for example because the bag is opening, and the ground under the pointer with it.
        var isTap = Vector2.Distance(Input.PointerPosition, pressPoint) < TapDistance;
        var hasTarget = FindDraggedPosition(out var position) && !isTap;
        Release();
        // BagControl handles drops onto the open bag.
        if (BagControl.I.IsOpenBag && GameDefine.ScreenPointToLocalUI(Input.PointerPosition).Y < BagControl.I.BagBorderY) return;
        if (!hasTarget || !Drop(character, LevelControl.I.GetGridIndexNearest(position))) character.SetCharacterPos(character.GridIndex);
        if (!character.IsDead) character.Land();
    }

    /// <summary>Puts the dragged fighter back into his cell.</summary>
    public void PutBack()
    {
        touchedCharacter?.SetCharacterPos(touchedCharacter.GridIndex);
        Release();
    }

    void Release()
    {
        touchedCharacter?.PlayAnima(FightConst.Anima_Idle);
        touchedTweener?.Kill();
        bagCharacter?.Dispose();
        (touchedCharacter, touchedTweener, bagCharacter, holdOffset) = (null, null, null, default);
        LevelControl.I.ShowGridHeightLight(FightConst.GridTouched_Empty);
        MergeHint.End();
    }

    /// <summary>Moves the fighter to a cell, or swaps or merges him with the one there. Returns false if none of these is possible.</summary>
    bool Drop(CharacterBase character, GridCell to)
    {
        var from = character.GridIndex;
        if (to == FightConst.GridTouched_Empty || to == from || Merge.IsLocked(to)) return false;
        if (!CheackPlayerGridData(to)) fightManager.MoveGridCharacter(from, to);
        else if (GetCharacterByGrid(to) is not { } other) return false;
        else if (other.CharacterConfig.id != character.CharacterConfig.id)
        {
            fightManager.ExchangeGridCharacter(from, to);
            other.Land();
        }
        else if (FightManager.CanMerge(other.CharacterConfig.id)) fightManager.CompoundGridCharacter(from, to);
        else return false;
        return true;
    }

    /// <summary>Blocks touches on the grid while the window T is open. Opening it cancels the running drag.</summary>
    public void CharacterControlByUI<T>(bool open) where T : BaseUI
    {
        if (open) openWindowUIs.Add(typeof(T));
        else openWindowUIs.Remove(typeof(T));
        ActiveUpdate = openWindowUIs.Count == 0;
        if (!open) return;
        GameFrameEntry.GetModule<UIModule>().GetUI<Battle.GameUI>()?.EndDrag();
        if (touchedCharacter != null) PutBack();
    }
}
