using System.Globalization;
using System.Numerics;

namespace GameFramework;

/// <summary>Amounts that outgrow every fixed number: whole numbers that count hundredths.</summary>
[KnownOutside("For games whose gold outgrows every number.")]
public static class BigNumExtension
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    /// <summary>The units, the smallest first; each stands for so many more digits.</summary>
    public static List<string>? SymbolList { get; private set; }
    public static Dictionary<int, string>? SymbolTable { get; private set; }
    public static int GroupDigits { get; private set; }

    /// <summary>The key of the first entry says how many digits a unit has.</summary>
    public static void SetBigNumSymbol(Dictionary<int, string> table) =>
        (SymbolTable, SymbolList, GroupDigits) = (table, [.. table.Values], table.Keys.First());

    /// <summary>A whole number as text; 0 for anything else.</summary>
    public static BigInteger GetPowByString(string text, bool scale) =>
        (BigInteger.TryParse(text, NumberStyles.Integer, culture, out var number) ? number : 0) * (scale ? 100 : 1);

    public static BigInteger GetPowByString(string text, bool cutFraction, bool scale) =>
        GetPowByString(cutFraction ? text.Split('.')[0] : text, scale);

    /// <summary>Digits before the point, but for the first.</summary>
    public static int GetDigit(BigInteger amount) => Whole(amount).Length - 1;

    public static BigInteger MulityWithFloat(BigInteger amount, float factor)
    {
        if (float.IsInfinity(factor)) factor = float.MaxValue;
        return Multiply(amount, factor.ToString("G7", culture), factor.ToString("F2", culture));
    }

    public static BigInteger MulityWithFloat(BigInteger amount, double factor)
    {
        if (double.IsInfinity(factor)) factor = double.MaxValue;
        return Multiply(amount, factor.ToString("G15", culture), factor.ToString("F2", culture));
    }

    static BigInteger Multiply(BigInteger amount, string factor, string withoutExponent)
    {
        if (factor.Contains('E')) factor = withoutExponent;
        var point = factor.IndexOf('.');
        var places = point < 0 ? 0 : factor.Length - point - 1;
        return amount * BigInteger.Parse(factor.Replace(".", ""), culture) / BigInteger.Pow(10, places);
    }

    /// <summary>With seven places of the factor, and never nothing.</summary>
    public static BigInteger MulityWithTest(BigInteger amount, float factor)
    {
        var result = amount * (long)(factor * 10000000) / 10000000;
        return result.IsZero ? 1 : result;
    }

    public static float Division(BigInteger a, BigInteger b)
    {
        if (a.IsZero || b.IsZero) return 0;
        return 100 / (float)(b * 100 / a);
    }

    public static BigInteger Division(BigInteger amount, float divisor) => amount * 100 / (int)(divisor * 100);

    /// <summary>Three digits of the amount count.</summary>
    public static BigInteger Pow(BigInteger amount, float exponent)
    {
        var whole = Whole(amount);
        var digits = whole.PadRight(3, '0');
        var mantissa = (float)Math.Pow(float.Parse($"{digits[0]}.{digits[1..3]}", culture), exponent);
        var power = (whole.Length - 1) * exponent;
        var rest = Math.Pow(10, power - (int)power);
        return MulityWithFloat(BigInteger.Pow(10, (int)power), mantissa * rest) * 100;
    }

    /// <summary>Up to three digits with the unit behind them.</summary>
    public static string BigToString(BigInteger amount)
    {
        if (SymbolList == null)
        {
            CLog.Warning("大数据表未配置");
            return "";
        }
        if (amount.IsZero) return "0";
        var raw = amount.ToString(culture);
        string number, symbol = "";
        if (raw.Length > GroupDigits + 2)
        {
            var whole = Whole(amount);
            var groups = Math.Min((whole.Length - 1) / GroupDigits, SymbolList.Count);
            symbol = SymbolList[groups - 1];
            var point = whole.Length - GroupDigits * groups;
            // Beyond the last unit all digits before the point are shown.
            number = whole.Insert(point, ".")[..Math.Min(Math.Max(4, point), whole.Length + 1)];
        }
        else
        {
            number = raw.PadLeft(2, '0');
            number = number.Insert(number.Length - 2, ".");
            number = raw.Length >= 4 ? number[..4] : number.PadLeft(4, '0');
        }
        if (raw.Length <= 5 && number.TrimEnd('0') is [.., '.'] round) number = round;
        return number.TrimEnd('.') + symbol;
    }

    /// <summary>What a time away earned, at so much a time unit and more within some periods.</summary>
    public static BigInteger OfflineGain(int start, int end, BigInteger rate, OfflineAdd[] periods)
    {
        BigInteger extra = 0;
        foreach (var period in periods)
        {
            if (period.endTime <= start || period.starTime >= end) continue;
            if (period.starTime >= period.endTime)
            {
                Log.Warning("离线增量收益结束时间不能小于开始时间");
                continue;
            }
            extra += rate * (Math.Min(end, period.endTime) - Math.Max(start, period.starTime)) * period.multiple;
        }
        return rate * (end - start) + extra / 10000;
    }

    /// <summary>Exact where the numbers are decimal ones.</summary>
    public static double MultiplyFloat(double a, double b) => (double)((decimal)a * (decimal)b);
    public static double ReductDouble(double a, double b) => (double)((decimal)a - (decimal)b);

    static string Whole(BigInteger amount) => (amount / 100).ToString(culture);
}
