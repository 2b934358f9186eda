namespace Balancing.Star;

enum Upgrades { Bought, None, All }

/// <summary>How somebody plays: the seconds between two decisions, the upgrades, and what earlier defeats on the level have brought.</summary>
sealed record StarStyle(float Pause, Upgrades Upgrades = Upgrades.Bought, int Defeats = 0, bool HasTools = false, bool IsRandom = false,
    bool IsRestless = false, float? Blur = null);
