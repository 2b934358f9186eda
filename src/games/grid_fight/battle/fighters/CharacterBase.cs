namespace Proj_serka.Fight;

/// <summary>
/// A fighter on the field. Each subclass passes its states to the constructor: first the idle state, then the one in which its fighters start a fight.
/// </summary>
public abstract class CharacterBase(params CharacterStateBase[] states) : IFight
{
    /// <summary>
    /// If the target is farther beyond a melee fighter's reach than this, in world units, he throws his weapon, because a blow would seem to hit the air.
    /// </summary>
    const float OutOfReach = 0.3f;

    int updateId = -1;
    IFsm<CharacterBase> machine = null!;
    FighterLook look = null!;
    bool isDisposed;
    /// <summary>Whether the shield of the first levels has already absorbed a hit.</summary>
    bool isFirstUnderAttack;

    readonly Dictionary<int, CharacterSkill> characterSkills = [];

    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public GridCell GridIndex { get; private set; }
    /// <summary>State that follows when an idle fighter finds a new opponent.</summary>
    public virtual Type StateAfterIdle => states[1].GetType();
    /// <summary>The fighter's model. Its position is the one where he fights; <see cref="VisiblePosition"/> can differ.</summary>
    public SceneObject CharacterObject => look.Object;
    public string CharacterName { get; private set; } = "";
    public CharacterConfig CharacterConfig { get; private set; } = null!;
    public bool IsDead { get; private set; }
    public int Attack { get; private set; }
    public int HP { get; private set; }
    /// <summary>Whether opponents can choose this fighter as their target.</summary>
    public bool CanbeAttacked { get; set; }
    /// <summary>Whether a fighter of the same camp blocks the way to the target.</summary>
    public bool IsInCollide { get; set; }
    public CharacterBase? TargetCharacter { get; set; }
    /// <summary>Opponents who have hit this fighter from close range. The last one in the list is attacked first.</summary>
    public List<CharacterBase> TargetCharacterCache { get; } = [];

    /// <summary>Distance from which the fighter can hit his target: the sum of both fighters' reach.</summary>
    public float AttackDistance =>
        (float)(CharacterConfig.attackDis + (TargetCharacter is { IsDead: false } target ? target.CharacterConfig.attackDis : 0));

    /// <summary>World position at which the fighter is drawn.</summary>
    public Vector3 VisiblePosition => CharacterObject.Position + VisualOffset;
    /// <summary>World position at which the fighter's shots start.</summary>
    public Vector3 PhysicPoint => look.SkillPoint.Position;
    /// <summary>World position above the fighter's head, for the labels there.</summary>
    public Vector3 ShowPoint => look.ShowPoint.Position;
    /// <summary>World position at which blows and shots hit the fighter.</summary>
    public Vector3 BodyPoint => look.BodyPoint;
    /// <summary>World position at which blows and shots seem to hit the fighter.</summary>
    public Vector3 VisibleBodyPoint => BodyPoint + VisualOffset;
    /// <summary>Parent of the visible parts of the model. Animations before the fight move and scale only this object.</summary>
    public SceneObject Figure => look.Figure;
    /// <summary>Offset from the fighter's position in the fight to the position where he is drawn.</summary>
    public Vector3 VisualOffset { get => look.VisualOffset; set => look.VisualOffset = value; }

    public virtual void Init(int configId, CampType camp)
    {
        CharacterConfig = ConfigMgr.Instance.dicCharacter[configId];
        (CampType, IsDead, CanbeAttacked) = (camp, false, true);
        (Attack, HP) = (CharacterConfig.attack, CharacterConfig.HP);
        InitSkills();
        look = new(CharacterConfig, camp);
        look.PlayAppearance();
        CharacterName = FightControl.I.AddLevelCharacter(this);
        machine = GameModule.Fsm.CreateFsm<CharacterBase>(CharacterName, this, states);
        updateId = UpdateManager.AddHandle(Update);
    }

