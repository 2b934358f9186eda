using Balancing;

if (args is [Worker.Argument, var worker]) return Worker.RunJobs(Balances.Create(worker)!);
if (Options.Parse(args) is not { } options) return 2;
if (!ScriptedPlayer.CheckContent()) return 1;
var balance = Balances.Create(options.Game)!;
var battles = WorkerPool.RunJobs(options, balance.PlanJobs(options));
while (options.IsCheck && balance.PlanMoreJobs(options, battles).ToList() is { Count: > 0 } more) battles.AddRange(WorkerPool.RunJobs(options, more));
var isReached = balance.PrintReport(options, battles);
return options.IsCheck && !isReached ? 1 : 0;
