using System.Collections.Concurrent;
using System.Diagnostics;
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
            using var process = Process.Start(CreateStartInfo(options.Game))!;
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
                var now = Interlocked.Increment(ref done);
                if (!Console.IsErrorRedirected) Console.Error.Write($"\r{now} of {all}");
            }
            process.StandardInput.Close();
            process.WaitForExit();
        }
    }

    static ProcessStartInfo CreateStartInfo(string game)
    {
        var host = Environment.ProcessPath!;
        string[] arguments = [Worker.Argument, game];
        if (Path.GetFileNameWithoutExtension(host) == "dotnet") arguments = [typeof(WorkerPool).Assembly.Location, .. arguments];
        return new(host, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true };
    }
}
