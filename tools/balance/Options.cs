namespace Balancing;

/// <summary>The command-line options.</summary>
sealed record Options(
    string Game, (int First, int Last)[] Levels, int Games, string[] Players, int Workers, float Frame, float? Factor, string? Content, bool IsCheck)
{
    const string Help = """
        Plays the levels of a game with simulated players, and prints how often and how fast they win.

          dotnet run -c Release --project tools/balance -- star [options]
          dotnet run -c Release --project tools/balance -- grid [options]

          --level 17        only this level; --level 12,16,30-35 for more
          --games 50        number of games that each player plays
          --player random   only this player (a column of the table); --player random,idle for more
          --jobs 3          number of games at the same time; by default one per core
          --factor 0.9      strength of star-conquest's enemies, instead of the table's factors
          --content folder  loads star-conquest's tables and levels from this folder without a build, such as content/Proj_rivo/Data
          --frame 0.0167    frame time in seconds; results shouldn't depend on it
          --check           exits with code 1 if a target is missed
        """;

    public int LastLevel => Levels.Max(static range => range.Last);
    public bool IncludesLevel(int level) => Levels.Any(range => level >= range.First && level <= range.Last);
    public Job CreateJob(string player, int level) => new(player, level, Frame, Factor, Content);

    /// <summary>Parses the command line. Prints the help and returns null if it is invalid.</summary>
    public static Options? Parse(string[] args)
    {
        if (args is not [var game, .. var rest] || Balances.Create(game) is not { } balance) return PrintHelp();
        var options = new Options(game, [(0, int.MaxValue)], balance.Games, [.. balance.Players], Environment.ProcessorCount, balance.Frame, null, null, false);
        for (var i = 0; i < rest.Length; i++)
        {
            if (rest[i] == "--check")
            {
                options = options with { IsCheck = true };
                continue;
            }
            if (i + 1 == rest.Length || options.CopyWithOption(rest[i], rest[++i], balance) is not { } next) return PrintHelp();
            options = next;
        }
        return options;
    }

    Options? CopyWithOption(string name, string value, IBalance balance)
    {
        switch (name)
        {
            case "--level" when value.Split(',').Select(ParseRange).OfType<(int, int)>().ToArray() is var levels && levels.Length == value.Split(',').Length:
                return this with { Levels = levels };
            case "--content" when Directory.Exists(value): return this with { Content = Path.GetFullPath(value) };
            case "--games" when int.TryParse(value, out var games) && games > 0: return this with { Games = games };
            case "--jobs" when int.TryParse(value, out var jobs) && jobs > 0: return this with { Workers = jobs };
            case "--frame" when IsNumber(out var seconds): return this with { Frame = seconds };
            case "--factor" when IsNumber(out var factor): return this with { Factor = factor };
            case "--player" when value.Split(',') is var players
                && players.All(balance.Players.Contains): return this with { Players = players };
            default: return null;
        }

        bool IsNumber(out float number) => float.TryParse(value, System.Globalization.CultureInfo.InvariantCulture, out number) && number > 0;
    }

    static (int First, int Last)? ParseRange(string text) =>
        text.Split('-') is [var first, .. var rest] && int.TryParse(first, out var from) && int.TryParse(rest is [var last] ? last : first, out var to)
            ? (from, to) : null;

    static Options? PrintHelp()
    {
        Console.Error.WriteLine(Help);
        return null;
    }
}
