namespace ItemModule;

/// <summary>Ways to calculate a price. The comment on each says what the numbers of the rule mean.</summary>
public enum PriceType
{
    /// <summary>Fixed price. Number: the price.</summary>
    Fixed,
    /// <summary>Random price within a range. Numbers: the lowest and the highest price.</summary>
    RangeRandom,
    /// <summary>A list of prices that apply one after the other. Numbers: the prices.</summary>
    EnumSeq,
    /// <summary>Random price from a list. Numbers: the prices.</summary>
    EnumRandom,
    /// <summary>Price that rises by a fixed amount. Numbers: the first price, and the amount that each purchase adds.</summary>
    ArithProg,
    /// <summary>Price that is multiplied after each purchase. Numbers: the first price, and the factor in ten-thousandths, so 15000 is 1.5.</summary>
    GeomProg,
}

/// <summary>
/// Calculates the price of a purchase from the number of earlier ones. The first element of `Numbers` isn't part of the rule: it can contain the ID of the item
/// that pays.
/// </summary>
public sealed record PriceRule(PriceType Type, int[] Numbers)
{
    const float RatioUnit = 10000;

    public bool IsComplete => Type switch
    {
        PriceType.Fixed or PriceType.EnumSeq or PriceType.EnumRandom => Numbers.Length > 1,
        PriceType.RangeRandom => Numbers.Length > 2 && Numbers[1] <= Numbers[2],
        PriceType.ArithProg or PriceType.GeomProg => Numbers.Length > 2,
        _ => false,
    };

    /// <summary>Returns the price of a single purchase. After the end of a list of prices, the list starts again.</summary>
    public long GetSinglePrice(int bought) => Type switch
    {
        PriceType.RangeRandom => RandomHelper.Random(Numbers[1], Numbers[2]),
        PriceType.EnumSeq => Numbers[1 + bought % (Numbers.Length - 1)],
        PriceType.EnumRandom => RandomHelper.Random<int>(Numbers[1..]),
        PriceType.ArithProg => Numbers[1] + (long)bought * Numbers[2],
        PriceType.GeomProg => GetTotalPrice(bought, 1, 0),
        _ => Numbers[1],
    };

    /// <summary>
    /// Returns the total price of several purchases at once. After the end of a list, its last price is repeated. For fixed and random prices, `drawn` is the
    /// price that was already determined for a single purchase.
    /// </summary>
    public long GetTotalPrice(int bought, int times, long drawn) => Type switch
    {
        PriceType.EnumSeq => Enumerable.Range(0, Math.Max(0, times)).Sum(i => (long)Numbers[Math.Min(bought + i + 1, Numbers.Length - 1)]),
        PriceType.ArithProg => RoundPrice(times * (2L * Numbers[1] + Numbers[2] * (2L * bought + times - 1)) * 0.5f),
        PriceType.GeomProg => RoundPrice(Numbers[1] * GetGeometricSum(Numbers[2] / RatioUnit, bought, times)),
        _ => drawn * times,
    };

    static float GetGeometricSum(float ratio, int bought, int times) =>
        ratio == 1 ? times : MathF.Pow(ratio, bought) * (1 - MathF.Pow(ratio, times)) / (1 - ratio);

    /// <summary>Rounds a price to a whole number. Halves are rounded to the nearest even number.</summary>
    static int RoundPrice(float price) => (int)Math.Round((double)price);
}
