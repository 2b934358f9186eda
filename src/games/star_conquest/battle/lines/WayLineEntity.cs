namespace Proj_rivo;

/// <summary>The way between two towers, and the soldiers on it.</summary>
public sealed class WayLineEntity
{
    /// <summary>Who sends: nobody, the first tower, the second, or both.</summary>
    public enum WayArrowEnum { None, ArrowUp, ArrowDown, ArrowBoth }

    const float FollowerDelay = 0.1f;

    static readonly StarEntity[] sortedPair = new StarEntity[2];

    StarEntity? starA, starB;
    float timerA, timerB;
    float rateA, rateB;
    readonly List<ShipEntity?> shipsAB = [], shipsBA = [];
    /// <summary>The second and third soldiers of a lucky draw.</summary>
    readonly List<(StarEntity Star, float Wait)> followers = [];

    public SceneObject? WayLineObj { get; private set; }
    public bool IsActive { get; private set; }
    public WayArrowEnum ArrowEnum { get; private set; }
    public float LineLength { get; private set; }

    public void Init(StarEntity a, StarEntity b)
    {
        var pair = GetSoltStarEntityArray(a, b);
        (starA, starB, IsActive) = (pair[0], pair[1], true);
        SetArrow(WayArrowEnum.None);
        LineLength = Vector3.Distance(a.StartPos, b.StartPos);
    }

    public void Clear()
    {
        IsActive = false;
        SetArrow(WayArrowEnum.None);
        ClearShips(shipsAB, ref timerA);
        ClearShips(shipsBA, ref timerB);
        followers.Clear();
        (starA, starB) = (null, null);
    }

    static void ClearShips(List<ShipEntity?> ships, ref float timer)
    {
        timer = 0;
        foreach (var ship in ships) ship?.Clear(true);
        ships.Clear();
    }

    // Who sends.

    /// <summary>The lower number first. The array is written again by the next call.</summary>
    public static StarEntity[] GetSoltStarEntityArray(StarEntity a, StarEntity b)
    {
        (sortedPair[0], sortedPair[1]) = a.IndexID < b.IndexID ? (a, b) : (b, a);
        return sortedPair;
    }

    public static WayArrowEnum GetStarArrowEnum(StarEntity from, StarEntity to) =>
        from.IndexID < to.IndexID ? WayArrowEnum.ArrowUp : WayArrowEnum.ArrowDown;

    /// <summary>Between towers of one camp the new direction takes the place of the other one.</summary>
    public bool AddLine(StarEntity from, StarEntity to) => Add(from, to, turnsAround: true);

    /// <summary>Like <see cref="AddLine"/>, but a line of its own camp isn't turned around.</summary>
    public bool AddActiveLine(StarEntity from, StarEntity to) => IsContainTheseStars(from, to) && Add(from, to, turnsAround: false);

    bool Add(StarEntity from, StarEntity to, bool turnsAround)
    {
        var wanted = GetStarArrowEnum(from, to);
        if (ArrowEnum == wanted || ArrowEnum == WayArrowEnum.ArrowBoth) return false;
        if (ArrowEnum == WayArrowEnum.None) SetArrow(wanted);
        else if (from.CampID != to.CampID) SetArrow(WayArrowEnum.ArrowBoth);
        else if (turnsAround) SetArrow(wanted);
        else return false;
        if (IsLesson(from)) MsgDispatcher.SendMessage(Constant.Event.LineAdd, this, from);
        return true;
    }

    /// <summary>Soldiers on the way walk on.</summary>
    public void RemoveLine(StarEntity star)
    {
        if (!IsFromThisStar(star)) return;
        SetArrow(ArrowEnum != WayArrowEnum.ArrowBoth ? WayArrowEnum.None : star == starA ? WayArrowEnum.ArrowDown : WayArrowEnum.ArrowUp);
        if (IsLesson(star)) MsgDispatcher.SendMessage(Constant.Event.LineCut, star);
    }

    public void RemoveLine(int camp)
    {
        if (starA is { } a && a.CampID == camp) RemoveLine(a);
        if (starB is { } b && b.CampID == camp) RemoveLine(b);
    }

