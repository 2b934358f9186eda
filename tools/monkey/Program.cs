/*
 * Plays one run if a seed is given, otherwise a pool.
 */
using Monkeys;

if (Options.Parse(args) is not { } options) return 2;
if (!ScriptedPlayer.IsContentBuilt()) return 1;
return options.Seed is { } seed ? Run.Play(options.Game, seed) : RunPool.PlayRuns(options);
