using System.Collections;
using System.Runtime.CompilerServices;

namespace Proj_rivo;

/// <summary>
/// The boss of a level. Its troops are its health, and it never changes its camp. A derived class contains the two skills of one boss.
/// </summary>
public abstract class Boss : StarEntity
{
    /// <summary>
    /// The bosses that levels can use. A new one needs two values of <see cref="BossSkill"/>, a line here, and a class for its skills, besides
    /// its model and its rows in the tables. See content/README.md#bosses for all steps. Missing data is logged at the start of the game or of the level.
    /// </summary>
    public static readonly BossKind[] All =
    [
        new(5, BossSkill.skill1_1, BossSkill.skill1_2, static () => new DragonBoss()),
        new(6, BossSkill.skill2_1, BossSkill.skill2_2, static () => new RockBoss()),
        new(7, BossSkill.skill3_1, BossSkill.skill3_2, static () => new CloudBoss()),
        new(8, BossSkill.skill4_1, BossSkill.skill4_2, static () => new BeeBoss()),
        new(9, BossSkill.skill5_1, BossSkill.skill5_2, static () => new GravediggerBoss()),
    ];

    /// <summary>Values of the parameter "skill" in the bosses' animators, which selects the animation.</summary>
    protected enum Pose { Idle, Skill1, Skill2, Beaten }

    /// <summary>Names of clips. The entrance is also the name of the trigger that starts it.</summary>
    const string Entrance = "entrance", Idle = "idle";
    const int EntranceEffect = 307, FirstSecondModel = 810;
    const float Radius = 0.3f, EntranceTime = 1;

    Animator? animator;
    SceneObject figure = null!, floorDecal = null!;
    Tween? movement;
    Routine? runningSkill;

    protected Boss() => (starType, StarRadius) = (StarType.Boss, Radius);

    /// <summary>The entry for this boss in <see cref="All"/>.</summary>
    public BossKind Kind { get; private set; } = All[0];
    /// <summary>The row of the table with the skills' numbers in the current level.</summary>
    public BossConfig Numbers { get; private set; } = new();
    /// <summary>Parent of the projectiles that the boss throws.</summary>
    protected SceneObject BulletRoot { get; private set; } = null!;
    /// <summary>
    /// Whether the level uses the second model of this boss, whose parts have other names. Only <see cref="DragonBoss"/> and <see cref="BeeBoss"/>
    /// support one. No level uses it yet: it needs a row of <see cref="EntityModelConfig"/> with an ID from 810 on, as the `EnityID` of the boss's camp.
    /// </summary>
    protected bool HasSecondModel { get; private set; }

    public static BossKind? FindKindByCamp(int camp) => Array.Find(All, kind => kind.Camp == camp);

    /// <summary>Logs an error for each boss whose camp has no colours.</summary>
    public static void LogMissingCampColours()
    {
        foreach (var kind in All)
            if (!GameModule.Config.dicCampColor.ContainsKey(kind.Camp))
                CLog.Error($"The boss of camp {kind.Camp} needs the colours of this camp in GlobalValueConfig.");
    }

    // Model and animations

    public override void Init(int index, StarInfoCfg cfg)
    {
        base.Init(index, cfg);
        ScoreMaxNum = ScoreNum;
        RefreshDispatchValues();
        Kind = FindKindByCamp(CampID)!;
        HasSecondModel = LevelControl.I.GetCampInfoCfg(CampID)?.EnityID >= FirstSecondModel;
        StarObj = LevelControl.I.GetBossObj(CampID, cfg);
        cfg.SetTransform(StarObj, 0, 180, 0);
        PrepareCommonParts();
        PrepareSkillParts();
    }

    void PrepareCommonParts()
    {
        animator = StarObj?.Get<Animator>();
        (BulletRoot, floorDecal, figure) = (GetPartOrEmpty("bulletRoot"), GetPartOrEmpty("QM4_DK"), GetPartOrEmpty(FigurePath));
        floorDecal.SetActive(false);
        // Hide the figure until the boss's entrance.
        figure.SetActive(false);
        (ps_ice1, ani_ice1, tran_ice) = (GetPartOrEmpty("iceRoot/rivo_effect_bk"), GetPartOrEmpty("rivo_effect_bkboom"),
            GetPartOrEmpty("iceRoot/rivo_effect_bk/iceRoot"));
        ps_ice1.LocalScale = new(1.5f);
        (go_rain, arrow_red, arrow_blue) = (GetPartOrEmpty("heroBossSkill_slowDown"), GetPartOrEmpty("hero_sanjiao_red"), GetPartOrEmpty("hero_sanjiao_blue"));
    }

    /// <summary>Path of the visible figure in the model.</summary>
    protected virtual string FigurePath => "Figure";

    /// <summary>Finds the parts of the model that the skills need.</summary>
    protected virtual void PrepareSkillParts() { }

    /// <summary>Returns a part of the model. Logs a missing one, and returns an empty object instead, so that skills needn't check for null.</summary>
    protected SceneObject GetPartOrEmpty(string path)
    {
        if (StarObj?.Find(path) is { } part) return part;
        CLog.Error($"The model of {GetType().Name} has no part '{path}'.");
        return new(path, StarObj);
    }