    static bool IsLesson(StarEntity sender) => LevelControl.I.IsGuideLv && sender.CampID == Constant.Global.PlayCampID;

    void SetArrow(WayArrowEnum arrow)
    {
        ArrowEnum = arrow;
        WayLineObj?.SetActive(false);
        WayLineObj = null;
        if (starA == null || starB == null) return;
        if (arrow != WayArrowEnum.None)
        {
            var (sender, receiver) = arrow == WayArrowEnum.ArrowDown ? (starB, starA) : (starA, starB);
            WayLineObj = WayLineControl.I.GetLineObj(sender, receiver, arrow == WayArrowEnum.ArrowBoth);
        }
        WayLineControl.I.SetStarLineNum(starA);
        WayLineControl.I.SetStarLineNum(starB);
    }

    // Questions.

    public bool IsContainTheseStars(StarEntity a, StarEntity b) => IsActive && (a == starA && b == starB || a == starB && b == starA);
    public bool IsContainStar(StarEntity star) => IsActive && (star == starA || star == starB);

    public bool IsFromThisStar(StarEntity star) => IsActive && ArrowEnum switch
    {
        WayArrowEnum.ArrowUp => star == starA,
        WayArrowEnum.ArrowDown => star == starB,
        WayArrowEnum.ArrowBoth => star == starA || star == starB,
        _ => false,
    };

    public bool IsOwnGameObject(SceneObject target) => IsActive && WayLineObj is { IsActive: true } && WayLineObj == target;

    /// <summary>The other end, when the line sends from this star, or to it.</summary>
    public StarEntity? GetStarEntity(StarEntity star, bool from) =>
        GetOtherStarEntity(star) is { } other && IsFromThisStar(from ? star : other) ? other : null;

    public StarEntity? GetOtherStarEntity(StarEntity star) => star == starA ? starB : star == starB ? starA : null;

    // Soldiers.

    public void Updata(float elapse, float realElapse)
    {
        if (!IsActive) return;
        UpdateSpawn(elapse);
        if (shipsAB.Count == 0 && shipsBA.Count == 0) return;
        MoveShips();
        UpdateArrivalAndFights();
    }

    void UpdateSpawn(float elapse)
    {
        SendFollowers(elapse);
        Spawn(starA!, ref timerA, ref rateA, elapse);
        Spawn(starB!, ref timerB, ref rateB, elapse);
    }

    void Spawn(StarEntity star, ref float timer, ref float rate, float elapse)
    {
        if (!IsFromThisStar(star) || star.baseState == BaseState.Ice) return;
        rate = UpgradeControl.I.GetSpawnRate(star);
        timer += elapse;
        if (timer <= star.SpawnTime / rate) return;
        timer = 0;
        SpawnFrom(star);
    }

    void SpawnFrom(StarEntity star)
    {
        if (star is not Tower tower) return;
        var count = UpgradeControl.I.GetSpawnNum(tower.towerType, tower.CampID != LevelControl.I.PlayerCampID);
        if (count > 0) AddShip(star, star.GetShipEntity());
        for (var i = 1; i < count; i++) followers.Add((star, FollowerDelay * i));
    }

    void SendFollowers(float elapse)
    {
        for (var i = followers.Count - 1; i >= 0; i--)
        {
            var (star, wait) = followers[i];
            followers[i] = (star, wait - elapse);
            if (wait > elapse) continue;
            followers.RemoveAt(i);
            if (IsFromThisStar(star)) AddShip(star, star.GetShipEntity());
        }
    }

    /// <summary>Sends a soldier from this end, also one that only passes through its tower.</summary>
    public void AddShip(StarEntity star, ShipEntity? ship)
    {
        if (ship is not { IsActive: true }) return;
        if (!IsFromThisStar(star))
        {
            ship.Clear(true);
            return;
        }
        ship.InitPosInfo(star.StartPos, GetOtherStarEntity(star)!.StartPos);
        (star == starA ? shipsAB : shipsBA).Add(ship);
    }

