namespace Proj_rivo;

/// <summary>What a camp can own: a tower, or the boss.</summary>
public abstract class StarEntity
{
    protected const int HitEffect = 104, IceBreaksEffect = 109, SupportHitEffect = 204;
    /// <summary>The middle of a tower, where effects are seen.</summary>
    protected const float EffectHeight = 0.258f;
    /// <summary>What a shot of the support gives or takes.</summary>
    protected const int SupportTroops = 2;
    const float BetweenRainChecks = 0.2f;

    protected SceneObject? ps_ice1, ani_ice1, tran_ice, go_rain, arrow_red, arrow_blue;
    /// <summary>A frost soldier has hit it a moment ago.</summary>
    protected bool inIceHeroSoldierHit;
    protected float heroHitTimer;
    float rainCheckTimer;

    public SceneObject? StarObj { get; protected set; }
    public StarType starType { get; protected set; }
    public bool IsActive { get; protected set; }
    /// <summary>Its place in the layout, from 1.</summary>
    public int IndexID { get; protected set; }
    public int CampID { get; protected set; }
    public StarInfoCfg starInfoCfg { get; protected set; } = new();
    /// <summary>Seconds between two soldiers along a line.</summary>
    public float SpawnTime { get; protected set; }
    public int ScoreMaxNum { get; protected set; }
    /// <summary>The troops.</summary>
    public int ScoreNum { get; protected set; }
    public int LineNum { get; protected set; }
    public int LineMaxNum { get; protected set; }
    public Vector3 StartPos { get; protected set; }
    public float StarRadius { get; protected set; }
    /// <summary>The lines that have had their turn in passing soldiers on.</summary>
    public List<WayLineEntity> WayLineEntityList { get; } = [];
    /// <summary>Whatever takes the place of the ice breaks it.</summary>
    public BaseState baseState
    {
        get;
        set
        {
            var breaks = field == BaseState.Ice && value != BaseState.Ice;
            field = value;
            if (breaks) PlayIceEffect2();
        }
    }
    // Effects that the tools show and hide: the bomb's two, and the eye's.
    public SceneObject? boom { get; protected set; }
    public SceneObject? hz { get; protected set; }
    public SceneObject? jx { get; protected set; }

    public bool IsMaxScore => ScoreNum >= ScoreMaxNum;
    public bool IsAddLine => LineNum < LineMaxNum;

    /// <summary>By troops: 0, 1 or 2.</summary>
    public static int GradeOf(int troops) => troops < 10 ? 0 : troops < 30 ? 1 : 2;

    public virtual void Init(int index, StarInfoCfg cfg)
    {
        (IndexID, IsActive, starInfoCfg, CampID) = (index, true, cfg, cfg.CampID);
        StartPos = EngineMathfTool.GetVector3ByVector3Int(cfg.pos, Constant.Global.FloatToIntSite);
        (LineNum, ScoreNum) = (0, cfg.StartScore);
        ScoreMaxNum = GameModule.Config.GetDispatchMaxScoreNum(cfg.DispathchID);
        baseState = BaseState.Normal;
        ForgetHits();
    }

    void ForgetHits() => (inIceHeroSoldierHit, heroHitTimer, rainCheckTimer) = (false, 0, 0);

    public virtual void Updata(float elapse, float realElapse)
    {
        ShowAim();
        if (CampID == 0) return;
        if (inIceHeroSoldierHit && (heroHitTimer += elapse) > SkillControl.I.time_heroSkill) (inIceHeroSoldierHit, heroHitTimer) = (false, 0);
        rainCheckTimer += elapse;
        if (rainCheckTimer <= BetweenRainChecks) return;
        rainCheckTimer -= BetweenRainChecks;
        RefreshRainShow();
    }

