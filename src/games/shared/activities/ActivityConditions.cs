using System.Globalization;

namespace CommonGameModule.Activity;

[KnownOutside("For games with timed activities.")]
static class ActivityConditions
{
    /// <summary>Returns whether all conditions are met. A condition whose parameter is missing or invalid counts as met.</summary>
    public static bool CheckConditions(int[] types, string[] parameters)
    {
        for (var i = 0; i < Math.Min(types.Length, parameters.Length); i++)
            if (GetRequiredValue(types[i], parameters[i]) is { } least && GameStatisticsExpansion.GameValue(types[i]) < least) return false;
        return true;
    }

    /// <summary>
    /// Returns the value that a statistic must reach, or null if the parameter is invalid. A long, because dates far in the future such as 2099, which tables
    /// use for "never", exceed 32 bits in seconds.
    /// </summary>
    static long? GetRequiredValue(int type, string parameter)
    {
        if (type == StatisticsEvent.Date) return TryParseDate(parameter, out var date) ? TimeHelper.ToTimestampLong(date) / 1000 : null;
        return int.TryParse(parameter, CultureInfo.InvariantCulture, out var count) ? count : null;
    }

    /// <summary>Throws an exception if a condition has a missing or invalid parameter.</summary>
    public static void ThrowIfParametersInvalid(int[] types, string[] parameters)
    {
        for (var i = 0; i < types.Length; i++)
            if (i >= parameters.Length || GetRequiredValue(types[i], parameters[i]) == null)
                throw new FormatException($"The condition {types[i]} can't be read from '{parameters.ElementAtOrDefault(i)}'; a date is like 20250303000000.");
    }

    static bool TryParseDate(string text, out DateTime date) =>
        DateTime.TryParseExact(text, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
