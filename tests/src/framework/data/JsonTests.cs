
/*
 * Pins down how the JSON reader and writer behave, including their deviations from the standard.
 * Text becomes either a tree of JsonData nodes or a typed object, and Json.ToJson turns both back
 * into text, so many tests compare the result of a round trip. The reader tolerates incomplete
 * text, returns null for text it can't parse and throws only when a number doesn't fit its field.
 */
namespace Tests.Framework.Data;

public class JsonTests
{
    /// <summary>
    /// Has a field for each simple type. Their order here is the order in which they are written.
    /// </summary>
    public class Entry
    {
        public string? Text;
        public int Whole;
        public float Broken;
        public double Precise;
        public long Time;
        public bool Flag;
    }

    /// <summary>
    /// Its initial values show whether reading has replaced a member or left it alone.
    /// </summary>
    public class Everything
    {
        public List<Entry> Entries = [];
        public int[]? Numbers;
        public Dictionary<string, int> Counts = new() { ["untouched"] = 1 };
        public Dictionary<int, string>? Names;
        public string Missing = "from the constructor";
        public static int Shared = 5;
    }

    /// <summary>
    /// Rules shown by these cases: a null stays in an object but is dropped from an array, commas
    /// and closing brackets may be missing, and keys may lack quotes. A repeated key keeps its
    /// first place but takes the last value. TRUE counts as true, while "true " with a trailing
    /// space becomes false.
    /// </summary>
    [Theory]
    [InlineData("{\"a\":1,\"b\":[true,\"x\"],\"c\":null}", "{\"a\":1,\"b\":[true,\"x\"],\"c\":null}")]
    [InlineData("  {\r\n  \"a\" : 1.0,\r\n  b: [ 1, null, 2 ]\n \"c\":\"x\" }", "{\"a\":1,\"b\":[1,2],\"c\":\"x\"}")]
    [InlineData("{\"a\":1,\"b\":2,\"a\":3}", "{\"a\":3,\"b\":2}")]
    [InlineData("{\"a\":TRUE,\"b\":true ,\"c\":tru}", "{\"a\":true,\"b\":false,\"c\":false}")]
    [InlineData("[-1.5e2]", "[-150]")]
    [InlineData("{\"a\":[1,2", "{\"a\":[1,2]}")]
    [InlineData("{}", "{}")]
    [InlineData("[]", "[]")]
    [InlineData("{\"path\":\"C:\\new\\u0041\"}", "{\"path\":\"C:\\new\\u0041\"}")]
    public void Incomplete_JSON_is_parsed_and_written_without_white_space(string text, string written) =>
        Assert.Equal(written, Json.ToJson(Json.ToObject(text)!));

    /// <summary>
    /// A lone value without an object or array around it is rejected, as are a tab before a value,
    /// a backslash before a quote and brackets that don't match.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("7")]
    [InlineData("\"text\"")]
    [InlineData("{\"a\":1x}")]
    [InlineData("{\"a\":\t\"x\"}")]
    [InlineData("{\"a\":\"x\\\"y\"}")]
    [InlineData("[1}")]
    [InlineData("{\"a\":[}")]
    public void Invalid_JSON_returns_null(string text) => Assert.Null(Json.ToObject(text));

    [Theory]
    [InlineData('[')]
    [InlineData('{')]
    public void Too_deeply_nested_JSON_returns_null(char open)
    {
        var level = open == '[' ? "[" : "{\"a\":";
        // A million levels would exhaust the stack of a recursive reader, which ends the whole
        // process because .NET can't catch it. 200 levels must still be read, here even without
        // their closing brackets.
        Assert.Null(Json.ToObject(string.Concat(Enumerable.Repeat(level, 1_000_000))));
        Assert.NotNull(Json.ToObject(string.Concat(Enumerable.Repeat(level, 200)) + "[]"));
    }

    [Theory]
    [InlineData("say \"yes\"")]
    [InlineData("two\r\nlines\n  and a third")]
    [InlineData("{\"Key\":\"a stored JSON text\",\"Value\":[1,2]}")]
    [InlineData("\\u0022 is no quote, \\ is a backslash, \\\\u000a neither")]
    [InlineData("ends with \\")]
    [InlineData("\\\"\\\n\\u005cu0022")]
    [InlineData("\t带\0字😀")]
    public void Every_string_is_unchanged_after_writing_and_reading(string text)
    {
        // The text is stored both in a list entry and under the integer key 3, which JSON can only
        // hold as a string. The entry "next" would be lost or altered if the text ended at the
        // wrong place.
        var written = Json.ToJson(new Everything { Entries = [new() { Text = text, Whole = 7 }, new() { Text = "next" }], Names = new() { [3] = text } });

        var read = Json.ToObject<Everything>(written)!;

        Assert.Equal([text, "next"], read.Entries.Select(e => e.Text));
        Assert.Equal(7, read.Entries[0].Whole);
        Assert.Equal(text, read.Names![3]);
        // Takes the detour through the node tree and back, which must not change a character
        // either.
        Assert.Equal(written, Json.ToJson(Json.ToObject<Everything>(Json.ToJson(Json.ToObject(written)!))!));
    }