    /// <summary>An arrow over everybody whom the tool under the finger may meet.</summary>
    void ShowAim()
    {
        var aimed = SkillControl.I.effect45Index;
        var isPlayers = CampID == LevelControl.I.PlayerCampID;
        if (aimed == 0)
        {
            arrow_red?.SetActive(false);
            arrow_blue?.SetActive(false);
        }
        else if (aimed == SkillControl.AimsAtOthers && !isPlayers) arrow_red?.SetActive(true);
        else if (aimed == SkillControl.AimsAtOwn && isPlayers) arrow_blue?.SetActive(true);
    }

    /// <summary>A camp adds troops or takes some.</summary>
    public virtual void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral)
    {
        if (camp != CampID) ShowEffect(HitEffect, EffectHeight);
        ScoreNum = Math.Max(0, ScoreNum + delta);
        LevelControl.I.SetScoreSumChangeOn();
        RefreshDispatchValues();
    }

    /// <summary>A soldier has arrived.</summary>
    public virtual void ShipCollide(ShipEntity ship)
    {
        var (camp, soldier) = (ship.CampID, ship.soldierId);
        ChangeScore(camp, camp == CampID ? ship.Reinforce : -ship.Occupy, false, false);
        ship.Clear(true);
        if (soldier == ShipEntity.FrostId && CampID != camp) (inIceHeroSoldierHit, heroHitTimer) = (true, 0);
    }

    public virtual ShipEntity GetShipEntity() => Send(starInfoCfg.ShipID, false);

    protected ShipEntity Send(int soldier, bool canRevive)
    {
        var ship = LevelControl.I.GetEmptyShipEntity(soldier, CampID, canRevive);
        ship.StarIndexID = IndexID;
        return ship;
    }

    public virtual void SetLineNum(int lines)
    {
        LineNum = lines;
        RefreshDispatchValues();
    }

    /// <summary>What depends on the troops and the lines.</summary>
    public virtual void RefreshDispatchValues()
    {
        SpawnTime = GameModule.Config.GetDispatchShipTime(starInfoCfg.DispathchID, ScoreNum, LineNum);
        LineMaxNum = GameModule.Config.GetDispatchLineNum(starInfoCfg.DispathchID, ScoreNum);
    }

    /// <summary>A shot of the support has landed.</summary>
    public virtual void GetSupportSoldier()
    {
        ScoreNum = Math.Max(0, ScoreNum - SupportTroops);
        ShowEffect(SupportHitEffect);
        GameModule.PlaySound(AudioDefine.game_support_hit);
        LevelControl.I.SetScoreSumChangeOn();
        RefreshDispatchValues();
    }

    // What is seen of it.

    protected void ShowEffect(int effect, float height = 0)
    {
        if (StarObj != null) GameModule.Effect.Show(effect, StarObj.Position + Vector3.UnitY * height, null, -1, -1);
    }

    /// <summary>The finger has taken hold of it, or has let go.</summary>
    public virtual void SetTouched(bool touched) { }

    public virtual void RefreshRainShow() => go_rain?.SetActive(SkillControl.I.isInSkill3 && CampID > Constant.Global.PlayCampID);
    public virtual void PlayIceEffect() => ps_ice1?.SetActive(true);

    /// <summary>The ice breaks.</summary>
    public virtual void PlayIceEffect2()
    {
        ShowEffect(IceBreaksEffect);
        ps_ice1?.SetActive(false);
    }

    public virtual void StopEffect()
    {
        ps_ice1?.SetActive(false);
        ani_ice1?.SetActive(false);
        hz?.SetActive(false);
        boom?.SetActive(false);
        jx?.SetActive(false);
    }

    /// <summary>Rests on the first picture of a clip.</summary>
    [KnownOutside] protected static void ResetAni(Animator animator, string clip) => animator.Rest(clip);

    public virtual void Clear()
    {
        StarObj?.SetActive(false);
        StarObj = null;
        (IsActive, LineNum) = (false, 0);
        WayLineEntityList.Clear();
        ForgetHits();
        go_rain?.SetActive(false);
        StopEffect();
    }
}
