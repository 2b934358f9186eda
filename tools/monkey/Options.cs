/*
 * Turns the command line into the settings of a test, which Program uses to choose between a
 * single run and a pool. Parse starts from defaults and replaces one value for each pair of
 * arguments. Any mistake leads to the help text and null.
 */
namespace Monkeys;

/// <summary>
/// If Seed is null, RunPool plays runs from FirstSeed on until Minutes are reached.
/// </summary>
sealed record Options(string Game, int Minutes, int FirstSeed, int Workers, int? Seed)
{
    const string Help = """
        Plays a game at random, with up to five fingers, Escape, lost focus and restarts. A third of the runs only draws
        lines, and never pauses a battle or a lesson. Reports errors in the log, lost progress, and states in which a
        sensible player can't end a battle any more.

          dotnet run -c Release --project tools/monkey -- star [options]
          dotnet run -c Release --project tools/monkey -- grid [options]

          --minutes 3000    game time to play, in runs of about ten minutes each
          --first 1         seed of the first run
          --jobs 3          number of runs at the same time; by default one per core
          --seed 17         repeats only this run, as far as the game's own random numbers allow
        """;

    /// <summary>Parses the command line. Prints the help and returns null if it is invalid.</summary>
    public static Options? Parse(string[] args)
    {
        // The game's name is followed by pairs of option and number, so the count must be odd:
        // "star --seed 17" has three.
        var isRead = args.Length % 2 == 1 && Games.Create(args[0]) != null;
        var options = new Options(isRead ? args[0] : "", 60, 1, Environment.ProcessorCount, null);
        for (var i = 1; isRead && i < args.Length; i += 2)
        {
            // Negative numbers are refused, and a failure here ends the loop.
            isRead = int.TryParse(args[i + 1], out var number) && number >= 0;
            options = args[i] switch
            {
                "--minutes" => options with { Minutes = number },
                "--first" => options with { FirstSeed = number },
                "--jobs" => options with { Workers = Math.Max(number, 1) },
                "--seed" => options with { Seed = number },
                _ => options with { Game = "" },
            };
            // An unknown option has cleared Game, which makes the whole command line invalid.
            isRead &= options.Game.Length > 0;
        }
        if (isRead) return options;
        Console.Error.WriteLine(Help);
        return null;
    }
}
