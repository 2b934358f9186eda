namespace Proj_rivo;

/// <summary>The line that the player is drawing from one of his towers.</summary>
sealed class LineDrawing
{
    const int ArrowId = 13;
    const float ShortestPreview = 0.1f, BeforeBlocker = 0.14f;

    readonly BlockerShake blockerShake = new();
    WayLineXZArrow? preview;
    StarEntity? target;
    bool isBlocked;

    /// <summary>The tower at which the line begins, or null if the player isn't drawing.</summary>
    public StarEntity? Start { get; private set; }
    public bool IsActive => Start != null;

    public void Begin(StarEntity start)
    {
        (Start, target, isBlocked) = (start, null, false);
        start.SetTouched(true);
        LineGesture.Vibrate(1);
    }

    /// <summary>Shows the line to the tower under the finger, or to the ground there. A tower that is in the way becomes the target.</summary>
    public void MoveTo(StarEntity? star, Vector3 ground)
    {
        if (Start is not { IsPlayers: true } start)
        {
            Cancel();
            return;
        }
        var end = star?.StartPos ?? ground;
        var blocker = FindNearestObjectOnWay(start, end);
        var nearest = LevelControl.I.GetStarEntity(blocker);
        isBlocked = blocker != null && (nearest == null || nearest != star && WayLineControl.I.IsPathBlocked(start, nearest));
        SetTarget(isBlocked ? null : nearest ?? star);
        var shownEnd = isBlocked ? FindPointBeforeObstacle(blocker!, start.StartPos, end) : nearest?.StartPos ?? ground;
        Preview.DrawParaLine(start.StartPos, shownEnd, GameModule.Config.GetCampColor(start.CampID), !isBlocked, nearest?.StarObj);
        blockerShake.SetBlocker(isBlocked ? blocker : null);
    }

    WayLineXZArrow Preview => preview ??= new(LoadPrefabControl.I.GetEntityObject(ArrowId), null, 1, ShortestPreview);

    static SceneObject? FindNearestObjectOnWay(StarEntity start, Vector3 end)
    {
        SceneObject? nearest = null;
        var distance = float.MaxValue;
        foreach (var collider in WayLineControl.I.GetOverlapCapsuleGameObj(start.StartPos, end, Constant.Layers.GamePlayer1))
        {
            var away = Vector3.Distance(collider.Object.Position, start.StartPos);
            if (collider.Object == start.StarObj || away > distance) continue;
            (nearest, distance) = (collider.Object, away);
        }
        return nearest;
    }

    /// <summary>Returns the point on the way from `start` to `end` where the line stops in front of an obstacle.</summary>
    static Vector3 FindPointBeforeObstacle(SceneObject blocker, Vector3 start, Vector3 end)
    {
        var length = Vector3.Distance(start, end);
        var direction = Vector3.Normalize(end - start);
        var distance = Vector3.Dot(blocker.Position - start, direction) - BeforeBlocker;
        return start + direction * Math.Clamp(distance, MathF.Min(ShortestPreview, length), length);
    }

    void SetTarget(StarEntity? star)
    {
        if (star == target) return;
        if (target != Start) target?.SetTouched(false);
        target = star;
        if (star == null || star == Start) return;
        star.SetTouched(true);
        GameModule.PlaySound(AudioDefine.lineSnaps);
    }

    /// <summary>Opens the line to the target, if that is possible.</summary>
    public void Finish()
    {
        if (isBlocked)
        {
            GameModule.PlaySound(AudioDefine.error01);
            blockerShake.ShakeAgain();
        }
        // While the player was drawing, the tower may have been lost, or may have shrunk and have no free line any more.
        if (Start is not { IsPlayers: true, IsAddLine: true } start || target == null || target == start) return;
        if (WayLineControl.I.GetWayLineEntity(start, target) is not { } line) return;
        GameModule.PlaySound(AudioDefine.lineon01);
        LineGesture.Vibrate(2);
        line.AddLine(start, target);
        LevelControl.I.HasDrawnLine = true;
    }

    public void Cancel()
    {
        Start?.SetTouched(false);
        target?.SetTouched(false);
        (Start, target) = (null, null);
        preview?.Clear();
        blockerShake.SetBlocker(null);
    }

    public void Updata(float realElapse)
    {
        preview?.Updata(realElapse);
        blockerShake.Updata(realElapse);
    }

    public void Clear() => blockerShake.Clear();
}
