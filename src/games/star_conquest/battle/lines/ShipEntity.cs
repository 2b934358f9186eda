namespace Proj_rivo;

/// <summary>A soldier on its way. The records are used again and again.</summary>
public sealed class ShipEntity
{
    /// <summary>Who freezes a tower that he hits, who slows down for his weight, and who comes back from the ground.</summary>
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
    /// <summary>The tower that sent it.</summary>
    public int StarIndexID;
    public int soldierId { get; private set; }
    public int CampID { get; private set; }
    public int HP, Attack, Occupy, Reinforce, Voyage;
    public SceneObject? ShipObj { get; private set; }
    public Vector3 StartPos { get; private set; }
    public Vector3 EndPos { get; private set; }
    /// <summary>It doesn't walk.</summary>
    public bool isFixed;

    public Vector3 ShipObjPos => ShipObj?.Position ?? default;
    [KnownOutside] public bool HasVoyage => Voyage > 0;
    public bool IsArriveStar => riseLeft <= 0 && pathLength <= Vector3.Distance(StartPos, ShipObjPos);

    public void Init(int soldierId, int camp, bool canRevive)
    {
        (this.soldierId, CampID, this.canRevive, isFixed) = (soldierId, camp, canRevive, false);
        (isFalling, riseLeft) = (false, 0);
        var row = GameModule.Config.GetShipConfig(soldierId);
        if (row != null) (HP, Attack, Occupy, Reinforce, Voyage) = (row.hp, row.attack, row.occupy, row.reinforce, row.voyage);
        ShipObj = LevelControl.I.GetSoldierObj(row?.shipType ?? 0, camp);
        if (ShipObj != null) ShipObj.LocalScale = ConfigMgr.shipScale;
        animator = ShipObj?.GetInDescendants<Animator>();
        IsActive = true;
    }

    public void InitPosInfo(Vector3 from, Vector3 to)
    {
        (StartPos, EndPos) = (from + BesideLine, to + BesideLine);
        pathLength = Vector3.Distance(StartPos, EndPos);
        if (ShipObj == null) return;
        ShipObj.Position = StartPos;
        ShipObj.LookAt(EndPos);
    }

    /// <summary>Along its own axes. Who has to wait at the end of the way stays there.</summary>
    public void MoveTo(Vector3 step)
    {
        if (riseLeft > 0) Rise();
        if (isFixed || IsArriveStar) return;
        if (soldierId == HeavyId) step *= SkillControl.I.moveSpeed_stone;
        ShipObj?.Move(step);
    }

    /// <summary>Takes it away at once, or lets it fall first. Who falls on a line may stand up again there.</summary>
    public void Clear(bool immediate, WayLineEntity? line = null)
    {
        if (immediate || ShipObj == null) Leave();
        else if (!isFalling) Fall(line);
    }

    void Leave()
    {
        if (animator is { IsAlive: true } && animator.GetNumber(Role) != Walks) animator.SetNumber(Role, Walks);
        ShipObj?.SetActive(false);
        (ShipObj, animator, IsActive, isFalling) = (null, null, false, false);
    }

    // Falling and standing up. No tweens: hundreds fall in a battle.

    bool isFalling;
    float fallLeft, riseLeft;
    Vector3 fellAt, slide;
    WayLineEntity? fellOn;

    void Fall(WayLineEntity? line)
    {
        (isFalling, fallLeft, fellAt, fellOn) = (true, FallTime, ShipObjPos, line);
        slide = new Vector3(Utils.Random(-FallWidth, FallWidth), 0, Utils.Random(-FallWidth, FallWidth)) / FallTime;
        animator?.SetNumber(Role, Falls);
        WayLineControl.I.KeepFalling(this);
    }

    /// <summary>False when it has gone.</summary>
    public bool UpdateFall(float elapse)
    {
        if (!isFalling) return false;
        ShipObj?.Move(slide * MathF.Min(elapse, fallLeft));
        fallLeft -= elapse;
        if (fallLeft > 0) return true;
        Leave();
        if (canRevive && fellOn is { IsActive: true } line) Revive(line);
        fellOn = null;
        return false;
    }

    void Revive(WayLineEntity line)
    {
        canRevive = false;
        if (!RandomHelper.RandomPercent((int)SkillControl.I.rate_changeDead)) return;
        GameModule.Effect.Show(RevivalEffect, fellAt, null, -1, -1);
        line.AddDeadShip(CampID, StarIndexID, fellAt, EndPos);
    }

    /// <summary>Comes out of the ground before it walks.</summary>
    public void BeginRise()
    {
        (isFixed, riseLeft) = (true, RiseTime);
        ShowDepth();
    }

    void Rise()
    {
        riseLeft = MathF.Max(0, riseLeft - WayLineControl.I.GameTimeScale);
        isFixed = riseLeft > 0;
        ShowDepth();
    }

    void ShowDepth()
    {
        if (ShipObj != null) ShipObj.Position = StartPos - new Vector3(0, riseLeft / RiseTime * GroundDepth, 0);
    }
}
