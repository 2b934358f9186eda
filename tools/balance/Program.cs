using Balancing;

if (args is [Worker.Argument, var worker]) return Worker.Run(Balances.Of(worker)!);
if (Options.Read(args) is not { } options) return 2;
if (!ScriptedPlayer.CanPlay()) return 1;
var balance = Balances.Of(options.Game)!;
var plan = balance.Plan(options).ToList();
if (plan.Count == 0)
{
    Console.Error.WriteLine("There is nothing to play: none of the players plays any of the levels.");
    return 2;
}
var battles = Team.Play(options, plan);
while (options.IsCheck && balance.PlanMore(options, battles).ToList() is { Count: > 0 } more) battles.AddRange(Team.Play(options, more));
var isReached = balance.Report(options, battles);
return options.IsCheck && !isReached ? 1 : 0;