    void InitSkills()
    {
        foreach (var id in CharacterConfig.skillIds)
        {
            if (!ConfigMgr.Instance.dicSkill.TryGetValue(id, out var row))
            {
                CLog.Error($"角色{CharacterConfig.id} 的技能配置有误, 不存在{id} 技能");
                continue;
            }
            characterSkills[id] = new(this, row);
            if (row.playEID != 0) EffectDefine.PreLoadEffect(row.playEID);
        }
    }

    /// <summary>Assigns a cell to the fighter and moves him there.</summary>
    public void SetCharacterPos(GridCell cell)
    {
        GridIndex = cell;
        SetCharacterPos(LevelControl.I.GetGridPos(CampType, cell, true));
    }

    /// <summary>Moves the fighter to a position in his camp's area and turns him towards the other camp.</summary>
    public void SetCharacterPos(Vector3 localPos)
    {
        if (IsDead) return;
        var isPlayer = CampType == CampType.Player;
        look.Object.SetParent(isPlayer ? LevelControl.I.PlayerArea : LevelControl.I.EnmeyArea);
        look.Object.WorldAngles = new(0, isPlayer ? 0 : 180, 0);
        look.Object.LocalPosition = localPos;
        look.VisualOffset = default;
        look.Object.SetActive(true);
    }

    /// <summary>Lets the fighter take part in the fight, or stops him.</summary>
    public virtual void SetActive(bool active)
    {
        ActiveUpdate = active;
        look.SetColliderAndHealthBarActive(active);
        if (active && !machine.IsRunning) machine.Start(states[1].GetType());
    }

    public virtual void Update()
    {
        look.Update();
        // Stop all skills once the fight is decided, so that a blow that has already begun does no damage.
        if (LevelControl.I.ActiveUpdate)
            foreach (var skill in characterSkills.Values) skill.Update(Clock.Delta);
        if (!ActiveUpdate) return;
        foreach (var skill in characterSkills.Values) skill.CDTimer += Clock.Delta;
        for (var i = TargetCharacterCache.Count - 1; i >= 0; i--)
            if (TargetCharacterCache[i].IsDead) TargetCharacterCache.RemoveAt(i);
    }

    /// <summary>Returns the opponent who has hit this fighter last from close range, or else the nearest one that can be attacked.</summary>
    public virtual CharacterBase? GetTargetCharacter()
    {
        for (var i = TargetCharacterCache.Count - 1; i >= 0; i--)
            if (!TargetCharacterCache[i].IsDead) return TargetCharacterCache[i];
        var (nearest, distance) = (default(CharacterBase), float.MaxValue);
        foreach (var opponent in FightControl.I.GetCharactersByCamp(CampType, false))
        {
            if (!opponent.CanbeAttacked) continue;
            var way = FightConst.GetCharacterDis(this, opponent);
            if (way < distance) (nearest, distance) = (opponent, way);
        }
        return nearest;
    }

    public void RotateToTarget(CharacterBase? target, bool smooth)
    {
        if (target != null) look.TurnTowards(target.CharacterObject.Position, smooth);
    }

    public void PlayAnima(string name) => look.PlayAnimation(name);

    /// <summary>Lets a newly bought fighter fall from above into his cell.</summary>
    public void FallIntoCell() => look.FallIntoCell();
    /// <summary>Lets the fighter fall from a height in world units to the ground.</summary>
    public void Fall(float height, float seconds) => look.Fall(height, seconds);
    /// <summary>Lets the model spring from this scale back to its normal size.</summary>
    public void Bounce(Vector3 fromScale) => look.Bounce(fromScale);
    /// <summary>Plays the landing of a fighter that the player has put down.</summary>
    public void PlayLanding() => look.PlayLanding();
    /// <summary>Raises the model for a moment, to show the player which fighter to drag.</summary>
    public void PlayDragHint() => look.PlayDragHint();
    public void PlayVictory() => look.PlayVictory();

