/*
 * Checks that App.OpenUrl accepts http and https addresses and returns false for other schemes,
 * for text shaped like a command-line option and for an empty string.
 */
namespace Tests.Engine;

public class OpenUrlTests
{
    [Theory]
    [InlineData("https://example.com/privacy?a=1&b=2", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("--help", false)]
    [InlineData("", false)]
    public void Only_web_addresses_are_opened(string address, bool opened)
    {
        using var game = new HeadlessGame(new());
        Assert.Equal(opened, App.OpenUrl(address));
    }
}
