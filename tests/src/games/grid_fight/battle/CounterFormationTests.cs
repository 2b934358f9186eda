/*
 * Checks the advice after a defeat and the choice of enemies to introduce. The advice tests set up
 * line-ups in a Battlefield and either ask FailUI directly with a given remaining enemy health or
 * lose a real fight and read the label. The last test rewrites the enemies in the level table and
 * asks LevelConst about single levels.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>Advice about enemy line-ups, and the introduction of new enemies.</summary>
public sealed class CounterFormationTests
{
    /// <summary>
    /// Cells are listed row by row, five to a row, and 0 is empty. Walkers has 104 at indexes 11
    /// and 12, in the third row.
    /// </summary>
    const string Weak = "0;0;101", Walkers = "0;0;0;0;0;0;0;0;0;0;0;104;104",
        Leapers = "0;304;304;0;0;0;0;0;0;0;0;0;104", Both = "0;0;303;0;0;0;0;0;0;0;0;104;104";

    [Theory]
    [InlineData(Walkers, 0, 2)]
    [InlineData(Leapers, 2, 0)]
    [InlineData(Both, 2, 1)]
    public void A_narrow_defeat_recommends_a_formation_until_the_player_uses_it(string enemies, int meleeRow, int rangedRow)
    {
        // The lone 101 stands at index 7, in row 1, which is no recommended melee row in the three
        // cases.
        using var field = new Battlefield("0;0;0;0;0;0;0;101", enemies);
        var answer = CounterFormation.GetForLevel(ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel]);
        Assert.Equal((meleeRow, rangedRow), (answer.MeleeRow, answer.RangedRow));
        Assert.Equal(answer.Tip, FailUI.GetAdviceKey(enemyHealthLeft: 0.4f));

        // Builds the recommended formation in the first column. For rows 0 and 2, 101 goes to
        // index 0 and 201 to index 10. The special tip must then give way to the general one.
        var cells = new int[15];
        (cells[meleeRow * 5], cells[rangedRow * 5]) = (101, 201);
        field.Restart(string.Join(";", cells), enemies);
        Assert.Equal("FailUI.Hint", FailUI.GetAdviceKey(enemyHealthLeft: 0.4f));
    }

    /// <summary>
    /// The first two cases differ only in the bag: 101 there is no better than the field, 102 is.
    /// The last one has both types, but the 201 is too weak beside a 103 to count as a mix.
    /// </summary>
    [Theory]
    [InlineData("201;0;0;0;0;0;0;0;0;0;101", 101, "Buy and merge fighters to grow stronger!")]
    [InlineData("201;0;0;0;0;0;0;0;0;0;101", 102, "Your best fighter is still in the bag!")]
    [InlineData("101;102", 101, "Melee and ranged fighters are stronger together!")]
    [InlineData("201;0;0;0;0;0;0;0;0;0;103", 101, "Melee and ranged fighters are stronger together!")]
    public void A_hopeless_defeat_recommends_stronger_fighters_another_type_or_the_one_in_the_bag(string mine, int bag, string advice)
    {
        using var field = new Battlefield(mine, Walkers);
        LevelManager.Instance.BagCharacterIds.Add(bag);
        field.Fight();
        field.Player.WaitFor<FailUI>();
        Assert.Equal(advice, field.Player.Find("FailUI/textHint").Get<Label>()!.Text);
    }

    [Fact]
    public void Each_new_type_of_enemies_and_each_higher_number_of_stars_is_introduced_once()
    {
        using var field = new Battlefield(Weak, Walkers);
        var levels = ConfigMgr.Instance.dicLevel;
        // Every level gets the same enemy first, so only the levels changed below can bring
        // something new.
        foreach (var level in levels.Values) level.enemyConfig = "101";
        (levels[3].enemyConfig, levels[5].enemyConfig, levels[6].enemyConfig) = ("301;101", "105;106", "106;101");
        levels[8].enemyConfig = "305;106";
        Assert.Equal((101, true), Introduced(1));
        Assert.Equal((301, true), Introduced(3));
        // Level 5 has 105 and 106, and the higher one is introduced. It isn't a new family,
        // because 101 came in level 1.
        Assert.Equal((106, false), Introduced(5));
        Assert.Equal((305, false), Introduced(8));
        // Level 6 repeats 106 and 101, both known from earlier levels, so it introduces nobody.
        Assert.All([2, 4, 6, 7, 9], static level => Assert.Null(Introduced(level)));

        static (int, bool)? Introduced(int level) =>
            LevelConst.GetNewEnemy(ConfigMgr.Instance.dicLevel[level]) is var (enemy, isOfNewFamily) ? (enemy.id, isOfNewFamily) : null;
    }
}
