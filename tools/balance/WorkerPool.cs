using System.Collections.Concurrent;
using System.Text.Json;

namespace Balancing;

/// <summary>Distributes the jobs among worker processes and collects their results.</summary>
static class WorkerPool
{
    public static List<Battle> RunJobs(Options options, IEnumerable<Job> plan)
    {
        var jobs = new ConcurrentQueue<Job>(plan);
        var battles = new List<Battle>();
        var (all, done) = (jobs.Count, 0);
        var workers = Enumerable.Range(0, Math.Min(options.Workers, all)).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(static worker => worker.Start());
        workers.ForEach(static worker => worker.Join());
        if (!Console.IsErrorRedirected) Console.Error.Write("\r                    \r");
        return battles;

        void Work()
        {
            using var process = OwnProcess.Start([Worker.Argument, options.Game], readsOutput: true, writesInput: true);
            while (jobs.TryDequeue(out var job))
            {
                process.StandardInput.WriteLine(JsonSerializer.Serialize(job));
                string? line;
                while ((line = process.StandardOutput.ReadLine())?.Length > 0)
                    lock (battles) battles.Add(JsonSerializer.Deserialize<Battle>(line)!);
                if (line == null)
                {
                    // Wait until the worker has printed its exception.
                    process.WaitForExit();
                    Console.Error.WriteLine($"The game crashed at level {job.Level} of the player '{job.Player}'.");
                    Environment.Exit(3);
                }
                PrintProgress(Interlocked.Increment(ref done), all);
            }
            process.StandardInput.Close();
            process.WaitForExit();
        }
    }

    /// <summary>Updates one line of a terminal. In a file or pipe, prints a line for each tenth of the jobs.</summary>
    static void PrintProgress(int done, int all)
    {
        if (!Console.IsErrorRedirected) Console.Error.Write($"\r{done} of {all}");
        else if (done * 10 / all > (done - 1) * 10 / all) Console.Error.WriteLine($"{done} of {all}");
    }
}
