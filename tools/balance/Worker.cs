using System.Text.Json;

namespace Balancing;

/// <summary>
/// Plays jobs in a process of its own, because each process can only run one engine. Reads one job per line from the standard input. Writes one
/// battle per line to the standard output, and an empty line after each job.
/// </summary>
static class Worker
{
    public const string Argument = "--worker";

    public static int RunJobsFromInput(IBalance balance)
    {
        var answers = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        while (Console.In.ReadLine() is { } line)
        {
            foreach (var battle in balance.PlayJob(JsonSerializer.Deserialize<Job>(line)!)) answers.WriteLine(JsonSerializer.Serialize(battle));
            answers.WriteLine();
            answers.Flush();
        }
        balance.Dispose();
        return 0;
    }
}
