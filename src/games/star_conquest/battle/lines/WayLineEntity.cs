namespace Proj_rivo;

/// <summary>The straight way between two towers. Each of them can send soldiers along it to the other one.</summary>
public sealed class WayLineEntity
{
    /// <summary>Which tower sends: none, the one with the lower index, the one with the higher index, or both.</summary>
    public enum WayArrowEnum { None, ArrowUp, ArrowDown, ArrowBoth }

    static readonly StarEntity[] sortedPair = new StarEntity[2];

    /// <summary>The two directions of the line, that of the tower with the lower index first. Empty while the line isn't in use.</summary>
    Lane[] lanes = [];

    /// <summary>The visible line, or null while no tower sends.</summary>
    public SceneObject? WayLineObj { get; private set; }
    public bool IsActive => lanes.Length > 0;
    public float LineLength { get; private set; }

    public WayArrowEnum ArrowEnum => lanes is not [var up, var down] ? WayArrowEnum.None : (up.IsOpen, down.IsOpen) switch
    {
        (true, true) => WayArrowEnum.ArrowBoth,
        (true, false) => WayArrowEnum.ArrowUp,
        (false, true) => WayArrowEnum.ArrowDown,
        _ => WayArrowEnum.None,
    };

    public void Init(StarEntity a, StarEntity b)
    {
        var pair = GetSoltStarEntityArray(a, b);
        lanes = [new(pair[0], pair[1], keepsOrder: true), new(pair[1], pair[0], keepsOrder: false)];
        LineLength = Vector3.Distance(a.StartPos, b.StartPos);
    }

    public void Clear()
    {
        foreach (var lane in lanes) lane.Clear();
        lanes = [];
        HideLine();
    }

    /// <summary>Returns the tower with the lower index first. The next call overwrites the array.</summary>
    public static StarEntity[] GetSoltStarEntityArray(StarEntity a, StarEntity b)
    {
        (sortedPair[0], sortedPair[1]) = a.IndexID < b.IndexID ? (a, b) : (b, a);
        return sortedPair;
    }

    [KnownOutside] public static WayArrowEnum GetStarArrowEnum(StarEntity from, StarEntity to) =>
        from.IndexID < to.IndexID ? WayArrowEnum.ArrowUp : WayArrowEnum.ArrowDown;

    // Towers

    Lane? FindLaneFrom(StarEntity sender)
    {
        foreach (var lane in lanes)
            if (lane.Sender == sender) return lane;
        return null;
    }

    public bool IsContainStar(StarEntity star) => FindLaneFrom(star) != null;
    public bool IsContainTheseStars(StarEntity a, StarEntity b) => FindLaneFrom(a)?.Receiver == b;
    /// <summary>Returns whether this tower sends along the line.</summary>
    public bool IsFromThisStar(StarEntity star) => FindLaneFrom(star) is { IsOpen: true };
    public StarEntity? GetOtherStarEntity(StarEntity star) => FindLaneFrom(star)?.Receiver;

    /// <summary>Returns the tower at the other end of the line, or null if no soldiers are sent in the direction that `from` selects.</summary>
    /// <param name="from">True if this tower must be the sender, false if it must be the receiver.</param>
    public StarEntity? GetStarEntity(StarEntity star, bool from) =>
        GetOtherStarEntity(star) is { } other && IsFromThisStar(from ? star : other) ? other : null;

    public bool IsOwnGameObject(SceneObject target) => WayLineObj is { IsActive: true } && WayLineObj == target;

    // Opening and closing

    /// <summary>Lets a tower send to the other one. Between towers of the same camp, this ends the opposite direction.</summary>
    public bool AddLine(StarEntity from, StarEntity to) => Open(from, to, turnsAround: true);

    /// <summary>Like <see cref="AddLine"/>, but fails if the towers belong to the same camp and the other one is sending.</summary>
    public bool AddActiveLine(StarEntity from, StarEntity to) => IsContainTheseStars(from, to) && Open(from, to, turnsAround: false);

