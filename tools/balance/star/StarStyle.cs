namespace Balancing.Star;

/// <summary>Which upgrades a player buys: none, always the cheapest next one, or only those of one soldier class.</summary>
enum Upgrades { None, Cheapest, Normal, Attack, Defense }

/// <summary>How a simulated player plays, and what he brings into a battle.</summary>
/// <param name="Pause">Average seconds between two decisions.</param>
sealed record StarStyle(float Pause, Func<StarStyle, IStarStrategy> CreateStrategy)
{
    public Upgrades Upgrades { get; init; } = Upgrades.Cheapest;
    /// <summary>Share of the player's gold that he spends on upgrades. He spends the rest on skins and islands.</summary>
    public float GoldShare { get; init; } = 0.5f;
    /// <summary>Number of times that the player has already lost the level. Each defeat makes its enemies weaker.</summary>
    public int Defeats { get; init; }
    public bool HasTools { get; init; }
    public bool HasHeroes { get; init; }
    /// <summary>Maximum number of tries that the player has for each level.</summary>
    public int MostTries { get; init; } = 1;
    /// <summary>Whether the player plans well enough to end every battle. For other players, a battle without an end counts as lost.</summary>
    public bool EndsBattles { get; init; }
}