    /// <summary>Switches from the run to the idle animation, for a fighter who waits in reach of his target for the next blow.</summary>
    public void StopRunAnimation() => look.StopRunAnimation();

    /// <summary>Returns the ID of the first skill that is ready, or -1.</summary>
    public int GetPlaySkill()
    {
        foreach (var id in CharacterConfig.skillIds)
            if (characterSkills.TryGetValue(id, out var skill) && skill.IsReady) return id;
        return -1;
    }

    public virtual void PlaySkill(int skillId, CharacterBase? target)
    {
        if (target == null || !characterSkills.TryGetValue(skillId, out var skill) || !skill.IsReady) return;
        skill.StartAttack(target);
        PlayAnima(FightConst.Anima_Attack);
        if (skill.IsMelee && FightConst.GetCharacterDis(this, target) > AttackDistance + OutOfReach) look.ThrowWeapon(target, skill.Delay);
    }

    public void ResetSkillCD()
    {
        foreach (var skill in characterSkills.Values) skill.CDTimer = skill.CD * ConfigMgr.Instance.settingConfig.Character_CDPercent * 0.01f;
    }

    public void UnderAttack(SkillBase skill)
    {
        if (TryUseShield()) look.PlayHitAnimationIfFree();
        else
        {
            HP -= skill.Hurt;
            look.ShowHealthAndFlash((float)HP / CharacterConfig.HP);
        }
        ShowHitEffects(skill);
        MsgDispatcher.SendMessage(GlobalEventType.Fight_UnderAttack, skill, this);
        LevelControl.I.CharacterUnderAttack(this, skill);
        if (HP > 0) TargetAttackerIfClose(skill.Belong!);
    }

    void ShowHitEffects(SkillBase skill)
    {
        var attacker = skill.Belong!;
        attacker.look.ShowImpactOnTarget(VisibleBodyPoint);
        if (attacker.CharacterConfig.stars >= FightConst.Shake_Stars) LevelControl.I.FightCamera.Shake(attacker.CharacterConfig.stars * FightConst.Shake_Star);
        if (skill is not MeleeSkill) return;
        attacker.look.FreezeAnimationBriefly();
        look.FreezeAnimationBriefly();
    }

    /// <summary>Returns whether the current hit does no damage. In the first levels, this protects each of the player's fighters from the first hit.</summary>
    bool TryUseShield()
    {
        if (CampType != CampType.Player || isFirstUnderAttack || LevelControl.I.LevelId > ConfigMgr.Instance.settingConfig.Character_DefendLevel) return false;
        isFirstUnderAttack = true;
        return true;
    }

    /// <summary>If the attacker is close enough, makes him the fighter's new target.</summary>
    protected virtual void TargetAttackerIfClose(CharacterBase attacker)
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

    /// <summary>Ends the fight for a fighter without health. His model stays where he fell.</summary>
    public void CharacterDead()
    {
        IsDead = true;
        look.PlayDeathAnimation();
        EffectDefine.PlayEffect(EffectDefine.Scene_Fall, VisiblePosition, null);
        AudioDefine.PlayAudio(CampType == CampType.Player ? AudioDefine.c_friendFalls : AudioDefine.c_foeFalls);
        SetActive(false);
        MsgDispatcher.SendMessage(GlobalEventType.Fight_Dead, this);
    }

    /// <summary>Keeps the model on the field after <see cref="Dispose"/>, until the next level is loaded.</summary>
    public void KeepModelAfterDispose() => look.IsModelKept = true;

    public virtual void Dispose()
    {
        if (isDisposed) return;
        (ActiveUpdate, IsDead, isDisposed) = (false, true, true);
        UpdateManager.RemoveHandleById(updateId);
        foreach (var skill in characterSkills.Values) skill.Dispose();
        GameModule.Fsm.DestroyFsm(machine);
        FightControl.I.RemoveLevelCharacter(CharacterName);
        look.Dispose();
    }
}
