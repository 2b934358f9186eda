namespace Proj_rivo;

/// <summary>Lets the computer camps and the boss decide what to do.</summary>
public sealed class AICampController : ControlBase<AICampController>, IControl
{
    /// <summary>Entities for the computer camps. Inactive ones are reused in later levels.</summary>
    readonly List<AICampEntity> campEntities = [];
    readonly BossActionEntity bossActionEntity = new();

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }

    public void OnInit() => Boss.LogMissingCampColours();

    public void Updata(float elapse, float realElapse)
    {
        if (PlaySate != Constant.PlayStateEnum.Running) return;
        foreach (var camp in campEntities)
            if (camp.IsActive) camp.Updata(elapse);
        if (bossActionEntity.IsActive) bossActionEntity.Update(elapse);
    }

    public void OnDispose()
    {
        instance = null;
        Clear();
    }

    public void Clear()
    {
        foreach (var camp in campEntities) camp.Clear();
        bossActionEntity.Clear();
    }

    public void OnGamePlayState(Constant.PlayStateEnum state)
    {
        PlaySate = state;
        if (state == Constant.PlayStateEnum.Enter) Clear();
        else if (state == Constant.PlayStateEnum.StartPlay) InitCamps();
    }

    void InitCamps()
    {
        foreach (var layout in LevelControl.I.CurLevelCfg?.CampInfoCfgs ?? [])
        {
            if (layout.CampID is 0 or Constant.Global.PlayCampID) continue;
            var camp = campEntities.Find(static camp => !camp.IsActive);
            if (camp == null) campEntities.Add(camp = new());
            camp.Init(layout.CampID, layout.AIGrade);
            if (layout.CampID < Constant.Global.FirstBossCampID) continue;
            bossActionEntity.Init(layout.CampID, layout.BossActionId);
            LevelControl.I.curBoss?.InitSkillData(layout.BossActionId);
        }
    }

    /// <summary>Returns the action of a tower, according to its row of <see cref="AIConfig"/> and the type of its camp.</summary>
    public AIActionEnum GetStarAIAction(StarEntity star, int ai, AITypeEnum type)
    {
        if (type is AITypeEnum.TableAI_NoAtk or AITypeEnum.TableAI) return GameModule.Config.GetAIAction(ai, star.ScoreNum, star.ScoreMaxNum);
        if (type is not (AITypeEnum.AutoAI_NoAtk or AITypeEnum.AutoAI)) return AIActionEnum.None;
        var fifth = star.ScoreMaxNum / 5;
        return star.ScoreNum < fifth ? AIActionEnum.Protect
            : star.ScoreNum < 2 * fifth ? AIActionEnum.Defend
            : star.ScoreNum < 3 * fifth ? AIActionEnum.Reinforce
            : AIActionEnum.Occupy;
    }

    /// <summary>Plays one turn of a camp: its towers act in random order, until the turn is over or has no actions left.</summary>
    public void AIGoToAction(int camp, int ai)
    {
        var stars = LevelControl.I.GetCampAllStar(camp);
        if (stars.Count == 0) return;
        EngineMathfTool.RandomSortList(stars);
        var turn = new AICampTurn(GameModule.Config.GetAIActionNum(ai), (AITypeEnum)GameModule.Config.GetAIAIType(ai));
        foreach (var star in stars)
        {
            if (turn.IsOver) return;
            turn.PerformAction(star, GetStarAIAction(star, ai, turn.Type));
        }
    }

    /// <summary>Lets the boss of this camp use one of its skills, or none, according to its row of <see cref="BossConfig"/>.</summary>
    public void BossUseSkill(int camp, int row)
    {
        if (LevelControl.I.curBoss is not { IsActive: true } boss || boss.Kind.Camp != camp) return;
        var choice = GameModule.Config.GetBossAction(row, boss.ScoreNum, boss.ScoreMaxNum);
        if (choice != BossSkillEnum.None) boss.BossUseSkill(choice == BossSkillEnum.Skill1 ? boss.Kind.Skill1 : boss.Kind.Skill2);
    }
}
