namespace Balancing.Star;

/// <summary>The simulated players of star-conquest. Their names are also the column titles of the results.</summary>
static class StarPlayers
{
    public const string Middling = "middling", Thinking = "thinking", Strong = "strong", RandomPlayer = "random", Child = "child", Idle = "idle";
    public const string Helped = "helped", Plain = "plain", Rich = "rich", Normal = "normal", Attack = "attack", Defense = "defense";
    const float Pause = 2.5f, ShortPause = 1.5f;

    /// <summary>Names of the players who upgrade only one class of soldiers, which has the same name.</summary>
    public static readonly string[] Specialists = [Normal, Attack, Defense];

    public static readonly Dictionary<string, StarStyle> All = new()
    {
        [Middling] = new(Pause, CreateReactiveStrategy),
        [Thinking] = new(Pause, static style => new PlanningStrategy(style.Pause, blur: 4)) { MostTries = 5, EndsBattles = true },
        [Strong] = new(ShortPause, static style => new PlanningStrategy(style.Pause, blur: 0)) { EndsBattles = true },
        [RandomPlayer] = new(Pause, static _ => new RandomStrategy()) { HasHeroes = true },
        [Child] = new(Pause, static _ => new ChildStrategy()) { MostTries = 10 },
        [Idle] = new(float.MaxValue, CreateReactiveStrategy),
        [Helped] = new(Pause, CreateReactiveStrategy) { Defeats = 2, HasTools = true },
        [Plain] = new(Pause, CreateReactiveStrategy) { Upgrades = Upgrades.None },
        [Rich] = new(Pause, CreateReactiveStrategy) { Upgrades = Upgrades.All },
        [Normal] = new(Pause, CreateReactiveStrategy) { Upgrades = Upgrades.Normal, GoldShare = 1 },
        [Attack] = new(Pause, CreateReactiveStrategy) { Upgrades = Upgrades.Attack, GoldShare = 1 },
        [Defense] = new(Pause, CreateReactiveStrategy) { Upgrades = Upgrades.Defense, GoldShare = 1 },
    };

    static IStarStrategy CreateReactiveStrategy(StarStyle style) => new ReactiveStrategy();
}
