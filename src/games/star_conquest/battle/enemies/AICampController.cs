namespace Proj_rivo;

public enum AIActionEnum { None, Protect, Defend, Occupy, Reinforce }

/// <summary>By the table or by how full towers are; some never begin against the player.</summary>
public enum AITypeEnum { TableAI_NoAtk, TableAI, AutoAI_NoAtk, AutoAI }

/// <summary>Plays the computer's camps, and tells the boss when to use a skill.</summary>
public sealed class AICampController : ControlBase<AICampController>, IControl
{
    readonly List<AICampEntity> campEntities = [];
    BossActionEntity bossActionEntity = new();

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }

    static WayLineControl Lines => WayLineControl.I;

    public void OnInit() => Boss.LogMissingData();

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
            if (layout.CampID == 0 || layout.CampID == LevelControl.I.PlayerCampID) continue;
            var camp = campEntities.Find(static camp => !camp.IsActive);
            if (camp == null) campEntities.Add(camp = new());
            camp.Init(layout.CampID, layout.AIGrade);
            if (layout.CampID < Constant.Global.FirstBossCampID) continue;
            if (bossActionEntity.IsActive) bossActionEntity = new();
            bossActionEntity.Init(layout.CampID, layout.BossActionId);
            LevelControl.I.curBoss?.InitSkillData(layout.BossActionId);
        }
    }

    // One decision of a camp.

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

    public void AIGoToAction(int camp, int ai)
    {
        var stars = LevelControl.I.GetCampAllStar(camp);
        if (stars.Count == 0) return;
        EngineMathfTool.RandomSortList(stars);
        var actions = GameModule.Config.GetAIActionNum(ai);
        var type = (AITypeEnum)GameModule.Config.GetAIAIType(ai);
        for (var i = 0; i < stars.Count && actions >= 1; i++)
        {
            var star = stars[i];
            var isOver = GetStarAIAction(star, ai, type) switch
            {
                AIActionEnum.Protect => Protect(star, ref actions),
                AIActionEnum.Defend => Defend(star, type, ref actions),
                AIActionEnum.Reinforce => Send(star, type, toOwn: true, ref actions),
                AIActionEnum.Occupy => Send(star, type, toOwn: false, ref actions),
                _ => false,
            };
            if (isOver) return;
        }
    }

    // Each of them says whether the camp's turn is over.

    /// <summary>Turns on all who attack the tower.</summary>
    static bool Protect(StarEntity star, ref int actions)
    {
        LevelControl.I.RemoveStarAllLine(star);
        var senders = Lines.GetAllEndStarEntity(star);
        if (senders.Count == 0) return true;
        foreach (var sender in senders)
            if (star.IsAddLine && sender.CampID != star.CampID && !IsBoss(sender)) Lines.AITryConnectLine(star, sender);
        actions--;
        return false;
    }

    static bool Defend(StarEntity star, AITypeEnum type, ref int actions)
    {
        if (!star.IsAddLine) return false;
        var targets = Lines.GetAllStartStarEntity(star);
        foreach (var sender in Lines.GetAllEndStarEntity(star))
        {
            if (targets.Contains(sender) || !MayAttack(star, sender, type)) continue;
            Lines.AITryConnectLine(star, sender);
            actions--;
        }
        return false;
    }

    /// <summary>To the nearest tower of its own camp or of others; some types make do with the other kind.</summary>
    static bool Send(StarEntity star, AITypeEnum type, bool toOwn, ref int actions)
    {
        if (!star.IsAddLine) return false;
        if (TrySend(star, type, toOwn))
        {
            actions--;
            return true;
        }
        if (type is AITypeEnum.AutoAI_NoAtk or AITypeEnum.AutoAI && TrySend(star, type, !toOwn)) actions--;
        return false;
    }

    static bool TrySend(StarEntity star, AITypeEnum type, bool toOwn)
    {
        var targets = Lines.GetAllStartStarEntity(star);
        foreach (var line in Lines.GetStarAllLine(star.IndexID))
            if (line.GetOtherStarEntity(star) is { } other && !targets.Contains(other)
                && (toOwn ? other.CampID == star.CampID && !IsBoss(other) : MayAttack(star, other, type)) && line.AddActiveLine(star, other)) return true;
        return false;
    }

    static bool MayAttack(StarEntity star, StarEntity other, AITypeEnum type) =>
        other.CampID != star.CampID && !IsBoss(other)
        && (type is not (AITypeEnum.TableAI_NoAtk or AITypeEnum.AutoAI_NoAtk) || other.CampID != LevelControl.I.PlayerCampID);

    /// <summary>Others would win against it for a player who does nothing, and its own towers would heal it without end.</summary>
    static bool IsBoss(StarEntity star) => star.starType == StarType.Boss;

    /// <summary>Lets the boss of this camp use one of his skills, or none, by a row of the table of bosses.</summary>
    public void BossUseSkill(int camp, int row)
    {
        if (LevelControl.I.curBoss is not { IsActive: true } boss || boss.Kind.Camp != camp) return;
        var choice = GameModule.Config.GetBossAction(row, boss.ScoreNum, boss.ScoreMaxNum);
        if (choice != BossSkillEnum.None) boss.BossUseSkill(choice == BossSkillEnum.Skill1 ? boss.Kind.Skill1 : boss.Kind.Skill2);
    }
}
