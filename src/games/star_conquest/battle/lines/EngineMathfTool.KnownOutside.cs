using System.Globalization;

namespace Proj_rivo;

// Members that only other games need.
public static partial class EngineMathfTool
{
    [KnownOutside] public static Vector3Int GetVector3IntRoundPoint(Vector3 point, int digits)
    {
        float power = GetPowerOfTen(digits);
        return new((int)(point.X * power), (int)(point.Y * power), (int)(point.Z * power));
    }

    [KnownOutside] public static int GetFloatToIntRoundPoint(float value, int digits) => (int)(value * GetPowerOfTen(digits));

    [KnownOutside] public static Vector3 GetBezierPoint(Vector3 start, Vector3 end, float t) => Vector3.Lerp(start, end, Math.Clamp(t, 0, 1));

    [KnownOutside] public static Vector3 GetBezierPoint(Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return start * (u * u * u) + control1 * (3 * u * u * t) + control2 * (3 * u * t * t) + end * (t * t * t);
    }

    [KnownOutside] public static Vector3 GetBezierPoint(Vector3 start, Vector3 end, float t, float side, float along) =>
        GetBezierPoint(start, GetBezierCenterPoint(start, end, side, along), end, t);

    /// <summary>
    /// Returns a point beside the straight line from `start` to `end`. `side` and `along` are fractions of its length. Swapping `start` and `end` puts the
    /// point on the other side.
    /// </summary>
    [KnownOutside] public static Vector3 GetBezierCenterPoint(Vector3 start, Vector3 end, float side, float along) =>
        GetPointBeside(start, end, side * (Vector3.Cross(start, end).Z >= 0 ? -1 : 1), along);

    /// <summary>
    /// Returns a point beside the straight line from `start` to `end`. `side` and `along` are fractions of its length. Swapping `start` and `end` doesn't
    /// change the side.
    /// </summary>
    [KnownOutside] public static Vector3 GetBezierCenterPosXY(Vector3 start, Vector3 end, float side, float along) => GetPointBeside(start, end, side, along);

    static Vector3 GetPointBeside(Vector3 start, Vector3 end, float side, float along)
    {
        var way = end - start;
        var length = way.Length();
        return start + Normalise(Vector3.Cross(Vector3.Cross(start, end), way)) * (length * side) + Normalise(way) * (length * along);
    }

    /// <summary>Returns `count` points on the curve, including its end but not its start.</summary>
    [KnownOutside] public static Vector3[] GetBezierPointArray(Vector3 start, Vector3 control, Vector3 end, int count)
    {
        var points = new Vector3[count];
        for (var i = 0; i < count; i++) points[i] = GetBezierPoint(start, control, end, (i + 1f) / count);
        return points;
    }

    [KnownOutside] public static Vector3[] GetBezierPointArray(Vector3 start, Vector3 end, int count, float side, float along) =>
        GetBezierPointArray(start, GetBezierCenterPoint(start, end, side, along), end, count);

    [KnownOutside] public static List<Vector3> GetBezierPointList(Vector3 start, Vector3 control, Vector3 end, int count, List<Vector3>? list)
    {
        list ??= [];
        list.Clear();
        for (var i = 1; i <= count; i++) list.Add(GetBezierPoint(start, control, end, (float)i / count));
        return list;
    }

    /// <summary>Returns the seconds that a movement from `start` to `end` takes at this speed on the screen, without regard to depth.</summary>
    [KnownOutside]
    public static float GetSpeedTime(Vector3 start, Vector3 end, float speed) => Vector2.Distance(new(start.X, start.Y), new(end.X, end.Y)) / speed;

    [KnownOutside] public static int[]? GetIntArrayFromString(string? text, char separator) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(separator).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];

    [KnownOutside] public static T GetValueFromArray<T>(T[] array, int index, T otherwise) => index < array.Length ? array[index] : otherwise;
}
