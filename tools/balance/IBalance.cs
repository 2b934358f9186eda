using System.Text.Json.Serialization;

namespace Balancing;

/// <summary>
/// A task for a worker process. In star-conquest, it is the battle of one level; in grid-fight, a run from the first level to this one.
/// <see cref="Game"/> is the index of the game among those of the same player.
/// </summary>
sealed record Job(string Player, int Level, float Frame, float? Factor = null, string? Content = null, int Game = 0);

/// <summary>The result of a battle. Each game adds its own figures.</summary>
[JsonDerivedType(typeof(Star.StarBattle), "star"), JsonDerivedType(typeof(Grid.GridBattle), "grid")]
abstract record Battle(string Player, int Level, bool IsWon, float Seconds);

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
