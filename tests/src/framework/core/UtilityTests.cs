/*
 * Checks helpers for checksums, paths, texts, byte codes, rounding, IDs and scene objects against
 * fixed results. The tests share no fields, but Utility.Converter.ScreenDpi is static, so the test
 * that changes it also restores it. Only the test of scene objects starts a HeadlessGame.
 */
using System.Numerics;
using System.Text;

namespace Tests.Framework.Core;

public class UtilityTests
{
    [Theory]
    [InlineData("", "00000000", "d47674ac2c7e54972b55dccb0338e717")]
    [InlineData("123456789", "cbf43926", "25f9e794323b453885f5181f1b624d0b")]
    [InlineData("abc", "352441c2", "9098b617171e5464c43a69093fed6963")]
    public void Checksums_match_published_values(string text, string crc, string md5)
    {
        using var folder = new TemporaryFolder();
        var bytes = Encoding.UTF8.GetBytes(text);
        File.WriteAllBytes(folder["file"], bytes);
        // The checksum comes as bytes with the highest first, so their hex digits read like the
        // usual notation of the number.
        Assert.Equal(crc, Convert.ToHexStringLower(Utility.Verifier.GetCrc32(bytes)));
        Assert.Equal(crc, Convert.ToHexStringLower(Utility.Verifier.GetCrc32(folder["file"])));
        Assert.Equal((md5, md5, md5), (MD5Utils.MD5(text), MD5Utils.MD5File(folder["file"], out var length), Utility.Verifier.GetMD5(bytes)));
        Assert.Equal(bytes.Length, length);
    }

    [Fact]
    public void Resource_names_and_URLs_have_the_expected_format()
    {
        // The number is written as eight hex digits: 255 is padded with zeros, and -1 gives its
        // bit pattern, ffffffff.
        Assert.Equal("a.000000ff.dat", Utility.Path.GetResourceNameWithCrc32AndSuffix("a", 255));
        Assert.Equal("a.ffffffff.dat", Utility.Path.GetResourceNameWithCrc32AndSuffix("a", -1));
        Assert.Equal("file:///x/y", Utility.Path.GetRemotePath("x", "y"));
        Assert.Equal("http://x/y", Utility.Path.GetRemotePath("http://x", "y"));
        Assert.Throws<GameFrameworkException>(() => Utility.Path.GetResourceNameWithSuffix(""));
    }

    /// <summary>
    /// "\r\n" is one break, and an empty line between two breaks is kept. A break at the end adds
    /// no further line, and null gives no lines.
    /// </summary>
    [Theory]
    [InlineData("a\r\n\nb", new[] { "a", "", "b" })]
    [InlineData("a\n", new[] { "a" })]
    [InlineData("\r", new[] { "" })]
    [InlineData(null, new string[0])]
    public void Text_is_split_at_all_kinds_of_line_breaks(string? text, string[] lines) => Assert.Equal(lines, Utility.Text.SplitToLines(text));

    /// <summary>
    /// The prefix "m_" is dropped. A run of capitals stays together, except for its last one if
    /// that begins a word: "UIRoot" gives "UI Root".
    /// </summary>
    [Theory]
    [InlineData("m_MaxHp", "Max Hp")]
    [InlineData("UIRoot", "UI Root")]
    [InlineData("", "")]
    public void Field_names_are_converted_to_words(string name, string shown) => Assert.Equal(shown, Utility.Text.FieldNameForDisplay(name));

    [Fact]
    public void Applying_the_same_code_twice_restores_the_bytes()
    {
        var bytes = Enumerable.Range(0, 300).Select(i => (byte)i).ToArray();
        var scrambled = ByteXor.GetQuickXorBytes(bytes, [1, 2, 3])!;
        // No byte of the code is 0, so every byte it is applied to changes. The count shows that
        // the quick variant covers 220 of the 300 bytes and leaves the others alone.
        Assert.Equal(220, bytes.Zip(scrambled).Count(pair => pair.First != pair.Second));
        Assert.Equal(bytes, ByteXor.GetQuickXorBytes(scrambled, [1, 2, 3]));
        // The length of 1000 exceeds the 300 bytes; the call has to stop at the end of the array,
        // and it changes the last byte.
        Assert.NotEqual(bytes[299], ByteXor.GetXorBytes(bytes, [1], 1000)![299]);
    }

