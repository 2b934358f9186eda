namespace Proj_rivo;

/// <summary>Handles a swipe over the ground. The player's towers stop sending soldiers along all lines that it crosses.</summary>
sealed class LineCutting
{
    const int MarkerId = 12;
    static readonly Vector3 AboveGround = new(0, 0.02f, 0);

    readonly List<Collider> crossed = [], under = [];
    SceneObject? marker;
    Vector3 start, current;

    public bool IsActive { get; private set; }

    static uint LineLayer => Constant.Layers.GetLayerID(Constant.Layers.GameNPC1);

    public void Begin(Vector3 point) => (start, current, IsActive) = (point, point, true);

    public void MoveTo(Vector3 point)
    {
        var before = current;
        current = point;
        ShowMarker();
        Physics.FindCollidersTouchingCapsule(before, current, 0, LineLayer, crossed);
        var isCut = false;
        foreach (var collider in crossed)
        {
            if (!IsCrossed(collider, before) || WayLineControl.I.GetWayLineEntity(collider.Object) is not { } line) continue;
            line.RemoveLine(Constant.Global.PlayCampID);
            isCut = true;
        }
        if (!isCut) return;
        GameModule.PlaySound(AudioDefine.lineoff01);
        LineGesture.Vibrate(2);
    }

    void ShowMarker()
    {
        marker ??= LoadPrefabControl.I.GetEntityObject(MarkerId);
        if (marker == null) return;
        marker.LocalPosition = current + AboveGround;
        marker.SetActive(true);
    }

    /// <summary>
    /// Returns whether the swipe has just reached the line. A line on which the swipe began is crossed when the finger leaves it,
    /// so that a press alone cuts nothing.
    /// </summary>
    bool IsCrossed(Collider line, Vector3 before) => !IsTouching(line, before) || IsTouching(line, start) && !IsTouching(line, current);

    bool IsTouching(Collider line, Vector3 point)
    {
        Physics.FindCollidersTouchingSphere(point, 0, LineLayer, under);
        return under.Contains(line);
    }

    public void Cancel()
    {
        IsActive = false;
        marker?.SetActive(false);
    }
}
