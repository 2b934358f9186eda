namespace Proj_rivo;

/// <summary>Chooses a random action by the rules of a table. Each rule contains the minimum of troops, in per cent of the maximum, and a weight.</summary>
static class WeightedDraw
{
    /// <summary>
    /// Returns a random action for which there are enough troops, or the default value if there is none.
    /// The random number can also equal the total weight, which belongs to no action. So sometimes nothing happens.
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
        {
            if (rule is not [_, var weight, ..] || !IsSufficient(rule)) continue;
            drawn -= weight;
            if (drawn < 0) return action;
        }
        return default;

        bool IsSufficient(int[] rule) => rule[0] * maximum <= troops * 100;
    }
}
