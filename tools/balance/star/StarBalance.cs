using static Balancing.Star.StarPlayers;

namespace Balancing.Star;

/// <summary>Judges star-conquest's levels one by one, each with the upgrades that a player can afford by then.</summary>
sealed class StarBalance : IBalance
{
    const int FirstTool = 6, LastEasy = 10, FirstBoss = 11;
    /// <summary>The games after which even a doubtful figure counts.</summary>
    const int MostGames = 100;
    /// <summary>The child plays fewer games, because he needs many tries for each.</summary>
    const int ChildGames = 2;
    /// <summary>The median length of won battles, in seconds.</summary>
    const int LeastSeconds = 25, MostSeconds = 150;
    /// <summary>How many battles of planning players may remain undecided on a level.</summary>
    const int MostUndecided = 1;

    StarTarget[] targets = [];

    static StarTarget[] CreateTargets(int last) =>
    [
        new(Thinking, 0, LastEasy, Least: 95), new(Middling, 0, LastEasy, Least: 90),
        new(Thinking, FirstBoss, last, Least: 75), new(Thinking, FirstBoss, last, Least: 92, IsMean: true),
        new(Middling, FirstBoss, last, Least: 60), new(Middling, FirstBoss, last, Least: 75, IsMean: true),
        new(Strong, 0, last, Least: 90, IsMean: true),
        // Everybody should beat the first boss.
        new(RandomPlayer, FirstBoss + 1, last, Most: 70), new(RandomPlayer, FirstBoss + 1, last, Most: 25, IsMean: true),
        new(Idle, 0, last, Most: 10), new(Helped, FirstTool, last, Least: 90),
        new(Plain, FirstBoss, last, Least: 65, IsMean: true), new(Rich, FirstBoss, last, Least: 65, IsMean: true),
        // Upgrades of one class also strengthen the enemies of that class, but must never harm.
        .. Specialists.Select(player => new StarTarget(player, FirstBoss, last, Least: 50)),
    ];

    StarField? field;

    public string[] Players => [.. All.Keys];
    public int Games => 5;
    public float Frame => 0.05f;

    /// <summary>Plans the levels of <see cref="Proj_rivo.LevelConfig"/>. After the last one, they are repeated with the same strength.</summary>
    public IEnumerable<Job> Plan(Options options)
    {
        var last = StarField.GetLastLevel(options.Content);
        targets = CreateTargets(last);
        foreach (var (first, _) in options.Levels.Where(range => range.First > last))
            Console.Error.WriteLine($"There is no level {first}. The last one in LevelConfig is {last}.");
        return
            from game in Enumerable.Range(0, options.Games)
            from level in Enumerable.Range(0, last + 1)
            where options.Wants(level)
            from player in options.Players
            where (level >= FirstBoss || !Specialists.Contains(player)) && (game < ChildGames || player != Child)
            select options.JobFor(player, level);
    }

    public IEnumerable<Job> PlanMore(Options options, IReadOnlyList<Battle> battles) =>
        from level in battles.GroupBy(static battle => battle.Level)
        from player in options.Players
        let score = StarScore.Of(level, player)
        where score.Played < MostGames
            && (GetTargets(player, level.Key).Any(target => target.IsDoubtful(score)) || player == Middling && IsOddlyLong(level))
        from game in Enumerable.Range(0, Math.Min(score.Played * 2, MostGames - score.Played))
        select options.JobFor(player, level.Key);

    public IEnumerable<Battle> Play(Job job)
    {
        field ??= new(job.Content);
        var style = All[job.Player];
        for (var attempt = 1; attempt <= style.MostTries; attempt++)
        {
            var battle = field.Play(job, style with { Defeats = style.Defeats + attempt - 1 }) with { Try = attempt };
            yield return battle;
            if (battle.IsWon) yield break;
        }
    }

    public void Dispose() => field?.Dispose();

    IEnumerable<StarTarget> GetTargets(string player, int level) =>
        targets.Where(target => !target.IsMean && target.Player == player && target.Covers(level));

    // The report.

