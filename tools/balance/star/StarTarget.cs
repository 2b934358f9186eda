namespace Balancing.Star;

/// <summary>
/// A target for the percentage of battles that a player wins: at least Least and at most Most, on each level from First to Last, or on their average if
/// IsMean is set.
/// </summary>
sealed record StarTarget(string Player, int First, int Last, int Least = 0, int Most = 100, bool IsMean = false)
{
    /// <summary>Distance in standard errors by which a score may miss its target, so that the check rarely fails by chance.</summary>
    const double Tolerance = 2;
    /// <summary>Distance in standard errors by which a score must exceed its target. Otherwise more battles are played.</summary>
    const double Certainty = 0.5;

    public bool IncludesLevel(int level) => level >= First && level <= Last;
    public bool IsMissed(StarScore score) => GetMarginInStandardErrors(score) < -Tolerance;
    public bool NeedsMoreBattles(StarScore score) => GetMarginInStandardErrors(score) < Certainty;

    public override string ToString() => Least > 0 ? $"at least {Least}" : $"at most {Most}";

    /// <summary>Returns by how many standard errors the score exceeds the target. Negative if the target is missed, infinite without battles.</summary>
    double GetMarginInStandardErrors(StarScore score) => score.Played == 0 ? double.PositiveInfinity
        : Math.Min(Least > 0 ? score.GetStandardErrorsFromLimit(Least) : double.PositiveInfinity, Most < 100 ? -score.GetStandardErrorsFromLimit(Most)
            : double.PositiveInfinity);
}
