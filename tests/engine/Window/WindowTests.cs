/*
 * Checks what reaches the real window, and how the game behaves without one. Tests marked
 * WindowFact run inside Display.RunInWindow, where WindowPicture.TakeScreenshot takes a callback
 * that builds the scene and returns a picture whose colours are then read at chosen points. The
 * plain Facts use a HeadlessGame instead. Two tests set App.IsFinishing, a callback that keeps the
 * ending program waiting as long as it returns true.
 */
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Tests.Engine.Drawing;

namespace Tests.Engine.Window;

public class WindowTests
{
    [Fact]
    public void A_game_without_a_window_never_loads_the_window_library()
    {
        using var game = new HeadlessGame(new());
        new SceneObject("camera").Add<Camera>();
        new SceneObject("solid").Add<MeshRenderer>().Mesh = Shapes.CreateCube(1, Colour.White);
        game.Step(3);
        // The modules are listed after a camera and a mesh have gone through three frames, so a
        // library loaded on first use would be found too.
        using var process = Process.GetCurrentProcess();
        // The library is raylib.dll or libraylib.so. Raylib-cs.dll may be loaded, because it only contains its declarations.
        Assert.DoesNotContain(process.Modules.Cast<ProcessModule>(), module => module.ModuleName.Contains("raylib"));
    }

    [WindowFact]
    public void The_window_shows_3D_models_and_clipped_flat_shapes() => Display.RunInWindow(() =>
    {
        Colour red = new(1, 0, 0), blue = new(0, 0, 1), green = new(0, 1, 0);
        using var picture = WindowPicture.TakeScreenshot(() =>
        {
            // With this camera, one world unit equals one screen unit.
            var camera = new SceneObject("camera") { Position = new(360, 640, -500) }.Add<Camera>();
            (camera.Orthographic, camera.Size, camera.Background) = (true, 640, green);
            // The squares are 100 units wide. The first is unclipped, the second spans 450 to 550
            // but may show only from x = 500, and the third has a hole of 20 by 20 units in its
            // middle.
            Add(new(200, 1000, 0), blue, default);
            Add(new(500, 1000, 0), blue, new() { HasInside = true, Inside = new(500, 0, 720, 1280) });
            Add(new(200, 300, 0), blue, new() { HasOutside = true, Outside = new(190, 290, 210, 310) });
            var cube = new SceneObject("cube") { Position = new(500, 300, 0), LocalScale = new(100) }.Add<MeshRenderer>();
            (cube.Mesh, cube.Colour) = (Shapes.CreateCube(1, new(1, 1, 1, 1)), red);
        });

        Assert.Equal(green, picture.GetColour(360, 640));
        Assert.Equal(blue, picture.GetColour(200, 1000));
        // The two samples lie on either side of the clip edge at x = 500, so the left one shows
        // the background.
        Assert.Equal((green, blue), (picture.GetColour(480, 1000), picture.GetColour(520, 1000)));
        // The centre is inside the hole, while x = 230 is outside it but still within the square,
        // which ends at 250.
        Assert.Equal((green, blue), (picture.GetColour(200, 300), picture.GetColour(230, 300)));
        // The exact shade of the cube isn't compared, only that red clearly prevails.
        var cubeColour = picture.GetColour(500, 300);
        Assert.True(cubeColour.R > 0.3f && cubeColour.G < 0.2f, cubeColour.ToString());

        static void Add(Vector3 at, Colour colour, ClipRegion clip)
        {
            var square = new SceneObject("square") { Position = at, LocalScale = new(100) }.Add<Square>();
            (square.Colour, square.Clip) = (colour, clip);
        }
    });

    [WindowFact]
    public void Every_shader_runs_on_the_graphics_card() => Display.RunInWindow(() =>
    {
        var complaints = new List<string>();
        // The listener is attached before the scene is built, so it also hears messages written
        // while shaders load. Messages that mention sound are left out, because they say nothing
        // about shaders.
        Log.Written += (message, _, kind) => { if (kind != LogKind.Info && !message.Contains("sound")) complaints.Add(message); };
        using var picture = WindowPicture.TakeScreenshot(() =>
        {
            new SceneObject("sun").Add<Sunlight>();
            new SceneObject("camera") { Position = new(0, 0, -10) }.Add<Camera>();
            // Solid shaders are tried on a cube and flat ones on a square, one object per shader
            // name, so a name added to either list is covered without a change here.
            foreach (var name in GpuShaders.SolidNames) Show<MeshRenderer>(name).Mesh = Shapes.CreateCube(1, Colour.White);
            foreach (var name in GpuShaders.FlatNames) Show<Square>(name);
        });
        Assert.Empty(complaints);

        static T Show<T>(string shader) where T : Renderer, new()
        {
            var view = new SceneObject(shader).Add<T>();
            view.Material = new(shader);
            return view;
        }
    });

