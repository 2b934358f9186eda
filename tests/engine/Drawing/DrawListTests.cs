/*
 * Checks how the scene's renderers become draw calls: what is merged, what is left out, in which
 * order the calls and the cameras' lists come, and when static shadows count as changed. A test
 * opens a HeadlessGame before it adds objects, and closes it at its end. AddCube and AddSquare
 * fill the scene; GetDrawCalls then adds a camera for a single build and returns the calls of its
 * list. The last two tests need their own cameras or repeated builds, so they drive a RenderQueue
 * directly.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class DrawListTests
{
    /// <summary>
    /// The cubes share this one mesh, so equal cubes can end in one draw call and a test can
    /// recognise the mesh in it.
    /// </summary>
    static readonly Mesh cube = Shapes.CreateCube(1, Colour.White);
    static readonly Texture first = new(1, 1), second = new(1, 1);

    static MeshRenderer AddCube(Vector3 at, string layer = "Default", int order = 0)
    {
        var view = new SceneObject("solid") { Position = at }.Add<MeshRenderer>();
        (view.Mesh, view.SortingLayer, view.SortingOrder) = (cube, layer, order);
        return view;
    }

    static Square AddSquare(string layer, int order, Texture? texture = null, float z = 0)
    {
        var flat = new SceneObject("flat") { Position = new(0, 0, z) }.Add<Square>();
        (flat.SortingLayer, flat.SortingOrder, flat.Texture) = (layer, order, texture);
        return flat;
    }

    /// <summary>
    /// Destroys its camera after the build, so that a test can call this again without a second
    /// camera in the scene. The calls are returned as an array.
    /// </summary>
    static DrawCall[] GetDrawCalls()
    {
        var camera = new SceneObject("camera") { Position = new(0, 0, -10) };
        camera.Add<Camera>();
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        camera.Destroy();
        return lists.All[0].DrawCalls.ToArray();
    }

    [Fact]
    public void Equal_meshes_share_a_draw_call_and_invisible_ones_need_none()
    {
        using var game = new HeadlessGame(new());
        for (var i = 0; i < 5; i++) AddCube(new(i * 0.1f, 0, i));
        // This cube lies ten units behind the camera at z = -10, and the next one 300 units to the
        // side. Only the five cubes in view are counted.
        AddCube(new(0, 0, -20));
        AddCube(new(300, 0, 0));
        Assert.Equal(5, Assert.Single(GetDrawCalls()).Count);
    }

    [Fact]
    public void A_mesh_with_a_layer_is_drawn_between_two_windows_whatever_its_depth()
    {
        using var game = new HeadlessGame(new());
        // Added out of order on purpose. Orders 10, 15 and 20 must decide, although the cube with
        // order 15 is nearer to the camera than both windows.
        AddSquare("UIWindow", 20, second);
        AddCube(new(0, 0, -5), "UIWindow", 15);
        AddSquare("UIWindow", 10, first);
        AddCube(Vector3.Zero);

        var steps = GetDrawCalls();
        Assert.Equal([cube, null, cube, null], steps.Select(step => step.Mesh));
        Assert.Equal([null, first, null, second], steps.Select(step => step.Texture));
        Assert.Equal([true, false, true, false], steps.Select(step => step.TestsDepth));
        // Only the cube between the windows clears the depth first, so the depth of the cube in
        // the default layer cannot hide it.
        Assert.Equal([false, false, true, false], steps.Select(step => step.ClearsDepth));
    }

    [Fact]
    public void Flat_renderers_are_sorted_by_layer_order_depth_and_creation()
    {
        using var game = new HeadlessGame(new());
        // Each texture's index is the place at which its square must be drawn. The layer outranks
        // the order (Top with -5 is last), the order outranks depth (z = -3 is first), then the
        // farther square comes first, and equal ones keep the order of their creation.
        var textures = Enumerable.Range(0, 6).Select(_ => new Texture(1, 1)).ToArray();
        AddSquare("Top", -5, textures[5]);
        AddSquare("Default", 1, textures[4]);
        AddSquare("Default", 0, textures[1], z: 3);
        AddSquare("Default", 0, textures[2], z: 1);
        AddSquare("Default", 0, textures[3], z: 1);
        AddSquare("Default", -1, textures[0], z: -3);
        Assert.Equal(textures, GetDrawCalls().Select(step => step.Texture));
    }

    [Fact]
    public void Equal_neighbours_are_merged_until_their_indices_exceed_16_bits()
    {
        using var game = new HeadlessGame(new());
        // One renderer has 40,000 vertices. Two would have 80,000, more than the 65,536 that a
        // 16-bit index can reach, so each gets its own call.
        for (var i = 0; i < 3; i++) AddSquare("Default", 0, first).Copies = 10_000;
        var steps = GetDrawCalls();
        Assert.Equal([10_000 * 6, 10_000 * 6, 10_000 * 6], steps.Select(step => step.Count));
        // Two single squares add only 8 vertices and still fit into the third call, which grows by
        // 12 indices.
        AddSquare("Default", 0, first);
        AddSquare("Default", 0, first);
        Assert.Equal(10_000 * 6 + 12, GetDrawCalls()[2].Count);
    }

    [Fact]
    public void Cameras_with_a_target_texture_draw_before_those_for_the_screen()
    {
        using var game = new HeadlessGame(new());
        Camera Add(int depth, RenderTexture? target = null)
        {
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.Depth, camera.Target) = (depth, target);
            return camera;
        }
        // The portrait has the greatest depth but a target texture, so it comes first; the other
        // two follow by depth. The last list has no camera and is the overlay.
        Camera late = Add(5), early = Add(-1), portrait = Add(9, new(64, 64));
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        Assert.Equal([portrait, early, late, null], lists.All.ToArray().Select(list => list.Camera));
        Assert.True(lists.All[^1].IsOverlay);
    }

    [Fact]
    public void Static_shadows_are_redrawn_when_an_object_was_added_or_has_stopped_moving()
    {
        using var game = new HeadlessGame(new());
        new SceneObject("camera").Add<Camera>();
        var lists = new RenderQueue();
        var tower = AddCube(Vector3.Zero);
        tower.IsStatic = true;
        Assert.Equal([true, false, false], (bool[])[HasChanged(), HasChanged(), HasChanged()]);
        // While the size differs from that of the build before, nothing is redrawn. The first
        // build that finds the tower at rest raises the version, once.
        tower.Object.LocalScale = new(1.1f);
        Assert.False(HasChanged());
        tower.Object.LocalScale = new(1.2f);
        Assert.Equal([false, true, false], (bool[])[HasChanged(), HasChanged(), HasChanged()]);
        tower.Object.LocalScale = new(1.3f);
        Assert.False(HasChanged());
        // Back at 1.2, the size at which the shadows were last redrawn, the tower comes to rest
        // without a new version.
        tower.Object.LocalScale = new(1.2f);
        Assert.Equal([false, false], (bool[])[HasChanged(), HasChanged()]);
        AddCube(Vector3.One).IsStatic = true;
        Assert.True(HasChanged());

        // Builds the lists on each call, so the number and order of the calls are part of the
        // test.
        bool HasChanged()
        {
            var before = lists.Casters.StaticVersion;
            lists.BuildDrawLists();
            return lists.Casters.StaticVersion > before;
        }
    }
}
