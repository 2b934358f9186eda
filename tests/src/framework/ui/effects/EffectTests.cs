/*
 * Tests visual effects from the moment they are shown until they end, are closed or lose their
 * parent. Show returns a uid at once while the effect loads, and Effects.Get finds the effect by
 * that uid until it has ended. Tests therefore run some frames before they look at the instance.
 * An instance may be reused by a later effect, but not after a caller has got hold of it.
 */
using System.Numerics;
using Tests.Framework.Windows;

namespace Tests.Framework.Ui.Effects;

using Scenes = global::Engine.Scenes;

public sealed class EffectTests : IDisposable
{
    /// <summary>
    /// Ids of rows in the effect table of the small game. Id 7 is used for a missing effect and
    /// must stay free there.
    /// </summary>
    const int Confetti = 1, Rays = 2, Panes = 3, Coin = 11, Beam = 21, Blast = 31, Frost = 32, Dust = 41;

    readonly WindowGame stage = new();
    readonly SceneObject place = new("place") { Position = new(1, 0, 2) };

    public EffectTests() => stage.Game.Step();

    public void Dispose() => stage.Dispose();

    static EffectModule Effects => GameFrameEntry.GetModule<EffectModule>();
    static UIModule UI => WindowGame.UI;

    void Run(float seconds) => stage.Game.Step((int)MathF.Round(seconds * 60));

    /// <summary>
    /// Gives the effect 0.2 s to load, which also counts towards its duration. Returns null if the
    /// effect has ended by then. Getting the instance this way also keeps it from being reused
    /// later.
    /// </summary>
    SceneObject? WaitForInstance(int uid)
    {
        Run(0.2f);
        return Effects.Get(uid)?.instance;
    }

    [Theory]
    [InlineData(Confetti, "_UIEffectRoot")]
    [InlineData(Coin, "_UIEffectRoot")]
    [InlineData(Blast, "__WorldEffectRoot")]
    [InlineData(Dust, "__WorldEffectRoot")]
    public void An_effect_without_a_parent_is_added_to_the_root_of_its_type(int id, string root)
    {
        var shown = WaitForInstance(Effects.Show(id, default, default, new(0, 5, 0), 3, null, -1, -1))!;
        Assert.Equal(root, shown.Parent!.Name);
        // The second character tells the roots apart: U in the root for UI effects, an underscore
        // in the root for the world.
        Assert.Equal(root[1] == 'U', shown.Layer == Layers.Ui);
    }

    [Fact]
    public void An_effect_ends_after_its_duration_or_when_it_is_closed()
    {
        var (blast, frost) = (Effects.Show(Blast, new(0, 1, 0), place, -1, -1), Effects.Show(Frost, place));
        Assert.NotEqual(blast, frost);
        Assert.Equal(1.5, Effects.GetEffectDuration(blast));
        // The offset (0, 1, 0) is added to the parent's position (1, 0, 2).
        Assert.Equal(new Vector3(1, 1, 2), WaitForInstance(blast)!.Position);
        Run(1.5f);
        Assert.Equal((null, 0), (Effects.Get(blast), Effects.GetEffectDuration(blast)));
        // Frost has no end of its own: it is still there after more than 30 s and goes only when
        // it is closed. Closing it twice must do no harm.
        Run(30);
        var lasting = WaitForInstance(frost)!;
        Effects.Close(frost);
        Effects.Close(frost);
        Assert.False(lasting.IsAlive);
        Assert.Null(Effects.Get(frost));
    }

    [Fact]
    public void An_effect_is_only_reused_if_no_caller_has_got_it()
    {
        var endings = 0;
        var first = Effects.Show(Blast, new(0, 1, 0), null, -1, -1);
        Run(0.2f);
        // Look the instance up in the scene, because Effects.Get would exclude it from reuse.
        var reused = Assert.Single(Scenes.Find("__WorldEffectRoot")!.Children);
        Run(2);
        var second = Effects.Show(Blast, new(0, 2, 0), null, -1, -1);
        Assert.NotEqual(first, second);
        // No frame has run since Show: a reused instance is active and in its new place
        // immediately.
        Assert.Equal((true, new Vector3(0, 2, 0)), (reused.IsActive, reused.Position));
        var got = Effects.Get(second)!;
        Assert.Same(reused, got.instance);
        // From here on the caller holds the second effect, so its instance must not be passed on
        // to the third.
        got.onComplete += _ => endings++;
        got.SetOrder("Top", 7);
        Run(2);
        var third = Effects.Get(Effects.Show(Blast, new(0, 3, 0), null, -1, -1))!;
        Run(0.2f);
        // The second effect has already ended. Stopping it late must neither disturb the third
        // effect nor call onComplete again, so the count stays at 1.
        got.Stop();
        Assert.NotSame(reused, third.instance);
        Assert.True(third.instance!.IsActive);
        // The order 7 that was set on the second effect must not show up on the third.
        Assert.All(third.instance.GetAllInBranch<Renderer>(), part => Assert.Equal(-1, part.SortingOrder));
        Run(2);
        Assert.Equal(1, endings);
    }

    [Fact]
    public void An_effect_closed_while_loading_is_never_shown()
    {
        using var log = new LogLines();
        // Each effect is closed in the frame in which it is shown, before it has loaded. The
        // orphan isn't closed but loses its parent while loading.
        foreach (var id in (int[])[Rays, Coin, Beam, Frost]) Effects.Close(Effects.Show(id, place));
        var orphan = Effects.Show(Frost, place);
        place.Destroy();
        Run(1);
        Assert.Null(Effects.Get(orphan));
        Assert.Empty(Scenes.FindAllComponents<ParticleRenderer>(inactiveToo: true));
        Assert.Empty(log);
    }

