namespace Proj_serka.Fight;

/// <summary>A fighter on the field. His kind tells what he may do; the second of these is where he begins.</summary>
public abstract class CharacterBase(params CharacterStateBase[] states) : IFight
{
    /// <summary>A blow over so much more than the reach looks like one into the air.</summary>
    const float OutOfReach = 0.3f;

    int updateId = -1;
    IFsm<CharacterBase>? machine;
    FighterLook? look;
    bool isDisposed, isFirstUnderAttack;

    readonly Dictionary<int, CharacterSkill> characterSkills = [];

    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public GridCell GridIndex { get; private set; }
    /// <summary>What he does when there is somebody to fight again.</summary>
    public virtual Type FirstState => states[1].GetType();
    /// <summary>None before <see cref="Init"/>.</summary>
    public SceneObject? CharacterObject => look?.Object;
    public string CharacterName { get; private set; } = "";
    public CharacterConfig CharacterConfig { get; private set; } = null!;
    public bool IsDead { get; private set; }
    public int Attack { get; private set; }
    public int HP { get; private set; }
    /// <summary>Opponents may choose him.</summary>
    public bool CanbeAttacked { get; set; }
    /// <summary>A friend stands in his way.</summary>
    public bool IsInCollide { get; set; }
    public CharacterBase? TargetCharacter { get; set; }
    /// <summary>Attackers who hit him from close by, the latest last.</summary>
    public List<CharacterBase> TargetCharacterCache { get; } = [];

    /// <summary>His reach and his target's together.</summary>
    public float AttackDistance =>
        (float)(CharacterConfig.attackDis + (TargetCharacter is { IsDead: false } target ? target.CharacterConfig.attackDis : 0));

    /// <summary>Where his shots begin.</summary>
    public Vector3 PhysicPoint => look?.SkillPoint.Position ?? default;
    /// <summary>Above his head.</summary>
    public Vector3 ShowPoint => look?.ShowPoint.Position ?? default;
    /// <summary>Where he is hit.</summary>
    public Vector3 BodyPoint => look?.BodyPoint ?? default;
    /// <summary>From where he fights to where he is seen.</summary>
    public Vector3 VisualOffset { get => look?.VisualOffset ?? default; set => look?.VisualOffset = value; }

    public virtual void Init(int configId, CampType camp)
    {
        CharacterConfig = ConfigMgr.Instance.dicCharacter[configId];
        (CampType, IsDead, CanbeAttacked) = (camp, false, true);
        (Attack, HP) = (CharacterConfig.attack, CharacterConfig.HP);
        InitSkills();
        look = new(CharacterConfig, camp);
        look.Appear();
        CharacterName = FightControl.I.AddLevelCharacter(this);
        machine = GameFrameEntry.GetModule<FsmManager>().CreateFsm<CharacterBase>(CharacterName, this, states);
        updateId = UpdateManager.AddHandle(Update);
    }

    void InitSkills()
    {
        foreach (var id in CharacterConfig.skillIds)
            if (!ConfigMgr.Instance.dicSkill.TryGetValue(id, out var row)) CLog.Error($"角色{CharacterConfig.id} 的技能配置有误, 不存在{id} 技能");
            else
            {
                characterSkills[id] = new(this, row);
                if (row.playEID != 0) EffectDefine.PreLoadEffect(row.playEID);
            }
    }

    /// <summary>Takes a cell and stands on it.</summary>
    public void SetCharacterPos(GridCell cell)
    {
        GridIndex = cell;
        SetCharacterPos(LevelControl.I.GetGridPos(CampType, cell, true));
    }

    /// <summary>Stands at a place of his camp's area and faces the other camp.</summary>
    public void SetCharacterPos(Vector3 localPos)
    {
        if (look == null || IsDead) return;
        look.FinishDrop();
        var isPlayer = CampType == CampType.Player;
        look.Object.SetParent(isPlayer ? LevelControl.I.PlayerArea : LevelControl.I.EnmeyArea);
        look.Object.WorldAngles = new(0, isPlayer ? 0 : 180, 0);
        look.Object.LocalPosition = localPos;
        look.Object.SetActive(true);
    }

    public virtual void SetActive(bool active)
    {
        ActiveUpdate = active;
        look?.SetFighting(active);
        if (active && machine is { IsRunning: false }) machine.Start(states[1].GetType());
    }

    public virtual void Update()
    {
        look?.Update();
        // A blow that had begun when the fight was decided isn't dealt any more.
        if (LevelControl.I.ActiveUpdate)
            foreach (var skill in characterSkills.Values) skill.Update(Clock.Delta);
        if (!ActiveUpdate) return;
        foreach (var skill in characterSkills.Values) skill.CDTimer += Clock.Delta;
        for (var i = TargetCharacterCache.Count - 1; i >= 0; i--)
            if (TargetCharacterCache[i].IsDead) TargetCharacterCache.RemoveAt(i);
    }

