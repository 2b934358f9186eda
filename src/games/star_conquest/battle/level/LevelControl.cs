using System.Collections;
using Proj_rivo.Battle;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Runs the current level from its start to its end, and decides who has won. Towers, lines and bosses report their changes here.</summary>
public sealed partial class LevelControl : ControlBase<LevelControl>, IControl
{
    const float DelayOfState = 0.1f, BetweenCounts = 1, LookAtVictory = 0.9f, LookAtBeatenBoss = 2.4f, LookAtDefeat = 2;
    const int FirstHeroLevel = 15, BlastEffect = 304;

    bool scoreChanged, isLevelBuilt, isDecided;
    float campCheckTimer;
    /// <summary>Incremented when a level begins, is decided or is left. Cancels scheduled actions, see <see cref="GetActionForCurrentLevel"/>.</summary>
    int turn;

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    public int PlayerCampID { get; private set; } = Constant.Global.PlayCampID;
    public LevelInfoCfg? CurLevelCfg { get; private set; }
    public int StarSumNum { get; private set; }
    public int ScoreSumNum { get; private set; }
    public bool IsGuideLv { get; private set; }
    /// <summary>Whether the level has a boss. True also for a repetition of a boss level.</summary>
    public bool IsBossLv { get; private set; }
    /// <summary>Whether the level was chosen from the list of levels.</summary>
    public bool IsStageSelect { get; set; }
    /// <summary>
    /// Whether a window above the game, such as the question whether to quit, has paused the battle. It continues when that window is closed.
    /// </summary>
    bool isCovered;
    public bool haveCheck_serialAct { get; set; }
    public bool haveCheck_failReward { get; set; }
    public bool need_heroSetting { get; set; }
    /// <summary>The level from which the player can switch to the other game.</summary>
    public int SerkaOpenLevel { get; } = 9;
    public int[] array_toolLevel { get; } = [.. Tool.All.Select(static tool => tool.Level).Order()];

    public int CurLevel { get => GameModule.LocalData.LevelID; set => GameModule.LocalData.LevelID = value; }
    public int RealLevel => GameModule.LocalData.RealLevelID;

