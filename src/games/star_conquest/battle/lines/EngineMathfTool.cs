namespace Proj_rivo;

/// <summary>Calculates points between towers, curves, and the positions of labels above the world.</summary>
public static partial class EngineMathfTool
{
    /// <summary>Returns the vector with a length of 1, or zero if it is too short.</summary>
    public static Vector3 Normalise(Vector3 way)
    {
        const float shortest = 0.00001f;
        var length = way.Length();
        return length > shortest ? way / length : Vector3.Zero;
    }

    /// <summary>Returns the point after a share of the way from `start` to `end`, from 0 to 1.</summary>
    public static Vector3 GetBetweenPointByPer(Vector3 start, Vector3 end, float share) =>
        GetBetweenPointByDis(start, end, Vector3.Distance(start, end) * share);

    /// <summary>Returns the point at a distance from `start`, in the direction of `end`.</summary>
    public static Vector3 GetBetweenPointByDis(Vector3 start, Vector3 end, float distance) => start + Normalise(end - start) * distance;

    public static Vector3 RotateRound(Vector3 position, Vector3 centre, Vector3 axis, float degrees) =>
        centre + Vector3.Transform(position - centre, Quaternion.CreateFromAxisAngle(Normalise(axis), float.DegreesToRadians(degrees)));

    // Conversion of integers to positions, where `digits` is the number of decimals that they contain

    static int GetPowerOfTen(int digits)
    {
        var power = 1;
        for (; digits > 0; digits--) power *= 10;
        return power;
    }

    public static Vector3 GetVector3ByVector3Int(Vector3Int point, int digits) => new Vector3(point.x, point.y, point.z) / GetPowerOfTen(digits);

    /// <summary>Moves a label above a point of the world. Each `row` is higher than the one before.</summary>
    public static void Do_SetUIPositionByWorldPos(RectTransform? label, Camera? uiCamera, Camera? worldCamera, Vector3 position, int row)
    {
        if (label == null || uiCamera == null || worldCamera == null) return;
        var seen = worldCamera.WorldToScreen(position);
        if (seen.Z < 0) (seen.X, seen.Y) = (-seen.X, -seen.Y);
        var place = uiCamera.ScreenToWorld(seen);
        var target = label.Object;
        target.Position = new(place.X - 0.02f, place.Y + 0.2f * row + 0.23f, place.Z);
        target.LocalPosition = target.LocalPosition with { Z = 0 };
    }

    // Curves

    public static Vector3 GetBezierPoint(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return start * (u * u) + control * (2 * t * u) + end * (t * t);
    }

    // Lists

    public static void RandomSortList<T>(List<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var j = RandomHelper.Random(0, list.Count - 1);
            if (j != i) (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
