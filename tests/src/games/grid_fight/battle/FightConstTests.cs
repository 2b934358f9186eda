using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

public sealed class FightConstTests
{
    [Theory]
    [InlineData("2,3", 2, 3)]
    [InlineData("x,3", -1, 3)]
    [InlineData("2,x", 2, -1)]
    [InlineData("2", -1, -1)]
    [InlineData("", -1, -1)]
    public void A_cell_is_read_as_far_as_it_can_be(string text, int row, int column) => Assert.Equal(new GridCell(row, column), FightConst.GetGridIndex(text));

    [Fact]
    public void A_place_has_three_parts()
    {
        Assert.Equal(new Vector3(0, 1.2f, -3), FightConst.GetPos("0;1.2;-3"));
        Assert.Equal(default, FightConst.GetPos("0;1.2"));
        Assert.Equal(default, FightConst.GetPos(null));
    }

    [Fact]
    public void An_arc_rises_between_its_ends()
    {
        var points = FightConst.GetBeizerList(new(1, 0, 0), new(5, 0, 0), 4);
        Assert.Equal((5, new Vector3(1, 0, 0), new Vector3(5, 0, 0)), (points.Count, points[0], points[^1]));
        Assert.Equal(0.1f, points[2].Y, 4);
        Assert.Single(FightConst.GetBeizerList(default, Vector3.One, 0));
    }
}
