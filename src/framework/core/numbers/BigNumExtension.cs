using System.Globalization;
using System.Numerics;

namespace GameFramework;

/// <summary>
/// Calculates with amounts of money of any size, and formats them. An amount is a <see cref="BigInteger"/> in hundredths: 150 means 1.5.
/// </summary>
[KnownOutside("For games whose amounts of gold are too large for a long.")]
public static class BigNumExtension
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    /// <summary>The symbols of the units, such as "K" and "M", smallest first. Each unit is <see cref="GroupDigits"/> digits larger than the last.</summary>
    public static List<string>? SymbolList { get; private set; }
    public static Dictionary<int, string>? SymbolTable { get; private set; }
    public static int GroupDigits { get; private set; }

    /// <summary>Sets the symbols of the units. The key of the table's first entry becomes <see cref="GroupDigits"/>.</summary>
    public static void SetBigNumSymbol(Dictionary<int, string> table) =>
        (SymbolTable, SymbolList, GroupDigits) = (table, [.. table.Values], table.Keys.First());

    /// <summary>Parses a whole number, and returns 0 if the text isn't one. If <paramref name="scale"/> is true, converts it to hundredths.</summary>
    public static BigInteger GetPowByString(string text, bool scale) =>
        (BigInteger.TryParse(text, NumberStyles.Integer, culture, out var number) ? number : 0) * (scale ? 100 : 1);

    public static BigInteger GetPowByString(string text, bool cutFraction, bool scale) =>
        GetPowByString(cutFraction ? text.Split('.')[0] : text, scale);

    /// <summary>Returns the amount's number of digits before the decimal point, minus 1: its power of ten.</summary>
    public static int GetDigit(BigInteger amount) => GetWholeDigits(amount).Length - 1;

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

    /// <summary>Multiplies an amount by a factor, of which 7 decimal places count. Returns 1 hundredth if the result would be 0.</summary>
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

    /// <summary>Raises an amount to a power. The result is approximate, because only the first three digits of the amount are used.</summary>
    public static BigInteger Pow(BigInteger amount, float exponent)
    {
        var whole = GetWholeDigits(amount);
        var digits = whole.PadRight(3, '0');
        var mantissa = (float)Math.Pow(float.Parse($"{digits[0]}.{digits[1..3]}", culture), exponent);
        var power = (whole.Length - 1) * exponent;
        var rest = Math.Pow(10, power - (int)power);
        return MulityWithFloat(BigInteger.Pow(10, (int)power), mantissa * rest) * 100;
    }

    /// <summary>Formats an amount with about three digits and the symbol of its unit, for example "1.23K".</summary>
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
            var whole = GetWholeDigits(amount);
            var groups = Math.Min((whole.Length - 1) / GroupDigits, SymbolList.Count);
            symbol = SymbolList[groups - 1];
            var point = whole.Length - GroupDigits * groups;
            // An amount that is too large for the last unit is shown with all its digits before the point.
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

    /// <summary>
    /// Returns what a player has earned while the game was closed, from <paramref name="start"/> to <paramref name="end"/>.
    /// <paramref name="rate"/>: the amount per time unit. <paramref name="periods"/>: times in which more is earned.
    /// </summary>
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

    /// <summary>Multiplies two numbers as decimals, so that for example 0.1 * 3 is exactly 0.3.</summary>
    public static double MultiplyFloat(double a, double b) => (double)((decimal)a * (decimal)b);
    public static double ReductDouble(double a, double b) => (double)((decimal)a - (decimal)b);

    static string GetWholeDigits(BigInteger amount) => (amount / 100).ToString(culture);
}