    /// <summary>A fallen soldier comes back out of the ground and goes on to where it wanted.</summary>
    public void AddDeadShip(int camp, int starIndex, Vector3 from, Vector3 to)
    {
        if (!IsActive) return;
        var ship = LevelControl.I.GetEmptyShipEntity(ShipEntity.RevivedId, camp, false);
        ship.StarIndexID = starIndex;
        ship.InitPosInfo(from, to);
        ship.BeginRise();
        var toB = Vector3.DistanceSquared(to, starB!.StartPos) < Vector3.DistanceSquared(to, starA!.StartPos);
        (toB ? shipsAB : shipsBA).Add(ship);
    }

    public void RemoveEnemySoldier()
    {
        timerA = timerB = 0;
        RemoveEnemies(shipsAB);
        RemoveEnemies(shipsBA);
    }

    static void RemoveEnemies(List<ShipEntity?> ships)
    {
        for (var i = ships.Count - 1; i >= 0; i--)
        {
            if (ships[i] is not { } ship || ship.CampID == LevelControl.I.PlayerCampID) continue;
            ship.Clear(true);
            ships.RemoveAt(i);
        }
    }

    void MoveShips()
    {
        var step = WayLineControl.I.SoldierMoveUnit;
        var enemyStep = step * WayLineControl.I.EnemyPace;
        var player = LevelControl.I.PlayerCampID;
        foreach (var ship in shipsAB) ship?.MoveTo(ship.CampID == player ? step : enemyStep);
        foreach (var ship in shipsBA) ship?.MoveTo(ship.CampID == player ? step : enemyStep);
    }

    void UpdateArrivalAndFights()
    {
        Deliver(shipsAB, starB!, inOrder: true);
        Deliver(shipsBA, starA!, inOrder: false);
        Fight();
        shipsAB.RemoveAll(static ship => ship == null);
        shipsBA.RemoveAll(static ship => ship == null);
    }

    /// <summary>In order, those behind the first one on its way wait for it.</summary>
    static void Deliver(List<ShipEntity?> ships, StarEntity star, bool inOrder)
    {
        // A full tower may send a soldier on, also back along this line.
        for (var i = 0; i < ships.Count; i++)
        {
            if (ships[i] is not { } ship) continue;
            if (Vector3.Distance(ship.ShipObjPos, star.StartPos) > star.StarRadius && !ship.IsArriveStar)
            {
                if (inOrder) return;
                continue;
            }
            ships[i] = null;
            var player = LevelControl.I.PlayerCampID;
            var isHeard = ship.CampID == player || star.CampID == player;
            star.ShipCollide(ship);
            if (isHeard) GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.HitStar);
        }
    }

    void Fight()
    {
        for (var x = 0; x < shipsAB.Count; x++)
        {
            if (shipsAB[x] is not { } one) continue;
            var y = FindOpponent(one);
            if (y < 0) continue;
            var other = shipsBA[y]!;
            ExchangeBlows(one, other);
            if (one.CampID == LevelControl.I.PlayerCampID || other.CampID == LevelControl.I.PlayerCampID)
                GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.HitShip);
            WayLineControl.I.ShowClash((one.ShipObjPos + other.ShipObjPos) / 2);
            if (one.HP <= 0) LetFall(shipsAB, x);
            if (other.HP <= 0) LetFall(shipsBA, y);
        }
    }

    int FindOpponent(ShipEntity one)
    {
        var place = one.ShipObjPos;
        for (var y = 0; y < shipsBA.Count; y++)
            if (shipsBA[y] is { } other && other.CampID != one.CampID && Vector3.Distance(place, other.ShipObjPos) <= WayLineControl.I.ShipCollideDis) return y;
        return -1;
    }

    static void ExchangeBlows(ShipEntity one, ShipEntity other)
    {
        // Two who do no harm would fight for ever.
        if (one.Attack <= 0 && other.Attack <= 0) return;
        while (one.HP > 0 && other.HP > 0)
        {
            one.HP -= other.Attack;
            other.HP -= one.Attack;
        }
    }

    void LetFall(List<ShipEntity?> ships, int index)
    {
        var ship = ships[index]!;
        ships[index] = null;
        ship.Clear(false, this);
    }
}
