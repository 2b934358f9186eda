namespace Proj_rivo;

/// <summary>A tower or the boss, which has troops and belongs to a camp.</summary>
public abstract class StarEntity
{
    protected const int HitEffect = 104, IceBreaksEffect = 109, SupportHitEffect = 204;
    /// <summary>The height of a tower's middle, where effects are shown.</summary>
    protected const float EffectHeight = 0.258f;
    /// <summary>Number of troops that one shot of the support tool adds or removes.</summary>
    const int SupportTroops = 2;

    /// <summary>Parts of the model. <see cref="TowerBase"/> explains them.</summary>
    protected SceneObject? ps_ice1, ani_ice1, tran_ice, go_rain, arrow_red, arrow_blue;

    public SceneObject? StarObj { get; protected set; }
    public StarType starType { get; protected set; }
    /// <summary>Whether the tower belongs to the current level. Inactive towers are reused in later levels.</summary>
    public bool IsActive { get; protected set; }
    /// <summary>Position of the tower in the layout's list, counted from 1.</summary>
    public int IndexID { get; protected set; }
    public int CampID { get; protected set; }
    public StarInfoCfg starInfoCfg { get; protected set; } = new();
    /// <summary>Seconds between two soldiers on each of the tower's lines.</summary>
    public float SpawnTime { get; protected set; }
    public int ScoreMaxNum { get; protected set; }
    /// <summary>The number of troops.</summary>
    public int ScoreNum { get; protected set; }
    /// <summary>Number of lines along which the tower sends soldiers.</summary>
    public int LineNum { get; protected set; }
    public int LineMaxNum { get; protected set; }
    public Vector3 StartPos { get; protected set; }
    /// <summary>Distance from <see cref="StartPos"/> at which soldiers arrive.</summary>
    public float StarRadius { get; protected set; }
    /// <summary>The lines along which the tower has already passed soldiers on. Cleared once each line has been used.</summary>
    public List<WayLineEntity> WayLineEntityList { get; } = [];

    // Effects of the player's tools: the fireball's, the bomb's and the eye's.
    public SceneObject? boom { get; protected set; }
    public SceneObject? hz { get; protected set; }
    public SceneObject? jx { get; protected set; }

    public bool IsPlayers => CampID == Constant.Global.PlayCampID;
    /// <summary>Whether the tower belongs to a computer camp or is a boss.</summary>
    public bool IsComputers => CampID > Constant.Global.PlayCampID;
    public bool IsMaxScore => ScoreNum >= ScoreMaxNum;
    /// <summary>Whether the tower may send soldiers along another line.</summary>
    public bool IsAddLine => LineNum < LineMaxNum;

    /// <summary>Returns the size of a tower with this number of troops: 0, 1 or 2.</summary>
    public static int GetGradeForTroops(int troops) => troops < 10 ? 0 : troops < 30 ? 1 : 2;

    public virtual void Init(int index, StarInfoCfg cfg)
    {
        (IndexID, IsActive, starInfoCfg, CampID) = (index, true, cfg, cfg.CampID);
        StartPos = EngineMathfTool.GetVector3ByVector3Int(cfg.pos, Constant.Global.FloatToIntSite);
        (LineNum, ScoreNum) = (0, cfg.StartScore);
        ScoreMaxNum = GameModule.Config.GetDispatchMaxScoreNum(cfg.DispathchID);
    }

    /// <summary>Called in every frame of the battle.</summary>
    public virtual void Updata(float elapse, float realElapse) => RefreshArrows();

    /// <summary>Shows or hides the arrows that mark the possible targets of the tool that the player is dragging.</summary>
    internal void RefreshArrows()
    {
        var aim = IsPresent ? SkillControl.I.effect45Index : 0;
        arrow_red?.SetActive(aim == SkillControl.AimsAtOthers && !IsPlayers);
        arrow_blue?.SetActive(aim == SkillControl.AimsAtOwn && IsPlayers);
    }

    /// <summary>Whether the tower or boss is on the map. A beaten boss leaves it before the level ends.</summary>
    protected virtual bool IsPresent => IsActive;

    public virtual void Clear()
    {
        StarObj?.SetActive(false);
        StarObj = null;
        (IsActive, LineNum, Status) = (false, 0, StatusEffect.None);
        WayLineEntityList.Clear();
        go_rain?.SetActive(false);
        RefreshArrows();
        StopEffect();
    }

    // Number of troops

    /// <summary>Adds troops, up to the maximum.</summary>
    public void Reinforce(int troops) => ChangeScore(CampID, troops, floorAtZero: true, toNeutral: false);

    /// <summary>Removes troops. The tower stays with its camp, even without troops.</summary>
    public void Hurt(int troops) => ChangeScore(CampID, -troops, floorAtZero: true, toNeutral: false);

