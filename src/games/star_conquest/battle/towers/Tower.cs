namespace Proj_rivo;

/// <summary>A tower: grows troops while it sends none, changes hands, and passes soldiers on when it is full.</summary>
public sealed class Tower : StarEntity
{
    const int General = 1, Defense = 2, Attack = 3;
    const int GrowsEffect = 105, ShinesEffect = 106, DizzyEffect = 111;
    const int SupportTroops = 2, ReviverHero = 5, FirstHattedIsland = 6, LastHattedIsland = 7, HatsPerSize = 3;
    const float LinesBeginAt = 0.1f, HeroSize = 0.5f, BetweenLosses = 1, IceGrows = 0.35f;
    const float Nudge = 1.6f, Blow = -2.4f, Leap = 5;

    /// <summary>At the foot: roofs tell whose a tower is.</summary>
    static readonly Vector3 canvasOffset = new(0, 0, -0.17f);
    // By class and size: how high the block of ice stands, and how far aside.
    static readonly float[,] iceHeight = { { 0.893f, 1.07f, 1.48f }, { 0.893f, 1, 1.17f }, { 0.893f, 1, 1.24f } };
    static readonly float[] iceLeft = [-0.02f, 0, 0];

    readonly List<MeshView> towerParts = [];
    SceneObject[] heroGradeObjs = [];
    TowerBase? towerBase;
    HeroConfig? heroConfig;
    float addScoreTime, addScoreTimer, drainTimer;
    long nextCampVoiceTime;
    int grade, dizzyEffectUid;

    public Tower() => (starType, StarRadius) = (StarType.Tower, LinesBeginAt);

    public StarCanvasEntity? StarCanva { get; private set; }
    /// <summary>1 general, 2 defense, 3 attack.</summary>
    public int towerType { get; private set; }
    public bool IsAutoAddScore { get; set; } = true;
    public int CurScoreMaxNum { get; private set; }
    /// <summary>The hero on it, 0 without one.</summary>
    public int HeroType { get; set; }

    bool IsPlayers => CampID == LevelControl.I.PlayerCampID;

    public override void Init(int index, StarInfoCfg cfg)
    {
        base.Init(index, cfg);
        towerType = GameModule.Config.GetShipType(cfg.ShipID);
        (IsAutoAddScore, HeroType) = (true, 0);
        StarObj?.SetActive(false);
        StarObj = GetTowerObj(CampID);
        towerBase = StarObj?.Get<TowerBase>();
        if (StarObj != null && towerBase != null) TakeParts(towerBase);
        grade = GradeOf(ScoreNum);
        SetTowerMesh(cfg);
        SetTowerObjColor(StarObj, CampID);
        RefreshStarCanvas(true);
        cfg.SetTransform(StarObj, 0, 0, 0);
        InitBastionGrade();
        RefreshDispatchValues();
    }

    SceneObject? GetTowerObj(int camp)
    {
        var entity = LevelControl.I.GetCampInfoCfg(camp)?.EnityID ?? 0;
        var model = LoadPrefabControl.I.GetEntityObject(entity);
        if (model == null) CLog.Error($"resObj == null  entityID={entity}");
        return model;
    }

    void TakeParts(TowerBase parts)
    {
        towerParts.Clear();
        foreach (var size in parts.towerObjs)
            if (size.Get<MeshView>() is { } view) towerParts.Add(view);
        (ps_ice1, ani_ice1, tran_ice, go_rain) = (parts.ps_ice1, parts.ani_ice1, parts.tran_ice, parts.go_rain);
        (jx, boom, hz) = (parts.effect_jx, parts.effect_boom, parts.effect_hz);
        (arrow_red, arrow_blue) = (parts.arrow_red, parts.arrow_blue);
        arrow_red?.SetActive(false);
        arrow_blue?.SetActive(false);
        parts.go_groud?.SetActive(GameModule.LocalData.SceneSkinID == 1);
    }

