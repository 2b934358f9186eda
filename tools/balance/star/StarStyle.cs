namespace Balancing.Star;

/// <summary>The upgrades that a player buys: the cheapest first, those of one class, none, or all without paying.</summary>
enum Upgrades { Cheapest, Normal, Attack, Defense, None, All }

/// <summary>How a simulated player plays, and what he brings into a battle.</summary>
/// <param name="Pause">Average seconds between two decisions.</param>
sealed record StarStyle(float Pause, Func<StarStyle, IStarStrategy> CreateStrategy)
{
    public Upgrades Upgrades { get; init; } = Upgrades.Cheapest;
    /// <summary>The share of his gold that he spends on upgrades. The rest is for skins and islands.</summary>
    public float GoldShare { get; init; } = 0.5f;
    /// <summary>How often he has lost the level before, which makes its enemies weaker.</summary>
    public int Defeats { get; init; }
    public bool HasTools { get; init; }
    public bool HasHeroes { get; init; }
    /// <summary>The tries within which he must win a level.</summary>
    public int MostTries { get; init; } = 1;
    /// <summary>Whether he plans well enough to end every battle. Others may wait forever, and then have lost.</summary>
    public bool EndsBattles { get; init; }
}
