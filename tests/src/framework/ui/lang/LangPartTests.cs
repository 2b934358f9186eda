/*
 * Tests components that fill a label or an image from the language tables by key. A component must
 * follow a changed key or language even while its window is hidden. It must also leave alone what
 * other code has written into the label in the meantime.
 */
namespace Tests.Framework.Windows;

public sealed class LangPartTests : IDisposable
{
    readonly WindowGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_and_images_follow_the_language_even_in_hidden_windows()
    {
        var languages = GameFrameEntry.GetModule<LangModule>();
        languages.LangType = ELangType.EN;
        // The table holds a backslash and an n, which the component turns into a real line break.
        languages.SetLangData(new() { ["play"] = new() { id = "play", en = "Play\\nnow", zh_cn = "开始" } });
        languages.SetImageData(new() { ["sign"] = new() { id = "sign", en = ["Things", "lid"], zh_cn = ["Others", "cross"] } });
        var window = new SceneObject("window", WindowGame.UI.canvas, active: false);
        var text = new SceneObject("text", window).Add<Label>().Object.Add<UILangText>();
        var image = new SceneObject("image", window).Add<Image>().Object.Add<MLangImage>();
        (text.Key, image.Key) = ("play", "sign");
        // The text is there at once, in a window that has never been active; the image is checked
        // after some frames.
        Assert.Equal("Play\nnow", text.Value);
        window.SetActive(true);
        game.Game.Step(60);
        Assert.Equal(("Play\nnow", "lid"), (text.Value, image.Target!.Sprite!.Name));

        window.SetActive(false);
        languages.LangType = ELangType.ZH_CN;
        game.Game.Step(60);
        Assert.Equal(("开始", "cross"), (text.Value, image.Target.Sprite!.Name));

        text.Value = "3 ...";
        (text.Key, image.Key) = ("nothing", "nothing");
        game.Game.Step(60);
        // An unknown key appears as the text itself, whereas the image keeps its last sprite.
        Assert.Equal(("nothing", "cross"), (text.Value, image.Target.Sprite!.Name));
    }

    [Fact]
    public void A_text_written_into_a_hidden_page_stays_when_the_page_is_shown()
    {
        GameFrameEntry.GetModule<LangModule>().SetLangData(new() { ["cost"] = new() { id = "cost", en = "Costs {0}", zh_cn = "Costs {0}" } });
        var page = Template.Read("""
            <object>
              <label name="Plain" game-text.key="cost"/>
              <label name="ByLabel" game-text.key="cost"/>
              <label name="ByValue" text="..." game-text.key="cost"/>
            </object>
            """, "page").Instantiate(WindowGame.UI.canvas, active: false);
        page.Find("ByLabel")!.Get<Label>()!.Text = "Costs 5";
        page.Find("ByValue")!.Get<UILangText>()!.Value = "Costs 7";
        // Activation is the critical moment: the components have keys and could overwrite both
        // texts. Only the untouched label may show the table's text, with its placeholder
        // unfilled.
        page.SetActive(true);
        game.Game.Step();
        Assert.Equal(["Costs {0}", "Costs 5", "Costs 7"], page.GetAllInBranch<Label>().Select(label => label.Text));
    }
}
