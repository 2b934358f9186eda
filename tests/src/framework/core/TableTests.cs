/*
 * Checks how ConfigRead turns JSON tables of a package into rows. Open packs the given texts and
 * puts the package into the static ConfigRead.configRes; the reading methods then look for the
 * table that is named like the row type. Invalid rows are logged and don't throw, so the tests
 * check both the rows that remain and the lines in log. A test that calls Open again replaces the
 * package for all later reads.
 */
using Tests.Framework.Data;
using Tests.Packages;

namespace Tests.Framework.Core;

public class TableTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    /// <summary>
    /// Created after the game, as fields are initialized in this order, so lines logged while the
    /// game is created aren't counted.
    /// </summary>
    readonly LogLines log = new();

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    public class LevelConfig : BaseConfig
    {
        public int id;
        public Lang? name;
        /// <summary>
        /// A row without this value keeps 1.5, which tells the first row with key 7 from the second
        /// one with speed 9.
        /// </summary>
        public float speed = 1.5f;
        public ListArrayInt[] prices = [];
        /// <summary>
        /// The number is boxed as an object; boxed integers compare by value, so levels[7] finds
        /// its row.
        /// </summary>
        public override object UniqueID => id;
    }

    const string Rows = """[{"id":7,"name":{"key":"Level.7"},"prices":[{"datas":[1000,5,2]}]},{"id":7,"speed":9},{"id":8}]""";

    static void Open(params (string Name, string Text)[] tables)
    {
        var package = new PackageWriter();
        foreach (var (name, text) in tables) package.Add($"Data/Config/{name}.json", text);
        ConfigRead.configRes = new() { MyAssetBundle = package.Open() };
    }

    /// <summary>
    /// The same rows appear bare, between other text and inside an object with "Datas". The flag
    /// chooses the reading method, and the result has to be the same in all cases.
    /// </summary>
    [Theory]
    [InlineData(false, Rows)]
    [InlineData(false, "table of levels " + Rows + " and what follows")]
    [InlineData(false, "{\"Datas\":" + Rows + "}")]
    [InlineData(true, "  {\"Version\":2,\"Datas\":" + Rows + "} and what follows")]
    public void Rows_are_read_by_key_and_the_first_of_duplicates_is_kept(bool isWrapped, string text)
    {
        Open(("LevelConfig", text));
        var levels = new Dictionary<object, LevelConfig>();
        if (isWrapped) ConfigRead.readConfigByEngineJson(levels);
        else ConfigRead.readConfig(levels);

        Assert.Equal([7, 8], levels.Keys);
        Assert.Equal(("Level.7", 1.5f), (levels[7].name!.key, levels[7].speed));
        Assert.Equal([1000, 5, 2], levels[7].prices[0].datas);
        Assert.Contains(log, line => line.EndsWith("表[LevelConfig]中有相同键(7)"));
    }

    public class WordConfig : BaseConfig
    {
        public string word = "";
        public override object UniqueID => word;
    }

    [Fact]
    public void Rows_with_an_invalid_value_or_without_a_key_are_skipped()
    {
        // 7.0 is accepted as the integer 7, "eight" makes its row invalid, and null for prices
        // gives an empty array. The row {} never sets its word and so has no key.
        Open(("LevelConfig", """[{"id":7.0,"speed":2},{"id":"eight"},{"id":9,"prices":null}]"""), ("WordConfig", """[{},{"word":"a"}]"""));
        var levels = new Dictionary<object, LevelConfig>();
        ConfigRead.readConfig(levels);
        Assert.Equal([7, 9], levels.Keys);
        Assert.Empty(levels[9].prices);
        var words = new Dictionary<object, WordConfig>();
        ConfigRead.readConfig(words);
        Assert.Equal(["a"], words.Keys);
        // One line for the row with "eight" and one for the row without a key; the null isn't an
        // error.
        Assert.Equal(2, log.Count);
    }

    /// <summary>
    /// The number is the expected count of log lines: a table without rows is valid, while a bad
    /// row or a text without a table logs one error.
    /// </summary>
    [Theory]
    [InlineData("{}", 0)]
    [InlineData("{\"Datas\":[]}", 0)]
    [InlineData("{\"Datas\":[{\"id\":\"seven\"}]}", 1)]
    [InlineData("no table at all", 1)]
    [InlineData("", 1)]
    public void A_table_without_rows_is_empty_and_an_invalid_one_logs_an_error(string text, int errors)
    {
        Open(("LevelConfig", text));
        var levels = new Dictionary<object, LevelConfig>();
        ConfigRead.readConfigByEngineJson(levels);
        Assert.Empty(levels);
        Assert.Equal(errors, log.Count);
    }

    /// <summary>
    /// The fixed seed makes a failure repeatable. The result of TryRead is ignored, since a damaged
    /// text may still be readable; it only has to return.
    /// </summary>
    [Fact]
    public void Damaged_tables_neither_hang_nor_crash() =>
        Mutations.ReadDamagedCopies(Rows, 20_000, seed: 3, text => PlainJson.TryRead<List<LevelConfig>>(text, out _));

    [Fact]
    public void Waiting_for_the_tables_ends_even_if_one_is_missing()
    {
        var levels = new Dictionary<object, LevelConfig>();
        // No package is open yet, which gives the first message. The next read finds a package
        // without the table, which gives the second.
        ConfigRead.readConfig(levels);
        Open();
        ConfigRead.readConfig(levels);
        // Cuts each line after its first "]" and so compares only the message; a line without one
        // would stay whole.
        Assert.Equal(["ResourcesInfo为NULL", "配置文件不存在LevelConfig"], log.Select(line => line[(line.IndexOf(']') + 1)..]));
        var waiting = ConfigRead.waitLoadComplate();
        game.Step(2);
        Assert.True(waiting.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_table_can_be_a_single_object_a_list_or_unparsed_rows()
    {
        Open(("LevelConfig", """{"id":3,"speed":2}"""));
        Assert.Equal((3, 2f), (ConfigRead.readConfigVByEngineJson<LevelConfig>()!.id, ConfigRead.readConfigVByEngineJson<LevelConfig>()!.speed));
        Open(("LevelConfig", "[]"));
        // An empty list has no first row to return, so the result is null.
        Assert.Null(ConfigRead.readConfigV<LevelConfig>());

        // Rows are separated by "^" here. The empty piece in "^^" and the last row, which is cut
        // off after its key, are skipped.
        Open(("LevelConfig", """{"id": "1001" ,"a":1}^^{"id":1002,"a":2}^{"id":1003"""));
        var raw = ConfigRead.readConfigB<LevelConfig>()!;
        // Keys are the unparsed text between "id": and the comma, so spaces and quotes stay part
        // of the first key.
        Assert.Equal([" \"1001\" ", "1002"], raw.Keys);
        Assert.Equal("""{"id":1002,"a":2}""", raw["1002"]);
    }

    [Fact]
    public void Durations_of_sounds_are_parsed_from_strings()
    {
        Open(("OnceAudioConfig", """{"AudioInfos":[{"Name":"click","Length":"1.5"},{"Name":"click","Length":"2"},{"Name":"boom","Length":"long"}]}"""));
        var lengths = new Dictionary<string, float>();
        ConfigRead.readOnceAudioConfig(lengths);
        Assert.Equal(new() { ["click"] = 1.5f }, lengths);
        // The second "click" is a duplicate and "long" is no number; each of them logs a line and
        // adds nothing.
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void Video_buttons_are_read_on_first_use_and_again_after_a_reset()
    {
        // Without a package the read fails, and this must not count as loaded: the next call,
        // after Open, reads the table without a reset.
        Assert.Null(VideoBtnManager.GetVideoBtnData(5));
        Open(("VideoBtnConfig", """[{"id":5,"VideFlag":1,"showType":2,"ReportLable":"first"},{"id":5,"ReportLable":"second"},{"id":6}]"""));
        var button = VideoBtnManager.GetVideoBtnData(5)!;
        Assert.Equal((1, BtnShowType.MultipleShow, "first"), (button.videFlag, button.showType, button.ReportLable));

        Open(("VideoBtnConfig", "[]"));
        // The new table is empty, but row 6 is still found, because the rows of the first read are
        // kept until the reset.
        Assert.NotNull(VideoBtnManager.GetVideoBtnData(6));
        VideoBtnManager.ResetConfigLoaded();
        Assert.Null(VideoBtnManager.GetVideoBtnData(6));
    }
}
