using System.Diagnostics;
using System.Globalization;

namespace Monkeys;

/// <summary>One run after the other until the time is played, each in a process of its own, since there is one engine in each.</summary>
static class Team
{
    /// <summary>1 when something was found.</summary>
    public static int Play(Options options)
    {
        var (next, played, findings) = (options.FirstSeed - 1, 0.0, 0);
        var gate = new Lock();
        var workers = Enumerable.Range(0, options.Workers).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(static worker => worker.Start());
        workers.ForEach(static worker => worker.Join());
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{played:0} minutes played in {next - options.FirstSeed + 1} runs, {findings} findings."));
        return findings > 0 ? 1 : 0;

        void Work()
        {
            while (TakeSeed() is { } seed)
            {
                using var process = Process.Start(Start(options.Game, seed))!;
                var told = process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                var lines = told.TrimEnd().Split('\n');
                lock (gate)
                {
                    // The last line of a run that came to its end is its minutes.
                    if (double.TryParse(lines[^1], CultureInfo.InvariantCulture, out var minutes)) played += minutes;
                    else lines = [.. lines, $"{Run.Mark}the run with seed {seed} broke, with exit code {process.ExitCode}", ""];
                    findings += lines.Count(static line => line.StartsWith(Run.Mark, StringComparison.Ordinal));
                    if (lines.Length > 1) Console.WriteLine(string.Join('\n', lines[..^1]));
                }
            }
        }

        int? TakeSeed()
        {
            lock (gate) return played < options.Minutes ? ++next : null;
        }
    }

    static ProcessStartInfo Start(string game, int seed)
    {
        var host = Environment.ProcessPath!;
        string[] arguments = [game, "--seed", $"{seed}"];
        if (Path.GetFileNameWithoutExtension(host) == "dotnet") arguments = [typeof(Team).Assembly.Location, .. arguments];
        return new(host, arguments) { RedirectStandardOutput = true };
    }
}
