namespace Proj_rivo;

/// <summary>A tower. It gains troops while it sends no soldiers. When it is full, it passes arriving soldiers on.</summary>
public sealed class Tower : StarEntity
{
    /// <summary>ID of the hero whose soldiers can be revived after a fight.</summary>
    const int ReviverHero = 5;
    const float Radius = 0.1f, BetweenLosses = 1;

    /// <summary>Offset of the label, which is at the tower's foot, because the colour of the roof shows the owner.</summary>
    static readonly Vector3 canvasOffset = new(0, 0, -0.17f);

    TowerLook? look;
    SceneObject? stones;
    float addScoreTime, addScoreTimer, drainTimer;
    long nextCampVoiceTime;

    public Tower() => (starType, StarRadius) = (StarType.Tower, Radius);

    public StarCanvasEntity? StarCanva { get; private set; }
    /// <summary>The <see cref="SoldierClass"/> of its soldiers, plus 10 if upgrades don't change the tower.</summary>
    public int towerType { get; private set; }
    /// <summary>Whether the tower may gain soldiers by itself.</summary>
    public bool IsAutoAddScore { get; set; } = true;
    /// <summary>Maximum number of troops in the tower's current stage.</summary>
    public int CurScoreMaxNum { get; private set; }
    /// <summary>The hero on the tower, or 0.</summary>
    public int HeroType { get; set; }

    Colour Colour => GameModule.Config.GetCampColor(CampID);

    public override void Init(int index, StarInfoCfg cfg)
    {
        base.Init(index, cfg);
        towerType = GameModule.Config.GetShipType(cfg.ShipID);
        (IsAutoAddScore, HeroType) = (true, 0);
        StarObj = GetTowerObj(CampID);
        if (StarObj?.Get<TowerBase>() is { } parts) SetParts(parts);
        RefreshStarCanvas(true);
        cfg.SetTransform(StarObj, 0, 0, 0);
        RefreshDispatchValues();
    }

    public SceneObject? GetTowerObj(int camp) => LevelControl.I.CreateCampModel(camp);

    void SetParts(TowerBase parts)
    {
        look = new(parts, SoldierClass.Find(SoldierClass.GetShownClassId(towerType)) ?? SoldierClass.General, GetGradeForTroops(ScoreNum));
        look.SetColour(Colour);
        (ps_ice1, ani_ice1, tran_ice, go_rain) = (parts.ps_ice1, parts.ani_ice1, parts.tran_ice, parts.go_rain);
        stones = parts.stones;
        (jx, boom, hz) = (parts.effect_jx, parts.effect_boom, parts.effect_hz);
        (arrow_red, arrow_blue) = (parts.arrow_red, parts.arrow_blue);
    }

    // Number of troops

