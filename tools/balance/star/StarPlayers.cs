namespace Balancing.Star;

/// <summary>The simulated players of star-conquest. Their names are also the column titles of the results.</summary>
static class StarPlayers
{
    public const string Middling = "middling", Thinking = "thinking", Strong = "strong", RandomPlayer = "random", Child = "child", Idle = "idle";
    public const string Helped = "helped";
    const float Pause = 2.5f, ShortPause = 1.5f, LongPause = 7;

    public static readonly Dictionary<string, StarStyle> All = new()
    {
        [Middling] = new(Pause, CreateReactiveStrategy),
        [Thinking] = new(Pause, static style => new PlanningStrategy(style.Pause, blur: 4)) { MostTries = 5, EndsBattles = true },
        [Strong] = new(ShortPause, static style => new PlanningStrategy(style.Pause, blur: 0)) { EndsBattles = true },
        // Upgrades help random players too, so the limits for them only apply to battles without upgrades.
        [RandomPlayer] = new(Pause, static _ => new RandomStrategy()) { Upgrades = Upgrades.None, HasHeroes = true },
        [Child] = new(Pause, static _ => new ChildStrategy()) { HasHeroes = true, MostTries = 10 },
        [Idle] = new(float.MaxValue, CreateReactiveStrategy),
        [Helped] = new(Pause, CreateReactiveStrategy) { Defeats = 2, HasTools = true },
    };

    /// <summary>Players who choose their lines sensibly, so that upgrades must help them.</summary>
    public static readonly Dictionary<string, StarStyle> Sensible = new()
    {
        [Middling] = All[Middling],
        [Thinking] = All[Thinking],
        [Strong] = All[Strong],
        ["slow"] = new(LongPause, CreateReactiveStrategy),
    };

    static IStarStrategy CreateReactiveStrategy(StarStyle style) => new ReactiveStrategy();
}
