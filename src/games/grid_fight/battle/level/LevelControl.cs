using System.Collections;
using CommonGameModule;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Loads a level with its scene and both grids, starts its fight and records the result.</summary>
public sealed class LevelControl : ControlBase<LevelControl>, IControl
{
    const string BoarderGroup = "boarder_group", BoarderGreen = "boarder_green", BoarderRed = "boarder_red";

    static readonly int rows = GameDefine.AreaSize.x, columns = GameDefine.AreaSize.y;

    LevelGridData[,] playerGrid = new LevelGridData[0, 0], enemyGrid = new LevelGridData[0, 0];
    SceneObject playerGridPat = null!, enemyGridPat = null!;

    /// <summary>Whether a fight is running.</summary>
    public bool ActiveUpdate { get; set; }
    /// <summary>Whether another save has replaced the player's since the level began to load. Then the level must be loaded again.</summary>
    public bool IsSaveReplaced { get; private set; }
    /// <summary>Waits for the end of the frame. Used by routines that create one object per frame.</summary>
    public Wait LoadWait => Wait.EndOfFrame();

    /// <summary>ID of the current row in the level table. After the last level, the last row is played again and again.</summary>
    public int ConfigLevelId { get; private set; }
    /// <summary>Seconds in which the player can decide to continue a lost fight for a video.</summary>
    public float ReliveCD { get; private set; }
    /// <summary>Gold that the player has earned with hits in this level.</summary>
    public long LevelHurtToReward { get; private set; }

    public int LevelId => LevelManager.Instance.saveData.levelId;
    public long Gold => LevelManager.Instance.saveData.gold;

    /// <summary>ID of the current level's map. Reading this property also adds the map to the queue of new maps to present.</summary>
    public int MapId
    {
        get
        {
            var map = (LevelId - 1) / ConfigMgr.Instance.settingConfig.Scene_LevelMax % ConfigMgr.Instance.dicMap.Count + 1;
            LevelManager.Instance.UnlockMap(map);
            return map;
        }
    }

    public Camera LevelCamera { get; private set; } = null!;
    /// <summary>Component that zooms and shakes the level camera during a fight.</summary>
    public FightCamera FightCamera { get; private set; } = null!;
    public SceneObject Plane { get; private set; } = null!;
    public SceneObject PlayerArea { get; private set; } = null!;
    public SceneObject EnmeyArea { get; private set; } = null!;
    public CharacterInfoUI? characterInfoUI { get; private set; }
    public ModelStore Models { get; } = new();

    public void OnInit()
    {
        SysBackKeyHandleControl.I.Init();
        ReliveCD = ConfigMgr.Instance.settingConfig.reliveCD / 100f;
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        GameDefine.Dispose();
        SysBackKeyHandleControl.I.Dispose();
    }

    // Scene and grid cells

    public void StartLevel()
    {
        IsSaveReplaced = false;
        var levels = ConfigMgr.Instance.dicLevel;
        ConfigLevelId = levels.ContainsKey(LevelId) ? LevelId : levels.Keys.Last();
        UpdateManager.Instance.StartRoutine(LoadSceneRoutine());
    }

    IEnumerator LoadSceneRoutine()
    {
        var map = ConfigMgr.Instance.dicMap[MapId].model;
        // Load the models before the old scene disappears. Otherwise the screen would be empty for a moment when the player reaches a new map.
        yield return Models.Load([map, BoarderGroup, BoarderGreen, BoarderRed, MergeHint.Light, FightConst.HP_Pat,
            .. ConfigMgr.Instance.dicCharacter.Values.Select(static row => row.model)]);
        ResLoadHelper.LoadScene(LevelConst.Level_SceneName, _ => OnGameSceneLoaded(map));
    }

