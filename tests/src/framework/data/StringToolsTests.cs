
/*
 * Pins down edge cases of the text helpers in StringTools, from placeholders and version numbers
 * to searching and UTF-16 codes. The tests call the helpers directly with literal input and share
 * no state.
 */
namespace Tests.Framework.Data;

public class StringToolsTests
{
    [Fact]
    public void Placeholders_are_replaced_in_order_of_their_numbers()
    {
        Assert.Equal("a and a", StringTools.Format("{0} and {0}", "a"));
        Assert.Equal("only {1}", StringTools.Format("only {1}", "a", "b"));
        // The {0} first becomes {1}, which the next replacement then turns into b as well, so
        // inserted text isn't protected from later numbers.
        Assert.Equal("b b", StringTools.Format("{0} {1}", "{1}", "b"));
    }

    /// <summary>
    /// The first pair shows that parts compare as numbers, since 10 sorts before 9 as text.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.2.9", true)]
    [InlineData("1.2", "1.2.0", false)]
    [InlineData("2", "1.9.9", true)]
    [InlineData("1.9", "2", false)]
    [InlineData("1.0", "", true)]
    public void Versions_are_compared_part_by_part(string a, string b, bool newer) => Assert.Equal(newer, StringTools.isNeedUpdata(a, b));

    [Theory]
    [InlineData("-12", true)]
    [InlineData("3.", true)]
    [InlineData("3.25\n", true)]
    [InlineData(".5", false)]
    [InlineData("1e3", false)]
    [InlineData("+1", false)]
    [InlineData("", false)]
    public void Numbers_start_with_a_digit(string text, bool number) => Assert.Equal(number, StringTools.IsNumber(text));

    /// <summary>
    /// Here n counts occurrences from zero, so 1 cuts at the second slash. A number past the last
    /// slash falls back to the last one, while -1 or an absent character leaves the text whole.
    /// </summary>
    [Theory]
    [InlineData('/', 1, "a/b")]
    [InlineData('/', 5, "a/b")]
    [InlineData('/', 0, "a")]
    [InlineData('/', -1, "a/b/c")]
    [InlineData('x', 0, "a/b/c")]
    public void The_text_before_an_occurrence_is_returned(char character, int n, string cut) =>
        Assert.Equal(cut, StringTools.SubstringIndexOf("a/b/c", character, n));

    [Fact]
    public void Searches_without_a_result_return_null()
    {
        // The pattern x* matches the empty text at the start of abc, and such an empty match
        // counts as none.
        Assert.Null(StringTools.GetFirstMatch("abc", "x*"));
        Assert.Null(StringTools.GetAllMatchs("abc", "x"));
        Assert.Null(StringTools.Replace("abc", "b", ""));
        Assert.Null(StringTools.GetExName("a.b."));
        Assert.Equal(("c", "a.b"), (StringTools.GetExName("a.b.c"), StringTools.RemoveExName("a.b.c")));
        Assert.Equal(["a", "", "b"], StringTools.Split("a,,b", ",")!);
    }

    [Fact]
    public void Characters_are_converted_to_their_UTF16_codes()
    {
        Assert.Equal([0xD83D, 0xDE00], StringTools.String2Unicodes("😀"));
        Assert.Equal('中', StringTools.String2Unicode("中"));
    }
}
