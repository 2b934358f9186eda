namespace Balancing.Star;

/// <summary>Which upgrades somebody has: what half of his gold buys, the cheapest first or all for one class, none or every one.</summary>
enum Upgrades { Bought, Normal, Attack, Defense, None, All }

/// <summary>How somebody plays: the seconds between two decisions, how he decides, his upgrades, what earlier defeats on the level have brought, and
/// how strong his enemies are.</summary>
sealed record StarStyle(
    float Pause, Func<StarStyle, IStarStrategy> Head, Upgrades Upgrades = Upgrades.Bought, int Defeats = 0, bool HasTools = false, float Enemies = 1,
        bool Heroes = false, float Gold = 0.5f);
