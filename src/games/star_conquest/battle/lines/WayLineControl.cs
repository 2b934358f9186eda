namespace Proj_rivo;

/// <summary>Keeps the lines between the towers of a level, and moves the soldiers on them.</summary>
public sealed class WayLineControl : ControlBase<WayLineControl>, IControl
{
    const int GroundId = 1, LineId = 10, DoubleLineId = 11;
    const float ClosestFight = 0.1f;

    /// <summary>All lines. Active ones belong to the current level, inactive ones are reused in later levels.</summary>
    readonly List<WayLineEntity> allLines = [];
    /// <summary>The lines of each tower by its index, sorted by length.</summary>
    readonly Dictionary<int, List<WayLineEntity>> starLines = [];
    /// <summary>Soldiers who are falling to the ground.</summary>
    readonly List<ShipEntity> falling = [];
    readonly ClashSparks sparks = new();
    readonly LineGesture gesture = new();
    SceneObject? ground;
    bool areAllLinesBuilt;

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    /// <summary>Whether the player can draw and cut lines. Set when the level's state changes, and by lessons in between.</summary>
    public bool CanDraw { get; set; }
    /// <summary>The game time of the current frame, in seconds.</summary>
    public float GameTimeScale { get; private set; }
    /// <summary>The step of a soldier in the current frame, along his own axes.</summary>
    public Vector3 SoldierMoveUnit { get; private set; }
    /// <summary>Speed of the enemies' soldiers relative to the player's.</summary>
    public float EnemyPace { get; private set; } = 1;
    /// <summary>The distance at which soldiers begin to fight.</summary>
    public float ShipCollideDis { get; private set; } = ClosestFight;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(Constant.Event.StarOccupy, OnStarOccupy);
        gesture.SetTouchListening(true);
    }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(Constant.Event.StarOccupy, OnStarOccupy);
        gesture.SetTouchListening(false);
        Clear();
    }

    void OnStarOccupy(object?[]? args)
    {
        if (args.TryRead(out StarEntity? star)) gesture.OnStarCaptured(star);
    }

    public void Updata(float elapse, float realElapse)
    {
        // Soldiers who have fallen must also disappear after the battle has been decided.
        for (var i = falling.Count - 1; i >= 0; i--)
            if (!falling[i].UpdateDeathFall(elapse)) falling.RemoveAt(i);
        gesture.Updata(realElapse);
        if (PlaySate != Constant.PlayStateEnum.Running) return;
        GameTimeScale = ConfigMgr.gameTimeScale * elapse;
        SoldierMoveUnit = new(0, 0, GameTimeScale * ConfigMgr.shipTimeScale);
        ShipCollideDis = MathF.Max(SoldierMoveUnit.Z, ClosestFight);
        EnemyPace = SkillControl.I.isInSkill3 ? 1 - SkillControl.I.StoneSlowdown : 1;
        // Check the state before each line, because the arrival of a soldier can end the level.
        for (var i = 0; i < allLines.Count && PlaySate == Constant.PlayStateEnum.Running; i++) allLines[i].Updata(GameTimeScale, realElapse);
    }

    public void AddFallingSoldier(ShipEntity ship) => falling.Add(ship);

    /// <summary>Shows sparks where two soldiers fight.</summary>
    public void ShowSparks(Vector3 place) => sparks.Show(place);

    // Changes of the level's state

    public void OnGamePlayState(Constant.PlayStateEnum state)
    {
        PlaySate = state;
        CanDraw = state == Constant.PlayStateEnum.Running;
        if (!CanDraw) gesture.Cancel();
        // A lesson may have needed the lines earlier, and has hidden towers since then, which must still block lines.
        if (state == Constant.PlayStateEnum.StartPlay && !areAllLinesBuilt) BuildAllLines();
        if (state != Constant.PlayStateEnum.Enter) return;
        Clear();
        ground ??= LoadPrefabControl.I.GetEntityObject(GroundId);
    }

    /// <summary>Removes all lines with their soldiers.</summary>
    public void Clear()
    {
        gesture.Clear();
        foreach (var line in allLines) line.Clear();
        foreach (var lines in starLines.Values) lines.Clear();
        foreach (var ship in falling) ship.Clear(true);
        falling.Clear();
        areAllLinesBuilt = false;
    }

    /// <summary>Finds all possible lines between the towers of the level.</summary>
    public void BuildAllLines()
    {
        areAllLinesBuilt = true;
        var stars = LevelControl.I.Stars;
        for (var i = 0; i < stars.Count; i++)
            for (var j = i + 1; j < stars.Count; j++) GetWayLineEntity(stars[i], stars[j]);
        foreach (var star in stars)
        {
            var lines = GetStarAllLine(star.IndexID);
            lines.Clear();
            foreach (var line in allLines)
                if (line.IsContainStar(star)) lines.Add(line);
            lines.Sort(static (a, b) => a.LineLength.CompareTo(b.LineLength));
        }
    }

    // Lines

    /// <summary>Returns the line between two towers, which is created if necessary, or null if something is in the way.</summary>
    public WayLineEntity? GetWayLineEntity(StarEntity a, StarEntity b)
    {
        foreach (var line in allLines)
            if (line.IsContainTheseStars(a, b)) return line;
        if (IsPathBlocked(a, b)) return null;
        var free = allLines.Find(static line => !line.IsActive);
        if (free == null) allLines.Add(free = new());
        free.Init(a, b);
        return free;
    }

    /// <summary>Returns the line that this object displays, or null.</summary>
    public WayLineEntity? GetWayLineEntity(SceneObject lineObject)
    {
        foreach (var line in allLines)
            if (line.IsOwnGameObject(lineObject)) return line;
        return null;
    }

    /// <summary>Opens a line from one tower to another. Returns false if that isn't possible, for example because something is in the way.</summary>
    public bool AITryConnectLine(StarEntity from, StarEntity to) =>
        from != to && from.IsAddLine && GetWayLineEntity(from, to) is { } line && line.AddLine(from, to);

    /// <summary>Closes all lines along which a tower sends soldiers.</summary>
    public void RemoveStarAllLine(StarEntity star)
    {
        foreach (var line in allLines) line.RemoveLine(star);
    }

    /// <summary>Closes all lines that have something in their way, such as a tower that has appeared after they were drawn.</summary>
    public void RemoveBlockedLines()
    {
        foreach (var line in allLines) line.RemoveLineIfBlocked();
    }

    public void RemoveAllEnemySoldier()
    {
        foreach (var line in allLines) line.RemoveEnemySoldier();
    }

    /// <summary>Updates the number of lines along which a tower sends soldiers.</summary>
    public void SetStarLineNum(StarEntity star)
    {
        if (!star.IsActive) return;
        var count = 0;
        foreach (var line in allLines)
            if (line.IsFromThisStar(star)) count++;
        star.SetLineNum(count);
    }

    // Queries. A returned list is only valid until the next call of the same query

    readonly List<WayLineEntity> fromStarLines = [];
    readonly List<StarEntity> targetStars = [], senderStars = [];

    /// <summary>Returns all lines of a tower, sorted by length. The overload below only returns those along which it sends soldiers.</summary>
    public List<WayLineEntity> GetStarAllLine(int index)
    {
        if (!starLines.TryGetValue(index, out var lines)) starLines[index] = lines = [];
        return lines;
    }

    /// <summary>Returns the lines along which a tower sends soldiers.</summary>
    public List<WayLineEntity> GetStarAllLine(StarEntity star)
    {
        fromStarLines.Clear();
        foreach (var line in allLines)
            if (line.IsFromThisStar(star)) fromStarLines.Add(line);
        return fromStarLines;
    }

    /// <summary>Returns the towers to which this one sends soldiers.</summary>
    public List<StarEntity> GetAllStartStarEntity(StarEntity star) => FindConnectedStars(star, isSender: true, targetStars);
    /// <summary>Returns the towers that send soldiers to this one.</summary>
    public List<StarEntity> GetAllEndStarEntity(StarEntity star) => FindConnectedStars(star, isSender: false, senderStars);

    List<StarEntity> FindConnectedStars(StarEntity star, bool isSender, List<StarEntity> found)
    {
        found.Clear();
        foreach (var line in GetStarAllLine(star.IndexID))
            if (line.GetStarEntity(star, isSender) is { } other) found.Add(other);
        return found;
    }

    [KnownOutside] public bool IsCanStarLine(StarEntity a, StarEntity b)
    {
        foreach (var line in GetStarAllLine(a.IndexID))
            if (line.IsContainTheseStars(a, b)) return true;
        return false;
    }

    // Line objects

    /// <summary>Returns a visible line between two towers. If both send soldiers and belong to different camps, each has its half of the line.</summary>
    public SceneObject? GetLineObj(StarEntity sendingFrom, StarEntity sendingTo, bool both)
    {
        if (sendingFrom == sendingTo) return null;
        var tables = GameModule.Config;
        var line = GetLineObj(both && sendingFrom.CampID != sendingTo.CampID);
        line?.Get<LineRendererEntity>()?.SetLine(sendingFrom, sendingTo, tables.GetCampColor(sendingFrom.CampID), tables.GetCampColor(sendingTo.CampID),
            collide: sendingFrom.IsPlayers || sendingTo.IsPlayers);
        return line;
    }

    public SceneObject? GetLineObj(bool twoHalves) => LoadPrefabControl.I.GetEntityObject(twoHalves ? DoubleLineId : LineId);

    [KnownOutside] public SceneObject? GetGuideLineObj(StarEntity a, StarEntity b, Colour colour)
    {
        var line = GetLineObj(twoHalves: false);
        line?.Get<LineRendererEntity>()?.SetLine(a, b, colour, colour, collide: false);
        return line;
    }

    // Obstacles

    readonly List<Collider> overlaps = [];

    /// <summary>Returns whether anything but the two towers themselves is on the straight way between them.</summary>
    public bool IsPathBlocked(StarEntity a, StarEntity b)
    {
        foreach (var collider in GetOverlapCapsuleGameObj(a.StartPos, b.StartPos, Constant.Layers.GamePlayer1))
            if (collider.Object != a.StarObj && collider.Object != b.StarObj) return true;
        return false;
    }

    /// <summary>Returns the colliders that a line between two points would touch. The next call fills the same list again.</summary>
    public List<Collider> GetOverlapCapsuleGameObj(Vector3 from, Vector3 to, string layer)
    {
        Physics.FindCollidersTouchingCapsule(from, to, LoadPrefabControl.I.LvEditCfg.LineCollideRadius / 2, Constant.Layers.GetLayerID(layer), overlaps);
        return overlaps;
    }

    [KnownOutside] public SceneObject? GetRaycastHitGameObj(Vector3 from, Vector3 to, string layer) =>
        Physics.CastSegment(from, to, Constant.Layers.GetLayerID(layer), out var hit) ? hit.Object : null;
}