    void OnGameSceneLoaded(string map)
    {
        LevelCamera = Scenes.Find(LevelConst.Level_Camera)!.Get<Camera>()!;
        LevelCamera.Object.Add<FigureSpacing>();
        FightCamera = LevelCamera.Object.Add<FightCamera>();
        Plane = Scenes.Find(LevelConst.Level_Plane)!;
        Plane.Layer = GameDefine.Layer_Plane;
        AddModel(map, Plane, GameDefine.ScenePos).SetActive(true);
        PlayerArea = Scenes.Find(LevelConst.Level_PlayerArea)!;
        EnmeyArea = Scenes.Find(LevelConst.Level_EnemyArea)!;
        playerGridPat = new("PlayerGridPat", PlayerArea);
        enemyGridPat = new("EnemyGridPat", EnmeyArea);
        UpdateManager.Instance.StartRoutine(LoadLevelRoutine());
    }

    IEnumerator LoadLevelRoutine()
    {
        if (characterInfoUI == null)
        {
            characterInfoUI = GameModule.UI.Show<CharacterInfoUI>();
            yield return characterInfoUI.AwaitIEnumerator();
        }
        BuildGrids();
        yield return LoadWait;
        LevelHurtToReward = 0;
        UpdateManager.Instance.StartRoutine(FightControl.I.InitLevelCharacter());
    }

