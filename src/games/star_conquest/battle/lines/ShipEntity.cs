namespace Proj_rivo;

/// <summary>A soldier. The objects are reused for later soldiers.</summary>
public sealed class ShipEntity
{
    /// <summary>IDs of special soldiers in the table: frost guards, heavy ones with a speed of their own, and revived ones.</summary>
    public const int FrostId = 21, HeavyId = 23, RevivedId = 25;

    const string Role = "Role";
    const int Walks = 0, Falls = 1;
    const int RevivalEffect = 308;
    const float FallTime = 0.833f, FallWidth = 0.1f, RiseTime = 1, GroundDepth = 0.5f;
    static readonly Vector3 BesideLine = new(0, 0.015f, 0.07f);

    float pathLength;
    Animator? animator;
    bool canRevive;

    public bool IsActive { get; private set; }
    /// <summary>Index of the tower that has sent the soldier.</summary>
    public int StarIndexID;
    /// <summary>ID of the soldier's row in <see cref="ShipConfig"/>.</summary>
    public int soldierId { get; private set; }
    public int CampID { get; private set; }
    /// <summary>
    /// Values from the soldier's row in <see cref="ShipConfig"/>. Fights lower the health, and full towers that pass him on lower the voyage.
    /// </summary>
    public int HP, Attack, Occupy, Reinforce, Voyage;
    public SceneObject? ShipObj { get; private set; }
    public Vector3 StartPos { get; private set; }
    public Vector3 EndPos { get; private set; }
    /// <summary>Whether the soldier stays at his position.</summary>
    public bool isFixed;

    public bool IsPlayers => CampID == Constant.Global.PlayCampID;
    public Vector3 ShipObjPos => ShipObj?.Position ?? default;
    public bool HasVoyage => Voyage > 0;
    public bool IsArriveStar => riseLeft <= 0 && pathLength <= Vector3.Distance(StartPos, ShipObjPos);

    public void Init(int soldierId, int camp, bool canRevive)
    {
        (this.soldierId, CampID, this.canRevive, isFixed) = (soldierId, camp, canRevive, false);
        (isFalling, riseLeft) = (false, 0);
        var row = GameModule.Config.GetShipConfig(soldierId);
        if (row != null)
        {
            HP = row.hp;
            Attack = row.attack;
            Occupy = row.occupy;
            Reinforce = row.reinforce;
            Voyage = row.voyage;
        }
        ShipObj = LevelControl.I.GetSoldierObj(row?.shipType ?? 0, camp);
        if (ShipObj != null) ShipObj.LocalScale = ConfigMgr.shipScale;
        animator = ShipObj?.GetInDescendants<Animator>();
        IsActive = true;
    }

    /// <summary>Moves the soldier to the start of his way.</summary>
    public void InitPosInfo(Vector3 from, Vector3 to)
    {
        (StartPos, EndPos) = (from + BesideLine, to + BesideLine);
        pathLength = Vector3.Distance(StartPos, EndPos);
        if (ShipObj == null) return;
        ShipObj.Position = StartPos;
        ShipObj.LookAt(EndPos);
    }

    /// <summary>Moves the soldier by a step along his own axes, but not beyond the end of his way.</summary>
    public void MoveTo(Vector3 step)
    {
        if (riseLeft > 0) UpdateRise();
        if (isFixed || IsArriveStar) return;
        if (soldierId == HeavyId) step *= SkillControl.I.moveSpeed_stone;
        ShipObj?.Move(step);
    }

    /// <summary>Lets two soldiers exchange blows until one of them, or both, have no health left.</summary>
    public void Fight(ShipEntity other)
    {
        // Skip the loop for two soldiers without an attack: they would fight forever.
        var canEnd = Attack > 0 || other.Attack > 0;
        while (canEnd && HP > 0 && other.HP > 0)
        {
            HP -= other.Attack;
            other.HP -= Attack;
        }
        if (IsPlayers || other.IsPlayers) GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.HitShip);
        WayLineControl.I.ShowSparks((ShipObjPos + other.ShipObjPos) / 2);
    }

    /// <summary>Removes the soldier, at once or after he has fallen to the ground. Some soldiers can be revived on the line on which they fell.</summary>
    public void Clear(bool immediate, WayLineEntity? line = null)
    {
        if (immediate || ShipObj == null) Remove();
        else if (!isFalling) StartDeathFall(line);
    }

    void Remove()
    {
        if (animator is { IsAlive: true } && animator.GetParameter(Role) != Walks) animator.SetParameter(Role, Walks);
        ShipObj?.SetActive(false);
        (ShipObj, animator, IsActive, isFalling) = (null, null, false, false);
    }

    // Falling and rising. Hundreds of soldiers fall in a battle, so tweens would create too much garbage

    bool isFalling;
    float fallLeft, riseLeft;
    Vector3 fellAt, slide;
    WayLineEntity? fellOn;

    void StartDeathFall(WayLineEntity? line)
    {
        (isFalling, fallLeft, fellAt, fellOn) = (true, FallTime, ShipObjPos, line);
        slide = new Vector3(Utils.Random(-FallWidth, FallWidth), 0, Utils.Random(-FallWidth, FallWidth)) / FallTime;
        animator?.SetParameter(Role, Falls);
        WayLineControl.I.AddFallingSoldier(this);
    }

    /// <summary>Advances the fall. Returns false once it is over.</summary>
    public bool UpdateDeathFall(float elapse)
    {
        if (!isFalling) return false;
        ShipObj?.Move(slide * MathF.Min(elapse, fallLeft));
        fallLeft -= elapse;
        if (fallLeft > 0) return true;
        Remove();
        if (canRevive && fellOn is { IsActive: true } line && RandomHelper.RandomPercent((int)SkillControl.I.rate_changeDead))
        {
            GameModule.Effect.Show(RevivalEffect, fellAt);
            line.AddDeadShip(CampID, StarIndexID, fellAt, EndPos);
        }
        fellOn = null;
        return false;
    }

    /// <summary>Moves the soldier below the ground, from which he rises before he walks.</summary>
    public void StartRising()
    {
        (isFixed, riseLeft) = (true, RiseTime);
        ApplyDepth();
    }

    void UpdateRise()
    {
        riseLeft = MathF.Max(0, riseLeft - WayLineControl.I.GameTimeScale);
        isFixed = riseLeft > 0;
        ApplyDepth();
    }

    void ApplyDepth()
    {
        if (ShipObj != null) ShipObj.Position = StartPos - new Vector3(0, riseLeft / RiseTime * GroundDepth, 0);
    }
}
