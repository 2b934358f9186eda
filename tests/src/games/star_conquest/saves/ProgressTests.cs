/*
 * Writes a save file with chosen text into a temporary folder, loads it with a new
 * LocalDataManager and checks how the values were corrected. The constructor fills the tables with
 * a few skins, products and one hero, because loading compares the saved records with them. Open
 * does the writing and loading for all tests, and Text turns a record into the JSON that Open
 * expects.
 */
using Proj_rivo;
using Proj_rivo.Player;

namespace Tests.Games.StarConquest.Saves;

public sealed class ProgressTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("progress").FullName;
    readonly HeadlessGame game;

    public ProgressTests()
    {
        game = new(GameApp.CreateOptions(folder));
        AppSetting.MineGameName = nameof(Proj_rivo);
        GamePath.Instance.FindMineGamePath();
        var tables = ConfigMgr.Instance;
        // The sort numbers put skin 101 before skin 100, and product 8 stays inactive because
        // isActive keeps its default of 0.
        tables.dicSkin[100] = new() { id = 100, soldierType = 1, lockState = 2, sortNo = 9 };
        tables.dicSkin[101] = new() { id = 101, soldierType = 1, sortNo = 2 };
        tables.dicGameProduct[7] = new() { id = 7, isActive = 1 };
        tables.dicGameProduct[8] = new() { id = 8 };
        tables.dicHero[1] = new() { id = 1 };
    }

    public void Dispose()
    {
        // The game has to end first, so that it no longer uses the folder when that is deleted.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Loads the progress from a save file with this text.</summary>
    static LocalDataManager Open(string text)
    {
        // The file is named after the class, and the test of damaged saves searches for its copies
        // by that name.
        FileCryptoHelper.SaveLocalDataFile(nameof(LocalDataManager), text, autoSyn: false);
        var progress = new LocalDataManager { AutoSyn = false };
        progress.OnInit();
        return progress;
    }

    static string Text(LocalData record) => PlainJson.ConvertToJson(record);

    /// <summary>
    /// A highest level of 12 lifts the saved level 7 to 12. With -1 there is no highest level yet,
    /// so it takes the saved 9. A saved level above the highest one stays as it is: 12 and 7.
    /// </summary>
    [Theory]
    [InlineData(7, 12, 12, 12)]
    [InlineData(9, -1, 9, 9)]
    [InlineData(12, 7, 12, 7)]
    public void The_next_level_is_never_below_the_highest_one(int level, int highest, int next, int real)
    {
        var progress = Open(Text(new() { LevelID = level, realLevel = highest }));
        Assert.Equal((next, real), (progress.LevelID, progress.RealLevelID));
    }

    [Fact]
    public void Saved_progress_is_combined_with_the_tables()
    {
        var soon = TimeHelper.ToTimestampLong(Clock.Now.AddHours(1));
        var progress = Open(Text(new()
        {
            list_playerskin = [new() { skinId = 101, isUnlock = true }, new() { skinId = 555, isUnlock = true }],
            heroDatas = [new() { heroId = 1, isUnlock = true }],
            limitedBagInfos = [new() { id = 1, ItemBagId = 7, LimitedTime = soon }, new() { id = 2, ItemBagId = 8, LimitedTime = soon },
                new() { id = 3, ItemBagId = 7, LimitedTime = 5 }],
        }));
        // Skin 555 has no row and is dropped. Skin 100 isn't in the save, but is added from the
        // table already unlocked. The order follows sortNo, not the id.
        Assert.Equal([101, 100], progress.dic_playerskin.Keys);
        Assert.All(progress.dic_playerskin.Values, static skin => Assert.True(skin.isUnlock));
        Assert.True(progress.UnlockHeroUI);
        // Offer 2 is dropped for its inactive product and offer 3 because its end, timestamp 5, is
        // long past.
        Assert.Equal([1], progress.dic_limitedBagConfig.Keys);
    }

    /// <summary>
    /// Skin 1 is completed to 101, while 150 has no row and becomes 100. In the same way, attack
    /// skin 399 becomes 300 and map 77 becomes 1.
    /// </summary>
    [Theory]
    [InlineData(101, 101)]
    [InlineData(1, 101)]
    [InlineData(150, 100)]
    public void Skins_that_are_missing_in_the_tables_are_replaced_by_the_plain_ones(int worn, int expected)
    {
        var progress = Open(Text(new() { skinNo_normal = worn, skinNo_attack = 399, sceneMapSkinId = 77 }));
        Assert.Equal((expected, 300, 1), (progress.skinNo_normal, progress.skinNo_attack, progress.SceneSkinID));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"LevelID\": 3, \"goldNum\"")]
    [InlineData("[1, 2]")]
    [InlineData("{\"list_playerskin\": null, \"dataDic\": null, \"heroDatas\": [null]}")]
    public void A_damaged_save_starts_new_progress_and_is_kept(string text)
    {
        var progress = Open(text);
        // These are the values of a new player, so nothing of the damaged text was taken over, not
        // even its level 3.
        Assert.Equal((0, 2, 100), (progress.LevelID, progress.iceNum, progress.skinNo_normal));
        progress.OnSave();
        var kept = Directory.GetFiles(folder, nameof(LocalDataManager) + "*", SearchOption.AllDirectories);
        // The cut-off object and the array leave a second file beside the new save. The empty text
        // and the object with null entries leave just the one.
        Assert.Equal(text.EndsWith("goldNum\"") || text.StartsWith('[') ? 2 : 1, kept.Length);
    }

    [Fact]
    public void Setting_an_empty_value_keeps_the_old_one()
    {
        var progress = Open("");
        progress.SetLocalData("key", "1");
        progress.SetLocalData("key", "");
        // An empty key is ignored as well, so reading it gives null.
        progress.SetLocalData("", "2");
        Assert.Equal("1", progress.GetLocalData("key"));
        Assert.Null(progress.GetLocalData(""));
    }
}
