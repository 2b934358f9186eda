/*
 * Checks what the canvases of a scene become when they are drawn. The tests place widgets, effects
 * and 3D models, let a RenderQueue build its draw lists, and compare the count, clip region,
 * texture or order of the draw calls; some also hit-test, because presses must agree with what is
 * seen. Where a camera shows the canvas, the game makes a step before the lists are built. Two
 * tests measure allocations or real pixels instead.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class CanvasDrawTests
{
    /// <summary>
    /// The tests recognise draw calls by their texture, so two different ones are enough to see
    /// which images were joined.
    /// </summary>
    static readonly Texture first = new(4, 4), second = new(4, 4);

    /// <summary>
    /// Builds the lists from the present scene and returns the calls of the last one. Tests whose
    /// canvas is shown by a camera read the first list instead.
    /// </summary>
    static DrawCall[] Steps(RenderQueue lists)
    {
        lists.BuildDrawLists();
        return lists.All[^1].DrawCalls.ToArray();
    }

    /// <summary>
    /// Places an image of 80 by 80 with its centre at x and 100, measured from the corner of the
    /// parent. It therefore reaches 40 to each side, which decides below what is clipped.
    /// </summary>
    static Image Picture(TestScreen screen, Texture texture, float x, SceneObject? parent = null)
    {
        var image = TestScreen.Place<Image>(parent ?? screen.Canvas.Object, "image", x, 100, 80, 80);
        image.Sprite = new(texture, 0, 0, 4, 4);
        return image;
    }

    [Fact]
    public void Consecutive_images_with_the_same_texture_share_one_draw_call()
    {
        using var screen = new TestScreen();
        for (var i = 0; i < 3; i++) Picture(screen, first, 100 * i);
        Picture(screen, second, 300);
        Picture(screen, first, 400);
        // A quad has 6 indices, so three joined images give 18. The last image has the first
        // texture again but can't join them, because it must be drawn after the second texture.
        Assert.Equal([18, 6, 6], Steps(new()).Select(step => step.Count));
    }

    [Fact]
    public void A_mask_clips_its_descendants_except_canvases_on_another_layer()
    {
        using var screen = new TestScreen();
        var mask = screen.Place<Mask>("mask", 200, 200, 200, 200);
        mask.Radius = 20;
        Picture(screen, first, 50, mask.Object);
        var inner = TestScreen.Place<Mask>(mask.Object, "inner", 200, 100, 100, 100);
        Picture(screen, first, 50, inner.Object);
        Picture(screen, first, 50, inner.Object).IsMaskable = false;
        var canvas = new SceneObject("canvas", mask.Object).Add<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer) = (true, "Top");
        Picture(screen, second, 50, canvas.Object);

        // The calls are, in order, the image in the mask, the one in both masks, the one that
        // isn't maskable, and the one on the canvas of another layer. The first three share a
        // texture and are separate only because their clips differ.
        var clips = Steps(new()).Select(step => step.Clip).ToArray();
        Assert.Equal(new ClipRegion { HasInside = true, Inside = new(100, 100, 300, 300), InsideRadius = 20 }, clips[0]);
        // The inner mask covers 250 to 350 across, and the outer one ends at 300, so the clip is
        // the intersection of both.
        Assert.Equal(new Vector4(250, 150, 300, 250), clips[1].Inside);
        Assert.Equal([true, true, false, false], clips.Select(clip => clip.HasInside));
    }

    [Fact]
    public void Graphics_outside_their_mask_or_the_screen_are_not_drawn()
    {
        using var screen = new TestScreen();
        var mask = screen.Place<Mask>("mask", 200, 200, 200, 200);
        // The mask is 200 wide. The images at -50 and 250 end 10 outside its edges, while those at
        // 0 and 190 are partly inside, which leaves two quads with 12 indices. On the screen,
        // which is 720 wide, only the image at 700 is partly visible.
        foreach (var x in new[] { -50, 0, 190, 250 }) Picture(screen, first, x, mask.Object);
        foreach (var x in new[] { -50, 700, 770 }) Picture(screen, second, x);
        Assert.Equal([12, 6], Steps(new()).Select(step => step.Count));
        // Half a turn swaps opposite corners of the mask, so its bounds must not be taken from
        // fixed corners.
        mask.Object.LocalAngles = new(0, 0, 180);
        Assert.Equal([12, 6], Steps(new()).Select(step => step.Count));
    }

    [Fact]
    public void Windows_effects_and_pop_ups_are_drawn_in_this_order()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye").Add<Camera>();
        (eye.Orthographic, screen.Canvas.Kind, screen.Canvas.Camera) = (true, CanvasKind.Camera, eye);
        var (window, effect, popUp) = (new Texture(1, 1), new Texture(1, 1), new Texture(1, 1));
        // The pop-up is created before the window, so the hierarchy would give the wrong order.
        // The layer must decide first, and then the order within it, where the effect with 15
        // follows the window with 10.
        foreach (var (texture, layer, order) in new[] { (popUp, "UIPopup", 0), (window, "UIWindow", 10) })
        {
            var canvas = new SceneObject("canvas", screen.Canvas.Object).Add<Canvas>();
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, layer, order);
            Picture(screen, texture, 300, canvas.Object);
        }
        var spark = new SceneObject("effect", screen.Canvas.Object).Add<Drawing.Square>();
        (spark.Texture, spark.SortingLayer, spark.SortingOrder) = (effect, "UIWindow", 15);
        screen.Game.Step();
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        Assert.Equal([window, effect, popUp], lists.All[0].DrawCalls.ToArray().Select(step => step.Texture));
    }

    [Fact]
    public void A_later_window_covers_every_part_of_an_earlier_one_and_receives_its_presses()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye").Add<Camera>();
        (eye.Orthographic, screen.Canvas.Kind, screen.Canvas.Camera) = (true, CanvasKind.Camera, eye);
        // Both windows use the same sorting orders: 0 for the image, 1 for the effect and 5 for
        // the raised canvas. Without this setting the orders would apply across windows, and the
        // raised canvas of the first would cover the second.
        screen.Canvas.HoldsWindows = true;
        var textures = Enumerable.Range(0, 6).Select(_ => new Texture(1, 1)).ToArray();
        // Each window takes three textures in the order in which they should be drawn, so the
        // whole array is the expected result.
        for (var i = 0; i < 6; i += 3)
        {
            var window = screen.Place<RectTransform>("window", 360, 640, 720, 1280).Object;
            Picture(screen, textures[i], 300, window);
            var spark = new SceneObject("effect", window).Add<Drawing.Square>();
            (spark.Texture, spark.SortingOrder) = (textures[i + 1], 1);
            var raised = Picture(screen, textures[i + 2], 300, window).Object.Add<Canvas>();
            (raised.OverridesSorting, raised.SortingOrder, raised.Object.Name) = (true, 5, $"raised {i}");
            raised.Object.Add<HitTester>();
        }
        screen.Game.Step();
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        Assert.Equal(textures, lists.All[0].DrawCalls.ToArray().Select(step => step.Texture));

        var hits = new List<Hit>();
        // The windows fill the screen, so all four images have their centre at this point. The
        // hits are listed from the topmost down, the reverse of the drawing order.
        screen.Events.HitTest(new Vector2(300, 100), hits);
        Assert.Equal(["raised 3", "image", "raised 0", "image"], hits.Select(hit => hit.Object.Name));
    }

    [Fact]
    public void Effects_are_drawn_in_hierarchy_order_and_3D_models_before_all_widgets()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye") { Position = new(0, 0, -50) }.Add<Camera>();
        (eye.Orthographic, screen.Canvas.Kind, screen.Canvas.Camera, screen.Canvas.SortingLayer) = (true, CanvasKind.Camera, eye, "UIWindow");
        new SceneObject("figure", screen.Canvas.Object) { LocalScale = new(50) }.Add<MeshRenderer>().Mesh = Drawing.Shapes.CreateCube(1, Colour.White);
        Picture(screen, first, 300);
        var rays = new Texture(1, 1);
        // Created between the two images, so the effect must be drawn between them, although it
        // isn't a widget.
        new SceneObject("rays", screen.Canvas.Object).Add<Drawing.Square>().Texture = rays;
        Picture(screen, second, 300);
        screen.Game.Step();
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        Assert.Equal([first, rays, second, null], lists.All[0].DrawCalls.ToArray().Select(step => step.Texture));
    }

    [Fact]
    public void Effects_and_3D_models_of_hidden_list_rows_are_not_drawn()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye") { Position = new(0, 0, -50) }.Add<Camera>();
        (eye.Orthographic, screen.Canvas.Kind, screen.Canvas.Camera) = (true, CanvasKind.Camera, eye);
        var list = screen.Place<Mask>("list", 360, 640, 200, 200);
        // The list is 200 high, so the row at 100 is inside and the one at 400 outside.
        foreach (var y in new[] { 100, 400 })
        {
            var row = TestScreen.Place<RectTransform>(list.Object, "row", 100, y).Object;
            new SceneObject("effect", row).Add<Drawing.Square>();
            new SceneObject("figure", row) { LocalScale = new(50) }.Add<MeshRenderer>().Mesh = Drawing.Shapes.CreateCube(1, Colour.White);
        }
        screen.Game.Step();
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        var (figures, effects) = (lists.All[0].DrawCalls[0], lists.All[0].DrawCalls[1]);
        Assert.Equal(1, figures.Count);
        // The list has its centre at 360, 640 and is 200 wide and high, which gives these edges.
        // The effect isn't a widget but must get the clip of the mask above it. The tolerance
        // allows for rounding on the way through the camera.
        Assert.True(Vector4.Distance(new(260, 540, 460, 740), effects.Clip.Inside) < 0.1f, $"{effects.Clip.Inside}");
    }

    [Fact]
    public void Text_on_a_world_canvas_is_drawn_above_3D_models()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye") { Position = new(0, 20, 0), LocalAngles = new(90, 0, 0), Tag = "MainCamera" }.Add<Camera>();
        (eye.Orthographic, eye.Size) = (true, 10);
        screen.Canvas.Kind = CanvasKind.World;
        Picture(screen, first, 0);
        new SceneObject("tower").Add<MeshRenderer>().Mesh = Drawing.Shapes.CreateCube(1, Colour.White);
        // Lays the canvas flat at height 0, facing the camera above. The cube reaches up to 0.5
        // and would hide the image if the canvas tested depth, so the canvas must be drawn second
        // and without that test.
        var canvas = screen.Canvas.Object;
        (canvas.LocalPosition, canvas.LocalAngles, canvas.LocalScale) = (Vector3.Zero, new(90, 0, 0), new(0.01f));
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        Assert.Equal([true, false], lists.All[0].DrawCalls.ToArray().Select(step => step.TestsDepth));
    }

    [Fact]
    public void A_canvas_fills_the_view_of_its_camera_at_any_position_and_rotation()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("eye") { Position = new(3, 4, 5), LocalAngles = new(30, 50, 0) }.Add<Camera>();
        (screen.Canvas.Kind, screen.Canvas.Camera) = (CanvasKind.Camera, eye);
        var box = screen.Place<Image>("box", 600, 300);
        foreach (var orthographic in new[] { true, false })
        {
            eye.Orthographic = orthographic;
            screen.Game.Step();
            // The canvas must fit itself to the camera, so that its coordinates remain screen
            // coordinates. The hit tests check the way back from screen to widget: the left edge
            // of the box lies between 540 and 560.
            Assert.Equal(0, Vector2.Distance(new(600, 300), ScriptedInput.GetScreenPosition(box.Object)), 0.05);
            Assert.Same(box.Object, screen.Events.HitTest(new Vector2(560, 260)));
            Assert.Null(screen.Events.HitTest(new Vector2(540, 260)));
        }
    }

    [Fact]
    public void A_camera_that_is_a_child_of_its_canvas_moves_with_it()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("UICamera", screen.Canvas.Object).Add<Camera>();
        (eye.Orthographic, eye.Size, screen.Canvas.Kind, screen.Canvas.Camera) = (true, 6.4f, CanvasKind.Camera, eye);
        // The canvas is placed by its camera, but here the camera moves with the canvas. If each
        // frame moved the canvas to the camera again, both would drift, which several steps would
        // reveal.
        screen.Canvas.Object.Position = new(100, 0, 0);
        var box = screen.Place<Image>("box", 600, 300);
        screen.Game.Step(3);
        Assert.Equal(0, Vector2.Distance(new(600, 300), ScriptedInput.GetScreenPosition(box.Object)), 0.05);
        // The camera shows 6.4 units above and below its centre, 12.8 in all, for 1280 pixels, so
        // one pixel is 0.01 units.
        Assert.Equal(0.01f, screen.Canvas.Object.LocalScale.X, 1e-5);
        Assert.Equal(100, screen.Canvas.Object.Position.X);
    }

    [Fact]
    public void Unchanged_widgets_allocate_nothing()
    {
        using var screen = new TestScreen();
        var list = screen.Place<ScrollView>("list", 360, 640, 400, 400);
        list.Object.Add<Mask>();
        var column = TestScreen.Place<ColumnLayout>(list.Object, "content", 0, 0, 400, 2000);
        column.Object.Add<SizeFitter>();
        list.Content = column.Object;
        for (var i = 0; i < 40; i++) Picture(screen, first, 0, column.Object).Object.Add<Button>();
        // Keeps a pointer above the buttons, so that the measured frames include the work of
        // finding what is under it.
        screen.Game.Touch.Hover(new(360, 640));
        var lists = new RenderQueue();
        // Lets layout, lists and buffers settle, since only frames without changes have to be free
        // of allocations.
        for (var i = 0; i < 50; i++) Frame();

        Assert.Equal(0, Garbage.CountBytes(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        }));

        void Frame()
        {
            screen.Game.Step();
            lists.BuildDrawLists();
        }
    }

    /// <summary>
    /// Enlarges a quad beyond its texture, and stores the original texture coordinates in two additional channels, as effects with
    /// outlines do.
    /// </summary>
    sealed class Widened : Component, IMeshEffect
    {
        /// <summary>
        /// Scales the texture coordinates around their middle by the same factor as the positions,
        /// so 0 becomes -0.25 and 1 becomes 1.25. The picture thus keeps its size, and the added
        /// border lies outside the range from 0 to 1. The two extra channels hold the corners of
        /// that range, from which a shader can tell the border from the picture.
        /// </summary>
        public void Modify(MeshBuilder mesh)
        {
            for (var i = 0; i < mesh.Vertices.Count; i++)
            {
                var vertex = mesh.Vertices[i];
                vertex.Position *= 1.5f;
                vertex.Uv = (vertex.Uv - new Vector2(0.5f)) * 1.5f + new Vector2(0.5f);
                (vertex.Uv1, vertex.Uv2) = (Vector2.Zero, Vector2.One);
                mesh.Vertices[i] = vertex;
            }
        }
    }

    [WindowFact]
    public void Additional_texture_coordinates_reach_the_outline_shader() => Display.RunInWindow(() =>
    {
        Colour red = new(1, 0, 0), blue = new(0, 0, 1);
        using var picture = WindowPicture.TakeScreenshot(() =>
        {
            var canvas = new SceneObject("canvas").Add<Canvas>();
            var image = TestScreen.Place<Image>(canvas.Object, "image", 360, 640, 200, 200);
            // A single opaque blue pixel, so that blue in the screenshot can only come from the
            // picture itself.
            image.Sprite = new(new(1, 1, [0, 0, 255, 255]), 0, 0, 1, 1);
            image.Object.Add<Widened>();
            image.Material = new("Unlit/OutlineShader");
            image.Material.SetColourParameter("_OutlineColor", red);
            image.Material.SetFloat("_OutlineWidth", 20);
        });
        // The image covers 260 to 460 across. The point at 300 is inside, 250 is 10 outside and
        // within the outline of 20, and 230 is 30 outside, where the background must remain.
        Assert.Equal((blue, red, Colour.Black), (picture.GetColour(300, 640), picture.GetColour(250, 640), picture.GetColour(230, 640)));
    });

    [Fact]
    public void Moving_or_fading_a_group_changes_the_next_frame()
    {
        using var screen = new TestScreen();
        var group = screen.Place<CanvasGroup>("group", 300, 300);
        Picture(screen, first, 0, group.Object);
        // The same queue builds both lists without a game step between them, so anything it keeps
        // from the first must not hide the changes.
        var lists = new RenderQueue();
        lists.BuildDrawLists();
        group.Alpha = 0.5f;
        group.Object.RectTransform!.AnchoredPosition += new Vector2(10, 0);
        lists.BuildDrawLists();
        var corner = lists.All[^1].Corners[0];
        // The highest byte is the opacity: half of 255, rounded up, is 0x80.
        Assert.Equal(0x80u, corner.Colour >> 24);
        // The group is 100 wide by default, so its left edge is at 250. The image begins 40 before
        // that, at 210, and the move adds 10.
        Assert.Equal(220, corner.Position.X);
    }
}