    [WindowFact]
    public void The_image_of_a_camera_is_shown_upright_on_the_screen() => Display.RunInWindow(() =>
    {
        Colour red = new(1, 0, 0), blue = new(0, 0, 1), green = new(0, 1, 0);
        using var picture = WindowPicture.TakeScreenshot(() =>
        {
            var portrait = new RenderTexture(128, 128);
            var painter = new SceneObject("painter") { Position = new(1000, 0, -10) }.Add<Camera>();
            (painter.Target, painter.Orthographic, painter.Size, painter.Mask) = (portrait, true, 1, Layers.GetMask("Portrait"));
            Add(new(1000, 0.5f, 0), 0.8f, blue, null).Object.Layer = Layers.GetOrCreate("Portrait");
            Add(new(999.5f, -0.5f, 0), 0.8f, red, null).Object.Layer = Layers.GetOrCreate("Portrait");
            // The higher sorting order makes the cube the last thing drawn into the texture, after the two squares.
            var cube = new SceneObject("cube") { Position = new(1000.5f, -0.5f, 0), Layer = Layers.GetOrCreate("Portrait") }.Add<MeshRenderer>();
            (cube.Mesh, cube.SortingOrder) = (Shapes.CreateCube(0.8f, Colour.White), 1);

            var camera = new SceneObject("camera") { Position = new(360, 640, -500) }.Add<Camera>();
            (camera.Orthographic, camera.Size, camera.Background, camera.Mask) = (true, 640, green, Layers.GetMask("Default"));
            // The texture shows 2 world units on 200 screen units, so one unit becomes 100. White
            // leaves its colours unchanged.
            Add(new(360, 640, 0), 200, Colour.White, portrait);
        });

        // Blue was painted at the top centre, 0.5 above the middle, and must appear at 640 + 50 =
        // 690. An image turned upside down would show it at 590.
        Assert.Equal(blue, picture.GetColour(360, 690));
        Assert.Equal(red, picture.GetColour(310, 590));
        Assert.True(picture.GetColour(410, 590) is { R: > 0.3f, G: > 0.3f, B: > 0.3f });
        // Nothing was painted in the upper left corner, so the green background of the main camera
        // shows through the texture.
        Assert.Equal(green, picture.GetColour(310, 690));

        static Square Add(Vector3 at, float size, Colour colour, Texture? texture)
        {
            var square = new SceneObject("square") { Position = at, LocalScale = new(size) }.Add<Square>();
            (square.Colour, square.Texture) = (colour, texture);
            return square;
        }
    });

    [WindowFact]
    public void The_window_is_hidden_while_the_program_finishes_its_work() => Display.RunInWindow(() =>
    {
        // Starts as false, so the test also fails if the callback is never called.
        var isHidden = false;
        WindowPicture.TakeScreenshot(() => App.IsFinishing = () =>
        {
            // The state has to be read inside the callback, while the program is still finishing.
            // Returning false lets it end at once.
            isHidden = Raylib.IsWindowHidden();
            return false;
        }).Dispose();
        Assert.True(isHidden);
    });

    [Fact]
    public void The_game_is_paused_while_the_program_finishes_its_work()
    {
        var (time, unscaledTime) = (0.0, 0.0);
        // The block ends before the assertions, because disposing the game is what runs the
        // callback until it returns false.
        using (var game = new HeadlessGame(new()))
        {
            game.Step(30);
            App.IsFinishing = () =>
            {
                (time, unscaledTime) = (Clock.Time, Clock.UnscaledTime);
                return unscaledTime < 1;
            };
        }
        // Thirty steps make 0.5 seconds, so a step lasts 1/60 second. Time stands still from then
        // on, while the unscaled time runs to 1, give or take one frame.
        Assert.Equal(0.5, time, 0.01);
        Assert.Equal(1, unscaledTime, 0.02);
    }

    [WindowFact]
    public void The_texture_of_a_line_repeats_even_if_it_was_uploaded_before_the_line_appeared() => Display.RunInWindow(() =>
    {
        Colour red = new(1, 0, 0), blue = new(0, 0, 1);
        using var picture = WindowPicture.TakeScreenshot(() =>
        {
            // Two pixels, red and blue. Without smoothing they don't blend, so the samples can be
            // compared with pure colours.
            var stripes = new Texture(2, 1, [255, 0, 0, 255, 0, 0, 255, 255]) { IsSmooth = false };
            // The texture is queued for upload before any line uses it, so at that point nothing
            // shows that it will have to repeat.
            Texture.Decoded.Enqueue(stripes);
            var camera = new SceneObject("camera") { Position = new(360, 640, -500) }.Add<Camera>();
            (camera.Orthographic, camera.Size) = (true, 640);
            var line = new SceneObject("line").Add<LineRenderer>();
            (line.IsFlat, line.Width, line.Tiling, line.Material) = (false, 100, 1 / 200f, new("flat") { Texture = stripes });
            line.Points.AddRange([new(100, 640, 0), new(700, 640, 0)]);
        });
        // The pattern repeats every 200 units from x = 100, so red covers 100 to 200 and blue 200
        // to 300. If the texture didn't repeat, the samples at 350 and 450 couldn't continue the
        // alternation.
        Assert.Equal([red, blue, red, blue], new[] { 150, 250, 350, 450 }.Select(x => picture.GetColour(x, 640)));
    });
}
