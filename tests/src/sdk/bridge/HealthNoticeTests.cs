/*
 * Checks that the health notice appears with its Chinese text in the UIMessage node and is
 * deactivated on closing.
 */
using Tests.Framework.Windows;

namespace Tests.Sdk.Bridge;

public sealed class HealthNoticeTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the language from before
    /// the test. Dispose puts it back because the setting is static and would affect other tests.
    /// </summary>
    readonly System.Globalization.CultureInfo system = App.SystemLanguage;
    readonly WindowGame game;

    public HealthNoticeTests()
    {
        App.SystemLanguage = new("zh-CN");
        game = new();
    }

    public void Dispose()
    {
        game.Dispose();
        App.SystemLanguage = system;
    }

    [Fact]
    public void The_notice_is_shown_above_the_windows_until_it_is_closed()
    {
        var user = AppUserManager.Instance!;
        user.ShowAntiAddiction(IsTop: false, OffsetY: -60, "#ffffff", "");
        game.Game.Step(5);
        var notice = WindowGame.UI._GetUINode("UIMessage").GetInDescendants<AntiAddiction>()!;
        Assert.Contains("8周岁", notice.AntiAddictionTxt.Get<Label>()!.Text);
        user.CloseAntiAddiction();
        Assert.False(notice.Object.IsActive);
    }
}
