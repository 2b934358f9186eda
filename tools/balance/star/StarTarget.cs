namespace Balancing.Star;

/// <summary>The share of battles, in percent, that a player must win (Least) or may win (Most) on each level of a range, or on average over it.</summary>
sealed record StarTarget(string Player, int First, int Last, int Least = 0, int Most = 100, bool IsMean = false)
{
    /// <summary>Standard errors by which a figure may miss its target, so that the check never fails by chance.</summary>
    const double Tolerance = 2;
    /// <summary>Standard errors by which a figure must reach its target before it counts without further battles.</summary>
    const double Certainty = 0.5;

    public bool Covers(int level) => level >= First && level <= Last;
    public bool IsMissed(StarScore score) => GetReserve(score) < -Tolerance;
    public bool IsDoubtful(StarScore score) => GetReserve(score) < Certainty;

    public override string ToString() => Least > 0 ? $"at least {Least}" : $"at most {Most}";

    /// <summary>Returns how far the score is on the right side of the target, in standard errors. Without any battles there is nothing to miss.</summary>
    double GetReserve(StarScore score) => score.Played == 0 ? double.PositiveInfinity
        : Math.Min(Least > 0 ? score.GetDistanceFrom(Least) : double.PositiveInfinity, Most < 100 ? -score.GetDistanceFrom(Most) : double.PositiveInfinity);
}