    bool Open(StarEntity from, StarEntity to, bool turnsAround)
    {
        if (FindLaneFrom(from) is not { IsOpen: false } lane || FindLaneFrom(to) is not { } opposite) return false;
        if (opposite.IsOpen && from.CampID == to.CampID)
        {
            if (!turnsAround) return false;
            opposite.IsOpen = false;
        }
        lane.IsOpen = true;
        OnDirectionsChanged();
        if (IsPlayerTowerInLesson(from)) MsgDispatcher.SendMessage(Constant.Event.LineAdd, this, from);
        return true;
    }

    /// <summary>Stops a tower from sending soldiers along the line. Those on the way continue.</summary>
    public void RemoveLine(StarEntity star)
    {
        if (FindLaneFrom(star) is not { IsOpen: true } lane) return;
        lane.IsOpen = false;
        OnDirectionsChanged();
        if (IsPlayerTowerInLesson(star)) MsgDispatcher.SendMessage(Constant.Event.LineCut, star);
    }

    /// <summary>Stops the towers of a camp from sending soldiers along the line.</summary>
    public void RemoveLine(int camp)
    {
        foreach (var lane in lanes)
            if (lane.Sender.CampID == camp) RemoveLine(lane.Sender);
    }

    /// <summary>Stops both towers from sending soldiers along the line if something is in the way.</summary>
    public void RemoveLineIfBlocked()
    {
        if (ArrowEnum == WayArrowEnum.None || !WayLineControl.I.IsPathBlocked(lanes[0].Sender, lanes[0].Receiver)) return;
        foreach (var lane in lanes) RemoveLine(lane.Sender);
    }

    static bool IsPlayerTowerInLesson(StarEntity sender) => LevelControl.I.IsGuideLv && sender.IsPlayers;

    void OnDirectionsChanged()
    {
        HideLine();
        var isBoth = ArrowEnum == WayArrowEnum.ArrowBoth;
        foreach (var lane in lanes)
        {
            if (lane.IsOpen) WayLineObj ??= WayLineControl.I.GetLineObj(lane.Sender, lane.Receiver, isBoth);
            WayLineControl.I.SetStarLineNum(lane.Sender);
        }
    }

    void HideLine()
    {
        WayLineObj?.SetActive(false);
        WayLineObj = null;
    }

    // Soldiers

    public void Updata(float elapse, float realElapse)
    {
        if (lanes is not [var up, var down]) return;
        up.SendDueSoldiers(elapse);
        down.SendDueSoldiers(elapse);
        var step = WayLineControl.I.SoldierMoveUnit;
        up.MoveSoldiers(step, step * WayLineControl.I.EnemyPace);
        down.MoveSoldiers(step, step * WayLineControl.I.EnemyPace);
        up.DeliverArrivedSoldiers();
        down.DeliverArrivedSoldiers();
        up.FightOncomingSoldiers(down, this);
        up.RemoveEmptyEntries();
        down.RemoveEmptyEntries();
    }

    /// <summary>Sends a soldier from this tower, or removes the soldier if the tower no longer sends along the line.</summary>
    public void AddShip(StarEntity star, ShipEntity ship)
    {
        if (FindLaneFrom(star) is { IsOpen: true } lane) lane.Add(ship);
        else ship.Clear(true);
    }

    /// <summary>Lets a fallen soldier rise out of the ground and continue his way.</summary>
    public void AddDeadShip(int camp, int starIndex, Vector3 from, Vector3 to)
    {
        if (lanes is not [var up, var down]) return;
        var ship = LevelControl.I.GetEmptyShipEntity(ShipEntity.RevivedId, camp, false);
        ship.StarIndexID = starIndex;
        ship.InitPosInfo(from, to);
        ship.StartRising();
        var isUp = Vector3.DistanceSquared(to, up.Receiver.StartPos) < Vector3.DistanceSquared(to, down.Receiver.StartPos);
        (isUp ? up : down).AddWalkingSoldier(ship);
    }

    public void RemoveEnemySoldier()
    {
        foreach (var lane in lanes) lane.RemoveEnemySoldiers();
    }
}
