/*
 * Checks the arithmetic and display of big amounts, the earnings of an absent player and the
 * random picks. Amounts are whole numbers that count hundredths, so 100 is shown as 1. Random
 * results are checked by their range, their set of values or their frequency over many draws,
 * because a single draw proves little.
 */
using System.Numerics;

namespace Tests.Framework.Core;

public class NumberTests
{
    /// <summary>
    /// The weight is passed twice: the property is what the weighted pick reads, and the
    /// constructor's copy is the text by which a test recognizes the prize.
    /// </summary>
    class Prize(int weight) : RandomObject
    {
        public static List<Prize> List(params int[] weights) => [.. weights.Select(w => new Prize(w) { Weight = w })];
        public override string ToString() => weight.ToString();
    }

    [Theory]
    [InlineData("5", "0.05")]
    [InlineData("100", "1")]
    [InlineData("150", "1.50")]
    [InlineData("1234", "12.3")]
    [InlineData("1200", "12")]
    [InlineData("12345", "123")]
    [InlineData("100000", "1.00K")]
    [InlineData("123456", "1.23K")]
    [InlineData("12345678", "123K")]
    [InlineData("123456789", "1.23M")]
    [InlineData("1234567890123456700", "12345678B")]
    [InlineData("0", "0")]
    public void Amounts_are_formatted_with_their_unit(string amount, string shown)
    {
        // Digits that do not fit are cut off, not rounded: 1234567890123456700 hundredths are
        // 12345678.9 billion and are shown as 12345678B. B is the last unit in this table, so the
        // number before it keeps growing.
        BigNumExtension.SetBigNumSymbol(new() { [3] = "K", [4] = "M", [5] = "B" });
        Assert.Equal(shown, BigNumExtension.BigToString(BigInteger.Parse(amount)));
    }

    [Fact]
    public void Amounts_can_be_multiplied_divided_and_raised_to_a_power()
    {
        // The two methods differ for 1 times 0.5: the first drops the fraction and gives 0, the
        // second gives 1.
        Assert.Equal((0, 1), (BigNumExtension.MulityWithFloat(1, 0.5f), BigNumExtension.MulityWithTest(1, 0.5f)));
        Assert.Equal(-370, BigNumExtension.MulityWithFloat(100, -3.7));
        // 1.1f is slightly more than 1.1 in binary. With 31 digits that error would show in the
        // product, so the factor has to be taken as exactly 11/10.
        Assert.Equal(BigInteger.Pow(10, 30) * 11 / 10, BigNumExtension.MulityWithFloat(BigInteger.Pow(10, 30), 1.1f));
        Assert.Equal((100 / 33f, 0f), (BigNumExtension.Division(300, BigInteger.Parse("100")), BigNumExtension.Division(0, BigInteger.One)));
        Assert.Equal(200, BigNumExtension.Division(300, 1.5f));
        // The fraction is dropped before the power is taken: 1234 is 12.34, which becomes 12, then
        // 144, stored as 14400.
        Assert.Equal((10000, 14400), (BigNumExtension.Pow(1000, 2), BigNumExtension.Pow(1234, 2)));
        Assert.Equal((1200, 0), (BigNumExtension.GetPowByString("12.7", true, true), BigNumExtension.GetPowByString("many", true)));
        // Plain double subtraction gives 0.30000000000000004 here, which would not equal 0.3.
        Assert.Equal(0.3, BigNumExtension.ReductDouble(0.4, 0.1));
    }

    [Fact]
    public void Offline_earnings_are_higher_during_bonus_periods()
    {
        // The time from 0 to 100 earns 100 * 10 = 1000. The first period overlaps it from 50 to
        // 100, and its multiple of 5000 adds half of those 500, which makes 1250. The other two
        // periods end before they start and add nothing.
        OfflineAdd[] periods = [new() { starTime = 50, endTime = 150, multiple = 5000 }, new() { starTime = 200, endTime = 100 },
            new() { starTime = 30, endTime = 20, multiple = 9999 }];
        Assert.Equal(1250, BigNumExtension.OfflineGain(0, 100, 10, periods));
    }

    [Fact]
    public void Random_numbers_stay_in_their_range()
    {
        int[] range = [2, 4], one = [5];
        // Both ends of the range can be drawn. With 1000 draws from three values, missing one of
        // them is practically impossible.
        var seen = Enumerable.Range(0, 1000).Select(_ => RandomHelper.Random(range)).ToHashSet();
        Assert.Equal([2, 3, 4], seen.Order());
        Assert.Equal(5, RandomHelper.Random(one));
        Assert.All(Enumerable.Range(0, 200), _ => Assert.True(RandomHelper.RandomPercent(100) && !RandomHelper.RandomPercent(0)));
        // Here the upper end is excluded: 1 to 4 offers just the three numbers 1, 2 and 3, while 1
        // to 3 offers two, too few for three different ones, and gives null.
        Assert.Equal([1, 2, 3], RandomHelper.Randoms(3, 1, 4)!.Order());
        Assert.Null(RandomHelper.Randoms(3, 1, 3));
        Assert.Empty(RandomHelper.Randoms(-1, 1, 3)!);
        Assert.Throws<ArgumentOutOfRangeException>(() => RandomHelper.Random(0, int.MaxValue));
    }

    [Fact]
    public void Picked_elements_are_different_and_a_copied_list_is_unchanged()
    {
        List<int> list = [1, 2, 3, 4, 5];
        Assert.Equal([1, 2, 3, 4, 5], RandomHelper.RandomGetNum(list, 7, copy: true).Order());
        Assert.Equal([1, 2, 3, 4, 5], list);
        List<string> letters = ["a", "b", "c"];
        RandomHelper.Shuffle(letters);
        Assert.Contains(string.Concat(letters), (string[])["cba", "acb"]);
    }

    [Fact]
    public void Elements_with_a_higher_weight_are_picked_more_often()
    {
        Assert.Equal("5", RandomHelper.GetRandomWeight(Prize.List(0, 0, 5))!.ToString());
        Assert.Equal("0", RandomHelper.GetRandomWeight(Prize.List(0, 0))!.ToString());
        var prizes = Prize.List(1, 3);
        // The second prize has 3 of 4 parts of the weight, so about 3000 picks are expected. The
        // standard deviation is about 27, so a margin of 200 does not fail by chance.
        Assert.InRange(Enumerable.Range(0, 4000).Count(_ => RandomHelper.GetRandomWeight(prizes) == prizes[1]), 2800, 3200);
        // Asking for as many prizes as there are returns the given list itself, not a copy, so
        // changing the result changes the source. Asking for more gives null.
        Assert.Same(prizes, RandomHelper.GetRandomWeight(prizes, 2));
        Assert.Equal(2, RandomHelper.GetRandomWeight(Prize.List(1, 5, 9), 2)!.Distinct().Count());
        Assert.Null(RandomHelper.GetRandomWeight(prizes, 3));
    }
}
