/*
 * Pins down how LongToString shortens numbers: four digits may stay before a unit, so 9999999
 * gives 9999K but 10000000 gives 10M. The rest is cut off, not rounded: 12999 gives 12K.
 */
using Proj_serka;

namespace Tests.Games.GridFight;

public sealed class GameDefineTests
{
    [Theory]
    [InlineData(-20000, "-20000")]
    [InlineData(9999, "9999")]
    [InlineData(10000, "10K")]
    [InlineData(12999, "12K")]
    [InlineData(9999999, "9999K")]
    [InlineData(10000000, "10M")]
    [InlineData(9999999999, "9999M")]
    [InlineData(10000000000, "10B")]
    [InlineData(10000000000000, "10T")]
    [InlineData(10000000000000000, "10P")]
    [InlineData(long.MaxValue, "9223P")]
    public void Large_numbers_are_shortened_with_a_unit_letter(long number, string text) => Assert.Equal(text, GameDefine.LongToString(number));
}