    /// <summary>Shows the arrival of the boss, and calls `callback` at its end.</summary>
    public void StartAni(Action callback)
    {
        if (StarObj == null)
        {
            callback();
            return;
        }
        GameModule.Effect.Show(EntranceEffect, StartPos - Vector3.UnitZ * 0.2f);
        figure.SetActive(true);
        animator?.PlayByTrigger(Entrance);
        Move(TweenSequence.Create(StarObj).Then(StarObj.TweenScale(1, EntranceTime)).ThenCall(() =>
        {
            // Show the decal only on islands with a visible ground.
            floorDecal.SetActive(GameModule.LocalData.SceneSkinID is 2 or 5);
            floorDecal.LocalPosition = floorDecal.LocalPosition with { Y = 0.01f };
            callback();
        }));
    }

    /// <summary>Starts a movement of the whole boss. The previous movement jumps to its end.</summary>
    protected void Move(Tween tween)
    {
        movement?.Kill(complete: true);
        movement = tween;
    }

    protected void SetPose(Pose pose) => animator?.SetParameter("skill", (int)pose);

    /// <summary>Ice ends the running skill, and freezes the boss in the middle of his movement.</summary>
    protected override void OnStatusChanged(BaseState before)
    {
        base.OnStatusChanged(before);
        var isFrozen = baseState == BaseState.Ice;
        if (isFrozen)
        {
            EndSkills();
            SetPose(Pose.Idle);
            EndEntrance();
        }
        if (animator != null) animator.Speed = isFrozen ? 0 : 1;
    }

    /// <summary>Lets the boss stand on the ground at once. Otherwise ice could freeze him in the air, or below the ground.</summary>
    void EndEntrance()
    {
        if (animator?.IsPlaying(Entrance) != true) return;
        animator.ShowFirstFrame(Idle);
        animator.Play(Idle);
    }

    public override void PlayIceEffect()
    {
        base.PlayIceEffect();
        if (tran_ice != null) tran_ice.LocalScale = tran_ice.LocalScale with { Y = 1 };
    }

    // Health

    public override void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral)
    {
        var wasAlive = ScoreNum > 0;
        base.ChangeScore(camp, delta, floorAtZero, toNeutral);
        MsgDispatcher.SendMessage(GlobalEventType.BossHealthChange, ScoreNum);
        if (ScoreNum > 0 || !wasAlive) return;
        EndSkills();
        Status = StatusEffect.None;
        SetPose(Pose.Beaten);
        RefreshArrows();
    }

    protected override bool IsPresent => base.IsPresent && ScoreNum > 0;

    public override void Clear()
    {
        EndSkills();
        movement?.Kill();
        DestroyChildren(BulletRoot);
        base.Clear();
    }

    protected static void DestroyChildren(SceneObject root)
    {
        while (root is { IsAlive: true, Children.Count: > 0 }) root.Children[^1].Destroy();
    }

    // Skills

    /// <summary>Sets the numbers of the skills to this row of the table of bosses.</summary>
    public void InitSkillData(int boss)
    {
        if (!GameModule.Config.dicBoss.TryGetValue(boss, out var row))
        {
            CLog.Error($"{GetType().Name} has no row {boss} in BossConfig.");
            return;
        }
        Numbers = row;
        ReadConfigValues(row);
    }

    /// <summary>Reads the numbers of the skills. Use <see cref="ReadAndCheckPositive(double, string)"/> for numbers that mustn't be 0.</summary>
    protected abstract void ReadConfigValues(BossConfig row);

    /// <summary>Returns the number, and logs an error if it isn't above 0.</summary>
    protected float ReadAndCheckPositive(double number, [CallerArgumentExpression(nameof(number))] string column = "")
    {
        if (number <= 0) CLog.Error($"{GetType().Name} needs a number above 0 as {column}, in row {Numbers.id} of BossConfig.");
        return (float)number;
    }

    protected int ReadAndCheckPositive(int number, [CallerArgumentExpression(nameof(number))] string column = "") =>
        (int)ReadAndCheckPositive((double)number, column);

    /// <summary>Whether the boss is neither beaten nor frozen.</summary>
    protected bool CanUseSkills => ScoreNum > 0 && baseState != BaseState.Ice;

    /// <summary>Stops the running skill and starts another one. Projectiles that are already in the air continue their flight.</summary>
    public void BossUseSkill(BossSkill skill)
    {
        runningSkill?.Stop();
        if (!CanUseSkills) return;
        if (skill == Kind.Skill1) runningSkill = UpdateManager.Instance.StartRoutine(UseSkill1());
        else if (skill == Kind.Skill2) runningSkill = UpdateManager.Instance.StartRoutine(UseSkill2());
    }

    protected abstract IEnumerator UseSkill1();
    protected abstract IEnumerator UseSkill2();

    void EndSkills()
    {
        runningSkill?.Stop();
        EndEffects();
    }

    /// <summary>Ends effects that last longer than the routine of a skill, such as fire. Called when the boss is beaten or frozen, or the level ends.</summary>
    protected virtual void EndEffects() { }

    /// <summary>Returns the pause between launches, so that `launches` of them take `seconds` in total.</summary>
    protected static Wait GetPauseBetweenLaunches(float seconds, float launches) => Wait.Seconds(seconds / launches);

    /// <summary>Plays the sound of the rain again after a pause. Only <see cref="CloudBoss"/> has rain.</summary>
    public virtual void PlayRainSound() { }
}
