namespace Tests.Framework.Windows;

public sealed class LangPartTests : IDisposable
{
    readonly WindowGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_and_pictures_follow_the_language_also_in_hidden_windows()
    {
        var languages = GameFrameEntry.GetModule<LangModule>();
        languages.LangType = ELangType.EN;
        languages.SetLangData(new() { ["play"] = new() { id = "play", en = "Play\\nnow", zh_cn = "开始" } });
        languages.SetImageData(new() { ["sign"] = new() { id = "sign", en = ["Things", "lid"], zh_cn = ["Others", "cross"] } });
        var window = new SceneObject("window", WindowGame.UI.canvas, active: false);
        var text = new SceneObject("text", window).Add<Label>().Object.Add<UILangText>();
        var image = new SceneObject("image", window).Add<Image>().Object.Add<MLangImage>();
        (text.Key, image.Key) = ("play", "sign");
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
        Assert.Equal(("nothing", "cross"), (text.Value, image.Target.Sprite!.Name));
    }
}
