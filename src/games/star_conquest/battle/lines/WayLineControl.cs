namespace Proj_rivo;

/// <summary>The lines between towers: the player's finger draws and cuts them, the computer asks for them.</summary>
public sealed class WayLineControl : ControlBase<WayLineControl>, IControl
{
    const int GroundId = 1, LineId = 10, DoubleLineId = 11, CutMarkId = 12, ArrowId = 13, ClashId = 16;
    const float RayLength = 1000, FarthestCollider = 1000, ClosestFight = 0.1f, ShortestPreview = 0.1f, TowerFoot = 0.2f;
    const int ClashCount = 8, ShakeTime = 50;
    static readonly Vector3 AboveGround = new(0, 0.02f, 0);

    /// <summary>All of the level, and idle ones for the next levels.</summary>
    readonly List<WayLineEntity> allLines = [];
    /// <summary>By the numbers of the towers, the shortest first.</summary>
    readonly Dictionary<int, List<WayLineEntity>> starLines = [];
    readonly List<ShipEntity> falling = [];

    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    public bool CanDraw { get; set; }
    /// <summary>Game time of this frame.</summary>
    public float GameTimeScale { get; private set; }
    /// <summary>A soldier's step in this frame.</summary>
    public Vector3 SoldierMoveUnit { get; private set; }
    /// <summary>The share of a step that the player's enemies walk.</summary>
    public float EnemyPace { get; private set; } = 1;
    public float ShipCollideDis { get; private set; } = ClosestFight;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(Constant.Event.StarOccupy, OnStarOccupy);
        InputManager.FollowTouches(true, OnTouchBegin, OnTouchMove, OnTouchEnd);
    }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(Constant.Event.StarOccupy, OnStarOccupy);
        InputManager.FollowTouches(false, OnTouchBegin, OnTouchMove, OnTouchEnd);
        Clear();
    }

    public void Updata(float elapse, float realElapse)
    {
        // Whoever fell lies down also after the last blow.
        for (var i = falling.Count - 1; i >= 0; i--)
            if (!falling[i].UpdateFall(elapse)) falling.RemoveAt(i);
        lineArrow?.Updata(realElapse);
        barrier.Updata(realElapse);
        if (PlaySate != Constant.PlayStateEnum.Running) return;
        GameTimeScale = ConfigMgr.gameTimeScale * elapse;
        SoldierMoveUnit = new(0, 0, GameTimeScale * ConfigMgr.shipTimeScale);
        ShipCollideDis = MathF.Max(SoldierMoveUnit.Z, ClosestFight);
        EnemyPace = SkillControl.I.isInSkill3 ? 1 - SkillControl.I.StoneSlowdown : 1;
        // An arrival may end the level.
        for (var i = 0; i < allLines.Count && PlaySate == Constant.PlayStateEnum.Running; i++) allLines[i].Updata(GameTimeScale, realElapse);
    }

    public void KeepFalling(ShipEntity ship)
    {
        if (!falling.Contains(ship)) falling.Add(ship);
    }

    // From level to level.

    public void OnGamePlayState(Constant.PlayStateEnum state)
    {
        PlaySate = state;
        CanDraw = state == Constant.PlayStateEnum.Running;
        if (!CanDraw) ResetGesture();
        if (state == Constant.PlayStateEnum.StartPlay) BuildAllLines();
        // Nobody marches on without his towers, or behind the home page.
        if (state is Constant.PlayStateEnum.Enter or Constant.PlayStateEnum.Again or Constant.PlayStateEnum.Exit) Clear();
        if (state == Constant.PlayStateEnum.Enter) SetUpDrawing();
    }

    public void Clear()
    {
        ResetGesture();
        foreach (var line in allLines) line.Clear();
        foreach (var lines in starLines.Values) lines.Clear();
        foreach (var ship in falling) ship.Clear(true);
        falling.Clear();
        barrier.Clear();
    }

    void SetUpDrawing()
    {
        if (groundTransform != null) return;
        groundTransform = LoadPrefabControl.I.GetEntityObject(GroundId);
        if (groundTransform == null) return;
        (groundTransform.Position, groundTransform.Rotation) = (Vector3.Zero, Quaternion.Identity);
        lineArrow = new(LoadPrefabControl.I.GetEntityObject(ArrowId), null, 1, ShortestPreview);
        cutMarker = LoadPrefabControl.I.GetEntityObject(CutMarkId);
        cutMarker?.SetActive(false);
        playerLineColor = LevelControl.I.GetCampColor(LevelControl.I.PlayerCampID);
    }

    void BuildAllLines()
    {
        var stars = LevelControl.I.StarEntityList;
        for (var i = 0; i < stars.Count; i++)
            for (var j = i + 1; j < stars.Count; j++)
                if (stars[i].IsActive && stars[j].IsActive) GetWayLineEntity(stars[i], stars[j]);
        foreach (var star in stars)
        {
            if (!star.IsActive) continue;
            var lines = GetStarAllLine(star.IndexID);
            lines.Clear();
            foreach (var line in allLines)
                if (line.IsContainStar(star)) lines.Add(line);
            lines.Sort(static (a, b) => a.LineLength.CompareTo(b.LineLength));
        }
    }

    // Lines.

    /// <summary>None where something stands between the two.</summary>
    public WayLineEntity? GetWayLineEntity(StarEntity a, StarEntity b)
    {
        foreach (var line in allLines)
            if (line.IsContainTheseStars(a, b)) return line;
        if (IsPathBlocked(a.StartPos, b.StartPos, a.StarObj, b.StarObj)) return null;
        var free = allLines.Find(static line => !line.IsActive);
        if (free == null) allLines.Add(free = new());
        free.Init(a, b);
        return free;
    }

    public WayLineEntity? GetWayLineEntity(SceneObject line)
    {
        foreach (var one in allLines)
            if (one.IsOwnGameObject(line)) return one;
        return null;
    }

    public bool AITryConnectLine(StarEntity from, StarEntity to) =>
        from != to && from.IsAddLine && GetWayLineEntity(from, to) is { } line && line.AddLine(from, to);

    public void RemoveStarAllLine(StarEntity star)
    {
        foreach (var line in allLines) line.RemoveLine(star);
    }

    public void RemoveAllEnemySoldier()
    {
        foreach (var line in allLines) line.RemoveEnemySoldier();
    }

    public void SetStarLineNum(StarEntity star)
    {
        if (!star.IsActive) return;
        var count = 0;
        foreach (var line in allLines)
            if (line.IsFromThisStar(star)) count++;
        star.SetLineNum(count);
    }

    // Questions. Lists are filled again by the next call.

    readonly List<WayLineEntity> fromStarLines = [];
    readonly List<StarEntity> targetStars = [], senderStars = [];

    /// <summary>All lines at a tower, the shortest first.</summary>
    public List<WayLineEntity> GetStarAllLine(int index)
    {
        if (!starLines.TryGetValue(index, out var lines)) starLines[index] = lines = [];
        return lines;
    }

    /// <summary>The lines along which the tower sends.</summary>
    public List<WayLineEntity> GetStarAllLine(StarEntity star)
    {
        fromStarLines.Clear();
        foreach (var line in allLines)
            if (line.IsFromThisStar(star)) fromStarLines.Add(line);
        return fromStarLines;
    }

    /// <summary>The towers that it sends to.</summary>
    public List<StarEntity> GetAllStartStarEntity(StarEntity star) => FindNeighbours(star, from: true, targetStars);
    /// <summary>The towers that send to it.</summary>
    public List<StarEntity> GetAllEndStarEntity(StarEntity star) => FindNeighbours(star, from: false, senderStars);

    List<StarEntity> FindNeighbours(StarEntity star, bool from, List<StarEntity> found)
    {
        found.Clear();
        foreach (var line in GetStarAllLine(star.IndexID))
            if (line.GetStarEntity(star, from) is { } other) found.Add(other);
        return found;
    }

    [KnownOutside] public bool IsCanStarLine(StarEntity a, StarEntity b)
    {
        foreach (var line in GetStarAllLine(a.IndexID))
            if (line.IsContainTheseStars(a, b)) return true;
        return false;
    }

    // What is seen.

    public SceneObject? GetLineObj(StarEntity sendingFrom, StarEntity sendingTo, bool both)
    {
        if (sendingFrom == sendingTo) return null;
        var level = LevelControl.I;
        var line = GetLineObj(both && sendingFrom.CampID != sendingTo.CampID);
        line?.Get<LineRendererEntity>()?.SetLine(sendingFrom, sendingTo, level.GetCampColor(sendingFrom.CampID), level.GetCampColor(sendingTo.CampID),
            collide: sendingFrom.CampID == level.PlayerCampID || sendingTo.CampID == level.PlayerCampID);
        return line;
    }

    public SceneObject? GetLineObj(bool twoHalves) => LoadPrefabControl.I.GetEntityObject(twoHalves ? DoubleLineId : LineId);

    [KnownOutside] public SceneObject? GetGuideLineObj(StarEntity a, StarEntity b, Colour colour)
    {
        var line = GetLineObj(twoHalves: false);
        line?.Get<LineRendererEntity>()?.SetLine(a, b, colour, colour, collide: false);
        return line;
    }

    readonly List<SceneObject> clashes = [];
    int nextClash;

    /// <summary>Sparks where two soldiers met. The oldest go when there are many.</summary>
    public void ShowClash(Vector3 place)
    {
        if (clashes.Count < ClashCount)
        {
            if (LoadPrefabControl.I.GetEntityObject(ClashId) is not { } sparks) return;
            clashes.Add(sparks);
            nextClash = clashes.Count - 1;
        }
        var clash = clashes[nextClash];
        nextClash = (nextClash + 1) % clashes.Count;
        clash.SetActive(false);
        clash.Position = place;
        clash.SetActive(true);
    }

    // What stands in the way.

    readonly List<Collider> overlaps = [], under = [];

    public List<Collider> GetOverlapCapsuleGameObj(Vector3 from, Vector3 to, string layer)
    {
        Physics.OverlapCapsule(from, to, LoadPrefabControl.I.LvEditCfg.LineCollideRadius / 2, Constant.Layers.GetLayerID(layer), overlaps);
        return overlaps;
    }

    [KnownOutside] public SceneObject? GetRaycastHitGameObj(Vector3 from, Vector3 to, string layer) =>
        Physics.CastSegment(from, to, Constant.Layers.GetLayerID(layer), out var hit) ? hit.Object : null;

    bool IsPathBlocked(Vector3 from, Vector3 to, SceneObject? start, SceneObject? end)
    {
        foreach (var collider in GetOverlapCapsuleGameObj(from, to, Constant.Layers.GamePlayer1))
            if (collider.Object != start && collider.Object != end) return true;
        return false;
    }

    SceneObject? GetNearestCollider(Vector3 from, Vector3 to, SceneObject start)
    {
        SceneObject? nearest = null;
        var distance = FarthestCollider;
        foreach (var collider in GetOverlapCapsuleGameObj(from, to, Constant.Layers.GamePlayer1))
        {
            if (collider.Object == start || Vector3.Distance(collider.Object.Position, start.Position) is var away && away > distance) continue;
            (nearest, distance) = (collider.Object, away);
        }
        return nearest;
    }

    // The finger.

    readonly WayBlocker barrier = new();
    WayLineXZArrow? lineArrow;
    SceneObject? groundTransform, cutMarker;
    Colour playerLineColor;
    Vector3 startPoint, curPoint, prevPoint;
    bool isTouching, isWayFree;
    /// <summary>Where the drawing began; none while cutting.</summary>
    StarEntity? startStar;
    SceneObject? startStarObj, targetStarObj;

    static bool Cast(float x, float y, string layer, out RayHit hit)
    {
        hit = default;
        return GameControl.I.GameCamera is { } camera && Physics.Raycast(camera.ScreenRay(new(x, y)), RayLength, Constant.Layers.GetLayerID(layer), out hit);
    }

    bool CastGround(float x, float y, out Vector3 point)
    {
        var isHit = Cast(x, y, Constant.Layers.Scenes10, out var hit) && hit.Object == groundTransform;
        point = hit.Point;
        return isHit;
    }

    /// <summary>The tower at the finger. What stands on its foot counts too.</summary>
    public StarEntity? FindStar(float x, float y)
    {
        if (Cast(x, y, Constant.Layers.GamePlayer1, out var hit)) return LevelControl.I.GetStarEntity(hit.Object);
        if (!CastGround(x, y, out var point)) return null;
        foreach (var star in LevelControl.I.StarEntityList)
            if (star is { IsActive: true, StarObj.IsActive: true } && Vector3.Distance(star.StartPos, point) < TowerFoot) return star;
        return null;
    }

    static void Shake(int level) => SDKToolManager.Instance?.VibrateStatic_Override(ShakeTime, level);

    /// <summary>Buttons over the battle keep their presses to themselves.</summary>
    static bool IsOnButton(float x, float y) => EventSystem.Current?.HitTest(new(x, y))?.GetInAncestors<Selectable>() != null;

    void OnTouchBegin(float x, float y)
    {
        if (!CanDraw || SkillControl.I.isInHeroSkillUse || IsOnButton(x, y)) return;
        ResetGesture();
        if (FindStar(x, y) is { } star) BeginDrawing(star);
        else if (CastGround(x, y, out var point)) BeginCutting(point);
    }

    void BeginDrawing(StarEntity star)
    {
        var isOwn = star.CampID == LevelControl.I.PlayerCampID;
        GameModule.PlaySound(isOwn && !star.IsAddLine ? AudioDefine.error01 : AudioDefine.startConect);
        if (!isOwn || !star.IsAddLine) return;
        (startStar, startStarObj, isTouching, isWayFree) = (star, star.StarObj, true, true);
        star.SetTouched(true);
        startPoint = curPoint = star.StarObj!.Position + AboveGround;
        Shake(1);
    }

    void BeginCutting(Vector3 point)
    {
        (startPoint, curPoint, isTouching) = (point, point, true);
        if (cutMarker != null) cutMarker.LocalPosition = point + AboveGround;
    }

    void OnTouchMove(float x, float y)
    {
        if (!CanDraw || !isTouching || SkillControl.I.isInHeroSkillUse || !CastGround(x, y, out var point)) return;
        (prevPoint, curPoint) = (curPoint, point);
        if (startStar == null) Cut();
        else if (startStar.CampID == LevelControl.I.PlayerCampID) Draw(x, y);
        else ResetGesture();
    }

    void Draw(float x, float y)
    {
        var before = targetStarObj;
        var target = FindStar(x, y)?.StarObj;
        var (from, to) = (startStarObj!.Position, target?.Position ?? curPoint);
        var blocker = GetNearestCollider(from, to, startStarObj);
        var star = LevelControl.I.GetStarEntity(blocker);
        targetStarObj = target;
        if (blocker == null) ShowPreview(curPoint, true, null);
        else if (star != null && (blocker == target || !IsPathBlocked(from, star.StartPos, startStarObj, blocker)))
        {
            // The nearer tower takes the line that was meant for one behind it.
            targetStarObj = blocker;
            ShowPreview(blocker.Position, true, blocker);
        }
        else
        {
            targetStarObj = null;
            ShowPreview(PlaceBefore(blocker, from, to), false, null);
        }
        barrier.Meet(isWayFree ? null : blocker);
        if (targetStarObj != before) ChangeTarget(before);
    }

    /// <summary>Where the way to a place ends at what blocks it.</summary>
    static Vector3 PlaceBefore(SceneObject blocker, Vector3 from, Vector3 to)
    {
        const float room = 0.14f;
        var way = to - from;
        var (length, along) = (way.Length(), Vector3.Normalize(way));
        return from + along * Math.Clamp(Vector3.Dot(blocker.Position - from, along) - room, MathF.Min(ShortestPreview, length), length);
    }

    void ChangeTarget(SceneObject? before)
    {
        if (before != startStarObj) LevelControl.I.GetStarEntity(before)?.SetTouched(false);
        if (targetStarObj == null || targetStarObj == startStarObj) return;
        LevelControl.I.GetStarEntity(targetStarObj)?.SetTouched(true);
        GameModule.PlaySound(AudioDefine.lineSnaps);
    }

    void ShowPreview(Vector3 point, bool valid, SceneObject? end)
    {
        isWayFree = valid;
        lineArrow?.DrawParaLine(startPoint, point, playerLineColor, valid, end);
    }

    void Cut()
    {
        if (cutMarker != null)
        {
            cutMarker.LocalPosition = curPoint + AboveGround;
            cutMarker.SetActive(true);
        }
        Physics.OverlapCapsule(prevPoint, curPoint, 0, LineLayer, overlaps);
        var isCut = false;
        for (var i = overlaps.Count - 1; i >= 0; i--)
        {
            if (!IsCrossed(overlaps[i]) || GetWayLineEntity(overlaps[i].Object) is not { } line) continue;
            line.RemoveLine(LevelControl.I.PlayerCampID);
            isCut = true;
        }
        if (!isCut) return;
        GameModule.PlaySound(AudioDefine.lineoff01);
        Shake(2);
    }

    static uint LineLayer => Constant.Layers.GetLayerID(Constant.Layers.GameNPC1);

    /// <summary>
    /// A line is crossed where the finger comes upon it. The one on which it was put down is crossed when it leaves it: a press alone cuts nothing.
    /// </summary>
    bool IsCrossed(Collider line) => !IsOn(line, prevPoint) || IsOn(line, startPoint) && !IsOn(line, curPoint);

    bool IsOn(Collider line, Vector3 point)
    {
        Physics.OverlapSphere(point, 0, LineLayer, under);
        return under.Contains(line);
    }

    void OnTouchEnd(float x, float y)
    {
        if (SkillControl.I.isInHeroSkillUse) return;
        // A flick may be over before a frame has seen it move.
        OnTouchMove(x, y);
        if (startStarObj != null && targetStarObj != null) TryMakePlayerLine();
        else if (startStarObj != null && !isWayFree)
        {
            GameModule.PlaySound(AudioDefine.error01);
            barrier.Refuse();
        }
        ResetGesture();
    }

    void TryMakePlayerLine()
    {
        // The tower may have been lost under the finger.
        if (startStar is not { IsAddLine: true } || startStar.CampID != LevelControl.I.PlayerCampID) return;
        if (LevelControl.I.GetStarEntity(targetStarObj) is not { } target || target == startStar) return;
        if (GetWayLineEntity(startStar, target) is not { } line) return;
        GameModule.PlaySound(AudioDefine.lineon01);
        Shake(2);
        line.AddLine(startStar, target);
    }

    void ResetGesture()
    {
        isTouching = false;
        barrier.Meet(null);
        startStar?.SetTouched(false);
        LevelControl.I.GetStarEntity(targetStarObj)?.SetTouched(false);
        (startStar, startStarObj, targetStarObj) = (null, null, null);
        cutMarker?.SetActive(false);
        lineArrow?.Clear();
    }

    void OnStarOccupy(object?[]? args)
    {
        if (startStar != null && args is [StarEntity star, ..] && star == startStar) ResetGesture();
    }
}