    void BuildGrids()
    {
        AddModel(BoarderGroup, playerGridPat, new(0, 0, GameDefine.GridSize.Y)).SetActive(true);
        AddModel(BoarderRed, enemyGridPat, new(0, 0, -GameDefine.GridSize.Y)).SetActive(true);
        (playerGrid, enemyGrid) = (new LevelGridData[rows, columns], new LevelGridData[rows, columns]);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // Row 0 is the farthest from the camera in both grids: the front row of the player, the back row of the enemy.
                playerGrid[row, column] = CreateCell("boarder_player", playerGridPat, column, rows - 1 - row);
                enemyGrid[row, column] = CreateCell("boarder_enemy", enemyGridPat, column, -row);
                playerGrid[row, column].heightLight = AddModel(BoarderGreen, playerGridPat, playerGrid[row, column].boarder!.LocalPosition);
            }
    }

    SceneObject AddModel(string template, SceneObject parent, Vector3 place)
    {
        var part = Models.Create(template, parent)!;
        part.LocalPosition = place;
        return part;
    }

    static LevelGridData CreateCell(string name, SceneObject parent, int column, int depth) => new()
    {
        boarder = new(name, parent) { LocalPosition = new(GameDefine.GridSize.X * (column - columns / 2), 0, GameDefine.GridSize.Y * depth) },
    };

    /// <summary>Returns the centre of a cell, in world coordinates or relative to the area of its camp. Returns the origin if the cell doesn't exist.</summary>
    public Vector3 GetGridPos(CampType camp, GridCell cell, bool local = false)
    {
        if (cell.x < 0 || cell.x >= rows || cell.y < 0 || cell.y >= columns) return default;
        var data = camp switch { CampType.Player => playerGrid[cell.x, cell.y], CampType.Enemy => enemyGrid[cell.x, cell.y], _ => null };
        return data == null ? default : local ? data.GetGridLocalPos() : data.GetGridWorldPos();
    }

    /// <summary>Returns the player's cell at a world position, or <see cref="FightConst.GridTouched_Empty"/>.</summary>
    public GridCell GetGridIndexByPos(Vector3 worldPos)
    {
        var half = GameDefine.GridSize / 2;
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var middle = playerGrid[row, column].GetGridWorldPos();
                if (worldPos.X >= middle.X - half.X && worldPos.X <= middle.X + half.X && worldPos.Z >= middle.Z - half.Y && worldPos.Z <= middle.Z + half.Y)
                    return new(row, column);
            }
        return FightConst.GridTouched_Empty;
    }

    public GridCell GetGridIndexNearest(Vector3 worldPos)
    {
        var nearest = GetGridIndexByPos(worldPos);
        if (nearest != FightConst.GridTouched_Empty) return nearest;
        var least = float.MaxValue;
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var way = playerGrid[row, column].GetGridWorldPos() - worldPos;
                var distance = way.X * way.X + way.Z * way.Z;
                if (distance < least) (nearest, least) = (new(row, column), distance);
            }
        return nearest;
    }

    /// <summary>Highlights one of the player's cells and removes the other highlights. <see cref="FightConst.GridTouched_Empty"/> removes all.</summary>
    public void ShowGridHeightLight(GridCell cell)
    {
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++) playerGrid[row, column].SetHeightLightVisible(cell == new GridCell(row, column));
    }

    // Fight and result

    public void Relax_Start()
    {
        InsertControl.I.ShowBanner(true);
        LevelCamera.Object.TweenPosition(GameDefine.SceneCameraEndPos, GameDefine.SceneCameraAnimaTime);
        LevelCamera.Object.TweenAngles(GameDefine.SceneCameraEndRotate, GameDefine.SceneCameraAnimaTime);
        FightCamera.StartFollowing();
        AudioDefine.PlayAudio(AudioDefine.c_charge);
        ActiveUpdate = true;
        playerGridPat.SetActive(false);
        enemyGridPat.SetActive(false);
        FightControl.I.FightStart();
        MsgDispatcher.SendMessage(GlobalEventType.Fight_Start);
        ReportControl.Instance.Report_game_start();
        ChangeState(GameState.GameState.Start);
    }

    /// <summary>Pays the reward of the level that was just won, goes to the next level and saves both.</summary>
    public void PayRewardAndAdvanceLevel()
    {
        var reward = ConfigMgr.Instance.dicLevel[ConfigLevelId].successReward - LevelHurtToReward;
        LevelManager.Instance.ChangeGold(Math.Max(reward, 0));
        UserDataPrefs.SetInt(LevelConst.SerkaLevelId_Global_Key, LevelId + 1);
        LevelManager.Instance.SetLevelId(LevelId + 1);
        InsertControl.I.AddTmpLevelComplete();
        GameStatisticsExpansion.AddEventCount(CommonGameModule.StatisticsEvent.Chapter, 1);
    }

    /// <summary>Shows the victory that <see cref="PayRewardAndAdvanceLevel"/> has saved.</summary>
    public void Relax_LevelPass() => ChangeState(GameState.GameState.Victory);
    public void Relax_Fail() => ChangeState(GameState.GameState.Fail);

    public void Relax_ReStart()
    {
        // The level is already loading. This happens if a reward video ends after the player has continued without it.
        if (GameState.GameStateControl.I.gameState == GameState.GameState.Init) return;
        InsertControl.I.ShowBanner(false);
        // A save from the server may have interrupted a running fight.
        ActiveUpdate = false;
        FightControl.I.FightOver();
        ChangeState(GameState.GameState.Init);
    }

    /// <summary>
    /// Closes all windows and loads the level again, because another save has replaced the player's progress. A level that is still loading is loaded
    /// again afterwards.
    /// </summary>
    public void ReloadLevelFromSave()
    {
        if (GameState.GameStateControl.I.gameState == GameState.GameState.Init)
        {
            IsSaveReplaced = true;
            return;
        }
        ReportManager.Instance?.NewReportGameQuit();
        GameModule.UI.CloseAllExclude<CharacterInfoUI>();
        Relax_ReStart();
    }

    public void Relax_Relive()
    {
        ReportControl.Instance.Report_game_revive();
        ChangeState(GameState.GameState.Start);
    }

    [KnownOutside] public void Relax_BackToHome() { }

    static void ChangeState(GameState.GameState state) => MsgDispatcher.SendMessage(GlobalEventType.Relax_ChangeGameState, state);

    /// <summary>Pays gold to the player for a hit on an enemy.</summary>
    public void CharacterUnderAttack(CharacterBase target, SkillBase skill)
    {
        if (target.IsDead || skill.CampType != CampType.Player) return;
        var reward = ConfigMgr.Instance.dicLevel[ConfigLevelId].attackToReward * (1L << skill.Belong!.CharacterConfig.stars - 1);
        LevelManager.Instance.ChangeGold(reward);
        LevelHurtToReward += reward;
        characterInfoUI?.ShowHurt(target.ShowPoint + FightConst.Hurt_Offset, reward, target);
    }

    /// <summary>Creates a label with the fighter's stars. The caller has to destroy it.</summary>
    public RectTransform? GetCharacterStar(int characterId) => characterInfoUI?.GetCharacterStar(characterId);
}
