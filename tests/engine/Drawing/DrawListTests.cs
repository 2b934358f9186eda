using System.Numerics;

namespace Tests.Engine.Drawing;

public class DrawListTests
{
    static readonly Mesh cube = Shapes.Cube(1, Colour.White);
    static readonly Texture first = new(1, 1), second = new(1, 1);

    static MeshRenderer Solid(Vector3 at, string layer = "Default", int order = 0)
    {
        var view = new SceneObject("solid") { Position = at }.Add<MeshRenderer>();
        (view.Mesh, view.SortingLayer, view.SortingOrder) = (cube, layer, order);
        return view;
    }

    static Square Flat(string layer, int order, Texture? texture = null, float z = 0)
    {
        var flat = new SceneObject("flat") { Position = new(0, 0, z) }.Add<Square>();
        (flat.SortingLayer, flat.SortingOrder, flat.Texture) = (layer, order, texture);
        return flat;
    }

    static DrawCall[] Steps()
    {
        var camera = new SceneObject("camera") { Position = new(0, 0, -10) };
        camera.Add<Camera>();
        var lists = new RenderQueue();
        lists.Collect();
        camera.Destroy();
        return lists.All[0].Steps.ToArray();
    }

    [Fact]
    public void Equal_solids_are_one_draw_call_and_those_out_of_sight_none()
    {
        using var game = new HeadlessGame(new());
        for (var i = 0; i < 5; i++) Solid(new(i * 0.1f, 0, i));
        Solid(new(0, 0, -20));
        Solid(new(300, 0, 0));
        Assert.Equal(5, Assert.Single(Steps()).Count);
    }

    [Fact]
    public void A_solid_with_a_layer_stands_between_two_windows_and_hides_neither_by_depth()
    {
        using var game = new HeadlessGame(new());
        Flat("UIWindow", 20, second);
        Solid(new(0, 0, -5), "UIWindow", 15);
        Flat("UIWindow", 10, first);
        Solid(Vector3.Zero);

        var steps = Steps();
        Assert.Equal([cube, null, cube, null], steps.Select(step => step.Mesh));
        Assert.Equal([null, first, null, second], steps.Select(step => step.Texture));
        Assert.Equal([true, false, true, false], steps.Select(step => step.TestsDepth));
        Assert.Equal([false, false, true, false], steps.Select(step => step.ClearsDepth));
    }

    [Fact]
    public void Flat_things_are_drawn_by_layer_then_order_then_far_to_near_then_as_they_came()
    {
        using var game = new HeadlessGame(new());
        var textures = Enumerable.Range(0, 6).Select(_ => new Texture(1, 1)).ToArray();
        Flat("Top", -5, textures[5]);
        Flat("Default", 1, textures[4]);
        Flat("Default", 0, textures[1], z: 3);
        Flat("Default", 0, textures[2], z: 1);
        Flat("Default", 0, textures[3], z: 1);
        Flat("Default", -1, textures[0], z: -3);
        Assert.Equal(textures, Steps().Select(step => step.Texture));
    }

    [Fact]
    public void Neighbours_that_look_alike_are_merged_until_their_indices_run_out()
    {
        using var game = new HeadlessGame(new());
        for (var i = 0; i < 3; i++) Flat("Default", 0, first).Copies = 10_000;
        var steps = Steps();
        Assert.Equal([10_000 * 6, 10_000 * 6, 10_000 * 6], steps.Select(step => step.Count));
        Flat("Default", 0, first);
        Flat("Default", 0, first);
        Assert.Equal(10_000 * 6 + 12, Steps()[2].Count);
    }

    [Fact]
    public void A_picture_for_a_texture_is_made_before_those_for_the_screen()
    {
        using var game = new HeadlessGame(new());
        Camera Add(int depth, RenderTexture? target = null)
        {
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.Depth, camera.Target) = (depth, target);
            return camera;
        }
        Camera late = Add(5), early = Add(-1), portrait = Add(9, new(64, 64));
        var lists = new RenderQueue();
        lists.Collect();
        Assert.Equal([portrait, early, late, null], lists.All.ToArray().Select(list => list.Camera));
        Assert.True(lists.All[^1].IsOverlay);
    }

    [Fact]
    public void Still_shadows_are_drawn_anew_when_a_thing_comes_or_has_moved_but_not_while_it_moves()
    {
        using var game = new HeadlessGame(new());
        new SceneObject("camera").Add<Camera>();
        var lists = new RenderQueue();
        var tower = Solid(Vector3.Zero);
        tower.IsStatic = true;
        Assert.Equal([true, false, false], (bool[])[Changed(), Changed(), Changed()]);
        tower.Object.LocalScale = new(1.1f);
        Assert.False(Changed());
        tower.Object.LocalScale = new(1.2f);
        Assert.Equal([false, true, false], (bool[])[Changed(), Changed(), Changed()]);
        tower.Object.LocalScale = new(1.3f);
        Assert.False(Changed());
        tower.Object.LocalScale = new(1.2f);
        Assert.Equal([false, false], (bool[])[Changed(), Changed()]);
        Solid(Vector3.One).IsStatic = true;
        Assert.True(Changed());

        bool Changed()
        {
            var before = lists.Casters.StaticVersion;
            lists.Collect();
            return lists.Casters.StaticVersion > before;
        }
    }
}
