using Monkeys;

if (Options.Read(args) is not { } options) return 2;
if (!ScriptedPlayer.CanPlay()) return 1;
return options.Seed is { } seed ? Run.Play(options.Game, seed) : Team.Play(options);