    // tools/balance/star/StarModel.cs repeats the rules of towers for its simulated players. Change both together.
    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        ChangeScore(CampID, AdvanceTimerAndGetGrowth(elapse) - AdvanceTimerAndGetLoss(elapse), floorAtZero: true, toNeutral: false);
    }

    /// <summary>Advances the time until the tower gains a soldier. Returns 1 if it gains one in this frame, and 0 otherwise.</summary>
    int AdvanceTimerAndGetGrowth(float elapse)
    {
        if (LineNum > 0 || !IsAutoAddScore || baseState == BaseState.Ice || CampID == 0) return 0;
        addScoreTimer += elapse;
        if (addScoreTimer < addScoreTime) return 0;
        addScoreTimer -= addScoreTime;
        return 1;
    }

    int AdvanceTimerAndGetLoss(float elapse)
    {
        if (Status.LossPerSecond == 0) return 0;
        drainTimer += elapse;
        if (drainTimer < BetweenLosses) return 0;
        drainTimer -= BetweenLosses;
        return Status.LossPerSecond;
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
            // The attacker's surplus becomes the troops of the tower.
            ScoreNum = toNeutral ? 0 : Math.Min(-troops, ScoreMaxNum);
            ChangeCamp(toNeutral ? 0 : camp);
        }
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
        if (camp != before) ShowCaptureAndClearStatus(before);
        RefreshRainShow();
        RefreshStarCanvas(true);
        LevelControl.I.DealStarCampInfo();
    }

    void ShowCaptureAndClearStatus(int before)
    {
        var wasPlayers = before == Constant.Global.PlayCampID;
        Celebrate();
        if (wasPlayers) LevelControl.I.LastLost = this;
        PlayCaptureSound(wasPlayers);
        if (IsPlayers && LevelControl.I.IsGuideLv) MsgDispatcher.SendMessage(Constant.Event.StarOccupy, this);
        // Remove an effect that doesn't fit the new owner: ice only affects the player's enemies, and all other effects only the player.
        if (IsPlayers && baseState == BaseState.Ice)
        {
            Status = StatusEffect.None;
            GameModule.PlaySound(AudioDefine.iceAttack2);
        }
        else if (!IsPlayers && baseState != BaseState.Ice) Status = StatusEffect.None;
    }

    void PlayCaptureSound(bool wasPlayers)
    {
        var now = GameModule.Time.GetNowTimeLong();
        if (nextCampVoiceTime < now)
        {
            if (IsPlayers) GameModule.PlaySound(AudioDefine.occupy01);
            else if (wasPlayers) GameModule.PlaySound(AudioDefine.occupy02);
        }
        nextCampVoiceTime = now + 1;
    }

    public void Celebrate() => look?.Celebrate(Colour);

    // Soldiers

    public override void ShipCollide(ShipEntity ship)
    {
        if (ship.CampID == CampID) look?.Push(TowerLook.Nudge);
        if (ScoreNum < ScoreMaxNum || ship.CampID != CampID)
        {
            base.ShipCollide(ship);
            return;
        }
        // A full tower passes soldiers on, but not again and again, and not those whom it has sent itself.
        ship.Voyage--;
        if (!ship.HasVoyage || ship.StarIndexID == IndexID || !TrySendAlongNextLine(ship)) ship.Clear(true);
    }

    /// <summary>Sends a soldier on along the next of the tower's lines. Returns false if the tower has none.</summary>
    bool TrySendAlongNextLine(ShipEntity ship)
    {
        var lines = WayLineControl.I.GetStarAllLine(this);
        var next = FindLineUnusedThisRound(lines);
        if (next == null)
        {
            WayLineEntityList.Clear();
            if (lines.Count == 0) return false;
            next = lines[0];
        }
        WayLineEntityList.Add(next);
        next.AddShip(this, ship);
        return true;
    }

    WayLineEntity? FindLineUnusedThisRound(List<WayLineEntity> lines)
    {
        foreach (var line in lines)
            if (!WayLineEntityList.Contains(line)) return line;
        return null;
    }

    public override ShipEntity GetShipEntity()
    {
        var soldier = starInfoCfg.ShipID;
        // Tables can also contain a hero 0, but here 0 means that the tower has none.
        if (HeroType is not (0 or ReviverHero) && GameModule.Config.dicHero.TryGetValue(HeroType, out var hero)
            && RandomHelper.RandomPercent(hero.specialRate)) soldier = hero.specialId;
        return CreateSoldierOfCamp(soldier, canRevive: HeroType == ReviverHero);
    }

    public override void SetLineNum(int lines)
    {
        base.SetLineNum(lines);
        RefreshStarCanvas(false);
    }

    // Appearance

    /// <summary>Updates the size of the tower to the number of troops.</summary>
    public void CheckGradeChange()
    {
        var grade = GetGradeForTroops(ScoreNum);
        if (look != null && grade != look.Grade) look.ChangeGrade(grade, StartPos + Vector3.UnitY * EffectHeight);
    }

    /// <summary>Shows or hides the tower and its label. A tower that appears ends the lines that it blocks.</summary>
    public void SetVisible(bool visible)
    {
        StarCanva?.CanvaUI?.SetActive(visible);
        if (visible) look?.Appear(WayLineControl.I.RemoveBlockedLines);
        else look?.Hide();
    }

    [KnownOutside] public void InitBastionGrade() => look?.ShowCurrentGrade();

    /// <summary>Shows the seasonal decoration of the islands' skin.</summary>
    public void RefreshTowerStyle(int sceneSkin) => look?.ShowDecoration(sceneSkin);

    // Heroes

    /// <summary>Shows the tower of this hero, or the plain tower for 0.</summary>
    public void SetTowerHeroType(int hero)
    {
        if (hero == 0) look?.ShowPlainTower();
        else if (GameControl.I.GetHeroTower(hero) is { } tower) look?.ShowHeroTower(tower, Colour);
    }

    /// <summary>Shows a hero on the tower: permanently if `keep` is true, and otherwise while the hero's card is dragged over it.</summary>
    public void PlaySelectedEffect(int hero, bool keep)
    {
        if (keep) HeroType = hero;
        SetTowerHeroType(hero);
    }

    /// <summary>Shows the tower's own hero again after another one was dragged over it. If `remove` is true, removes the hero instead.</summary>
    public void CloseSelectedEffect(bool remove)
    {
        if (remove) HeroType = 0;
        SetTowerHeroType(HeroType);
    }

    // Effects

    public override void SetTouched(bool touched) => look?.SetHeld(touched);

    public override void RefreshRainShow()
    {
        go_rain?.SetActive(baseState == BaseState.Rain && IsPlayers);
        stones?.SetActive(SkillControl.I.isInSkill3 && IsComputers);
    }

    protected override void OnStatusChanged(BaseState before)
    {
        base.OnStatusChanged(before);
        SetDizzyEffectShow(baseState == BaseState.Dizzy);
    }

    public override void PlayIceEffect()
    {
        base.PlayIceEffect();
        look?.ShowIce();
    }

    public override void PlayIceEffect2()
    {
        base.PlayIceEffect2();
        look?.HideIce();
    }

    public void SetDizzyEffectShow(bool show) => look?.ShowDizzy(show, StartPos);

    // Label

    public void RefreshStarCanvas(bool withColour)
    {
        if (StarCanva is not { IsActive: true } label)
        {
            StarCanva = null;
            return;
        }
        label.SetScoreNum(ScoreNum, IsMaxScore);
        label.SetLineNum(LineNum, LineMaxNum);
        if (!withColour) return;
        label.SetShipType(Colour, SoldierClass.GetShownClassId(towerType));
        label.SetNumberFrameByOwnership(CampID != 0);
    }

    public void SetTowerCanvas(StarCanvasEntity canvas)
    {
        StarCanva?.Clear();
        StarCanva = canvas;
        canvas.IniSetPos(StartPos + canvasOffset, StarObj?.LocalScale ?? Vector3.One, look?.Grade ?? 0);
        RefreshStarCanvas(true);
    }

    /// <summary>Hides the label if a lesson hides the tower.</summary>
    public void HideLabelIfHidden()
    {
        if (look is { IsVisible: false }) StarCanva?.CanvaUI?.SetActive(false);
    }

    public override void Clear()
    {
        look?.Reset();
        base.Clear();
        StarCanva?.Clear();
        (StarCanva, look) = (null, null);
        (IsAutoAddScore, addScoreTimer, drainTimer) = (true, 0, 0);
    }
}