    public bool Report(Options options, IReadOnlyList<Battle> battles)
    {
        var table = new Table(["level", "", .. options.Players, "seconds", "troops left", "missed"]);
        var levels = battles.GroupBy(static battle => battle.Level).OrderBy(static level => level.Key).ToList();
        var isReached = true;
        foreach (var level in levels)
        {
            var missed = FindMissed(options, level);
            var shares = options.Players.Select(player => $"{StarScore.Of(level, player).Share:0}");
            var troops = Figures.Median(SelectUsual(level), static battle => battle.Left);
            table.Add([$"{level.Key}", level.First().Kind, .. shares, $"{GetSeconds(level):0}", $"{troops:0}", string.Join(", ", missed)]);
            isReached &= missed.Count == 0;
        }
        table.Print();
        foreach (var level in levels)
        {
            foreach (var flaw in level.First().Flaws ?? []) Console.WriteLine($"Level {level.Key}: {flaw}.");
            foreach (var (player, count) in level.Where(IsUndecided).CountBy(static battle => battle.Player))
                Console.WriteLine($"Level {level.Key}: {count} of the battles of '{player}' remained undecided.");
        }
        ReportTries(options, battles);
        ReportSpecialists(options, battles);
        return isReached & ReportMeans(SelectFirst(options, battles));
    }

    /// <summary>Returns what doesn't reach its targets on a level: players, or other things by name.</summary>
    List<string> FindMissed(Options options, IGrouping<int, Battle> level)
    {
        List<string> missed =
        [
            .. from player in options.Players
               where GetTargets(player, level.Key).Any(target => target.IsMissed(StarScore.Of(level, player)))
               select player,
            .. level.Where(static battle => IsGivenUp(battle)).Select(static battle => $"tries of {battle.Player}").Distinct(),
        ];
        if (IsOddlyLong(level)) missed.Add("seconds");
        if (level.Count(IsUndecided) > MostUndecided) missed.Add("undecided");
        if (level.Any(static battle => battle.Flaws is { Length: > 0 })) missed.Add("sight");
        return missed;
    }

    static bool IsGivenUp(Battle battle) => !battle.IsWon && battle.Try > 1 && battle.Try == All[battle.Player].MostTries;

    static bool IsUndecided(Battle battle) => battle.HasNoEnd && All[battle.Player].EndsBattles;

    static bool IsOddlyLong(IGrouping<int, Battle> level) =>
        GetSeconds(level) is var seconds && (seconds > MostSeconds || seconds < LeastSeconds && !level.First().Kind.Contains(StarField.Lesson));

    static double GetSeconds(IEnumerable<Battle> level) => Figures.Median(SelectUsual(level), static battle => battle.Seconds);

    static IEnumerable<Battle> SelectUsual(IEnumerable<Battle> level) => level.Where(static battle => battle is { Player: Middling, IsWon: true });

    /// <summary>
    /// Returns the battles that averages consist of: the first ones of each player on each level. Further ones were only played where these looked bad.
    /// </summary>
    static List<Battle> SelectFirst(Options options, IReadOnlyList<Battle> battles) =>
    [
        .. battles.Where(static battle => battle.Try == 1).GroupBy(static battle => (battle.Player, battle.Level))
            .SelectMany(group => group.Take(options.Games)),
    ];

    bool ReportMeans(IReadOnlyList<Battle> battles)
    {
        var isReached = true;
        foreach (var target in targets.Where(static target => target.IsMean))
        {
            var score = StarScore.Of(battles.Where(battle => target.Covers(battle.Level)), target.Player);
            if (score.Played == 0) continue;
            Console.WriteLine($"Levels {target.First} to {target.Last}, {target.Player}: {score.Share:0.0} % won on average, {target} wanted.");
            isReached &= !target.IsMissed(score);
        }
        return isReached;
    }

    static void ReportTries(Options options, IReadOnlyList<Battle> battles)
    {
        foreach (var player in options.Players.Where(static player => All[player].MostTries > 1))
            if (battles.Where(battle => battle.Player == player).MaxBy(static battle => battle.Try) is { } longest)
                Console.WriteLine($"Most tries of '{player}' at a level: {longest.Try}, at level {longest.Level}. {All[player].MostTries} are allowed.");
    }

    /// <summary>Prints how players with upgrades of only one class do against enemies of each class.</summary>
    static void ReportSpecialists(Options options, IReadOnlyList<Battle> battles)
    {
        var specialists = options.Players.Intersect(Specialists).ToList();
        if (specialists.Count == 0) return;
        var table = new Table(["upgrades", .. Specialists.Select(static kind => $"% against {kind}"), "lowest"]);
        foreach (var player in specialists)
        {
            var own = battles.Where(battle => battle.Player == player).ToList();
            var first = SelectFirst(options, own);
            var shares = Specialists.Select(kind => $"{StarScore.Of(first.Where(battle => battle.Kind.Contains(kind)), player).Share:0}");
            var lowest = own.GroupBy(static battle => battle.Level).MinBy(level => StarScore.Of(level, player).Share)!;
            table.Add([player, .. shares, $"{StarScore.Of(lowest, player).Share:0} at level {lowest.Key}"]);
        }
        table.Print();
    }
}
