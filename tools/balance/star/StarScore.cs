namespace Balancing.Star;

/// <summary>The percentage of battles that a player has won (NaN if he has played none), and their number. Only the first try at each level counts.</summary>
readonly record struct StarScore(double Share, int Played)
{
    /// <summary>Returns a player's average score over all levels in these battles. Each level has the same weight, however often it was played.</summary>
    public static StarScore CalculateWinRate(IEnumerable<StarBattle> battles, string player)
    {
        var levels = battles.Where(battle => battle.Player == player && battle.Try == 1).GroupBy(static battle => battle.Level)
            .Select(static level => (Share: level.Average(static battle => battle.IsWon ? 100.0 : 0), Played: level.Count())).ToList();
        return levels.Count == 0 ? new(double.NaN, 0) : new(levels.Average(static level => level.Share), levels.Sum(static level => level.Played));
    }

    /// <summary>
    /// Returns the distance of <see cref="Share"/> from a limit in standard errors. It is negative below the limit. Chance alone causes a distance below -2 in
    /// one of 40 cases, and below -3 in one of 700.
    /// </summary>
    public double GetStandardErrorsFromLimit(int limit)
    {
        var chance = limit / 100.0;
        return (Share - limit) / (100 * Math.Sqrt(chance * (1 - chance) / Played));
    }

    /// <summary>Returns the distance from another score in standard errors of their difference, or 0 if one of them has no battles.</summary>
    public double GetStandardErrorsFrom(StarScore other)
    {
        if (Played == 0 || other.Played == 0 || Share == other.Share) return 0;
        var chance = (Share * Played + other.Share * other.Played) / (Played + other.Played) / 100;
        return (Share - other.Share) / (100 * Math.Sqrt(chance * (1 - chance) * (1.0 / Played + 1.0 / other.Played)));
    }
}
