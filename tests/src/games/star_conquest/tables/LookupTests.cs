/*
 * Puts a few rows into ConfigMgr and checks which of them a lookup picks, without starting a
 * level. The rows cover limits: the last level, the troops at which a tower changes its stage, the
 * troops an action of the computer needs, and levels beyond the last row.
 */
using Proj_rivo;

namespace Tests.Games.StarConquest.Tables;

/// <summary>Tests lookups in tables that the tests fill themselves.</summary>
public sealed class LookupTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    /// <summary>
    /// Comes after the game and goes into the pool, where the level lookup can find the MaxLevelID
    /// that a test sets.
    /// </summary>
    readonly LocalDataManager save = DataManagerPool.Instance.AddModel(new LocalDataManager(), false);

    public void Dispose() => game.Dispose();

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>
    /// Beyond the last level, the odd levels from 37 are played first, then the even ones from 38,
    /// then all again. With 50 levels, 51 to 57 give 37, 39 up to 49, 58 to 64 give 38 up to 50,
    /// and 65 starts over at 37. If there are only 9 levels, the last one repeats.
    /// </summary>
    [Theory]
    [InlineData(50, 50, 50)]
    [InlineData(50, 51, 37)]
    [InlineData(50, 57, 49)]
    [InlineData(50, 58, 38)]
    [InlineData(50, 64, 50)]
    [InlineData(50, 65, 37)]
    [InlineData(59, 60, 37)]
    [InlineData(59, 71, 59)]
    [InlineData(59, 72, 38)]
    [InlineData(37, 38, 37)]
    [InlineData(9, 25, 9)]
    public void After_the_last_level_existing_levels_are_repeated(int last, int level, int real)
    {
        save.MaxLevelID = last;
        Assert.Equal(real, Tables.GetLevelRealID(level));
    }

    [Fact]
    public void The_number_of_troops_selects_the_stage_of_a_tower()
    {
        // A stage holds its highest number of troops, its lines, the milliseconds per added troop,
        // and three travel times in milliseconds. Stage(20) gives 20, 2 and 2000, which is read as
        // 2 seconds.
        int[] Stage(int most) => [most, most / 10, most * 100, 700, 800, 900];
        Tables.dicDispatch[1] = new()
        {
            id = 1, Stage1 = Stage(10), Stage2 = Stage(20), Stage3 = Stage(30), Stage4 = Stage(40), Stage5 = Stage(50), Stage6 = Stage(60), Stage7 = Stage(70),
        };
        // The limit belongs to its stage: 10 troops are still in the first, 11 in the second. 500
        // troops stay in the last.
        foreach (var (troops, most) in ((int, int)[])[(0, 10), (10, 10), (11, 20), (60, 60), (61, 70), (500, 70)])
        {
            Assert.Equal(most, Tables.GetDispatchScoreNum(1, troops));
            Assert.Equal(most / 10, Tables.GetDispatchLineNum(1, troops));
            Assert.Equal(most / 10f, Tables.GetDispatchAddScoreTime(1, troops));
        }
        // No line counts like one line, and more than three like three.
        Assert.Equal([0.7f, 0.7f, 0.8f, 0.9f, 0.9f], Enumerable.Range(0, 5).Select(static lines => Tables.GetDispatchShipTime(1, 5, lines)));
        Assert.Equal(70, Tables.GetDispatchMaxScoreNum(1));
        Assert.Equal(0, Tables.GetDispatchMaxScoreNum(2));
    }

    [Fact]
    public void The_computer_chooses_actions_by_troops_and_weight()
    {
        // The first number is the percentage of the maximum troops that the action needs, the
        // second its weight. With 30 of 60 troops, Defend is possible, but its weight of 30 leaves
        // room for None. Reinforce has no weight and is never drawn.
        Tables.dicAI[1] = new() { id = 1, Protect = [0, 0], Defend = [50, 30], Reinforce = [20], Occupy = [90, 70] };
        Assert.All(Draws(20), static action => Assert.Equal(AIActionEnum.None, action));
        Assert.Equal([AIActionEnum.None, AIActionEnum.Defend], Draws(30).Distinct().Order());
        var all = Draws(60).ToLookup(static action => action);
        // The expected ratio is 70 / 30, about 2.3; the wide range allows for chance.
        Assert.InRange(all[AIActionEnum.Occupy].Count() / (float)all[AIActionEnum.Defend].Count(), 1.6f, 3.4f);
        Assert.Equal(AIActionEnum.None, Tables.GetAIAction(7, 60, 60));

        static List<AIActionEnum> Draws(int troops) => [.. Enumerable.Range(0, 3000).Select(_ => Tables.GetAIAction(1, troops, 60))];
    }

    [Theory]
    [InlineData(0, 0.7f)]
    [InlineData(13, 0.7f)]
    [InlineData(14, 0.8f)]
    [InlineData(500, 0.8f)]
    public void The_last_row_applies_to_all_higher_levels(int level, float factor)
    {
        // MaxLevel is inclusive, so 13 uses this row and 14 the next.
        Tables.dicAILevelFactor[1] = new() { id = 1, MaxLevel = 13, LevelFactor = 0.7f };
        Tables.dicAILevelFactor[2] = new() { id = 2, MaxLevel = 21, LevelFactor = 0.8f };
        Assert.Equal(factor, Tables.GetAILevelFactor(level));
    }
}
