/*
 * Checks when the scrolling AntiAddiction notice may appear and how its text moves. The
 * constructor starts a headless game with a Chinese system language, instantiates the template and
 * sets LangModule to Chinese. The tests then call the notice's methods and step frames to see its
 * position, text and visibility. Two of them switch LangModule to English first, which has to keep
 * the notice hidden.
 */
using System.Numerics;

namespace Tests.Framework.Ui;

public sealed class AntiAddictionTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    /// <summary>
    /// Read before the constructor body changes the static App.SystemLanguage, so that Dispose can
    /// restore it.
    /// </summary>
    readonly System.Globalization.CultureInfo system = App.SystemLanguage;
    readonly HeadlessGame game;
    readonly RectTransform screen;
    readonly AntiAddiction notice;

    public AntiAddictionTests()
    {
        game = new(GameApp.CreateOptions(folder.Path));
        App.SystemLanguage = new("zh-CN");
        screen = new SceneObject("screen").Add<Canvas>().Object.RectTransform!;
        notice = Assets.Find<Template>("AntiAddiction")!.Instantiate(screen.Object).Get<AntiAddiction>()!;
        notice.Object.KeepAcrossScenes();
        game.Step(5);
        LangModule.GetAPPLangType(LocalELangLibrary.ZH_CN, ELangType.ZH_CN);
        screen = new SceneObject("screen").Add<Canvas>().Object.RectTransform!;
    }

    public void Dispose()
    {
        game.Dispose();
        App.SystemLanguage = system;
        folder.Dispose();
    }

    [Fact]
    public void The_notice_scrolls_and_is_shown_only_once_per_run()
    {
        Assert.False(notice.Object.IsActive);
        notice.InitAntiAddiction(screen.Object, screen, isTop: false, offsetY: -60);
        notice.ShowAntiAddiction("#FF0000", "");
        // On a screen 1280 high this is -(1280 - 50 - 60) = -1170.
        Assert.Equal(new Vector2(0, -(screen.Height - 50 - 60)), notice.Object.RectTransform!.AnchoredPosition);

        var text = notice.AntiAddictionTxt;
        game.Step(5);
        Assert.Contains("8周岁", text.Get<Label>()!.Text);
        Assert.Equal(new(1, 0, 0), text.Get<Label>()!.Colour);
        var start = text.AnchoredPosition.X;
        Assert.InRange(start, -text.Width / 10, 0);
        // One pass takes 20 * 60 = 1200 frames. This stops at frame 1185, when the text has moved
        // left by its own width and at least nine tenths of the screen's. At frame 1225 the next
        // pass has begun.
        game.Step(20 * 60 - 20);
        Assert.InRange(text.AnchoredPosition.X, -text.Width - screen.Width, -text.Width - screen.Width * 0.9f);
        game.Step(40);
        Assert.InRange(text.AnchoredPosition.X, -text.Width / 10, 0);

        notice.CloseAntiAddiction();
        notice.ShowAntiAddiction("", "again");
        Assert.False(notice.Object.IsActive);
    }

    [Fact]
    public void A_notice_that_may_not_be_shown_stays_hidden_after_its_first_frame()
    {
        LangModule.GetAPPLangType(LocalELangLibrary.EN, ELangType.EN);
        var early = Assets.Find<Template>("AntiAddiction")!.Instantiate(screen.Object).Get<AntiAddiction>()!;
        // Called before the new instance has run a frame, so the notice must also stay hidden
        // through its start-up.
        early.ShowAntiAddiction("", "");
        game.Step(5);
        Assert.False(early.Object.IsActive);
    }

    [Fact]
    public void The_notice_is_hidden_in_other_languages()
    {
        LangModule.GetAPPLangType(LocalELangLibrary.EN, ELangType.EN);
        notice.InitAntiAddiction(screen.Object, screen, isTop: true, offsetY: 0);
        notice.ShowAntiAddiction("", "");
        Assert.False(notice.Object.IsActive);
    }
}
