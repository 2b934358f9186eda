using System.Collections;

namespace Proj_serka.Fight;

/// <summary>Manages the fighters on the battlefield: creates them, handles touches before the fight, and decides who has won.</summary>
public sealed class FightControl : ControlBase<FightControl>, IControl
{
    // Fighters by name. An ordered dictionary keeps them in the order of their creation, even after some were removed.
    readonly OrderedDictionary<string, CharacterBase> levelCharacters = [];
    readonly List<CharacterBase> campCharactersTemp = [];
    /// <summary>Types of the open windows that block touches on the grid.</summary>
    readonly HashSet<Type> openWindowUIs = [];
    FightManager fightManager = null!;
    int characterCounter;
    bool isFirstLoad = true;

    /// <summary>Whether the grid accepts touches.</summary>
    public bool ActiveUpdate { get; set; }

    public FighterDrag Drag { get; } = new();
    public MergeAnimation Merge { get; } = new();
    public MergeHint MergeHint { get; } = new();
    public NewFighterPresenter NewFighterPresenter { get; } = new();

    /// <summary>Whether the level is loaded and the player can buy and arrange fighters.</summary>
    public static bool IsArranging => GameState.GameStateControl.I.gameState == GameState.GameState.Ready && !LevelControl.I.ActiveUpdate;

