namespace Balancing.Star;

/// <summary>
/// Checks that upgrades never harm the player. Each sensible player plays all levels with the heroes that he has by then: without upgrades, with all
/// upgrades that the gold of the earlier levels can buy, and with those of one soldier class alone.
/// </summary>
static class UpgradeComparison
{
    /// <summary>Maximum number of games per player and level. After these, even an uncertain result counts.</summary>
    const int MostGames = 20;
    /// <summary>Distance in standard errors by which a player with upgrades may win less often, so that the check rarely fails by chance.</summary>
    const double Tolerance = 2;
    /// <summary>Distance in standard errors from which a disadvantage is suspected. Then more battles are played.</summary>
    const double Suspicion = 1;

    static readonly Upgrades[] bought = [Upgrades.Cheapest, Upgrades.Normal, Upgrades.Attack, Upgrades.Defense];

    /// <summary>The sensible players with each kind of upgrades, such as "middling+attack".</summary>
    public static readonly Dictionary<string, StarStyle> Players =
        (from player in StarPlayers.Sensible
         from upgrades in bought.Prepend(Upgrades.None)
         select (Name: GetName(player.Key, upgrades), Style: player.Value with
         {
             Upgrades = upgrades, GoldShare = 1, HasHeroes = true, MostTries = 1, EndsBattles = false,
         })).ToDictionary();

    static string GetName(string player, Upgrades upgrades) => $"{player}+{GetTitle(upgrades)}";
    static string GetTitle(Upgrades upgrades) => upgrades.ToString().ToLowerInvariant();

    /// <summary>Returns the players who should play more battles: those whom upgrades seem to harm, and the same players without upgrades.</summary>
    public static IEnumerable<string> FindUncertainPlayers(IReadOnlyList<StarBattle> battles) =>
        (from player in StarPlayers.Sensible.Keys
         from upgrades in bought
         where GetAdvantageInStandardErrors(battles, player, upgrades) < -Suspicion
         from name in (string[])[GetName(player, Upgrades.None), GetName(player, upgrades)]
         select name).Distinct();

    /// <summary>Returns how many more games this player should play on a level: as many as before, up to the maximum.</summary>
    public static int CountMoreGames(int played) => Math.Min(played, MostGames - played);

    /// <summary>Prints how often each player wins with each kind of upgrades. Returns false if upgrades harm a player.</summary>
    public static bool PrintAndCheck(IReadOnlyList<StarBattle> battles)
    {
        var table = new Table(["% won with upgrades", .. bought.Prepend(Upgrades.None).Select(GetTitle), "harmful"]);
        var harmsNobody = true;
        foreach (var player in StarPlayers.Sensible.Keys)
        {
            var scores = bought.Prepend(Upgrades.None).Select(upgrades => GetScore(battles, player, upgrades)).ToList();
            if (scores.TrueForAll(static score => score.Played == 0)) continue;
            var harmful = bought.Where(upgrades => GetAdvantageInStandardErrors(battles, player, upgrades) < -Tolerance).ToList();
            table.AddRow([player, .. scores.Select(static score => Figures.Format(score.Share)), string.Join(", ", harmful.Select(GetTitle))]);
            harmsNobody &= harmful.Count == 0;
        }
        if (table.HasRows) table.Print();
        return harmsNobody;
    }

    static StarScore GetScore(IEnumerable<StarBattle> battles, string player, Upgrades upgrades) =>
        StarScore.CalculateWinRate(battles, GetName(player, upgrades));

    static double GetAdvantageInStandardErrors(IReadOnlyList<StarBattle> battles, string player, Upgrades upgrades) =>
        GetScore(battles, player, upgrades).GetStandardErrorsFrom(GetScore(battles, player, Upgrades.None));
}
