namespace Balancing.Star;

/// <summary>How many of a hundred battles a player shall win at first try between two levels: on each of them, and on average.</summary>
sealed record StarTarget(string Player, int First, int Last, int Least = 0, int LeastMean = 0, int Most = 100, int MostMean = 100)
{
    public bool Covers(int level) => level >= First && level <= Last;
    /// <summary>What wasn't played misses nothing.</summary>
    public bool IsMissed(double share) => share < Least || share > Most;
    public bool IsMeanMissed(double share) => share < LeastMean || share > MostMean;
    public bool HasMean => LeastMean > 0 || MostMean < 100;
}