    [Fact]
    public void Objects_are_written_with_their_fields_in_order()
    {
        // 0.1f must not turn into the digits of a double, and the time is too large for an int.
        var entry = new Entry { Whole = -3, Broken = 0.1f, Precise = 1e-7, Time = 1767225600123, Flag = true };
        Assert.Equal("""{"Text":null,"Whole":-3,"Broken":0.1,"Precise":1E-07,"Time":1767225600123,"Flag":true}""", Json.ToJson(entry));
        Assert.Equal(Json.ToJson(entry), Json.ToJson(Json.ToObject<Entry>(Json.ToJson(entry))!));
    }

    [Fact]
    public void Missing_members_keep_the_default_values()
    {
        // The null in Numbers is skipped, the 5 doesn't fit a list and leaves Entries empty, and
        // Unknown is ignored. An empty Counts keeps the constructor's entry, while a filled one
        // replaces it.
        var read = Json.ToObject<Everything>("""{"Numbers":[1,null,3],"Counts":{},"Entries":5,"Unknown":{"x":1}}""")!;

        Assert.Equal([1, 3], read.Numbers!);
        Assert.Equal(1, read.Counts["untouched"]);
        Assert.Empty(read.Entries);
        Assert.Equal("from the constructor", read.Missing);
        Assert.Equal(new() { ["a"] = 1, ["b"] = 2 }, Json.ToObject<Everything>("""{"Counts":{"a":1,"b":2}}""")!.Counts);
    }

    [Fact]
    public void Numbers_must_fit_their_field()
    {
        Assert.Throws<FormatException>(() => Json.ToObject<Entry>("""{"Whole":1.5}"""));
        Assert.Throws<OverflowException>(() => Json.ToObject<Entry>("""{"Whole":3000000000}"""));
        // Long numbers keep 17 significant digits, like the shortest text of a double: the end
        // 6789 becomes 6800.
        Assert.Equal(1234567890123456800, Json.ToObject<Entry>("""{"Time":1234567890123456789}""")!.Time);
    }

    [Fact]
    public void A_node_lists_only_members_added_by_SetValue()
    {
        var node = new JsonData();
        Assert.Equal("", node.Type);
        Assert.Null(node.GetKeys());
        node.SetType(DataType.OBJECT);
        node.SetValue("a", null);
        // A member set by the indexer can be fetched with Get but doesn't appear in GetKeys.
        node["hidden"] = new();
        Assert.Equal(["a"], node.GetKeys()!);
        Assert.NotNull(node.Get("hidden"));

        // Setting an array changes the node's type. Count stays 0, so the elements are counted
        // through GetList.
        node.SetValue(new[] { 1, 2, 3 });
        Assert.Equal((DataType.ARRAY, 0), (node.Type, node.Count));
        Assert.Equal(["1", "2", "3"], node.GetList()!.Select(n => n!.ToString()));
    }

    [Fact]
    public void Damaged_text_neither_hangs_nor_crashes()
    {
        var good = Json.ToJson(new Everything { Entries = [new() { Text = "a\"b" }, new() { Broken = 1.5f }], Numbers = [1, 2], Names = new() { [1] = "x" } });
        // Without a target type, damaged text must not cause any exception, so none is caught
        // here.
        Mutations.ReadDamagedCopies(good, 20_000, seed: 1, text => Json.ToObject(text));
        good = Json.ToJson(new UserData { UserDataList = [UserVariable.BuildVariable("a", "text", 5, 0.5f), UserVariable.BuildVariable("b", 7)] });
        Mutations.ReadDamagedCopies(good, 20_000, seed: 2, text =>
        {
            // Typed reading may also meet numbers that don't fit their field. Any other exception
            // fails the test.
            try { Json.ToObject<UserData>(text); }
            catch (FormatException) { }
            catch (OverflowException) { }
        });
    }
}