    /// <summary>Whoever hit him last from close by, else the nearest.</summary>
    public virtual CharacterBase? GetTargetCharacter()
    {
        for (var i = TargetCharacterCache.Count - 1; i >= 0; i--)
            if (!TargetCharacterCache[i].IsDead) return TargetCharacterCache[i];
        var (nearest, distance) = (default(CharacterBase), float.MaxValue);
        foreach (var opponent in FightControl.I.GetCharactersByCamp(CampType, false))
        {
            if (!opponent.CanbeAttacked || FightConst.GetCharacterDis(this, opponent) is var way && way >= distance) continue;
            (nearest, distance) = (opponent, way);
        }
        return nearest;
    }

    public void RotateToTarget(CharacterBase? target, bool smooth)
    {
        if (target?.CharacterObject is { } other) look?.TurnTo(other.Position, smooth);
    }

    public void PlayAnima(string name) => look?.Play(name);

    /// <summary>Bought: he falls into his cell.</summary>
    public void DropIn() => look?.DropIn();
    public void FinishDrop() => look?.FinishDrop();
    /// <summary>Put down by the player.</summary>
    public void Land() => look?.Land();
    /// <summary>Shows that he is the one to take.</summary>
    public void Beckon() => look?.Beckon();
    public void Cheer() => look?.Cheer();

    /// <summary>Who waits in reach for his next blow doesn't run on the spot.</summary>
    public void StopRunning() => look?.StopRunning();

    /// <summary>The first skill that is ready, or -1.</summary>
    public int GetPlaySkill()
    {
        foreach (var id in CharacterConfig.skillIds)
            if (characterSkills.TryGetValue(id, out var skill) && skill.IsReady) return id;
        return -1;
    }

    public virtual void PlaySkill(int skillId, CharacterBase? target)
    {
        if (target == null || !characterSkills.TryGetValue(skillId, out var skill) || !skill.IsReady) return;
        skill.Begin(target);
        PlayAnima(FightConst.Anima_Attack);
        if (skill.IsMelee && FightConst.GetCharacterDis(this, target) > AttackDistance + OutOfReach) look?.Throw(target, skill.Delay);
    }

    public void ResetSkillCD()
    {
        foreach (var skill in characterSkills.Values) skill.CDTimer = skill.CD * ConfigMgr.Instance.settingConfig.Character_CDPercent * 0.01f;
    }

    public void UnderAttack(SkillBase skill)
    {
        if (IsShielded()) look?.Flinch();
        else
        {
            HP -= skill.Hurt;
            look?.Hurt((float)HP / CharacterConfig.HP);
        }
        ShowBlow(skill);
        MsgDispatcher.SendMessage(GlobalEventType.Fight_UnderAttack, skill, this);
        LevelControl.I.CharacterUnderAttack(this, skill);
        if (HP > 0) AnswerTo(skill.Belong!);
    }

    void ShowBlow(SkillBase skill)
    {
        var attacker = skill.Belong!;
        attacker.look?.ShowImpact(BodyPoint + VisualOffset);
        if (attacker.CharacterConfig.stars >= FightConst.Shake_Stars) LevelControl.I.FightCamera.Shake(attacker.CharacterConfig.stars * FightConst.Shake_Star);
        if (skill is not MeleeSkill) return;
        attacker.look?.Hold();
        look?.Hold();
    }

    /// <summary>In the first levels a fighter of the player shrugs off the first hit.</summary>
    bool IsShielded()
    {
        if (CampType != CampType.Player || isFirstUnderAttack || LevelControl.I.LevelId > ConfigMgr.Instance.settingConfig.Character_DefendLevel) return false;
        return isFirstUnderAttack = true;
    }

    /// <summary>Turns on whoever hits him from close by.</summary>
    protected virtual void AnswerTo(CharacterBase attacker)
    {
        if (attacker == TargetCharacter)
        {
            TargetCharacterCache.Remove(attacker);
            TargetCharacterCache.Add(attacker);
        }
        else if (FightConst.GetCharacterDis(attacker, this) <= CharacterConfig.attackDis * FightConst.Character_AttackTauntMul
            && !TargetCharacterCache.Contains(attacker))
        {
            TargetCharacterCache.Add(attacker);
            TargetCharacter = attacker;
            RotateToTarget(attacker, false);
            ResetSkillCD();
        }
    }

    /// <summary>The body stays where it fell.</summary>
    public void CharacterDead()
    {
        IsDead = true;
        look?.Fall();
        EffectDefine.PlayEffect(EffectDefine.Scene_Fall, CharacterObject!.Position, null);
        AudioDefine.PlayAudio(CampType == CampType.Player ? AudioDefine.c_friendFalls : AudioDefine.c_foeFalls);
        SetActive(false);
        MsgDispatcher.SendMessage(GlobalEventType.Fight_Dead, this);
    }

    /// <summary>When he is gone, his figure stays on the field until the next level is built.</summary>
    public void LeaveFigure() => look?.StaysBehind = true;

    public virtual void Dispose()
    {
        if (isDisposed) return;
        (ActiveUpdate, IsDead, isDisposed) = (false, true, true);
        UpdateManager.RemoveHandleById(updateId);
        foreach (var skill in characterSkills.Values) skill.Dispose();
        if (machine != null) GameFrameEntry.GetModule<FsmManager>().DestroyFsm(machine);
        FightControl.I.RemoveLevelCharacter(CharacterName);
        look?.Dispose();
    }
}