    public void OnInit()
    {
        CharacterFamily.LogMissingData();
        fightManager = FightManager.Instance;
        // Save the data of a new player only now, because all data managers must be initialised first.
        if (fightManager.IsNew) LevelManager.SaveAll();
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

    // Course of a level, from the creation of the fighters to the result

    /// <summary>Creates one fighter per frame, then changes to the state in which the player arranges them.</summary>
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
        if (LevelControl.I.IsSaveReplaced)
        {
            DisposeCharacters();
            LevelControl.I.StartLevel();
            yield break;
        }
        AddOrRemoveTouchListeners(true);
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

    void AddOrRemoveTouchListeners(bool on) => InputManager.AddOrRemoveTouchListeners(on, OnInputDown, OnInputMove, OnInputUp);

    /// <summary>Ends the drag and the merge animation, and ignores further touches on the field.</summary>
    void EndArranging()
    {
        AddOrRemoveTouchListeners(false);
        Drag.Cancel();
        Merge.Finish();
    }

    public void FightStart()
    {
        EndArranging();
        foreach (var character in levelCharacters.Values.ToArray()) character.SetActive(true);
        // One side may have no fighters from the start. Then no death would ever trigger the check.
        EndFightIfDecided(null);
    }

    void OnFightDead(object?[]? args)
    {
        if (args.TryRead(out CharacterBase? fallen)) EndFightIfDecided(fallen);
    }

    /// <summary>Ends the fight once a side has no living fighters. If both sides lose their last fighter in the same frame, the first death decides.</summary>
    void EndFightIfDecided(CharacterBase? fallen)
    {
        if (!LevelControl.I.ActiveUpdate) return;
        if (GetCharactersByCamp(CampType.Enemy, true).Count == 0) EndFightAndShowResult(true, fallen);
        else if (GetCharactersByCamp(CampType.Player, true).Count == 0) EndFightAndShowResult(false, fallen);
    }

    async void EndFightAndShowResult(bool isWon, CharacterBase? fallen)
    {
        // Save right after the last blow, because the player may leave the game before the result is shown. ActiveUpdate must still be true here: the play
        // screen then only updates the gold and doesn't show purchases.
        if (isWon) LevelControl.I.PayRewardAndAdvanceLevel();
        else LevelManager.SaveAll();
        LevelControl.I.ActiveUpdate = false;
        EnemyHealthLeft = GetRemainingHealthShare(CampType.Enemy);
        foreach (var character in levelCharacters.Values)
        {
            if (character.IsDead) continue;
            character.SetActive(false);
            character.PlayVictory();
        }
        if (fallen != null) Finale.Play(fallen);
        AudioDefine.PlayAudio(isWon ? AudioDefine.ui_win : AudioDefine.ui_fail);
        await Wait.Seconds(GameDefine.LevelOverShowTime, LevelControl.I.PlayerArea);
        // If the server has sent another save during the wait, its level is already loading. Then don't show the result of this fight.
        if (GameState.GameStateControl.I.gameState != GameState.GameState.Start) return;
        // Keep the models, because they are still visible behind the result window.
        foreach (var character in levelCharacters.Values) character.KeepModelAfterDispose();
        FightOver();
        InsertControl.I.FightOver();
        if (isWon) LevelControl.I.Relax_LevelPass();
        else LevelControl.I.Relax_Fail();
    }

    /// <summary>Share of the enemies' total health that was left at the end of the last fight, from 0 to 1.</summary>
    public float EnemyHealthLeft { get; private set; }

    float GetRemainingHealthShare(CampType camp)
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

    /// <summary>Removes all fighters and closes the play screen, after a fight or because the level is loaded again.</summary>
    public void FightOver()
    {
        EndArranging();
        // The bag may still be open, for example because a save arrived from the server.
        BagControl.I.IsOpenBag = false;
        DisposeCharacters();
        ActiveUpdate = false;
        GuideManager.Instance.FightOver();
        GameModule.UI.Close<Battle.GameUI>();
        GameModule.UI.Close<Shop.SupplyUI>();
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

    // Fighters on the field

    /// <summary>Adds a fighter and returns his new name.</summary>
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

    /// <summary>Returns the living fighters of a camp, or those of the other camp if `same` is false. The next call reuses the list.</summary>
    public List<CharacterBase> GetCharactersByCamp(CampType camp, bool same)
    {
        campCharactersTemp.Clear();
        foreach (var character in levelCharacters.Values)
            if (!character.IsDead && character.CampType == camp == same) campCharactersTemp.Add(character);
        return campCharactersTemp;
    }

    /// <summary>Returns a grid entry that puts the fighter into the first free cell, or null if the field is full.</summary>
    public CharacterGridData? GetPlayerGridData(int characterId)
    {
        foreach (var cell in FightConst.GridIndexOrder)
            if (!CheackPlayerGridData(cell)) return new(characterId, cell);
        CLog.Error("玩家网格已经满员");
        return null;
    }

    /// <summary>Returns whether one of the player's fighters occupies the cell.</summary>
    public bool CheackPlayerGridData(GridCell cell) => FightManager.Instance.CharacterGridDatas.Exists(entry => entry.gridIndex == cell);

    /// <summary>Adds a fighter to the player's grid. While a level is loading or a fight is running, his model only appears in the next level.</summary>
    public void PurchasePlayerCharacter(CharacterGridData data)
    {
        if (!ConfigMgr.Instance.dicCharacter.TryGetValue(data.characterId, out var row)) return;
        var isArranging = IsArranging;
        if (isArranging) CreateCharacter(data, CampType.Player);
        fightManager.AddCharacter(data);
        if (isArranging) MsgDispatcher.SendMessage(GlobalEventType.Character_Create, (CharacterType)row.type);
    }

    // Touches on the field

    /// <summary>Finds the position on the ground under the pointer.</summary>
    public static bool TryFindGroundUnderPointer(out Vector3 place)
    {
        var isHit = Physics.Raycast(LevelControl.I.LevelCamera.GetScreenRay(Input.PointerPosition), GameDefine.RayCast_MaxDis,
            1u << GameDefine.Layer_Plane, out var hit);
        place = hit.Point;
        return isHit;
    }

    /// <summary>Size of the area of a figure that accepts presses. It leaves the centre of the cell behind the figure free.</summary>
    const float PressedHeight = 1.1f, PressedWidth = 0.8f;

    /// <summary>Returns the cell of the nearest figure under the pointer, or without a figure the cell of the ground there.</summary>
    GridCell FindTouchedCell(Vector3 ground)
    {
        var ray = LevelControl.I.LevelCamera.GetScreenRay(Input.PointerPosition);
        for (var row = GameDefine.AreaSize.x - 1; row >= 0; row--)
            for (var column = 0; column < GameDefine.AreaSize.y; column++)
            {
                var cell = new GridCell(row, column);
                var foot = LevelControl.I.GetGridPos(CampType.Player, cell);
                var touched = ray.Origin + ray.Direction * ((foot.Z - ray.Origin.Z) / ray.Direction.Z) - foot;
                // Include the space below a hovering fighter, because he may fall while the player presses.
                var top = PressedHeight + Merge.GetHoverHeight(cell);
                if (touched.Y >= 0 && touched.Y < top && MathF.Abs(touched.X) < PressedWidth / 2 && CheackPlayerGridData(cell)) return cell;
            }
        return LevelControl.I.GetGridIndexByPos(ground);
    }

    /// <summary>Whether a press at the pointer picks up a fighter.</summary>
    public bool IsPointerOverFighter =>
        ActiveUpdate && IsArranging && TryFindGroundUnderPointer(out var ground) && CheackPlayerGridData(FindTouchedCell(ground));

    /// <summary>Returns the offset from the ground under the pointer to the centre of the cell whose fighter is pressed.</summary>
    Vector3 GetHoldOffset(GridCell cell, Vector3 ground)
    {
        var (centre, height) = (LevelControl.I.GetGridPos(CampType.Player, cell), Merge.GetHoverHeight(cell));
        if (height <= 0) return centre - ground;
        // Measure at the height of a hovering fighter. The ground behind him is so far away that he would be dropped a row too near.
        var ray = LevelControl.I.LevelCamera.GetScreenRay(Input.PointerPosition);
        var pressed = ray.Origin + ray.Direction * ((height - ray.Origin.Y) / ray.Direction.Y);
        return new(centre.X - pressed.X, 0, MathF.Min(centre.Z - pressed.Z, 0));
    }

    public void OnInputDown(float x, float y)
    {
        if (!ActiveUpdate || Utils.IsClickOnUI()) return;
        Drag.Cancel();
        if (!TryFindGroundUnderPointer(out var ground)) return;
        var cell = FindTouchedCell(ground);
        if (!CheackPlayerGridData(cell) || Merge.IsCellLocked(cell) || GetCharacterByGrid(cell) is not { } character) return;
        Drag.Start(character, GetHoldOffset(cell, ground));
    }

    public void OnInputMove(float x, float y)
    {
        if (ActiveUpdate) Drag.Move();
    }

    public void OnInputUp(float x, float y)
    {
        if (ActiveUpdate) Drag.Drop();
        else Drag.Cancel();
    }

    /// <summary>Moves the fighter to a cell, or swaps or merges him with the one there. Returns false if none of these is possible.</summary>
    public bool TryDropIntoCell(CharacterBase character, GridCell to)
    {
        var from = character.GridIndex;
        if (to == FightConst.GridTouched_Empty || to == from || Merge.IsCellLocked(to)) return false;
        if (!CheackPlayerGridData(to)) fightManager.MoveGridCharacter(from, to);
        else if (GetCharacterByGrid(to) is not { } other) return false;
        else if (other.CharacterConfig.id != character.CharacterConfig.id)
        {
            Merge.FinishIfInCell(to);
            fightManager.ExchangeGridCharacter(from, to);
            other.PlayLanding();
        }
        else if (FightManager.HasMergeResult(other.CharacterConfig.id)) fightManager.CompoundGridCharacter(from, to);
        else return false;
        return true;
    }

    /// <summary>Blocks touches on the grid while the window T is open. Opening it cancels the running drag.</summary>
    public void CharacterControlByUI<T>(bool open) where T : BaseUI
    {
        if (open) openWindowUIs.Add(typeof(T));
        else openWindowUIs.Remove(typeof(T));
        ActiveUpdate = openWindowUIs.Count == 0;
        if (open) Drag.Cancel();
    }
}
