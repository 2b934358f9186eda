/*
 * Binds the boss's model parts, plays its entrance, turns lost troops into health events and
 * defeat, and times its rain, fire and dizziness. Init must run before StartAni, because it finds
 * the model and hides the figure that the entrance shows. Updata then advances whichever effect
 * has its flag set, and all of them share skillTimer. Rest ends these effects both on defeat and
 * in Clear.
 */
namespace Proj_rivo;

/// <summary>The boss of a level. Its troops are its health; it never changes hands.</summary>
public sealed partial class Boss : StarEntity
{
    const int Dragon = 5, Cloud = 7, Bee = 8, Count = 9, SecondModels = 810;
    /// <summary>
    /// Values that SetPose writes to the animator's "skill" number, so they must match the
    /// animator's own conditions.
    /// </summary>
    const int Idle = 0, FirstSkill = 1, SecondSkill = 2, Beaten = 3;
    const int EntranceEffect = 307;
    const float Size = 0.3f, BetweenChecks = 0.5f, EntranceTime = 1;

    // The parts of its template. Each boss has its own.
    Animator? bossAnimator;
    SceneObject? figure, bulletRoot, floorDecal, projectileTemplate, fireObj, stoneTemplate, bombTemplate, speedUpObj;
    SceneObject? rainObj, rainPart, cloudPart;
    SceneObject? launchPointA, launchPointB, launchPointC;
    SceneObject? deadSoldierTemplate, deadSoldierRoot;
    int bossEntityId;
    Vector3 launchPos;

    /// <summary>
    /// skillTimer measures the whole effect, while the two tick timers measure the time since the
    /// last area check.
    /// </summary>
    float skillTimer, rainTickTimer, fireTickTimer;
    bool isDizzy, isInRain, isInFire;
    Vector3 rainCentre;
    Tween? bossSequence;

    public Boss() => (starType, StarRadius) = (StarType.Boss, Size);

    public override void Init(int index, StarInfoCfg cfg)
    {
        base.Init(index, cfg);
        ScoreMaxNum = ScoreNum;
        RefreshDispatchValues();
        // A camp without a config gives 0, which is below SecondModels and so selects the part
        // names of the first model.
        bossEntityId = LevelControl.I.GetCampInfoCfg(CampID)?.EnityID ?? 0;
        StarObj = LevelControl.I.GetBossObj(CampID, cfg);
        cfg.SetTransform(StarObj, 0, 180, 0);
        if (StarObj != null) TakeParts(StarObj);
    }

    void TakeParts(SceneObject model)
    {
        bossAnimator = model.Get<Animator>();
        bulletRoot = model.Find("bulletRoot");
        floorDecal = model.Find("QM4_DK");
        // The name differs between templates, so the first one found wins.
        figure = model.Find("Figure") ?? model.Find("QM4_bossJZ_01_2") ?? model.Find("QM4_bossJZ_04_1");
        floorDecal?.SetActive(false);
        // It waits for its entrance.
        figure?.SetActive(false);

        var isSecond = bossEntityId >= SecondModels;
        fireObj = model.Find(isSecond ? "QM4_BossJZ_01_3 (1)/Bone001/Bone002/Bone003/Bone004/Bone006/rivo_effect_boss01_03"
            : "QM4_bossJZ_01_2/Bone001/Point001/Bone002/Bone003/rivo_effect_boss01_03");
        // A copy of the position at this moment, which doesn't follow the bone when the animation
        // moves it. Without the fire part it starts from StartPos.
        launchPos = (fireObj?.Position ?? StartPos) - (isSecond ? Vector3.UnitZ * 0.3f : default);
        projectileTemplate = model.Find(CampID == Bee ? "rivo_effect_boss04_04" : "rivo_effect_boss01_04");
        stoneTemplate = model.Find("rivo_effect_boss02_02");
        (rainObj, rainPart, cloudPart) =
            (model.Find("rivo_effect_boss05_01"), model.Find("rivo_effect_boss05_01/Rain"), model.Find("rivo_effect_boss05_01/Clouds"));
        launchPointC = model.Find("bomnPos");
        // The second model has a single launch point, so A, B and C are then the same object.
        launchPointA = isSecond ? launchPointC : model.Find("QM4_bossJZ_04_1/Bone001/Bone002");
        launchPointB = isSecond ? launchPointC : model.Find("QM4_bossJZ_04_1/Bone001/Bone003");
        bombTemplate = model.Find("rivo_effect_boss04_05");
        (deadSoldierTemplate, deadSoldierRoot, speedUpObj) = (model.Find("QM4_bossJS_05"), model.Find("root_deadSoldier"), model.Find("heroBossSkill_up"));

        (ps_ice1, ani_ice1, tran_ice) = (model.Find("iceRoot/rivo_effect_bk"), model.Find("rivo_effect_bkboom"), model.Find("iceRoot/rivo_effect_bk/iceRoot"));
        if (ps_ice1 != null) ps_ice1.LocalScale = new(1.5f);
        (go_rain, arrow_red, arrow_blue) = (model.Find("heroBossSkill_slowDown"), model.Find("hero_sanjiao_red"), model.Find("hero_sanjiao_blue"));
        arrow_red?.SetActive(false);
        arrow_blue?.SetActive(false);
    }

    public override void Clear()
    {
        Rest();
        // Stops an entrance that is still running, so that it can't call back after the clearing.
        bossSequence?.Kill();
        DestroyChildren(bulletRoot);
        DropSoldiers();
        projectilePool.Clear();
        figure?.SetActive(true);
        base.Clear();
    }