    // Troops.

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        ChangeScore(CampID, Growth(elapse) - Losses(elapse), true, false);
    }

    int Growth(float elapse)
    {
        if (LineNum > 0 || !IsAutoAddScore || baseState == BaseState.Ice || CampID == 0) return 0;
        addScoreTimer += elapse;
        if (addScoreTimer < addScoreTime) return 0;
        addScoreTimer -= addScoreTime;
        return 1;
    }

    /// <summary>By the rain and the fire of bosses.</summary>
    int Losses(float elapse)
    {
        if (baseState is not (BaseState.Rain or BaseState.Fire)) return 0;
        drainTimer += elapse;
        if (drainTimer < BetweenLosses) return 0;
        drainTimer -= BetweenLosses;
        return (int)(baseState == BaseState.Rain ? GameControl.I.boss3Skill1Hit : GameControl.I.boss1Skill1Hit);
    }

    public override void RefreshDispatchValues()
    {
        base.RefreshDispatchValues();
        addScoreTime = GameModule.Config.GetDispatchAddScoreTime(starInfoCfg.DispathchID, ScoreNum) / UpgradeControl.I.GetRiseRate(towerType, !IsPlayers);
        CurScoreMaxNum = GameModule.Config.GetDispatchScoreNum(starInfoCfg.DispathchID, ScoreNum);
    }

    public override void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral)
    {
        if (delta == 0) return;
        if (camp != CampID)
        {
            ShowEffect(HitEffect, EffectHeight);
            towerBase?.body?.Push(Blow);
        }
        var troops = ScoreNum + delta;
        if (troops > 0) ScoreNum = Math.Min(troops, ScoreMaxNum);
        else if (floorAtZero) ScoreNum = 0;
        else
        {
            // What the attacker has left over holds the tower.
            ScoreNum = toNeutral ? 0 : Math.Min(-troops, ScoreMaxNum);
            ChangeCamp(toNeutral ? 0 : camp);
        }
        ShowTroops();
    }

    void ShowTroops()
    {
        CheckGradeChange();
        LevelControl.I.SetScoreSumChangeOn();
        RefreshDispatchValues();
        RefreshStarCanvas(false);
    }

    public void ChangeCamp(int camp)
    {
        var before = CampID;
        LevelControl.I.RemoveStarAllLine(this);
        CampID = camp;
        SetTowerObjColor(StarObj, camp);
        if (camp != before) OnTaken(before);
        RefreshStarCanvas(true);
        LevelControl.I.DealStarCampInfo();
    }

    /// <summary>Leaps, and bursts into its colour.</summary>
    public void Celebrate()
    {
        towerBase?.body?.Push(Leap);
        towerBase?.Burst(LevelControl.I.GetCampColor(CampID));
    }

    void OnTaken(int before)
    {
        Celebrate();
        var now = GameModule.Time.GetNowTimeLong();
        if (nextCampVoiceTime < now)
        {
            if (IsPlayers) GameModule.PlaySound(AudioDefine.occupy01);
            else if (before == LevelControl.I.PlayerCampID) GameModule.PlaySound(AudioDefine.occupy02);
        }
        nextCampVoiceTime = now + 1;
        if (IsPlayers && LevelControl.I.IsGuideLv) MsgDispatcher.SendMessage(Constant.Event.StarOccupy, this);
        if (IsPlayers && baseState == BaseState.Ice)
        {
            baseState = BaseState.Normal;
            GameModule.PlaySound(AudioDefine.iceAttack2);
            PlayIceEffect2();
        }
        else if (!IsPlayers && baseState is BaseState.Dizzy or BaseState.Rain or BaseState.Fire)
        {
            baseState = BaseState.Normal;
            SetDizzyEffectShow(false);
        }
        (inIceHeroSoldierHit, heroHitTimer) = (false, 0);
    }

    public override void ShipCollide(ShipEntity ship)
    {
        if (ship.CampID == CampID) towerBase?.body?.Push(Nudge);
        if (ScoreNum < ScoreMaxNum || ship.CampID != CampID) base.ShipCollide(ship);
        else if (--ship.Voyage < 1 || ship.StarIndexID == IndexID || !PassOn(ship)) ship.Clear(true);
    }

    /// <summary>A full tower sends friends on, along its lines in turn.</summary>
    bool PassOn(ShipEntity ship)
    {
        var lines = WayLineControl.I.GetStarAllLine(this);
        WayLineEntity? next = null;
        foreach (var line in lines)
            if (!WayLineEntityList.Contains(line))
            {
                next = line;
                break;
            }
        if (next == null) WayLineEntityList.Clear();
        if (lines.Count == 0) return false;
        next ??= lines[0];
        WayLineEntityList.Add(next);
        next.AddShip(this, ship);
        return true;
    }

    public override void GetSupportSoldier()
    {
        ScoreNum = Math.Clamp(ScoreNum + (IsPlayers ? SupportTroops : -SupportTroops), 0, ScoreMaxNum);
        towerBase?.body?.Push(IsPlayers ? Nudge : Blow);
        if (!IsPlayers) ShowEffect(SupportHitEffect);
        GameModule.PlaySound(IsPlayers ? AudioDefine.game_support_recover : AudioDefine.game_support_hit);
        ShowTroops();
    }

    public override ShipEntity GetShipEntity()
    {
        var soldier = starInfoCfg.ShipID;
        if (HeroType is not (0 or ReviverHero) && heroConfig != null && RandomHelper.RandomPercent(heroConfig.specialRate)) soldier = heroConfig.specialId;
        return Send(soldier, HeroType == ReviverHero);
    }

    public override void SetLineNum(int lines)
    {
        base.SetLineNum(lines);
        RefreshStarCanvas(false);
    }

    // The size that its troops give it.

    public void CheckGradeChange()
    {
        var now = GradeOf(ScoreNum);
        if (now == grade) return;
        if (now > grade)
        {
            var place = StartPos + Vector3.UnitY * EffectHeight;
            var top = Constant.SortingLayers.GetSortingLayersID(Constant.SortingLayers.Top);
            GameModule.Effect.Show(GrowsEffect, place, null, top, 1);
            GameModule.Effect.Show(ShinesEffect, place, null, top, -1);
            GameModule.PlaySound(AudioDefine.UpGrade);
            towerBase?.body?.Push(Leap);
        }
        grade = now;
        ShowGradeObjects();
    }

    void ShowGradeObjects()
    {
        if (heroGradeObjs.Length != 3) towerBase?.RefreshTowerGrade(grade);
        for (var i = 0; i < heroGradeObjs.Length; i++) heroGradeObjs[i].SetActive(i == grade);
    }

    public void InitBastionGrade() => ShowGradeObjects();

    // Its shape.

    void SetTowerMesh(StarInfoCfg cfg)
    {
        ShowHeroTower(HeroType == 0 ? null : GameControl.I.GetHeroTowerGO(HeroType));
        if (HeroType == 0) TakeShapes();
    }

    void TakeShapes()
    {
        // The second time for shapes that hadn't come yet.
        for (var i = 0; i < 2 && (LevelControl.I.go_attack_bastion == null || LevelControl.I.go_defense_bastion == null || LevelControl.I.go_general_bastion == null); i++)
            LevelControl.I.InitBaseTowerMesh();
        var shapes = towerType switch
        {
            Attack => LevelControl.I.attack_bastion_MeshFilters,
            Defense => LevelControl.I.defense_bastion_MeshFilters,
            General => LevelControl.I.general_bastion_MeshFilters,
            _ => [],
        };
        for (var i = 0; i < towerParts.Count && i < shapes.Length; i++) towerParts[i].Mesh = shapes[i].Mesh;
        foreach (var flag in towerBase?.flags ?? []) flag.SetActive(towerType == General);
    }

    void RestoreTowerMesh()
    {
        ShowHeroTower(null);
        TakeShapes();
        ShowGradeObjects();
    }

    /// <summary>In place of the plain tower.</summary>
    void ShowHeroTower(SceneObject? tower)
    {
        if (towerBase is not { tran_hero: { } place } parts) return;
        foreach (var old in place.Children) GameControl.I.RecycleHero(old);
        parts.tran_main?.SetActive(tower == null);
        parts.shade?.Object.SetActive(tower == null);
        place.SetActive(tower != null);
        heroGradeObjs = [];
        if (tower == null) return;
        tower.SetParent(place);
        tower.SetActive(true);
        (tower.LocalPosition, tower.LocalRotation, tower.LocalScale) = (Vector3.Zero, Quaternion.Identity, new(HeroSize));
        heroGradeObjs = [.. tower.Children.Take(3)];
        SetTowerObjColor(StarObj, CampID);
        ShowGradeObjects();
    }

    void SetTowerObjColor(SceneObject? tower, int camp)
    {
        var colour = LevelControl.I.GetCampColor(camp);
        foreach (var part in (tower?.GetAllBelow<MeshView>(inactiveToo: true)) ?? []) part.Colour = colour;
    }

    /// <summary>On some islands towers wear something for the season.</summary>
    public void RefreshTowerStyle(int sceneSkin)
    {
        var hat = sceneSkin is not (FirstHattedIsland or LastHattedIsland) ? -1 : towerType switch { Defense => 1, General => 2, _ => 0 };
        foreach (var size in towerBase?.towerObjs ?? [])
            for (var i = 0; i < HatsPerSize && i < size.Children.Count; i++) size.Children[i].SetActive(i == hat);
    }

    // A hero on it.

    public void SetTowerHeroType(int hero)
    {
        if (hero == 0) RestoreTowerMesh();
        else if (GameControl.I.GetHeroTower(hero) is { } tower)
        {
            heroConfig = GameModule.Config.dicHero.GetValueOrDefault(hero);
            ShowHeroTower(tower);
        }
    }

    /// <summary>Shows the hero under the finger, or leaves it there.</summary>
    public void PlaySelectedEffect(int hero, bool keep)
    {
        if (keep) HeroType = hero;
        SetTowerHeroType(hero);
    }

    /// <summary>The finger has gone on: its own hero comes back, unless that is taken off.</summary>
    public void CloseSelectedEffect(bool remove)
    {
        if (remove) HeroType = 0;
        SetTowerHeroType(HeroType);
    }

    // Effects.

    public override void SetTouched(bool touched)
    {
        if (towerBase?.body is { } body) body.IsHeld = touched;
    }

    public override void RefreshRainShow() =>
        go_rain?.SetActive(baseState == BaseState.Rain && IsPlayers || SkillControl.I.isInSkill3 && CampID > Constant.Global.PlayCampID);

    public override void PlayIceEffect()
    {
        base.PlayIceEffect();
        if (tran_ice == null || starInfoCfg.ShipID is < General or > Attack) return;
        tran_ice.SetLocalPositionX(iceLeft[starInfoCfg.ShipID - 1]);
        tran_ice.TweenScale(new Vector3(1, iceHeight[starInfoCfg.ShipID - 1, grade], 1), IceGrows).From(new(0.7f, 0, 0.7f)).SetEase(Ease.BackOut);
        ani_ice1?.SetActive(true);
        towerBase?.body?.Push(Blow);
    }

    public override void PlayIceEffect2()
    {
        base.PlayIceEffect2();
        ani_ice1?.SetActive(false);
        towerBase?.body?.Push(Nudge);
    }

    public void SetDizzyEffectShow(bool show)
    {
        if (dizzyEffectUid != 0) GameModule.Effect.Close(dizzyEffectUid);
        dizzyEffectUid = show ? GameModule.Effect.Show(DizzyEffect, StartPos, null, -1, -1) : 0;
    }

    // The label.

    public void RefreshStarCanvas(bool withColour)
    {
        if (StarCanva is not { IsActive: true } label)
        {
            StarCanva = null;
            return;
        }
        label.SetScoreNum(ScoreNum, IsMaxScore);
        label.SetLineNum(LineNum, LineMaxNum);
        if (withColour) label.SetShipType(LevelControl.I.GetCampColor(CampID), towerType);
    }

    public void SetTowerCanvas(StarCanvasEntity canvas)
    {
        StarCanva?.Clear();
        StarCanva = canvas;
        canvas.IniSetPos(StartPos + canvasOffset, StarObj?.LocalScale ?? Vector3.One, grade);
        RefreshStarCanvas(true);
    }

    public override void Clear()
    {
        if (StarObj != null)
        {
            SetDizzyEffectShow(false);
            RestoreTowerMesh();
        }
        base.Clear();
        StarCanva?.Clear();
        (StarCanva, towerBase, heroConfig) = (null, null, null);
        (IsAutoAddScore, addScoreTimer, drainTimer, baseState, grade) = (true, 0, 0, BaseState.Normal, 0);
    }
}
