namespace Balancing.Grid;

/// <summary>The result of a battle of grid-fight.</summary>
/// <param name="Run">ID of the run from the first level on to which the battle belongs.</param>
/// <param name="Novelties">What the player sees for the first time.</param>
/// <param name="UnspentGold">Gold left before the fight, or 0 if it was too little to buy anything.</param>
/// <param name="Steps">Number of actions that the player could take before the fight.</param>
sealed record GridBattle(string Player, int Level, bool IsWon, float Seconds, string Run, string[] Novelties, float UnspentGold, int Steps)
    : Battle(Player, Level, IsWon, Seconds);