    /// <summary>Ends all that it does; what flies already flies on.</summary>
    void Rest()
    {
        StopSkill();
        EndArea();
        // The check matters: EndDizziness sets the player's stars to Normal, which would also wipe
        // states that have nothing to do with dizziness.
        if (isDizzy) EndDizziness();
    }

    /// <summary>
    /// Relies on Destroy taking the child out of Children at once, or the loop wouldn't end. A null
    /// or destroyed root is skipped.
    /// </summary>
    static void DestroyChildren(SceneObject? root)
    {
        while (root is { IsAlive: true, Children.Count: > 0 }) root.Children[^1].Destroy();
    }

    /// <summary>Tells when it has arrived.</summary>
    public void StartAni(Action callback)
    {
        // Without a model there is nothing to animate, but the caller still waits for its
        // callback.
        if (StarObj == null)
        {
            callback();
            return;
        }
        GameModule.Effect.Show(EntranceEffect, StartPos - Vector3.UnitZ * 0.2f, null, -1, -1);
        figure?.SetActive(true);
        bossAnimator?.SetTrigger("entrance");
        bossSequence = TweenSequence.Create(StarObj).Then(StarObj.TweenScale(1, EntranceTime)).ThenCall(() =>
        {
            if (GameModule.LocalData.SceneSkinID is 2 or 5 && floorDecal != null)
            {
                floorDecal.SetActive(true);
                floorDecal.LocalPosition = floorDecal.LocalPosition with { Y = 0.01f };
            }
            callback();
        });
    }

    // Health.

    public override void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral)
    {
        // Kept from before the change, so that defeat is handled once. Going from 5 to -3 passes
        // the check below, while going from -3 to -6 returns early.
        var was = ScoreNum;
        // Both flags are passed as false, whatever the caller asked for.
        base.ChangeScore(camp, delta, false, false);
        MsgDispatcher.SendMessage(GlobalEventType.BossHealthChange, ScoreNum);
        if (ScoreNum > 0 || was <= 0) return;
        Rest();
        // Nothing of his ice stays behind.
        baseState = BaseState.Normal;
        SetPose(Beaten);
    }

    public override void GetSupportSoldier() => ChangeScore(CampID, -SupportTroops, false, false);

    public override void PlayIceEffect()
    {
        base.PlayIceEffect();
        if (tran_ice != null) tran_ice.LocalScale = tran_ice.LocalScale with { Y = 1 };
    }

    void SetPose(int pose) => bossAnimator?.SetNumber("skill", pose);

    // Rain, fire and dizziness last for a while.

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        figure?.SetActive(true);
        // The timer advances only while the flag is set, because && skips the addition otherwise.
        if (isDizzy && (skillTimer += elapse) > skill2Duration) EndDizziness();
        if (isInRain) UpdateArea(elapse, ref rainTickTimer, rainCentre, BaseState.Rain);
        if (isInFire) UpdateArea(elapse, ref fireTickTimer, StartPos, BaseState.Fire);
        foreach (var soldier in deadSoldiers) soldier.Move();
    }

    /// <summary>
    /// Marks the stars within skill1Second of the centre about every half second, and ends the area
    /// after skill1Duration. The remainder carries over: 0.48 plus a frame of 0.04 gives 0.52, so a
    /// check runs and 0.02 stays.
    /// </summary>
    void UpdateArea(float elapse, ref float tickTimer, Vector3 centre, BaseState state)
    {
        tickTimer += elapse;
        if (tickTimer > BetweenChecks)
        {
            tickTimer -= BetweenChecks;
            foreach (var star in LevelControl.I.GetAllPlayerAndOther())
                if (IsNear(star, centre, skill1Second)) star.baseState = state;
        }
        if ((skillTimer += elapse) <= skill1Duration) return;
        EndArea();
        // Set here and not in EndArea, which also runs on defeat, where the pose must become
        // Beaten.
        SetPose(Idle);
    }

    void EndArea()
    {
        // Must read the flags before they are reset below. Without an active area the stars keep
        // their states, since Calm overwrites any of them.
        if (isInRain || isInFire) Calm(LevelControl.I.GetAllPlayerAndOther());
        (isInRain, isInFire, skillTimer) = (false, false, 0);
        fireObj?.SetActive(false);
        rainObj?.SetActive(false);
        StopRainSound();
    }

    static bool IsNear(StarEntity star, Vector3 point, float radius) => Vector3.Distance(star.StarObj?.Position ?? star.StartPos, point) < radius;

    static void Calm(List<StarEntity> stars)
    {
        foreach (var star in stars) star.baseState = BaseState.Normal;
    }

    void EndDizziness()
    {
        (isDizzy, skillTimer) = (false, 0);
        Calm(LevelControl.I.GetCampAllStar(LevelControl.I.PlayerCampID));
        foreach (var tower in LevelControl.I.towerDic.Values) tower.SetDizzyEffectShow(false);
    }

    /// <summary>
    /// ID of the playing rain sound, or -1 for none. 0 counts as a valid ID.
    /// </summary>
    int rainSound = -1;

    public void PlayRainSound()
    {
        if (!isInRain || !GameModule.LocalData.IsSoundEffect) return;
        // Ends the previous sound first, because its ID is about to be overwritten and it couldn't
        // be stopped afterwards.
        StopRainSound();
        // Keeps the first returned ID; a null or empty result becomes -1.
        rainSound = GameModule.Audio.Play(AudioCompositeType.Parallel, [3310]) is [var id, ..] ? id : -1;
    }

    /// <summary>The music plays on.</summary>
    void StopRainSound()
    {
        if (rainSound >= 0) GameModule.Audio.StopParallelAudioByGUID(rainSound);
        rainSound = -1;
    }
}
