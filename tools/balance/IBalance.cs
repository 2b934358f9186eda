namespace Balancing;

/// <summary>
/// A task for a worker process. In star-conquest, it is the battle of one level; in grid-fight, a run from the first level to this one.
/// <see cref="Game"/> is the index of the game among those of the same player.
/// </summary>
sealed record Job(string Player, int Level, float Frame, float? Factor = null, string? Content = null, int Game = 0);

/// <summary>
/// The result of a battle. <see cref="Try"/> counts the player's tries at the level, starting at 1.
/// </summary>
/// <param name="Kind">
/// Describes the level for designers: its type and the enemies' soldier classes in star-conquest, new things that appear in grid-fight.
/// </param>
/// <param name="Left">Troops left at the end in star-conquest, gold left before the fight in grid-fight if there was something to buy.</param>
/// <param name="Health">Share of his health that the winner kept.</param>
/// <param name="Steps">Number of actions that the player could take before the fight.</param>
/// <param name="Flaws">Descriptions of things in the level that can't be seen well.</param>
sealed record Battle(
    string Player, int Level, string Kind, bool IsWon, float Seconds, float Left, string Run = "", float Health = 0, int Steps = 0, bool HasNoEnd = false,
    string[]? Flaws = null, int Try = 1);

/// <summary>Plans, plays and evaluates the battles of one game.</summary>
interface IBalance : IDisposable
{
    /// <summary>Names of the simulated players, which are also the table's column titles.</summary>
    string[] Players { get; }
    /// <summary>Default number of games that each player plays.</summary>
    int Games { get; }
    /// <summary>Default frame time in seconds: the longest one that doesn't change the results.</summary>
    float Frame { get; }

    IEnumerable<Job> PlanJobs(Options options);
    /// <summary>Returns further jobs if a check needs more battles for a reliable result. Called again after each round until it returns none.</summary>
    IEnumerable<Job> PlanMoreJobs(Options options, IReadOnlyList<Battle> battles) => [];
    /// <summary>Plays the battles of a job. Called in a worker process.</summary>
    IEnumerable<Battle> PlayJob(Job job);
    /// <summary>Prints the table of results. Returns false if a target is missed.</summary>
    bool PrintReportAndCheckTargets(Options options, IReadOnlyList<Battle> battles);
}

static class Balances
{
    public static IBalance? Create(string game) => game switch
    {
        "star" => new Star.StarBalance(),
        "grid" => new Grid.GridBalance(),
        _ => null,
    };
}
