using System.Collections;
using Proj_rivo.Battle;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Runs the current level from its start to its end, and decides who has won. Towers, lines and bosses report their changes here.</summary>
public sealed class LevelControl : ControlBase<LevelControl>, IControl
{
    const float StateDelay = 0.1f, SecondsBetweenCounts = 1;

    readonly LevelMap map = new();
    /// <summary>The current battle. Replaced when a level is entered, restarted or left.</summary>
    BattleState battle = new();
    bool scoreChanged;
    float campCheckTimer;
    /// <summary>
    /// Whether a window above the game, such as the question whether to quit, has paused the battle. It continues when that window is closed.
    /// </summary>
    bool isCovered;

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    public int PlayerCampID { get; private set; } = Constant.Global.PlayCampID;
    public bool IsGuideLv { get; private set; }
    /// <summary>Whether the level has a boss. True also for a repetition of a boss level.</summary>
    public bool IsBossLv { get; private set; }
    /// <summary>Whether the level was chosen from the list of levels.</summary>
    public bool IsStageSelect { get; set; }
    /// <summary>The tool that the defeat window has offered for a video after the last defeat, or null once the next battle begins.</summary>
    public Tool? LastOfferedTool { get; set; }

    // The current battle

    /// <inheritdoc cref="BattleState.HasShownActivityTip"/>
    public bool haveCheck_serialAct { get => battle.HasShownActivityTip; set => battle.HasShownActivityTip = value; }
    /// <inheritdoc cref="BattleState.HasOfferedTool"/>
    public bool haveCheck_failReward { get => battle.HasOfferedTool; set => battle.HasOfferedTool = value; }
    /// <inheritdoc cref="BattleState.NeedsHeroes"/>
    public bool need_heroSetting { get => battle.NeedsHeroes; set => battle.NeedsHeroes = value; }
    /// <inheritdoc cref="BattleState.HasDrawnLine"/>
    public bool HasDrawnLine { get => battle.HasDrawnLine; set => battle.HasDrawnLine = value; }
    /// <inheritdoc cref="BattleState.LastLost"/>
    public StarEntity? LastLost { get => battle.LastLost; set => battle.LastLost = value; }
    /// <inheritdoc cref="BattleState.LowestEnemyShare"/>
    public int LowestEnemyShare => battle.LowestEnemyShare;

    // Levels

    /// <summary>The level from which the player can switch to the other game.</summary>
    public int SerkaOpenLevel { get; } = 9;
    /// <summary>The levels in which the player gets a new tool, in ascending order.</summary>
    public int[] array_toolLevel { get; } = [.. Tool.All.Select(static tool => tool.Level).Order()];

    public int CurLevel { get => GameModule.LocalData.LevelID; set => GameModule.LocalData.LevelID = value; }
    public int RealLevel => GameModule.LocalData.RealLevelID;
    /// <summary>Whether the player gets his first hero in this level, and learns to place heroes.</summary>
    public bool IsFirstHeroLevel => CurLevel == GameModule.Config.FirstHeroLevel;

