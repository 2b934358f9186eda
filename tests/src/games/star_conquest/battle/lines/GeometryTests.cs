/*
 * Checks the vector functions of EngineMathfTool with numbers that can be worked out by hand. They
 * are static and need no level or player. Computed positions are compared through AssertNear,
 * which tolerates distances below 0.0001.
 */
using System.Numerics;
using Proj_rivo;

namespace Tests.Games.StarConquest.Battle.Lines;

public sealed class GeometryTests
{
    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.0001f, $"{actual} instead of {expected}");

    [Fact]
    public void Finds_points_on_a_straight_way_and_beyond_its_end()
    {
        var (start, end) = (new Vector3(1, 0, 0), new Vector3(5, 0, 0));
        AssertNear(new(2, 0, 0), EngineMathfTool.GetBetweenPointByPer(start, end, 0.25f));
        // The factor isn't limited to 1: 1 + 2 * 4 = 9.
        AssertNear(new(9, 0, 0), EngineMathfTool.GetBetweenPointByPer(start, end, 2));
        AssertNear(start, EngineMathfTool.GetBetweenPointByPer(start, start, 0.5f));
        // The axis has length 5, which must not affect the result.
        AssertNear(new(0, 3, 0), EngineMathfTool.RotateRound(new(3, 0, 0), default, Vector3.UnitZ * 5, 90));
    }

    [Fact]
    public void Positions_in_layouts_are_truncated_not_rounded()
    {
        // 1.25 * 10 = 12.5 becomes 12, and -12.5 becomes -12, so both are cut towards zero.
        Assert.Equal(new(12, -12, 0), EngineMathfTool.GetVector3IntRoundPoint(new(1.25f, -1.25f, 0), 1));
        AssertNear(new(1.2f, -1.2f, 0), EngineMathfTool.GetVector3ByVector3Int(new(12, -12, 0), 1));
        Assert.Equal(1299, EngineMathfTool.GetFloatToIntRoundPoint(1.2999f, 3));
    }

    [Fact]
    public void Curves_reach_their_end_and_bend_to_one_side()
    {
        var (a, control, b) = (Vector3.Zero, new Vector3(1, 2, 0), new Vector3(2, 0, 0));
        var points = EngineMathfTool.GetBezierPointArray(a, control, b, 4);
        // The first point lies at 1/4, not at the start: 0.375 * (1, 2) + 0.0625 * (2, 0) = (0.5,
        // 0.75).
        AssertNear(new(0.5f, 0.75f, 0), points[0]);
        AssertNear(b, points[^1]);
        AssertNear(a, EngineMathfTool.GetBezierPoint(a, control, b, -1));
        // The two old entries of the list must be gone.
        Assert.Equal(points, EngineMathfTool.GetBezierPointList(a, control, b, 4, [a, b]));
        var (left, right) = (new Vector3(-1, 2, 0), new Vector3(1, 2, 0));
        AssertNear(new(0, 1, 0), EngineMathfTool.GetBezierCenterPoint(left, right, 0.5f, 0.5f));
        // Swapping the ends moves the point to the other side of the middle (0, 2); the XY variant
        // below keeps its side.
        AssertNear(new(0, 3, 0), EngineMathfTool.GetBezierCenterPoint(right, left, 0.5f, 0.5f));
        AssertNear(new(0, 1, 0), EngineMathfTool.GetBezierCenterPosXY(right, left, 0.5f, 0.5f));
    }
}
