namespace Proj_rivo;

/// <summary>Finds the tower or the ground of the battle at a point of the screen, in pixels.</summary>
public static class FieldTouch
{
    const float RayLength = 1000, FootRadius = 0.2f;

    /// <summary>Whether the system has cancelled a touch in this frame, for example because the program has lost the focus.</summary>
    public static bool IsCancelled => Input.Touches.Any(static touch => touch.Phase == TouchPhase.Cancelled);

    /// <summary>Returns the tower or boss at a point of the screen, or null. A touch on the ground at its foot counts too.</summary>
    public static StarEntity? FindStarAtScreenPoint(float x, float y)
    {
        if (Raycast(x, y, Constant.Layers.GamePlayer1, out var hit)) return LevelControl.I.GetStarEntity(hit.Object);
        if (!TryGetGroundPoint(x, y, out var point)) return null;
        foreach (var star in LevelControl.I.Stars)
            if (star.StarObj is { IsActive: true } && Vector3.Distance(star.StartPos, point) < FootRadius) return star;
        return null;
    }

    public static bool TryGetGroundPoint(float x, float y, out Vector3 point)
    {
        var isHit = Raycast(x, y, Constant.Layers.Scenes10, out var hit);
        point = hit.Point;
        return isHit;
    }

    static bool Raycast(float x, float y, string layer, out RayHit hit)
    {
        hit = default;
        return GameControl.I.GameCamera is { } camera && Physics.Raycast(camera.GetScreenRay(new(x, y)), RayLength, Constant.Layers.GetLayerID(layer), out hit);
    }
}
