using System.Globalization;

namespace Monkeys;

/// <summary>Starts runs until the requested game time is played. Each run has a process of its own, because a process can only run one engine.</summary>
static class RunPool
{
    /// <summary>Minutes that a crashed run counts as played, so that the pool also ends if all runs crash.</summary>
    const int CrashedRunMinutes = 10;

    /// <summary>Plays all runs and prints their findings. Returns 1 if there were any, otherwise 0.</summary>
    public static int PlayRuns(Options options)
    {
        var (next, played, crashes, findings) = (options.FirstSeed - 1, 0.0, 0, 0);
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
                using var process = OwnProcess.Start([options.Game, "--seed", $"{seed}"], readsOutput: true);
                var output = process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                var lines = output.TrimEnd().Split('\n');
                lock (gate)
                {
                    // A complete run prints its game time in minutes as the last line. If it is missing, the run has crashed.
                    if (double.TryParse(lines[^1], CultureInfo.InvariantCulture, out var minutes)) played += minutes;
                    else
                    {
                        crashes++;
                        lines = [.. lines, $"{Run.Mark}the run with seed {seed} crashed with exit code {process.ExitCode}", ""];
                    }
                    findings += lines.Count(static line => line.StartsWith(Run.Mark, StringComparison.Ordinal));
                    if (lines.Length > 1) Console.WriteLine(string.Join('\n', lines[..^1]));
                }
            }
        }

        int? TakeSeed()
        {
            lock (gate) return played + crashes * CrashedRunMinutes < options.Minutes ? ++next : null;
        }
    }
}
