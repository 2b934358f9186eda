namespace Balancing.Star;

/// <summary>The share of a player's battles that were won, in percent, or NaN without any. Only the first try at a level counts.</summary>
readonly record struct StarScore(double Share, int Played)
{
    /// <summary>Returns the average of all levels in these battles, however often each was played.</summary>
    public static StarScore Of(IEnumerable<Battle> battles, string player)
    {
        var levels = battles.Where(battle => battle.Player == player && battle.Try == 1).GroupBy(static battle => battle.Level)
            .Select(static level => (Share: level.Average(static battle => battle.IsWon ? 100.0 : 0), Played: level.Count())).ToList();
        return levels.Count == 0 ? new(double.NaN, 0) : new(levels.Average(static level => level.Share), levels.Sum(static level => level.Played));
    }

    /// <summary>
    /// Returns how far the share is above the limit, in standard errors: chance alone causes a distance below -2 in one of 40 cases, below -3 in one of 700.
    /// </summary>
    public double GetDistanceFrom(int limit)
    {
        var chance = limit / 100.0;
        return (Share - limit) / (100 * Math.Sqrt(chance * (1 - chance) / Played));
    }
}
