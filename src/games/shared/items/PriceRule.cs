namespace ItemModule;

/// <summary>Each with its numbers.</summary>
public enum PriceType
{
    /// <summary>The price.</summary>
    Fixed,
    /// <summary>The lowest and the highest.</summary>
    RangeRandom,
    /// <summary>One price after the other.</summary>
    EnumSeq,
    /// <summary>One of these prices.</summary>
    EnumRandom,
    /// <summary>The first price, and what each purchase adds.</summary>
    ArithProg,
    /// <summary>The first price, and by how many ten-thousandths each purchase multiplies it: 15000 is 1.5.</summary>
    GeomProg,
}

/// <summary>How a price follows from what was bought before. The first number is none of the rule's: it may name the item that pays.</summary>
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

    /// <summary>The price of one. A list starts again after its end.</summary>
    public long GetSingle(int bought) => Type switch
    {
        PriceType.RangeRandom => RandomHelper.Random(Numbers[1], Numbers[2]),
        PriceType.EnumSeq => Numbers[1 + bought % (Numbers.Length - 1)],
        PriceType.EnumRandom => RandomHelper.Random<int>(Numbers[1..]),
        PriceType.ArithProg => Numbers[1] + (long)bought * Numbers[2],
        PriceType.GeomProg => GetTotal(bought, 1, 0),
        _ => Numbers[1],
    };

    /// <summary>What is charged for several at once. The last price of a list stays; a drawn price is the one that was drawn for one.</summary>
    public long GetTotal(int bought, int times, long drawn) => Type switch
    {
        PriceType.EnumSeq => Enumerable.Range(0, Math.Max(0, times)).Sum(i => (long)Numbers[Math.Min(bought + i + 1, Numbers.Length - 1)]),
        PriceType.ArithProg => Whole(times * (2L * Numbers[1] + Numbers[2] * (2L * bought + times - 1)) * 0.5f),
        PriceType.GeomProg => Whole(Numbers[1] * Growth(Numbers[2] / RatioUnit, bought, times)),
        _ => drawn * times,
    };

    static float Growth(float ratio, int bought, int times) =>
        ratio == 1 ? times : MathF.Pow(ratio, bought) * (1 - MathF.Pow(ratio, times)) / (1 - ratio);

    /// <summary>Halves go to the even neighbour.</summary>
    static int Whole(float price) => (int)Math.Round((double)price);
}
