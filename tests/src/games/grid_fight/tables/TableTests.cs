/*
 * Starts the real program so that it loads its tables, and then checks rules that connect rows and
 * tables with each other. The first tests only read: levels refer to existing fighters, fighters
 * to skills and successors, and the guide to prices and cells. The last ones change the channel
 * and call Choose, which makes the game select its tables again.
 */
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>Checks the real tables of the game while it is running.</summary>
public sealed class TableTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public TableTests() => player.Start(nameof(Proj_serka));

    public void Dispose() => player.Dispose();

    static ConfigMgr Tables => ConfigMgr.Instance;

    [Fact]
    public void Every_level_has_enemies_and_every_fighter_has_a_name_a_skill_and_a_successor()
    {
        // Compares the keys as a sequence, so a gap, a surplus row or a wrong order fails.
        Assert.Equal(Enumerable.Range(1, 120), Tables.dicLevel.Keys);
        Assert.Equal(Enumerable.Range(1, 130), Tables.dicCharacterPurchase.Keys);
        Assert.Equal(Enumerable.Range(1, Tables.dicMap.Count), Tables.dicMap.Keys);
        foreach (var level in Tables.dicLevel.Values)
        {
            var cells = level.enemyConfig.Split(';').Select(int.Parse).ToArray();
            // A level describes three rows of five cells, and an id of 0 leaves a cell empty.
            Assert.Equal(15, cells.Length);
            Assert.Contains(cells, static id => id != 0);
            Assert.DoesNotContain(cells, id => id != 0 && !Tables.dicCharacter.ContainsKey(id));
        }
        // The fighter with the most stars in each type. He is the end of his family and must have
        // no successor, while all others must name one that exists.
        var best = Tables.dicCharacter.Values.GroupBy(static row => row.type).Select(static family => family.MaxBy(static row => row.stars)!).ToList();
        foreach (var fighter in Tables.dicCharacter.Values)
        {
            // A name whose value equals its key has found no text.
            Assert.NotEqual(fighter.name.key, fighter.name.Value);
            // Passes as soon as one of the skills exists in the table.
            Assert.Contains(fighter.skillIds, Tables.dicSkill.ContainsKey);
            Assert.NotNull(FightConst.GetCharacter((CharacterType)fighter.type));
            Assert.Equal(!best.Contains(fighter), Tables.dicCharacter.ContainsKey(fighter.compoundId));
            Assert.NotEqual(default, FightConst.GetPos(fighter.showCameraPos));
        }
    }

    [Fact]
    public void No_two_levels_have_the_same_arrangement_of_enemy_types()
    {
        // Dividing by 100 keeps the type and drops the rank: 101 and 103 both become 1, 204
        // becomes 2, and 0 stays 0. Levels that differ only in the strength of their enemies
        // therefore count as equal.
        var pictures = Tables.dicLevel.Values.Select(static level => string.Join(";", level.enemyConfig.Split(';').Select(static id => int.Parse(id) / 100)));
        Assert.Equal(Tables.dicLevel.Count, pictures.Distinct().Count());
    }

    /// <summary>The victory window mentions the factor in every level that isn't in the list LevelPass_MulLevels.</summary>
    [Fact]
    public void Only_the_last_level_on_each_map_has_a_multiplied_reward()
    {
        var (levels, setting) = (Tables.dicLevel, Tables.settingConfig);
        var last = levels.Keys.Where(id => id % setting.Scene_LevelMax == 0).ToArray();
        // What the list leaves out must be exactly the last levels of the maps, in the same order.
        // Otherwise the window would mention a factor that isn't paid, or hide one that is.
        Assert.Equal(last, levels.Keys.Except(setting.LevelPass_MulLevels));
        Assert.All(last, id =>
        {
            // The usual reward is estimated from the levels before and after, both of which must
            // exist. With neighbours of 200 and 220 it is 210, so 630 would give a factor of 3.0,
            // which is compared to one decimal place.
            var usual = (levels[id - 1].successReward + levels[id + 1].successReward) / 2.0;
            Assert.Equal(setting.LevelPass_Mul, levels[id].successReward / usual, 1);
        });
    }

    /// <summary>Checks the conditions in the tables without which the guide can't continue.</summary>
    [Fact]
    public void The_guide_can_be_followed()
    {
        var start = Tables.settingConfig.Character_Start_Id;
        // The first fighter must be of the kind that the guide lets the player buy, because only
        // equal fighters can merge. The next line makes sure that the merge has a result.
        Assert.Equal(FightConst.GetOriginalCharacterId(CharacterType.MovableAttacker), start);
        Assert.True(Tables.dicCharacter.ContainsKey(Tables.dicCharacter[start].compoundId));
        Assert.Equal(15, FightConst.GridIndexOrder.Distinct().Count());
        // The target of the guide's drag must not be among the first cells that are filled, or a
        // fighter could already stand there.
        Assert.DoesNotContain(GuideConst.GuideMoveEnd, FightConst.GridIndexOrder.Take(5));
        // The first victory must pay exactly the first purchase, since the guide asks for it next.
        Assert.Equal(Tables.dicCharacterPurchase[1].cost, Tables.dicLevel[1].successReward);
    }

    [Fact]
    public void The_other_test_group_uses_the_variant_tables_that_have_rows()
    {
        var (prices, fighters) = (Tables.dicCharacterPurchase.Count, Tables.dicCharacter.Count);
        // Gives only the levels a variant row. The prices and fighters must then keep their normal
        // tables, which the counts taken above prove at the end.
        Tables.dicLevelB[1] = new() { id = 1, successReward = 7 };
        // The normal group comes first, to show that the added row has no effect there.
        AppInfoManager.Instance!.SetAppChannelId((int)ABChannelType.channelA);
        Choose();
        Assert.Equal((100, 120), (Tables.dicLevel[1].successReward, Tables.dicLevel.Count));

        AppInfoManager.Instance.SetAppChannelId((int)ABChannelType.channelB);
        Choose();
        Assert.Equal((7, 1), (Tables.dicLevel[1].successReward, Tables.dicLevel.Count));
        Assert.Equal((prices, fighters), (Tables.dicCharacterPurchase.Count, Tables.dicCharacter.Count));
    }

    [Fact]
    public void An_unknown_test_group_uses_the_normal_tables()
    {
        // Must be allowed before Choose, because the game reports this error when no configuration
        // belongs to the channel 99.
        player.AllowError("没有对应的流程配置");
        AppInfoManager.Instance!.SetAppChannelId(99);
        Choose();
        Assert.Equal(1, ProcessControl.I.procedureConfig.id);
        Assert.Equal(120, Tables.dicLevel.Count);
    }

    /// <summary>
    /// Repeats the choice that depends on the channel id. The procedure is selected first, then the
    /// tables that go with it, so the id must be set before the call.
    /// </summary>
    static void Choose()
    {
        ProcessControl.I.InitProcedure();
        Tables.InitChanelData();
    }
}
