namespace Proj_rivo;

/// <summary>
/// Draws an action by the rules of a table. A rule holds the least troops in per cent of the maximum, and the weight.
/// </summary>
static class WeightedDraw
{
    /// <summary>
    /// Returns one of the actions that the troops are sufficient for, or the default value if there is none.
    /// The draw includes the total weight itself, for which no action stands: so now and then nothing happens.
    /// </summary>
    /// <param name="title">Names the table in the log if a rule isn't complete.</param>
    public static T PickRandom<T>(string title, int troops, int maximum, ReadOnlySpan<(T Action, int[]? Rule)> choices) where T : struct
    {
        var total = 0;
        foreach (var (action, rule) in choices)
            if (rule is not [_, _, ..]) CLog.Log($"{title}={action} 的数据配置格式不正确");
            else if (IsSufficient(rule)) total += rule[1];
        if (total == 0) return default;
        var drawn = RandomHelper.Random(0, total);
        foreach (var (action, rule) in choices)
            if (rule is [_, var weight, ..] && IsSufficient(rule) && (drawn -= weight) < 0) return action;
        return default;

        bool IsSufficient(int[] rule) => rule[0] * maximum <= troops * 100;
    }
}