    public void OnInit()
    {
        PlayerCampID = Constant.Global.PlayCampID;
        MsgDispatcher.AddEventListener(Constant.Event.LevelCfgLoad, BuildLevel);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public void OnDispose()
    {
        instance = null;
        battle = new();
        MsgDispatcher.RemoveEventListener(Constant.Event.LevelCfgLoad, BuildLevel);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        GameModule.ClearStatic();
        Extension.Clear();
    }

    void OnGamePause(object?[]? args)
    {
        var isAway = args.TryReadIfPresent(out bool isPaused) && isPaused;
        if (isAway && PlaySate == Constant.PlayStateEnum.Running)
        {
            // Pause the battle, because the player can't see or control it now.
            GameModule.UI.Show<Proj_peloPauseUI>();
            // If the program still has the focus, one of its own windows covers the battle. After a switch to another program, the player continues by himself.
            isCovered = App.HasFocus;
        }
        else if (!isAway && isCovered)
        {
            isCovered = false;
            GameModule.UI.GetUI<Proj_peloPauseUI>()?.Resume();
        }
    }

    /// <summary>Returns the index of the tool that the player has unlocked last, or -1 before the first one.</summary>
    public int GetToolIndex()
    {
        var index = -1;
        while (index + 1 < array_toolLevel.Length && array_toolLevel[index + 1] <= CurLevel) index++;
        return index;
    }

    // States of the level

    /// <summary>
    /// Changes the state of the level, immediately or after a short delay. A delayed change is dropped if the battle ends before it. Always returns true.
    /// </summary>
    public bool SetPlaySate(Constant.PlayStateEnum state, bool delayed)
    {
        if (delayed) GameModule.Time.AddEngineTimer(StateDelay, false, LimitToCurrentBattle(() => ApplyPlayState(state)));
        else ApplyPlayState(state);
        return true;
    }

    /// <summary>Returns an action that runs `then`, but does nothing if the battle was decided, restarted or left in the meantime.</summary>
    Action LimitToCurrentBattle(Action then)
    {
        var (planned, wasDecided) = (battle, battle.IsDecided);
        return () =>
        {
            if (planned == battle && planned.IsDecided == wasDecided) then();
        };
    }

    /// <summary>Runs an action after this number of seconds of game time, unless the battle was decided, restarted or left in the meantime.</summary>
    internal void RunWhileBattleLasts(float seconds, Action then, object? owner) => Scheduler.RunAfter(seconds, LimitToCurrentBattle(then), owner);

    void ApplyPlayState(Constant.PlayStateEnum state)
    {
        if (state is Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat)
        {
            if (battle.IsDecided) return;
            battle.IsDecided = true;
        }
        // Report this before the pause ends, because its end would count as a continuation of the level.
        if (PlaySate == Constant.PlayStateEnum.Pause && state is Constant.PlayStateEnum.Again or Constant.PlayStateEnum.Exit)
            ReportManager.Instance?.NewReportGameQuit();
        PlaySate = state;
        GameModule.ADHelper.ShowBanner(CurLevel, state == Constant.PlayStateEnum.Running);
        GlobalData.PauseGame(state == Constant.PlayStateEnum.Pause);
        UIControl.I.RefreshTopInfoUIStatus();
        WayLineControl.I.OnGamePlayState(state);
        AICampController.I.OnGamePlayState(state);
        switch (state)
        {
            case Constant.PlayStateEnum.StartUI:
                GameControl.I.ShowHome();
                GameModule.UI.Show<MenuTabUI>();
                HeroControl.ShowNextNewHero();
                break;
            case Constant.PlayStateEnum.Enter: EnterLevel(); break;
            case Constant.PlayStateEnum.BeforePlay: StartBattleOrPreparation(); break;
            case Constant.PlayStateEnum.StartPlay: StartPlay(); break;
            case Constant.PlayStateEnum.PreRunning: HeroControl.I.SetStatus(); break;
            case Constant.PlayStateEnum.Running:
                HeroControl.I.SetStatus();
                curBoss?.PlayRainSound();
                break;
            case Constant.PlayStateEnum.Pause: GameModule.Audio.StopBackground(); break;
            case Constant.PlayStateEnum.Victory: EndWithVictory(); break;
            case Constant.PlayStateEnum.Defeat: EndWithDefeat(); break;
            case Constant.PlayStateEnum.Again: RestartLevel(); break;
            case Constant.PlayStateEnum.Exit: LeaveLevel(); break;
        }
    }

    void EnterLevel()
    {
        battle = new();
        LoadLevel(CurLevel);
        // If the level couldn't be built, LoadLevel has already returned to the home page.
        if (PlaySate != Constant.PlayStateEnum.Enter) return;
        UpgradeControl.I.InitDataAtLevelBegin();
        TransitionAnima.I.Hide(LimitToCurrentBattle(OnEnterTransitionHidden));
    }

    void OnEnterTransitionHidden()
    {
        UpdateManager.Instance.StartRoutine(WaitLevelBuilt(battle));
        SkillControl.I.BindEvent(true);
        GameModule.UI.GetUI<MenuTabUI>()?.DoClose();
        // Close windows that another finger has opened together with the level, because they would cover the battle.
        foreach (var window in GameModule.UI.UIList.Values.ToArray())
            if (window.UINode > EUINode.UIWindow && window is not TopInfoUI) window.CloseSelf();
    }

    void LoadLevel(int level)
    {
        CLog.LogGreen($"当前显示的关卡为={level}");
        var real = GameModule.Config.GetLevelRealID(level);
        CLog.LogGreen($"实际运行的关卡为={real}");
        CurLevelCfg = LoadPrefabControl.I.GetLevelCfg(real);
        if (CurLevelCfg != null) BuildLevel(null);
    }

    void BuildLevel(object?[]? args)
    {
        if (PlaySate != Constant.PlayStateEnum.Enter || battle.IsBuilt) return;
        if (args.TryReadIfPresent(out LevelInfoCfg? layout)) CurLevelCfg = layout;
        IsGuideLv = GameModule.Config.IsGuideLevel(CurLevel) && !IsStageSelect && HasToolIfLessonNeedsIt();
        GameModule.Config.SetLevelSpeed(CurLevel);
        if (!map.TryBuild())
        {
            // Return to the home page, because the screen would stay black otherwise.
            SetPlaySate(Constant.PlayStateEnum.Exit, false);
            return;
        }
        IsBossLv = curBoss != null;
        DecideHeroSetting();
        battle.IsBuilt = true;
    }

    /// <summary>Returns false if the lesson of the level is about a tool that the player has used up.</summary>
    bool HasToolIfLessonNeedsIt() => Array.Find(Tool.All, tool => tool.Level == CurLevel) is not { } tool || GameModule.LocalData.GetToolCount(tool) > 0;

    /// <summary>Decides whether the player places heroes before the battle.</summary>
    void DecideHeroSetting()
    {
        var settings = GameModule.Config.funcSettingConfig;
        need_heroSetting = settings.HeroSetting && GameModule.LocalData.UnlockHeroUI
            && (IsFirstHeroLevel || settings.HeroPreUnlockLevel < CurLevel && !IsGuideLv);
    }

    IEnumerator WaitLevelBuilt(BattleState entered)
    {
        do yield return null;
        while (!entered.IsBuilt && entered == battle);
        if (entered != battle) yield break;
        HeroControl.I.InitTowerInfo();
        if (IsGuideLv)
        {
            // The lesson chooses its towers by the lines.
            WayLineControl.I.BuildAllLines();
            Proj_peloGuideUI.HideUnneededTowers(CurLevel);
        }
        GameControl.I.ShowGameScene();
        if (GameModule.UI.GetUI<Proj_peloPlayUI>() is { gameObject: not null } open) open.Refresh();
        else GameModule.UI.Show<Proj_peloPlayUI>();
        GameControl.I.ShowBattle(CurLevel);
        SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
    }

    void StartBattleOrPreparation()
    {
        // Fill the bar of the camps' shares, because it is visible behind the windows that can open now.
        DealStarCampInfo();
        if (GameModule.LocalData.DefeatState == LocalDataManager.LostLastBattle && !haveCheck_failReward && FailRewardUI.ToolsToOffer.Any())
        {
            GameModule.UI.Show<FailRewardUI>();
            return;
        }
        // The player gets no further offer for this defeat: he has already seen the second one, or has no other tool.
        if (LastOfferedTool != null) (GameModule.LocalData.DefeatState, LastOfferedTool) = (0, null);
        if (!need_heroSetting) SetPlaySate(Constant.PlayStateEnum.StartPlay, false);
        else
        {
            SetPlaySate(Constant.PlayStateEnum.PreRunning, true);
            if (IsFirstHeroLevel) GameModule.UI.Show<Proj_peloGuideUI>();
        }
    }

    void StartPlay()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Start, CurLevel);
        DealStarCampInfo();
        if (battle.IsDecided) return;
        GameModule.PlaySound(AudioDefine.start01);
        ShowMyCampEffect();
        GameModule.UI.Show<SkillUI>(true);
        if (IsGuideLv && !IsFirstHeroLevel) GameModule.UI.Show<Proj_peloGuideUI>();
        else if (curBoss != null)
        {
            GameControl.I.ZoomToBriefly(curBoss.StartPos);
            curBoss.StartAni(LimitToCurrentBattle(() => SetPlaySate(Constant.PlayStateEnum.Running, true)));
        }
        else SetPlaySate(Constant.PlayStateEnum.Running, true);
    }

    public void ShowMyCampEffect()
    {
        foreach (var star in GetPlayerTower())
            if (star.StarObj != null) GameModule.Effect.Show(Constant.EffectID.GreenShorten, star.StarObj.Position);
    }

    void EndWithVictory()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Finish, CurLevel);
        BattleEnding.ShowVictory(ShowAdAndVictoryWindow);
        GameModule.LocalData.ResetReplayNum();
        GameModule.LocalData.SaveWonLevelAndOwedGold(Proj_peloOverUI.GetRandomLevelGold(CurLevel));
        GameModule.Audio.StopBackground();
        GameModule.UI.Close<Proj_peloGuideUI>();
    }

    static void ShowAdAndVictoryWindow()
    {
        if (!ADHelper.IsRatingPromptLevel(I.CurLevel)) GameModule.ADHelper.ShowADInterst(I.CurLevel, ADInterstType.LeveOver);
        GameModule.UI.Show<Proj_peloOverUI>();
    }

    void EndWithDefeat()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Fail, CurLevel);
        GameModule.LocalData.AddReplayNum();
        GameModule.Audio.StopBackground();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.LocalData.OnSave();
        BattleEnding.ShowDefeat(static () => GameModule.UI.Show<Proj_peloFailUI>());
    }

    /// <summary>Starts the level again. The old battle stays visible until the screen is black.</summary>
    void RestartLevel()
    {
        battle = new();
        GameModule.LocalData.AddReplayNum();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.UI.Close<SkillUI>();
        TransitionAnima.I.Hide(LimitToCurrentBattle(() =>
        {
            ResetLevel();
            SetPlaySate(Constant.PlayStateEnum.Enter, true);
        }));
    }

    /// <summary>Returns to the home page. The level stays visible until the screen is black.</summary>
    void LeaveLevel()
    {
        battle = new();
        // Report this first, because the advert and the black screen don't belong to the level any more.
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Jump, CurLevel);
        TransitionAnima.I.Hide(LimitToCurrentBattle(CloseLevelAndShowHome));
    }

    void CloseLevelAndShowHome()
    {
        if (IsStageSelect) (CurLevel, IsStageSelect) = (RealLevel, false);
        GameModule.UI.Close<Proj_peloPlayUI>();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.UI.Close<SkillUI>();
        ResetLevel();
        // If the page of upgrades opens next, the home menu fades the black screen out once that page is ready.
        if (!UpgradeControl.I.isShowUpgradeAfterFail) TransitionAnima.I.Show();
        SetPlaySate(Constant.PlayStateEnum.StartUI, true);
    }

    public void ResetLevel()
    {
        WayLineControl.I.Clear();
        SkillControl.I.BindEvent(false);
        GameControl.I.ResetData();
        SkillControl.I.Reset();
        GameModule.Effect.CloseAll();
        map.Clear();
    }

    /// <summary>Returns to the home page and updates it, because another save has replaced the player's progress.</summary>
    public void ReturnHomeForNewSave()
    {
        HeroControl.UnlockDueHeroes();
        PlayerControl.I.DressSoldiers();
        ItemBagControl.I.InitLimitedBag();
        if (PlaySate == Constant.PlayStateEnum.None) return;
        UpgradeControl.I.RefreshUpgradeData(null);
        UpgradeControl.I.RefreshReplayFactor(GameModule.LocalData.ReplayNum);
        UpgradeControl.I.RefreshLevelFactor();
        GameModule.UI.CloseAllExclude<TopInfoUI>();
        UIControl.I.RefreshTopInfoUI();
        IsStageSelect = false;
        ApplyPlayState(Constant.PlayStateEnum.Exit);
    }

    // Access to the map's data, under the names that windows and other code use

    public LevelInfoCfg? CurLevelCfg { get => map.Layout; private set => map.Layout = value; }
    /// <summary>The towers and the boss of the current level, in the order of the layout.</summary>
    public List<StarEntity> Stars => map.Stars;
    /// <summary>All towers and bosses that were ever created. Use <see cref="Stars"/> for those of the current level.</summary>
    [KnownOutside] public List<StarEntity> StarEntityList => map.AllStars;
    /// <summary>The towers of the level by <see cref="StarEntity.IndexID"/>.</summary>
    public Dictionary<int, Tower> towerDic => map.Towers;
    public Boss? curBoss => map.Boss;
    /// <summary>Number of towers in the level, including the boss.</summary>
    public int StarSumNum => CurLevelCfg?.StarInfoCfgs.Length ?? 0;
    /// <summary>Number of troops on all towers that aren't neutral, at the last call of <see cref="DealStarCampInfo"/>.</summary>
    public int ScoreSumNum => map.OwnedTroops;
    [KnownOutside] public List<StarCampInfo> StarCampInfoList => map.Camps;
    public List<SceneObject> ObstacleObjList => map.Obstacles;
    /// <summary>All soldiers. Active ones are in the current level, inactive ones are reused.</summary>
    public IReadOnlyList<ShipEntity> Soldiers => map.Soldiers;

    [KnownOutside] public SceneObject? go_defense_bastion => map.Bastions[SoldierClass.Defense].Model;
    [KnownOutside] public SceneObject? go_attack_bastion => map.Bastions[SoldierClass.Attack].Model;
    [KnownOutside] public SceneObject? go_general_bastion => map.Bastions[SoldierClass.General].Model;
    [KnownOutside] public MeshRenderer[] defense_bastion_MeshFilters => GetTowerShapes(SoldierClass.Defense);
    [KnownOutside] public MeshRenderer[] attack_bastion_MeshFilters => GetTowerShapes(SoldierClass.Attack);
    [KnownOutside] public MeshRenderer[] general_bastion_MeshFilters => GetTowerShapes(SoldierClass.General);
    /// <summary>Returns the shapes of the towers of a class, one for each size. Empty before <see cref="InitBaseTowerMesh"/>.</summary>
    public MeshRenderer[] GetTowerShapes(SoldierClass soldierClass) => map.Bastions[soldierClass].Shapes;
    /// <summary>The skins of the computer's soldiers, one for each of its camps.</summary>
    public int[] curEnemySkin_normal { get; } = GetPlainSkins(SoldierClass.General);
    public int[] curEnemySkin_defense { get; } = GetPlainSkins(SoldierClass.Defense);
    public int[] curEnemySkin_attack { get; } = GetPlainSkins(SoldierClass.Attack);
    static int[] GetPlainSkins(SoldierClass soldierClass) => [soldierClass.PlainSkin, soldierClass.PlainSkin, soldierClass.PlainSkin];

    // A returned list is only valid until the next call of the same query
    public List<StarEntity> GetCampAllStar(int camp) => map.GetStarsOfCamp(camp);
    public List<StarEntity> GetPlayerTower() => map.GetPlayersStars();
    public List<StarEntity> GetAllPlayerAndOther() => map.GetPlayersAndNeutralStars();
    public StarEntity? GetStarEntity(SceneObject? target) => map.FindStar(target);
    [KnownOutside] public StarEntity? GetStarEntity(int index) => map.FindStar(index);

    public StarCampInfo? GetStarCampInfoByCampId(int camp) => map.FindCamp(camp);
    public StarCampInfo? GetStarCampInfoByIndex(int index) => map.FindCampAtIndex(index);
    public CampInfoCfg? GetCampInfoCfg(int camp) => CurLevelCfg?.FindCamp(camp);
    public Colour GetCampColor(int camp) => GameModule.Config.GetCampColor(camp);
    /// <summary>Returns the number of towers that the player's enemies have.</summary>
    [KnownOutside] public int GetAnemyTowerNum() =>
        map.Camps.Where(static camp => camp is { IsActive: true, CampID: > Constant.Global.PlayCampID }).Sum(static camp => camp.StarNum);

    public SceneObject? CreateCampModel(int camp) => map.CreateCampModel(camp);
    public SceneObject? GetBossObj(int camp, StarInfoCfg layout) => map.CreateCampModel(camp);
    public void InitBaseTowerMesh() => map.LoadBastions();
    public void RefreshTowerStyle() => map.RefreshTowerStyle();
    public void RemoveStarAllLine(StarEntity star) => WayLineControl.I.RemoveStarAllLine(star);

    public ShipEntity GetEmptyShipEntity(int shipId, int camp, bool canRevive)
    {
        var soldier = map.GetOrCreateUnusedSoldier();
        soldier.Init(shipId, camp, canRevive);
        return soldier;
    }

    public SceneObject? GetSoldierObj(int kind, int camp) => map.CreateSoldierModel(kind, camp);

    [KnownOutside] public void SetSoldierColor(Renderer? renderer, int camp, int entityId)
    {
        if (renderer != null) LevelMap.PaintSoldier(renderer, camp);
    }

    /// <summary>Does nothing, because all soldiers share one material, and <see cref="SetSoldierColor"/> distinguishes the camps.</summary>
    public void InitSoldierMaterial() { }

    // Battle

    public void Updata(float elapse, float realElapse)
    {
        for (var i = 0; i < Stars.Count && PlaySate == Constant.PlayStateEnum.Running; i++)
            Stars[i].Updata(elapse * ConfigMgr.gameTimeScale, realElapse);
        if (PlaySate != Constant.PlayStateEnum.Running || !scoreChanged) return;
        campCheckTimer -= elapse;
        if (campCheckTimer > 0) return;
        DealStarCampInfo();
        campCheckTimer += SecondsBetweenCounts;
    }

    /// <summary>Requests a new count of the camps, because troops or owners have changed.</summary>
    public void SetScoreSumChangeOn() => scoreChanged = true;

    /// <summary>Counts the towers and troops of the camps, and decides whether the level is won or lost.</summary>
    public void DealStarCampInfo()
    {
        map.CountTowersAndTroops();
        scoreChanged = false;
        MsgDispatcher.SendMessage(Constant.Event.StarCampChange);
        if (!battle.IsDecided && PlaySate is Constant.PlayStateEnum.StartPlay or Constant.PlayStateEnum.PreRunning or Constant.PlayStateEnum.Running
            or Constant.PlayStateEnum.Pause) EndBattleIfDecided();
    }

    void EndBattleIfDecided()
    {
        if (GetStarCampInfoByCampId(PlayerCampID) is not { } player) return;
        UpdateLowestEnemyShare(player);
        if (player.StarNum == 0) SetPlaySate(Constant.PlayStateEnum.Defeat, false);
        else if (player.StarNum >= StarSumNum || curBoss is { ScoreNum: <= 0 }) SetPlaySate(Constant.PlayStateEnum.Victory, false);
    }

    void UpdateLowestEnemyShare(StarCampInfo player)
    {
        var (left, all) = curBoss is { } boss ? (boss.ScoreNum, boss.starInfoCfg.StartScore) : (StarSumNum - player.StarNum, StarSumNum);
        battle.LowestEnemyShare = Math.Min(battle.LowestEnemyShare, (100 * left + all - 1) / Math.Max(all, 1));
    }
}
