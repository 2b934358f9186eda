using System.Numerics;
using Proj_rivo;

namespace Tests.Games.StarConquest.Battle.Lines;

public sealed class GeometryTests
{
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.0001f, $"{actual} instead of {expected}");

    [Fact]
    public void Points_on_the_way_and_beyond()
    {
        var (start, end) = (new Vector3(1, 0, 0), new Vector3(5, 0, 0));
        Near(new(2, 0, 0), EngineMathfTool.GetBetweenPointByPer(start, end, 0.25f));
        Near(new(9, 0, 0), EngineMathfTool.GetBetweenPointByPer(start, end, 2));
        Near(start, EngineMathfTool.GetBetweenPointByPer(start, start, 0.5f));
        Near(new(0, 3, 0), EngineMathfTool.RotateRound(new(3, 0, 0), default, Vector3.UnitZ * 5, 90));
    }

    [Fact]
    public void Places_in_files_are_cut_not_rounded()
    {
        Assert.Equal(new(12, -12, 0), EngineMathfTool.GetVector3IntRoundPoint(new(1.25f, -1.25f, 0), 1));
        Near(new(1.2f, -1.2f, 0), EngineMathfTool.GetVector3ByVector3Int(new(12, -12, 0), 1));
        Assert.Equal(1299, EngineMathfTool.GetFloatToIntRoundPoint(1.2999f, 3));
    }

    [Fact]
    public void Curves_end_at_their_end_and_bow_to_one_side()
    {
        var (a, control, b) = (Vector3.Zero, new Vector3(1, 2, 0), new Vector3(2, 0, 0));
        var points = EngineMathfTool.GetBezierPointArray(a, control, b, 4);
        Near(new(0.5f, 0.75f, 0), points[0]);
        Near(b, points[^1]);
        Near(a, EngineMathfTool.GetBezierPoint(a, control, b, -1));
        Assert.Equal(points, EngineMathfTool.GetBezierPointList(a, control, b, 4, [a, b]));
        var (left, right) = (new Vector3(-1, 2, 0), new Vector3(1, 2, 0));
        Near(new(0, 1, 0), EngineMathfTool.GetBezierCenterPoint(left, right, 0.5f, 0.5f));
        Near(new(0, 3, 0), EngineMathfTool.GetBezierCenterPoint(right, left, 0.5f, 0.5f));
        Near(new(0, 1, 0), EngineMathfTool.GetBezierCenterPosXY(right, left, 0.5f, 0.5f));
    }
}