    public void OnInit()
    {
        PlayerCampID = Constant.Global.PlayCampID;
        MsgDispatcher.AddEventListener(Constant.Event.LevelCfgLoad, BuildLevel);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public void OnDispose()
    {
        instance = null;
        turn++;
        MsgDispatcher.RemoveEventListener(Constant.Event.LevelCfgLoad, BuildLevel);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        GameModule.ClearStatic();
        Extension.Clear();
    }

    void OnGamePause(object?[]? args)
    {
        var isAway = args.TryReadOptional(out bool isPaused) && isPaused;
        GameModule.ADHelper.ReportLevelState(isAway ? ReportLevelEnum.Background : ReportLevelEnum.Foreground, CurLevel);
        if (isAway && PlaySate == Constant.PlayStateEnum.Running)
        {
            // Pause the battle, because the player can't see it behind another window.
            GameModule.UI.Show<Proj_peloPauseUI>();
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

    public bool SetPlaySate(Constant.PlayStateEnum state, bool delayed)
    {
        if (delayed) GameModule.Time.AddEngineTimer(DelayOfState, false, GetActionForCurrentLevel(() => ApplyPlayState(state)));
        else ApplyPlayState(state);
        return true;
    }

    /// <summary>Returns an action that calls `then`, but does nothing once `turn` has changed.</summary>
    Action GetActionForCurrentLevel(Action then)
    {
        var planned = turn;
        return () =>
        {
            if (planned == turn) then();
        };
    }

    void ApplyPlayState(Constant.PlayStateEnum state)
    {
        if (state is Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat)
        {
            if (isDecided) return;
            isDecided = true;
            turn++;
        }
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
        (isLevelBuilt, isDecided, LastLost, LeastLeft) = (false, false, null, 100);
        turn++;
        LoadLevel(CurLevel);
        // If the level couldn't be built, LoadLevel has already returned to the home page.
        if (PlaySate != Constant.PlayStateEnum.Enter) return;
        UpgradeControl.I.InitDataAtLevelBegin();
        TransitionAnima.I.Hide(GetActionForCurrentLevel(OnEnterTransitionHidden));
    }

    void OnEnterTransitionHidden()
    {
        UpdateManager.Instance.StartRoutine(WaitLevelBuilt(turn));
        SkillControl.I.BindEvent(true);
        GameModule.UI.GetUI<MenuTabUI>()?.DoClose();
        // Close windows that another finger has opened together with the level, because they would cover the battle.
        foreach (var window in GameModule.UI.UIList.Values.ToArray())
            if (window.UINode > EUINode.UIWindow && window is not TopInfoUI) window.CloseSelf();
    }

    IEnumerator WaitLevelBuilt(int planned)
    {
        do yield return null;
        while (!isLevelBuilt && planned == turn);
        if (planned != turn) yield break;
        HeroControl.I.InitTowerInfo();
        GameControl.I.ShowGameScene();
        if (GameModule.UI.GetUI<Proj_peloPlayUI>() is { gameObject: not null } open) open.Refresh();
        else GameModule.UI.Show<Proj_peloPlayUI>();
        GameControl.I.ShowBattle(CurLevel);
        SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
    }

    void StartBattleOrPreparation()
    {
        if (GameModule.LocalData.DefeatState == 1 && CurLevel >= array_toolLevel[0] && !haveCheck_failReward) GameModule.UI.Show<FailRewardUI>();
        else if (!need_heroSetting) SetPlaySate(Constant.PlayStateEnum.StartPlay, false);
        else
        {
            DealStarCampInfo();
            SetPlaySate(Constant.PlayStateEnum.PreRunning, true);
            if (CurLevel == FirstHeroLevel) GameModule.UI.Show<Proj_peloGuideUI>();
        }
    }

    void StartPlay()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Start, CurLevel);
        DealStarCampInfo();
        if (isDecided) return;
        GameModule.PlaySound(AudioDefine.start01);
        ShowMyCampEffect();
        GameModule.UI.Show<SkillUI>(true);
        if (IsGuideLv && CurLevel != FirstHeroLevel) GameModule.UI.Show<Proj_peloGuideUI>();
        else if (curBoss != null)
        {
            GameControl.I.ZoomToBriefly(curBoss.StartPos);
            curBoss.StartAni(GetActionForCurrentLevel(() => SetPlaySate(Constant.PlayStateEnum.Running, true)));
        }
        else SetPlaySate(Constant.PlayStateEnum.Running, true);
    }

    void EndWithVictory()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Finish, CurLevel);
        CelebrateVictory();
        GameModule.LocalData.ResetReplayNum();
        GameModule.LocalData.SaveVictory(Proj_peloOverUI.GetRandomLevelGold(CurLevel));
        GameModule.Audio.StopBackground();
        GameModule.UI.Close<Proj_peloGuideUI>();
        Scheduler.RunAfter(curBoss is { ScoreNum: <= 0 } ? LookAtBeatenBoss : LookAtVictory, GetActionForCurrentLevel(ShowAdAndVictoryWindow),
            UpdateManager.Instance);
    }

    static void ShowAdAndVictoryWindow()
    {
        if (!ADHelper.IsRatingPromptLevel(I.CurLevel)) GameModule.ADHelper.ShowADInterst(I.CurLevel, ADInterstType.LeveOver);
        GameModule.UI.Show<Proj_peloOverUI>();
    }

    /// <summary>Lets all of the player's towers jump, one after the other. A beaten boss goes down in flames.</summary>
    void CelebrateVictory()
    {
        const float between = 0.07f, height = 0.35f, width = 0.2f;
        var towers = 0;
        foreach (var star in GetPlayerTower())
            if (star is Tower tower) Scheduler.RunAfter(towers++ * between, GetActionForCurrentLevel(tower.Celebrate), tower.StarObj);
        GameModule.PlaySound(AudioDefine.lastTower);
        if (curBoss is not { ScoreNum: <= 0 } boss)
        {
            GameControl.I.ShakeCamera();
            return;
        }
        GameControl.I.ZoomToBriefly(boss.StartPos, LookAtBeatenBoss);
        // Start with explosions on both sides, so that the smoke doesn't hide the boss's fall.
        Blast(-width, 0);
        Blast(width, 0.2f);
        Blast(0, LookAtBeatenBoss - 0.4f);

        void Blast(float side, float time) =>
            Scheduler.RunAfter(time,
                GetActionForCurrentLevel(() => GameModule.Effect.Show(BlastEffect, boss.StartPos + new Vector3(side, height, -width))), boss.StarObj);
    }

    void EndWithDefeat()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Fail, CurLevel);
        GameModule.LocalData.AddReplayNum();
        GameModule.Audio.StopBackground();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.LocalData.OnSave();
        if (LastLost != null) GameControl.I.ZoomToBriefly(LastLost.StartPos, LookAtDefeat - 1);
        Scheduler.RunAfter(LookAtDefeat, GetActionForCurrentLevel(static () => GameModule.UI.Show<Proj_peloFailUI>()), UpdateManager.Instance);
    }

    /// <summary>The tower that the player has lost last, or null.</summary>
    public StarEntity? LastLost { get; set; }

    /// <summary>Lowest percentage of the boss's health, or of all towers, that the player's enemies have had in this level.</summary>
    public int LeastLeft { get; private set; }

    void UpdateLowestEnemyShare(StarCampInfo player)
    {
        var (left, all) = curBoss is { } boss ? (boss.ScoreNum, boss.starInfoCfg.StartScore) : (StarSumNum - player.StarNum, StarSumNum);
        LeastLeft = Math.Min(LeastLeft, (100 * left + all - 1) / Math.Max(all, 1));
    }

    /// <summary>Starts the level again. The old battle stays visible until the screen is black.</summary>
    void RestartLevel()
    {
        turn++;
        GameModule.LocalData.AddReplayNum();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.UI.Close<SkillUI>();
        TransitionAnima.I.Hide(GetActionForCurrentLevel(() =>
        {
            ResetLevel();
            SetPlaySate(Constant.PlayStateEnum.Enter, true);
        }));
    }

    /// <summary>Returns to the home page. The level stays visible until the screen is black.</summary>
    void LeaveLevel()
    {
        turn++;
        TransitionAnima.I.Hide(GetActionForCurrentLevel(CloseLevel));
    }

    void CloseLevel()
    {
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Jump, CurLevel);
        if (IsStageSelect) (CurLevel, IsStageSelect) = (RealLevel, false);
        GameModule.UI.Close<Proj_peloPlayUI>();
        GameModule.UI.Close<Proj_peloGuideUI>();
        GameModule.UI.Close<SkillUI>();
        ResetLevel();
        // If the page of upgrades opens next, the home menu fades the black screen out once that page is ready.
        if (!UpgradeControl.I.isShowUpgradeAfterFail) TransitionAnima.I.Show();
        SetPlaySate(Constant.PlayStateEnum.StartUI, true);
    }

    /// <summary>Returns to the home page, because another save has replaced the player's, and the screen still shows the old one.</summary>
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

    // Battle

    public void Updata(float elapse, float realElapse)
    {
        for (var i = 0; i < StarEntityList.Count && PlaySate == Constant.PlayStateEnum.Running; i++)
            if (StarEntityList[i].IsActive) StarEntityList[i].Updata(elapse * ConfigMgr.gameTimeScale, realElapse);
        if (PlaySate != Constant.PlayStateEnum.Running || !scoreChanged) return;
        campCheckTimer -= elapse;
        if (campCheckTimer > 0) return;
        DealStarCampInfo();
        campCheckTimer += BetweenCounts;
    }

    /// <summary>Requests a new count of the camps, because troops or owners have changed.</summary>
    public void SetScoreSumChangeOn() => scoreChanged = true;

    /// <summary>Counts the towers and troops of the camps, and decides whether the level is won or lost.</summary>
    public void DealStarCampInfo()
    {
        var next = 0;
        foreach (var camp in StarCampInfoList)
        {
            if (!camp.IsActive) continue;
            (camp.StarNum, camp.SumScore) = (0, 0);
            if (camp.CampID != 0) next = Math.Max(next, camp.Index);
        }
        next++;
        ScoreSumNum = 0;
        foreach (var star in StarEntityList)
        {
            if (!star.IsActive) continue;
            var camp = GetStarCampInfoByCampId(star.CampID) ?? AddCamp(star.CampID, ref next);
            camp.StarNum++;
            camp.SumScore += star.ScoreNum;
            if (star.CampID != 0) ScoreSumNum += star.ScoreNum;
        }
        scoreChanged = false;
        MsgDispatcher.SendMessage(Constant.Event.StarCampChange);
        if (!isDecided && PlaySate is Constant.PlayStateEnum.StartPlay or Constant.PlayStateEnum.PreRunning or Constant.PlayStateEnum.Running
            or Constant.PlayStateEnum.Pause) EndBattleIfDecided();
    }

    StarCampInfo AddCamp(int camp, ref int next)
    {
        StarCampInfo? free = null;
        foreach (var candidate in StarCampInfoList)
            if (!candidate.IsActive) free ??= candidate;
        if (free == null) StarCampInfoList.Add(free = new());
        free.Init(camp == PlayerCampID ? 0 : camp == 0 ? Constant.Global.CampSumNum : next++, camp, GetCampColor(camp));
        return free;
    }

    void EndBattleIfDecided()
    {
        if (GetStarCampInfoByCampId(PlayerCampID) is not { } player) return;
        UpdateLowestEnemyShare(player);
        if (player.StarNum == 0) SetPlaySate(Constant.PlayStateEnum.Defeat, false);
        else if (player.StarNum >= StarSumNum || curBoss is { ScoreNum: <= 0 }) SetPlaySate(Constant.PlayStateEnum.Victory, false);
    }
}
