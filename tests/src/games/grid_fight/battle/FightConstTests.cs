/*
 * Checks how FightConst reads cells and positions from text, where unusable input gives fixed
 * values instead of an exception, and how it builds an arc.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

public sealed class FightConstTests
{
    /// <summary>
    /// A bad part leaves the other one intact, as "x,3" gives -1 and 3, but a missing part spoils
    /// both.
    /// </summary>
    [Theory]
    [InlineData("2,3", 2, 3)]
    [InlineData("x,3", -1, 3)]
    [InlineData("2,x", 2, -1)]
    [InlineData("2", -1, -1)]
    [InlineData("", -1, -1)]
    public void Invalid_parts_of_a_cell_are_read_as_minus_one(string text, int row, int column) =>
        Assert.Equal(new GridCell(row, column), FightConst.GetGridIndex(text));

    [Fact]
    public void A_position_needs_three_parts()
    {
        Assert.Equal(new Vector3(0, 1.2f, -3), FightConst.GetPos("0;1.2;-3"));
        Assert.Equal(default, FightConst.GetPos("0;1.2"));
        Assert.Equal(default, FightConst.GetPos(null));
    }

    [Fact]
    public void An_arc_is_highest_in_the_middle()
    {
        var points = FightConst.GetBeizerList(new(1, 0, 0), new(5, 0, 0), 4);
        // Four steps give five points including both ends, so index 2 is the middle. Zero steps
        // still give one point.
        Assert.Equal((5, new Vector3(1, 0, 0), new Vector3(5, 0, 0)), (points.Count, points[0], points[^1]));
        Assert.Equal(0.1f, points[2].Y, 4);
        Assert.Single(FightConst.GetBeizerList(default, Vector3.One, 0));
    }
}
