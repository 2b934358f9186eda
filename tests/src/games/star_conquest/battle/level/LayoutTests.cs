/*
 * Reads the level tables and layouts straight from the content folder and checks that they fit
 * together, so that mistakes in the data are found without playing. Rows loads a table by the name
 * of its row type, and Layout loads the map that a level refers to by its SceneId. Only the test
 * of the repeated levels starts the game, because it needs the game's own rules for level numbers
 * and strength.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Proj_rivo;

namespace Tests.Games.StarConquest.Battle.Level;

/// <summary>Checks the layouts of all levels in the content folder.</summary>
public sealed class LayoutTests
{
    /// <summary>
    /// Measured after PlaceOf has divided by 100, so it equals 38 units in a layout file.
    /// </summary>
    const float MinimumDistance = 0.38f;

    /// <summary>
    /// The compiler fills in the path of this source file, and the part before the first "tests" is
    /// taken as the root. From /work/tests/src/A.cs follows /work/content/Proj_rivo/Data.
    /// </summary>
    static string Data([CallerFilePath] string here = "") =>
        Path.Combine(here[..here.IndexOf("tests", StringComparison.Ordinal)], "content", nameof(Proj_rivo), "Data");

    internal static List<T> Rows<T>() => PlainJson.Read<UnSerialization<T>>(File.ReadAllText(Path.Combine(Data(), "Config", typeof(T).Name + ".json")))!.Datas!;

    static LevelInfoCfg Layout(int scene) => PlainJson.Read<LevelInfoCfg>(File.ReadAllText(Path.Combine(Data(), "LevelCfg", $"Level_{scene}.Json")))!;

    /// <summary>
    /// Uses x and z, the ground plane, so a difference in height doesn't count as distance.
    /// </summary>
    static Vector2 PlaceOf(StarInfoCfg star) => new Vector2(star.pos.x, star.pos.z) / 100;

    [Fact]
    public void Every_level_can_be_built_and_won()
    {
        var levels = Rows<LevelConfig>();
        // Ids have to match the row positions, starting at 0 without gaps. Tests below rely on
        // this when they skip level 0 with Skip(1) and take the number of rows as the first
        // repeated level.
        Assert.Equal(Enumerable.Range(0, levels.Count), levels.Select(static level => level.id));
        var models = Rows<EntityModelConfig>().Select(static row => row.id).ToHashSet();
        var dispatch = Rows<DispatchConfig>().Select(static row => row.id).ToHashSet();
        var computers = Rows<AIConfig>().Select(static row => row.id).ToHashSet();
        var bosses = Rows<BossConfig>().Select(static row => row.id).ToHashSet();
        foreach (var level in levels)
        {
            var layout = Layout(level.SceneId);
            var camps = layout.CampInfoCfgs.Select(static camp => camp.CampID).ToHashSet();
            // In a pattern, "and" binds more tightly than "or", so ShipID may be 1 to 3 or 11 to
            // 13, while 4 to 10 fail.
            Assert.True(layout.StarInfoCfgs.All(star => camps.Contains(star.CampID) && dispatch.Contains(star.DispathchID)
                && star.ShipID is >= 1 and <= 3 or >= 11 and <= 13), $"level {level.id}");
            Assert.Contains(layout.StarInfoCfgs, static star => star.CampID == Constant.Global.PlayCampID);
            var boss = layout.StarInfoCfgs.Where(static star => star.CampID >= Constant.Global.FirstBossCampID).ToList();
            // A boss level has exactly one boss, and other levels have none.
            Assert.Equal(level.LevelType == (int)LevelType.Boss ? 1 : 0, boss.Count);
            Assert.All(boss, static star => Assert.NotNull(Boss.FindKindByCamp(star.CampID)));
            foreach (var camp in layout.CampInfoCfgs)
            {
                // The demands add up: each camp needs a model, one above the player's camp also a
                // row in AIConfig, and one from the first boss camp on also a row in BossConfig.
                Assert.Contains(camp.EnityID, models);
                if (camp.CampID > Constant.Global.PlayCampID) Assert.Contains(camp.AIGrade, computers);
                if (camp.CampID >= Constant.Global.FirstBossCampID) Assert.Contains(camp.BossActionId, bosses);
            }
            foreach (var obstacle in layout.ObstacleInfoCfgs ?? []) Assert.Contains(obstacle.EnityID, models);
        }
    }

    /// <summary>Without a camp that attacks, the battle against a player who does nothing would never end. Level 0 has no enemies.</summary>
    [Fact]
    public void Every_level_has_a_camp_that_attacks_the_player()
    {
        const int longestPeace = 600_000;
        // The pattern with "or" is complete before && applies, so the limit on DelayTime holds for
        // both types. Rows of other types, such as TableAI_NoAtk, don't count as attackers.
        var attackers = Rows<AIConfig>()
            .Where(static row => (AITypeEnum)row.AIType is AITypeEnum.TableAI or AITypeEnum.AutoAI && row.DelayTime <= longestPeace)
            .Select(static row => row.id).ToHashSet();
        Assert.All(Rows<LevelConfig>().Skip(1), level => Assert.Contains(Layout(level.SceneId).CampInfoCfgs,
            camp => camp.CampID > Constant.Global.PlayCampID && attackers.Contains(camp.AIGrade)));
    }

    [Fact]
    public void Every_boss_has_a_level()
    {
        var camps = Rows<LevelConfig>().SelectMany(static level => Layout(level.SceneId).StarInfoCfgs).Select(static star => star.CampID).ToHashSet();
        Assert.All(Boss.All, kind => Assert.Contains(kind.Camp, camps));
    }

    [Fact]
    public void Levels_differ_and_their_towers_are_far_enough_apart_to_touch()
    {
        var known = new Dictionary<string, int>();
        foreach (var level in Rows<LevelConfig>())
        {
            var places = Layout(level.SceneId).StarInfoCfgs.Select(PlaceOf).ToArray();
            // With j below i, each pair is compared once: three towers give (1,0), (2,0) and
            // (2,1). The message counts towers from 1.
            for (var i = 0; i < places.Length; i++)
                for (var j = 0; j < i; j++)
                    Assert.True(Vector2.Distance(places[i], places[j]) > MinimumDistance, $"level {level.id}: towers {j + 1} and {i + 1}");
            // The places are sorted, so listing the same towers in another order doesn't make a
            // new level. Camps and troops are left out, so levels that differ just in those are
            // alike.
            var shape = string.Join(' ', places.Select(static place => place.ToString()).Order());
            Assert.True(known.TryAdd(shape, level.id), $"Levels {known.GetValueOrDefault(shape)} and {level.id} are alike.");
        }
    }

    /// <summary>After the last level, the levels from 37 on are repeated.</summary>
    [Fact]
    public void Repeated_levels_have_equally_strong_enemies()
    {
        using var player = new ScriptedPlayer();
        player.EnterHome();
        var tables = GameModule.Config;
        const int firstRepeated = 37;
        var count = Rows<LevelConfig>().Count;
        // Covers one full round of repetition. With 60 levels, the numbers 60 to 82 are checked,
        // which are as many as the 23 levels from 37 to 59.
        foreach (var level in Enumerable.Range(count, count - firstRepeated))
        {
            var (repeated, factor) = (tables.GetLevelRealID(level), tables.GetAILevelFactor(level));
            Assert.True(factor == tables.GetAILevelFactor(repeated),
                $"Level {level} repeats level {repeated}, but has another LevelFactor in AILevelFactorConfig: {factor}. See content/README.md.");
        }
    }
}