    /// <summary>Like <see cref="Hurt"/>, but also shows that another camp has hit the tower.</summary>
    public void HurtAndShowHit(int camp, int troops) => ChangeScore(camp, -troops, floorAtZero: true, toNeutral: false);

    /// <summary>Removes troops. If none are left, the attacking camp takes the tower.</summary>
    public void Attack(int camp, int troops) => ChangeScore(camp, -troops, floorAtZero: false, toNeutral: false);

    /// <summary>Removes troops. If none are left, the tower becomes neutral.</summary>
    public void HurtOrNeutralise(int troops) => ChangeScore(CampID, -troops, floorAtZero: false, toNeutral: true);

    /// <summary>Changes the number of troops. Derived classes override this method, but callers use the methods above, whose names are clearer.</summary>
    public virtual void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral)
    {
        if (camp != CampID) ShowEffect(HitEffect, EffectHeight);
        ScoreNum = Math.Max(0, ScoreNum + delta);
        LevelControl.I.SetScoreSumChangeOn();
        RefreshDispatchValues();
    }

    /// <summary>Handles the arrival of a soldier. Soldiers of the same camp add troops, and enemies remove some.</summary>
    public virtual void ShipCollide(ShipEntity ship)
    {
        if (ship.CampID == CampID) Reinforce(ship.Reinforce);
        else Attack(ship.CampID, ship.Occupy);
        ship.Clear(true);
    }

    /// <summary>Handles a shot of the support tool, which adds troops to the player's towers and removes them from all others.</summary>
    public void GetSupportSoldier()
    {
        if (IsPlayers) Reinforce(SupportTroops);
        else
        {
            Hurt(SupportTroops);
            ShowEffect(SupportHitEffect);
        }
        GameModule.PlaySound(IsPlayers ? AudioDefine.game_support_recover : AudioDefine.game_support_hit);
    }

    /// <summary>Creates the next soldier to send.</summary>
    public virtual ShipEntity GetShipEntity() => CreateSoldierOfCamp(starInfoCfg.ShipID, canRevive: false);

    protected ShipEntity CreateSoldierOfCamp(int soldierId, bool canRevive)
    {
        var ship = LevelControl.I.GetEmptyShipEntity(soldierId, CampID, canRevive);
        ship.StarIndexID = IndexID;
        return ship;
    }

    public virtual void SetLineNum(int lines)
    {
        LineNum = lines;
        RefreshDispatchValues();
    }

    /// <summary>Updates the values that depend on the number of troops and lines.</summary>
    public virtual void RefreshDispatchValues()
    {
        SpawnTime = GameModule.Config.GetDispatchShipTime(starInfoCfg.DispathchID, ScoreNum, LineNum);
        LineMaxNum = GameModule.Config.GetDispatchLineNum(starInfoCfg.DispathchID, ScoreNum);
    }

    // Status effects

    public StatusEffect Status
    {
        get;
        set
        {
            var before = field.State;
            field = value;
            if (before != value.State) OnStatusChanged(before);
        }
    } = StatusEffect.None;

    /// <summary>The kind of the current effect, <see cref="Status"/>. Setting it starts an effect of this kind that costs the tower no troops.</summary>
    public BaseState baseState { get => Status.State; set => Status = new(value); }

    protected virtual void OnStatusChanged(BaseState before)
    {
        if (before == BaseState.Ice) PlayIceEffect2();
        if (baseState == BaseState.Ice) PlayIceEffect();
        RefreshRainShow();
    }

    /// <summary>Shows or hides the sign that the tower's soldiers are slowed down, or the rain of a boss.</summary>
    public virtual void RefreshRainShow() => go_rain?.SetActive(SkillControl.I.isInSkill3 && IsComputers);

    public virtual void PlayIceEffect() => ps_ice1?.SetActive(true);

    /// <summary>Shows the breaking ice.</summary>
    public virtual void PlayIceEffect2()
    {
        ShowEffect(IceBreaksEffect);
        ps_ice1?.SetActive(false);
    }

    // Other effects

    protected void ShowEffect(int effect, float height = 0)
    {
        if (StarObj != null) GameModule.Effect.Show(effect, StarObj.Position + Vector3.UnitY * height);
    }

    /// <summary>Shows whether the player's finger is on the tower.</summary>
    public virtual void SetTouched(bool touched) { }

    public virtual void StopEffect()
    {
        ps_ice1?.SetActive(false);
        ani_ice1?.SetActive(false);
        hz?.SetActive(false);
        boom?.SetActive(false);
        jx?.SetActive(false);
    }

    /// <summary>Shows the first frame of a clip.</summary>
    [KnownOutside] protected static void ResetAni(Animator animator, string clip) => animator.ShowFirstFrame(clip);
}
