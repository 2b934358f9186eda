/*
 * Tests how images get their sprites from atlases that load over several frames, and how SetGray
 * and SetLight change their materials. SetSprite only makes a request, so the tests step the game
 * before they look at the sprite. LogLines collects messages, which shows whether a request failed
 * loudly or was dropped quietly.
 */
using AssetBundles;

namespace Tests.Framework.Windows;

public sealed class PictureTests : IDisposable
{
    readonly WindowGame game = new();
    /// <summary>
    /// Created after the game, because field initializers run in the order in which they are
    /// written.
    /// </summary>
    readonly Image image = new SceneObject("image").Add<Image>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_sprite_that_was_requested_last_is_shown()
    {
        using var log = new LogLines();
        image.SetSprite("lid", "Things", autoSetSize: true);
        image.SetSprite("coin", "Common");
        // Three requests are pending at once. The coin must not win, even if its atlas is the last
        // to arrive.
        image.SetSprite("lid", "Things");
        game.Game.Step(60);
        Assert.Equal("lid", image.Sprite!.Name);
        var gone = new SceneObject("gone").Add<Image>();
        gone.SetSprite("lid", "Things");
        // Destroyed with a request pending and asked for a sprite once more afterwards. Neither
        // may log anything.
        gone.Object.Destroy();
        gone.SetSprite("lid", "Things");
        game.Game.Step(60);
        Assert.Empty(log);

        // A missing atlas leaves the old sprite in place and logs one line.
        image.SetSprite("lid", "Nowhere");
        game.Game.Step(60);
        Assert.Equal("lid", image.Sprite!.Name);
        Assert.Single(log);
    }

    [Fact]
    public void An_image_without_a_sprite_is_hidden_until_the_last_request_is_answered()
    {
        image.SetSprite("lid", "Nowhere");
        image.SetSprite("lid", "Things");
        Assert.False(image.Enabled);
        Assert.True(game.Game.StepUntil(() => image.Enabled));
        Assert.Equal("lid", image.Sprite?.Name);

        // Hidden by the caller and not for lack of a sprite, so the arrival of a new one must not
        // show the image again.
        image.Enabled = false;
        image.SetSprite("cross", "Others");
        Assert.True(game.Game.StepUntil(() => image.Sprite?.Name == "cross"));
        Assert.False(image.Enabled);
    }

    [Fact]
    public void SetGray_changes_visible_graphics_and_can_be_undone()
    {
        var label = new SceneObject("label", image.Object).Add<Label>();
        var outline = label.Object.Add<OutlineEffect>();
        var hidden = new SceneObject("hidden", image.Object, active: false).Add<Image>();
        image.Object.SetGray();
        Assert.Equal("UIGray", image.Material!.Name);
        // The label shares the image's grey material and its outline is switched off, but the
        // inactive child is left alone.
        Assert.Equal((image.Material, false, null), (label.Material, outline.Enabled, hidden.Material));
        image.Object.SetGray(false);
        Assert.Equal((null, true), (label.Material, outline.Enabled));
        image.SetLight(true, 2);
        Assert.True(image.Material!.TryGetParameter("_Bright", out var bright));
        Assert.Equal(2, bright.X);
    }

    [Fact]
    public void Closed_atlases_are_reloaded_for_templates_that_need_them()
    {
        const string things = "uiatlas/things.spriteatlas.unity3d", others = "uiatlas/others.spriteatlas.unity3d";
        var record = default(ResourcesInfo);
        ResLoadHelper.LoadPrefab("Shelf", info => record = info);
        game.Game.Step(60);
        // Unloads the atlases between loading the template and using it, so the new shelf starts
        // without sprites and gets them some frames later.
        AssetBundleManager.ForceUnloadAssetBundle(things);
        AssetBundleManager.ForceUnloadAssetBundle(others);
        using var log = new LogLines();
        var shelf = record!.Instantiate()!;
        var (lid, star) = (shelf.Find("Lid")!.Get<Image>()!, shelf.Find("Star")!.Get<Image>()!);
        Assert.Equal((null, null), (lid.Sprite, star.Sprite));
        game.Game.Step(60);
        Assert.Equal(("lid", "cross"), (lid.Sprite!.Name, star.Sprite!.Name));
        Assert.Empty(log);
    }
}