    [Fact]
    public void An_effect_ends_when_its_parent_is_destroyed()
    {
        var frost = Effects.Show(Frost, place);
        Assert.NotNull(WaitForInstance(frost));
        place.Destroy();
        // No frame runs in between, so the effect must end together with its parent and not at the
        // next update.
        Assert.Null(Effects.Get(frost));
    }

    /// <summary>
    /// The last two values are the sorting orders of the effect's dust and of its pane. The pane's own order, 3, is added to that of the effect.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, "UIPopup", 6, 9)]
    [InlineData(-1, 10, "Top", 10, 13)]
    [InlineData(3, 10, "UIWindow", 10, 13)]
    [InlineData(3, -9999, "Default", 0, 3)]
    public void An_effect_is_sorted_just_above_its_window_or_at_a_given_order(int layer, int order, string inLayer, int dust, int pane)
    {
        // With -1 for both, the effect takes the window's layer and its order plus one: 5 + 1 = 6
        // for the dust and 6 + 3 = 9 for the pane. An order without a layer leads to Top. The
        // order -9999 leads to Default and 0, even if a layer is given.
        var window = new SceneObject("window", UI._GetUINode("UIPopup")).Add<Canvas>();
        (window.OverridesSorting, window.SortingLayer, window.SortingOrder) = (true, "UIPopup", 5);
        // The first effect loads the template, and the second one finds it loaded.
        for (var i = 0; i < 2; i++)
        {
            var shown = WaitForInstance(Effects.Show(Panes, default, window.Object, layer, order))!;
            Assert.Equal([(inLayer, dust), (inLayer, pane)], shown.GetAllInBranch<Renderer>().Select(part => (part.SortingLayer, part.SortingOrder)));
        }
    }

    [Fact]
    public void A_flying_effect_points_at_its_target_and_ends_there()
    {
        var purse = new Vector3(-3, 5, 0);
        var coin = Effects.Show(Coin, default, default, purse, 0.5f, null, -1, -1);
        var shown = WaitForInstance(coin)!;
        // The dot product of two unit vectors is 1 if they point the same way.
        Assert.Equal(1, Vector3.Dot(shown.Up, Vector3.Normalize(purse - shown.Position)), 3);
        // About 0.47 s of the 0.5 s flight have passed after this step, so the coin is close to
        // the purse but not there yet.
        Run(0.27f);
        Assert.InRange(Vector3.Distance(purse, shown.Position), 0.1f, 3);
        Run(0.2f);
        Assert.False(shown.IsAlive);
        Assert.Null(Effects.Get(coin));
    }

    [Fact]
    public void A_line_effect_reaches_from_its_parent_to_its_target()
    {
        var start = new SceneObject("start", UI.UIRoot.Object) { LocalPosition = new(-100, -200, 0) };
        // The offset (307.2, 409.6) has length 512. The ray's sprite is 256 high, so the effect
        // must be stretched to a Y scale of 2, and its local point (0, 256, 0) must land on the
        // target.
        var end = UI.UIRoot.Object.ToWorld(new(-100 + 307.2f, -200 + 409.6f, 0));
        var shown = WaitForInstance(Effects.Show(Beam, default, default, end, 0, start, -1, -1))!;
        Assert.Equal("_LineEffectRoot", shown.Parent!.Name);
        Assert.Equal(2, shown.LocalScale.Y, 3);
        Assert.True(Vector3.Distance(end, shown.ToWorld(new(0, 256, 0))) < 0.01f);
        var ray = shown.GetInDescendants<SpriteRenderer>()!;
        Assert.True(Vector3.Distance((start.Position + end) / 2, ray.Object.Position) < 0.01f);
        Assert.Equal((256, "Top", 101), (ray.Sprite!.Size.Y, ray.SortingLayer, ray.SortingOrder));
        Run(1);
        Assert.False(shown.IsAlive);
    }

    [Fact]
    public void Missing_effects_are_logged()
    {
        using var log = new LogLines();
        // A uid of 0 means that nothing is shown, here because the id is unknown and then because
        // the line has no start.
        Assert.Equal(0, Effects.Show(7, place));
        Assert.Equal(0, Effects.Show(Beam, null));
        Effects.SetEffectData(new() { [7] = new() { id = 7, type = EffectData.Scene, res = "Nowhere" } });
        // With a row in the table, Show can't know yet that the resource is missing. The effect
        // exists without an instance, and a caller that awaits it is released only by Close.
        var nowhere = Effects.Show(7, place);
        Run(1);
        var waiting = Effects.Get(nowhere)!.Await();
        Assert.False(waiting.IsCompleted);
        Effects.Close(nowhere);
        Assert.True(waiting.IsCompletedSuccessfully);
        // The filter drops the prefix of each line up to the first bracket, and skips lines that
        // contain `unity3d]`.
        Assert.Equal(["未找到ID[7]为的特效", "连线特效[21]没有起点", "加载资源失败:effect/scene/nowhere.prefab.unity3d  AssName:Nowhere"],
            log.Where(line => line.Contains(']') && !line.Contains("unity3d]")).Select(line => line[(line.IndexOf(']') + 1)..]));
    }

    [Fact]
    public void Shutdown_removes_all_effects()
    {
        foreach (var id in (int[])[Rays, Beam, Frost]) Effects.Show(id, place);
        Run(0.2f);
        Effects.Shutdown();
        // The search includes inactive objects, so an instance that is merely hidden would be
        // found too.
        Assert.Empty(Scenes.FindAllComponents<ParticleRenderer>(inactiveToo: true));
        Assert.Null(Scenes.Find("__WorldEffectRoot"));
    }
}
