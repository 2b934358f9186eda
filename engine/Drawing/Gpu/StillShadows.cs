using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The shadows of what never moves. Drawn and blurred once: afterwards a soft shadow costs one look at a
/// picture instead of the twenty-five that an unblurred one takes.
/// </summary>
sealed class StillShadows(GpuShaders shaders, StillSolids solids, Blur blur)
{
    const int Size = 1024;

    GpuTarget? depths, half;
    Matrix4x4 drawnFor;

    public uint Picture => depths?.Picture ?? 0;
    /// <summary>Scale and offset from the sun's space to the picture.</summary>
    public Vector4 Area { get; private set; } = new(1, 1, 0, 0);

    public void Update(ShadowCasters casters, in Matrix4x4 sunSpace)
    {
        if (depths != null && !casters.StillChanged && drawnFor == sunSpace) return;
        depths ??= new(Size, Size, PixelFormat.UncompressedR32G32B32A32, hasDepth: true);
        half ??= new(Size, Size, PixelFormat.UncompressedR32G32B32A32, hasDepth: false);
        drawnFor = sunSpace;
        Area = SunSpace.Stretch(CommonBounds(casters.Still, sunSpace));
        DrawDepths(casters);
        blur.Run(depths, half, Colour.White);
        GpuTarget.End();
    }

    static Vector4 CommonBounds(ReadOnlySpan<Caster> casters, in Matrix4x4 sunSpace)
    {
        Vector2 low = Vector2.One, high = Vector2.Zero;
        foreach (ref readonly var caster in casters)
        {
            var bounds = Bounds.Of(caster.Mesh, caster.World * sunSpace);
            low = Vector2.Min(low, new(bounds.Min.X, bounds.Min.Y));
            high = Vector2.Max(high, new(bounds.Max.X, bounds.Max.Y));
        }
        // Room for the blur.
        var margin = new Vector2(8f / Size);
        low = Vector2.Max(low - margin, Vector2.Zero);
        high = Vector2.Min(high + margin, Vector2.One);
        return low.X < high.X && low.Y < high.Y ? new(low, high.X, high.Y) : new(0, 0, 1, 1);
    }

    void DrawDepths(ShadowCasters casters)
    {
        depths!.Begin();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Clear.All(Colour.White);
        var shader = shaders.Get("shadow");
        shader.Use();
        shader.Set("sunSpace", drawnFor);
        shader.Set("stillArea", Area);
        solids.Draw(casters.Still);
    }

    public void Unload()
    {
        depths?.Dispose();
        half?.Dispose();
    }
}
