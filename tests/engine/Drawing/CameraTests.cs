/*
 * Tests that the camera's conversions between world and screen agree with each other, for both
 * orthographic and perspective views. Each test places a main camera at (3, 8, -10), looking at
 * the origin, in a headless game whose screen is 720 by 1280 logical units. Screen positions have
 * their origin at the lower left, and their Z is the distance from the camera.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class CameraTests
{
    static Camera CreateCamera(bool orthographic)
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera", Position = new(3, 8, -10) }.Add<Camera>();
        camera.Orthographic = orthographic;
        camera.Object.LookAt(Vector3.Zero);
        return camera;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Screen_positions_match_directions_and_distances_in_the_world(bool orthographic)
    {
        using var game = new HeadlessGame(new());
        var camera = CreateCamera(orthographic);
        Assert.Same(camera, Camera.Main);

        var middle = camera.WorldToScreen(Vector3.Zero);
        // The camera looks straight at the origin, which therefore lies in the middle of the
        // screen: 720 / 2 and 1280 / 2.
        Assert.Equal(360, middle.X, 0.01);
        Assert.Equal(640, middle.Y, 0.01);
        Assert.Equal(camera.Object.Position.Length(), middle.Z, 0.01);
        Assert.True(camera.WorldToScreen(camera.Object.Right).X > 360);
        Assert.True(camera.WorldToScreen(Vector3.UnitY).Y > 640);
        Assert.True(camera.WorldToScreen(new(0, 0, 5)).Z > middle.Z);
    }

    [Theory, InlineData(true, 0), InlineData(false, 0), InlineData(true, 0.4f), InlineData(false, 0.4f)]
    public void Screen_positions_rays_and_the_projection_matrix_agree(bool orthographic, float offset)
    {
        using var game = new HeadlessGame(new());
        var camera = CreateCamera(orthographic);
        camera.Offset = new(offset, -offset / 2);
        var point = new Vector3(1.2f, 0.4f, -2);
        var screen = camera.WorldToScreen(point);

        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(screen)) < 1e-3f);
        var ray = camera.GetScreenRay(new(screen.X, screen.Y));
        // For a direction of length 1, the length of this cross product is the distance of the
        // point from the line of the ray.
        var alongside = Vector3.Cross(point - ray.Origin, ray.Direction).Length();
        Assert.True(alongside < 1e-3f, $"the ray passes {alongside} beside the point");

        // Vectors are rows here, so the view comes before the projection. Dividing by W gives -1
        // to 1 across the screen, and (0 + 1) * 360 is its middle.
        var drawn = Vector4.Transform(new Vector4(point, 1), camera.View * camera.Projection);
        Assert.Equal(screen.X, (drawn.X / drawn.W + 1) * 360, 0.01);
        Assert.Equal(screen.Y, (drawn.Y / drawn.W + 1) * 640, 0.01);
        Assert.InRange(drawn.Z / drawn.W, -1, 1);
    }

    [Fact]
    public void Points_behind_the_camera_have_a_negative_distance()
    {
        using var game = new HeadlessGame(new());
        var camera = CreateCamera(orthographic: false);
        Assert.True(camera.WorldToScreen(camera.Object.Position - camera.Object.Forward).Z < 0);
    }
}
