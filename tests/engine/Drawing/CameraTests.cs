using System.Numerics;

namespace Tests.Engine.Drawing;

public class CameraTests
{
    static Camera Look(bool orthographic)
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera", Position = new(3, 8, -10) }.Add<Camera>();
        camera.Orthographic = orthographic;
        camera.Object.LookAt(Vector3.Zero);
        return camera;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_screen_shows_right_at_the_right_and_far_things_further_away(bool orthographic)
    {
        using var game = new HeadlessGame(new());
        var camera = Look(orthographic);
        Assert.Same(camera, Camera.Main);

        var middle = camera.WorldToScreen(Vector3.Zero);
        Assert.Equal(360, middle.X, 0.01);
        Assert.Equal(640, middle.Y, 0.01);
        Assert.Equal(camera.Object.Position.Length(), middle.Z, 0.01);
        Assert.True(camera.WorldToScreen(camera.Object.Right).X > 360);
        Assert.True(camera.WorldToScreen(Vector3.UnitY).Y > 640);
        Assert.True(camera.WorldToScreen(new(0, 0, 5)).Z > middle.Z);
    }

    [Theory, InlineData(true, 0), InlineData(false, 0), InlineData(true, 0.4f), InlineData(false, 0.4f)]
    public void Screen_points_rays_and_the_drawn_picture_agree(bool orthographic, float offset)
    {
        using var game = new HeadlessGame(new());
        var camera = Look(orthographic);
        camera.Offset = new(offset, -offset / 2);
        var point = new Vector3(1.2f, 0.4f, -2);
        var screen = camera.WorldToScreen(point);

        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(screen)) < 1e-3f);
        var ray = camera.ScreenRay(new(screen.X, screen.Y));
        var alongside = Vector3.Cross(point - ray.Origin, ray.Direction).Length();
        Assert.True(alongside < 1e-3f, $"the ray passes {alongside} beside the point");

        var drawn = Vector4.Transform(new Vector4(point, 1), camera.View * camera.Projection);
        Assert.Equal(screen.X, (drawn.X / drawn.W + 1) * 360, 0.01);
        Assert.Equal(screen.Y, (drawn.Y / drawn.W + 1) * 640, 0.01);
        Assert.InRange(drawn.Z / drawn.W, -1, 1);
    }

    [Fact]
    public void What_lies_behind_the_camera_has_a_negative_distance()
    {
        using var game = new HeadlessGame(new());
        var camera = Look(orthographic: false);
        Assert.True(camera.WorldToScreen(camera.Object.Position - camera.Object.Forward).Z < 0);
    }
}