    [Fact]
    public void Lengths_can_only_be_converted_with_a_screen_density()
    {
        var before = Utility.Converter.ScreenDpi;
        // 0 counts as not set and makes the conversion throw.
        Utility.Converter.ScreenDpi = 0;
        Assert.Equal("You must set screen DPI first.", Assert.Throws<GameFrameworkException>(() => Utility.Converter.GetInchesFromPixels(1)).Message);
        // An inch has 2.54 cm, so 254 dots per inch are exactly 100 pixels per centimeter.
        Utility.Converter.ScreenDpi = 254;
        Assert.Equal((1f, 100f), (Utility.Converter.GetCentimetersFromPixels(100), MathF.Round(Utility.Converter.GetPixelsFromCentimeters(1), 3)));
        Utility.Converter.ScreenDpi = before;
    }

    [Fact]
    public void Numbers_are_rounded_half_to_even()
    {
        // 0.125 lies exactly between 0.12 and 0.13 and goes to the even digit. 2.675f is stored as
        // slightly less than 2.675, so it gives 2.67.
        Assert.Equal((2.67f, 0.12f, 0f), (Utils.Float(2.675f), Utils.Float("0.125"), Utils.Float(null)));
        Assert.Equal((2, 4L, 12), (Utils.Int(2.5), Utils.Long(3.5f), Utils.Int("12")));
        // The ID is the part after the last underscore, or the whole text if there is none.
        Assert.Equal(("12", "c", "whole"), (Utils.Uid("hero_12"), Utils.Uid("a_b_c"), Utils.Uid("whole")));
    }

    [Fact]
    public void A_random_ID_is_free_and_a_full_range_is_an_error()
    {
        // The upper bound is excluded: of 1 and 2 only 2 is free.
        Assert.Equal(2, Utils.RandomId(1, 3, [1]));
        // 1 and 2 are both taken, while 7 lies outside the range. The call has to throw, as a
        // search for a free number would never end.
        Assert.Throws<GameFrameworkException>(static () => Utils.RandomId(1, 3, [2, 7, 1]));
    }

    [Fact]
    public void Scene_objects_can_be_attached_hidden_and_turned()
    {
        using var game = new HeadlessGame(new());
        var parent = new SceneObject("parent") { Layer = 3, LocalPosition = new(5, 0, 0) };
        var child = new SceneObject("child") { LocalPosition = new(1, 2, 3) };
        // Without a reset the child keeps its local position and its own layer 0, whereas a new
        // object takes over the layer of its parent and sits at its origin.
        Utils.SetParent(parent, child, reset: false);
        Assert.Equal((new Vector3(1, 2, 3), 0), (child.LocalPosition, child.Layer));
        var other = Utils.NewSceneObject(parent, "other");
        Assert.Equal((new Vector3(5, 0, 0), 3), (other.Position, other.Layer));
        Assert.Same(child, Utils.Peer(other, "child"));

        child.SetActive(false);
        child.SetVisible(false);
        // SetVisible(false) after SetActive(false) leaves the object active but hidden, so the two
        // states are separate.
        Assert.True(child.IsActive && !child.IsVisible());

        other.LookAt2D(new(15, 0));
        Assert.Equal(90, other.WorldAngles.Y, 0.01);
        // The target is the object's own position, which gives no direction, so the angle stays as
        // it was.
        other.LookAt2D(new(5, 0));
        Assert.Equal(90, other.WorldAngles.Y, 0.01);

        var copy = GlobalEngineAPI.Instantiate(parent, new(1, 1, 1), Quaternion.Identity);
        Assert.Equal((2, new Vector3(1, 1, 1)), (copy.Children.Count, copy.Position));
        Utils.ClearChild(parent);
        // The children are gone at once, without a frame in between.
        Assert.True(parent.Children.Count == 0);
    }
}
