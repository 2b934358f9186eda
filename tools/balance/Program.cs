using Balancing;

if (args is [Worker.Argument, var worker]) return Worker.RunJobsFromInput(Balances.Create(worker)!);
if (Options.Parse(args) is not { } options) return 2;
if (!ScriptedPlayer.IsContentBuilt()) return 1;
var balance = Balances.Create(options.Game)!;
var plan = balance.PlanJobs(options).ToList();
if (plan.Count == 0)
{
    Console.Error.WriteLine("There is nothing to play: none of the players plays any of the levels.");
    return 2;
}
var battles = WorkerPool.RunJobs(options, plan);
while (options.IsCheck && balance.PlanMoreJobs(options, battles).ToList() is { Count: > 0 } more) battles.AddRange(WorkerPool.RunJobs(options, more));
var isReached = balance.PrintReportAndCheckTargets(options, battles);
return options.IsCheck && !isReached ? 1 : 0;
