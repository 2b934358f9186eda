using System.Globalization;

namespace Proj_rivo;

/// <summary>Calculates points between towers, curves, and the positions of labels above the world.</summary>
[KnownOutside]
public static class EngineMathfTool
{
    const float Nothing = 0.00001f;

    /// <summary>Returns the vector with a length of 1, or zero if it is too short.</summary>
    static Vector3 Normalise(Vector3 way) => way.Length() is > Nothing and var length ? way / length : Vector3.Zero;

    public static Vector3 GetBetweenPointByPer(Vector3 start, Vector3 end, float share) =>
        GetBetweenPointByDis(start, end, Vector3.Distance(start, end) * share);

    public static Vector3 GetBetweenPointByDis(Vector3 start, Vector3 end, float distance) => start + Normalise(end - start) * distance;

    public static Vector3 RotateRound(Vector3 position, Vector3 centre, Vector3 axis, float degrees) =>
        centre + Vector3.Transform(position - centre, Quaternion.CreateFromAxisAngle(Normalise(axis), float.DegreesToRadians(degrees)));

    // Conversion of positions to integers and back, where `digits` is the number of decimals that are kept

    static int GetPowerOfTen(int digits)
    {
        var power = 1;
        for (; digits > 0; digits--) power *= 10;
        return power;
    }

    public static Vector3Int GetVector3IntRoundPoint(Vector3 point, int digits)
    {
        float power = GetPowerOfTen(digits);
        return new((int)(point.X * power), (int)(point.Y * power), (int)(point.Z * power));
    }

    public static int GetFloatToIntRoundPoint(float value, int digits) => (int)(value * GetPowerOfTen(digits));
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

    public static Vector3 GetBezierPoint(Vector3 start, Vector3 end, float t) => Vector3.Lerp(start, end, Math.Clamp(t, 0, 1));

    public static Vector3 GetBezierPoint(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return start * (u * u) + control * (2 * t * u) + end * (t * t);
    }

    public static Vector3 GetBezierPoint(Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return start * (u * u * u) + control1 * (3 * u * u * t) + control2 * (3 * u * t * t) + end * (t * t * t);
    }

    public static Vector3 GetBezierPoint(Vector3 start, Vector3 end, float t, float side, float along) =>
        GetBezierPoint(start, GetBezierCenterPoint(start, end, side, along), end, t);

    /// <summary>
    /// Returns a point beside the straight line from `start` to `end`. `side` and `along` are fractions of its length. Swapping `start` and `end` puts the
    /// point on the other side.
    /// </summary>
    public static Vector3 GetBezierCenterPoint(Vector3 start, Vector3 end, float side, float along) =>
        GetPointBeside(start, end, side * (Vector3.Cross(start, end).Z >= 0 ? -1 : 1), along);

    /// <summary>
    /// Returns a point beside the straight line from `start` to `end`. `side` and `along` are fractions of its length. Swapping `start` and `end` doesn't
    /// change the side.
    /// </summary>
    public static Vector3 GetBezierCenterPosXY(Vector3 start, Vector3 end, float side, float along) => GetPointBeside(start, end, side, along);

    static Vector3 GetPointBeside(Vector3 start, Vector3 end, float side, float along)
    {
        var way = end - start;
        var length = way.Length();
        return start + Normalise(Vector3.Cross(Vector3.Cross(start, end), way)) * (length * side) + Normalise(way) * (length * along);
    }

    /// <summary>Returns `count` points on the curve, including its end but not its start.</summary>
    public static Vector3[] GetBezierPointArray(Vector3 start, Vector3 control, Vector3 end, int count)
    {
        var points = new Vector3[count];
        for (var i = 0; i < count; i++) points[i] = GetBezierPoint(start, control, end, (i + 1f) / count);
        return points;
    }

    public static Vector3[] GetBezierPointArray(Vector3 start, Vector3 end, int count, float side, float along) =>
        GetBezierPointArray(start, GetBezierCenterPoint(start, end, side, along), end, count);

    public static List<Vector3> GetBezierPointList(Vector3 start, Vector3 control, Vector3 end, int count, List<Vector3>? list)
    {
        list ??= [];
        list.Clear();
        for (var i = 1; i <= count; i++) list.Add(GetBezierPoint(start, control, end, (float)i / count));
        return list;
    }

    /// <summary>Returns the seconds that a movement from `start` to `end` takes at this speed on the screen, without regard to depth.</summary>
    public static float GetSpeedTime(Vector3 start, Vector3 end, float speed) => Vector2.Distance(new(start.X, start.Y), new(end.X, end.Y)) / speed;

    // Arrays and lists

    public static int[]? GetIntArrayFromString(string? text, char separator) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(separator).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];

    public static void RandomSortList<T>(List<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var j = RandomHelper.Random(0, list.Count - 1);
            if (j != i) (list[i], list[j]) = (list[j], list[i]);
        }
    }

    public static T GetValueFromArray<T>(T[] array, int index, T otherwise) => index < array.Length ? array[index] : otherwise;
}
