namespace Balancing;

/// <summary>
/// What a worker plays in one go: the battle of a level, or all up to it. <see cref="Game"/> is the index of the game among those of one player.
/// </summary>
sealed record Job(string Player, int Level, float Frame, float? Factor = null, string? Content = null, int Game = 0);

/// <summary>
/// How a battle ended, and how many troops were left, or how much gold that had found nothing to buy. The kind says what a designer should know about
/// it, the health how much of his own the winner kept, the steps what the player could do for it beforehand.
/// A flaw is something that can't be seen well. Tries at a level count from 1.
/// </summary>
sealed record Battle(
    string Player, int Level, string Kind, bool IsWon, float Seconds, float Left, string Run = "", float Health = 0, int Steps = 0, bool HasNoEnd = false,
    string[]? Flaws = null, int Try = 1);

/// <summary>How one of the games is played and judged.</summary>
interface IBalance : IDisposable
{
    /// <summary>The kinds of players, as the columns of the table call them.</summary>
    string[] Players { get; }
    /// <summary>How many make a figure, unless somebody wants another number.</summary>
    int Games { get; }
    /// <summary>The longest frame that leaves the game as it is, in seconds.</summary>
    float Frame { get; }

    IEnumerable<Job> Plan(Options options);
    /// <summary>Returns further battles that a check needs for its decision, until it needs none.</summary>
    IEnumerable<Job> PlanMore(Options options, IReadOnlyList<Battle> battles) => [];
    /// <summary>In a process of its own.</summary>
    IEnumerable<Battle> Play(Job job);
    /// <summary>Prints the table; false when a target is missed.</summary>
    bool Report(Options options, IReadOnlyList<Battle> battles);
}

static class Balances
{
    public static IBalance? Of(string game) => game switch
    {
        "star" => new Star.StarBalance(),
        "grid" => new Grid.GridBalance(),
        _ => null,
    };
}
