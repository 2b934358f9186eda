using System.Text.Json;

namespace Balancing;

/// <summary>Plays in a process of its own, since there is one engine in each: a job a line comes in, a battle a line goes out,
/// an empty line after each job.</summary>
static class Worker
{
    public const string Argument = "--worker";

    public static int Run(IBalance balance)
    {
        var answers = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        while (Console.In.ReadLine() is { } line)
        {
            foreach (var battle in balance.Play(JsonSerializer.Deserialize<Job>(line)!)) answers.WriteLine(JsonSerializer.Serialize(battle));
            answers.WriteLine();
            answers.Flush();
        }
        balance.Dispose();
        return 0;
    }
}
