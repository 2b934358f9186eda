/*
 * Tests how event records become JSON text: the order of the members, the omission of unset
 * values, escaping and failures. Most checks call ToJson on a record directly, so no game is
 * needed; one test finds all record types by reflection, so that a new type is covered without a
 * test of its own.
 */
using System.Text.Json;
using KVNSDK.NewReport.JsonProperties;

namespace Tests.Sdk.Analytics;

public sealed class EventRecordTests
{
    [Fact]
    public void Parameters_are_sent_in_the_order_of_the_table_with_the_games_name_last()
    {
        // The initializer's order differs from the expected one on purpose. A level of 0 is
        // written while unset properties are left out, and a record with nothing set gives an
        // empty string, not "{}".
        var round = new game_round_start { game_name = "Demo", mode_level_round = 2, mode_name = "LevelModel", mode_level = 0, _vr_mode_level = -5 };
        Assert.Equal("""{"_vr_mode_level":-5,"mode_level":0,"mode_name":"LevelModel","mode_level_round":2,"game_name":"Demo"}""", round.ToJson());
        Assert.StartsWith("""{"result":"a","mode_level":1""", new element_result { mode_level = 1, result = "a" }.ToJson());
        Assert.Equal("""{"game_name":"Demo"}""", new user_level_update { game_name = "Demo" }.ToJson());
        Assert.Equal("", new user_level_update().ToJson());
    }

    [Fact]
    public void Every_event_record_is_written_as_one_flat_JSON_object()
    {
        var types = typeof(game_start).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(NewReportJsonPropertiesBase))).ToList();
        // Adding or removing a record type requires a new count here. It guards against a search
        // that finds too few types and lets the loop pass unnoticed.
        Assert.Equal(116, types.Count);
        foreach (var type in types)
        {
            var record = (NewReportJsonPropertiesBase)Activator.CreateInstance(type)!;
            foreach (var property in type.GetProperties()) property.SetValue(record, property.PropertyType == typeof(string) ? property.Name : 7);
            using var json = JsonDocument.Parse(record.ToJson());
            var members = json.RootElement.EnumerateObject().ToList();
            Assert.Equal(type.Name, record.GetEventKey());
            Assert.Equal(type.GetProperties().Length, members.Count);
            Assert.Equal("game_name", members[^1].Name);
            record.ClearProperties();
            // Clearing removes everything except the game's name, which a reused record must keep.
            Assert.Equal("""{"game_name":"game_name"}""", record.ToJson());
        }
    }

    [Theory]
    [InlineData("文件不存在")]
    [InlineData("a \"b\" \\ c\r\n\t\u0001 🏰 \u2028")]
    public void Any_text_survives_the_conversion_to_JSON(string text)
    {
        // An unescaped quote or control character would make Parse throw, and a wrong escape would
        // change the text that is read back.
        using var json = JsonDocument.Parse(new engine_error { engine_errorid = 1001, engine_errormsg = text }.ToJson());
        Assert.Equal(text, json.RootElement.GetProperty("engine_errormsg").GetString());
    }

    sealed class Own : NewReportJsonPropertiesBase
    {
        public bool? yes { get; set; }
        public LogKind kind { get; set; }
        public string fails => throw new InvalidOperationException("no text");
    }

    [Fact]
    public void A_record_that_throws_gives_an_empty_string_and_logs_an_error()
    {
        using var log = new LogLines();
        // One failing getter discards the whole record, including the value that was set, so no
        // partial JSON is returned.
        Assert.Equal("", new Own { yes = true }.ToJson());
        Assert.Equal(["上报数据类转换异常：no text"], log);
    }

    [Fact]
    public void Any_object_can_be_written_as_JSON_strings()
    {
        Assert.Equal("""{"X":"7","Y":"True"}""", ReportHelper.ToNewReportJsonProperties(new { X = 7, Y = true, Z = "" }));
        // Here values become strings and empty ones are left out. An object without any remaining
        // value gives "{}", unlike ToJson; only null gives an empty string.
        Assert.Equal("{}", ReportHelper.ToNewReportJsonProperties(new { Z = "" }));
        Assert.Equal("", ReportHelper.ToNewReportJsonProperties<object>(null));
    }
}
