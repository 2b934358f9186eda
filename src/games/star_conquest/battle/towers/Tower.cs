namespace Proj_rivo;

/// <summary>A tower: grows troops while it sends none, changes hands, and passes soldiers on when it is full.</summary>
public sealed class Tower : StarEntity
{
    const int ReviverHero = 5;
    const float LinesBeginAt = 0.1f, BetweenLosses = 1;

    /// <summary>At the foot: roofs tell whose a tower is.</summary>
    static readonly Vector3 canvasOffset = new(0, 0, -0.17f);

    TowerLook? look;
    SceneObject? stones;
    HeroConfig? heroConfig;
    float addScoreTime, addScoreTimer, drainTimer;
    long nextCampVoiceTime;

    public Tower() => (starType, StarRadius) = (StarType.Tower, LinesBeginAt);

    public StarCanvasEntity? StarCanva { get; private set; }
    /// <summary>Its <see cref="SoldierClass"/>.</summary>
    public int towerType { get; private set; }
    public bool IsAutoAddScore { get; set; } = true;
    public int CurScoreMaxNum { get; private set; }
    /// <summary>The hero on it, 0 without one.</summary>
    public int HeroType { get; set; }

    Colour Colour => LevelControl.I.GetCampColor(CampID);
    bool IsPlayers => CampID == LevelControl.I.PlayerCampID;

    public override void Init(int index, StarInfoCfg cfg)
    {
        base.Init(index, cfg);
        towerType = GameModule.Config.GetShipType(cfg.ShipID);
        (IsAutoAddScore, HeroType) = (true, 0);
        StarObj?.SetActive(false);
        StarObj = GetTowerObj(CampID);
        if (StarObj?.Get<TowerBase>() is { } parts) TakeParts(parts);
        RefreshStarCanvas(true);
        cfg.SetTransform(StarObj, 0, 0, 0);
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
        look = new(parts, towerType, GradeOf(ScoreNum));
        look.SetColour(Colour);
        (ps_ice1, ani_ice1, tran_ice, go_rain) = (parts.ps_ice1, parts.ani_ice1, parts.tran_ice, parts.go_rain);
        stones = parts.stones;
        (jx, boom, hz) = (parts.effect_jx, parts.effect_boom, parts.effect_hz);
        (arrow_red, arrow_blue) = (parts.arrow_red, parts.arrow_blue);
        arrow_red?.SetActive(false);
        arrow_blue?.SetActive(false);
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
            look?.Push(TowerLook.Blow);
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
        look?.SetColour(Colour);
        if (camp != before) OnTaken(before);
        RefreshRainShow();
        RefreshStarCanvas(true);
        LevelControl.I.DealStarCampInfo();
    }

    public void Celebrate() => look?.Celebrate(Colour);

    void OnTaken(int before)
    {
        Celebrate();
        if (before == LevelControl.I.PlayerCampID) LevelControl.I.LastLost = this;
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
        if (ship.CampID == CampID) look?.Push(TowerLook.Nudge);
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

    [KnownOutside] public void InitBastionGrade() => look?.ShowGrade();

    public override void GetSupportSoldier()
    {
        ScoreNum = Math.Clamp(ScoreNum + (IsPlayers ? SupportTroops : -SupportTroops), 0, ScoreMaxNum);
        look?.Push(IsPlayers ? TowerLook.Nudge : TowerLook.Blow);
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
        var grade = GradeOf(ScoreNum);
        if (look != null && grade != look.Grade) look.ChangeGrade(grade, StartPos + Vector3.UnitY * EffectHeight);
    }

    /// <summary>On some islands towers wear something for the season.</summary>
    public void RefreshTowerStyle(int sceneSkin) => look?.Dress(sceneSkin);

    // A hero on it.

    public void SetTowerHeroType(int hero)
    {
        if (hero == 0) look?.ShowPlain();
        else if (GameControl.I.GetHeroTower(hero) is { } tower)
        {
            heroConfig = GameModule.Config.dicHero.GetValueOrDefault(hero);
            look?.ShowHero(tower, Colour);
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

    public override void SetTouched(bool touched) => look?.SetHeld(touched);

    public override void RefreshRainShow()
    {
        go_rain?.SetActive(baseState == BaseState.Rain && IsPlayers);
        stones?.SetActive(SkillControl.I.isInSkill3 && CampID > Constant.Global.PlayCampID);
    }

    public override void PlayIceEffect()
    {
        base.PlayIceEffect();
        look?.Freeze();
    }

    public override void PlayIceEffect2()
    {
        base.PlayIceEffect2();
        look?.Thaw();
    }

    public void SetDizzyEffectShow(bool show) => look?.ShowDizzy(show, StartPos);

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
        canvas.IniSetPos(StartPos + canvasOffset, StarObj?.LocalScale ?? Vector3.One, look?.Grade ?? 0);
        RefreshStarCanvas(true);
    }

    public override void Clear()
    {
        SetDizzyEffectShow(false);
        look?.ShowPlain();
        base.Clear();
        StarCanva?.Clear();
        (StarCanva, look, heroConfig) = (null, null, null);
        (IsAutoAddScore, addScoreTimer, drainTimer, baseState) = (true, 0, 0, BaseState.Normal);
    }
}
