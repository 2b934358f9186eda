using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws the shadows of static objects. They are drawn and blurred only once: afterwards, a soft shadow needs one texture sample per
/// pixel instead of 25.
/// </summary>
sealed class StaticShadows(GpuShaders shaders, StaticMeshes solids, Blur blur)
{
    const int Size = 1024;

    GpuTarget? depths, blurBuffer;
    Matrix4x4 drawnSunSpace;
    int drawnVersion = -1;

    public uint TextureId => depths?.TextureId ?? 0;
    /// <summary>Scale and offset from <see cref="SunSpace"/> x and y to texture coordinates.</summary>
    public Vector4 Area { get; private set; } = new(1, 1, 0, 0);
    /// <summary>Scale and offset from <see cref="SunSpace"/> z to the depths in the texture.</summary>
    public Vector2 Depth { get; private set; } = new(1, 0);

    public void Update(ShadowCasters casters, in Matrix4x4 sunSpace)
    {
        if (drawnVersion == casters.StaticVersion && drawnSunSpace == sunSpace) return;
        (drawnVersion, drawnSunSpace) = (casters.StaticVersion, sunSpace);
        FitAreaToCasters(casters.Static, sunSpace);
        DrawDepths(casters.Static);
        blur.BlurTarget(Depths, BlurBuffer, Colour.White);
        GpuTarget.End();
    }

    GpuTarget Depths => depths ??= new(Size, Size, hasDepth: true, PixelKind.Pairs);
    GpuTarget BlurBuffer => blurBuffer ??= new(Size, Size, hasDepth: false, PixelKind.Pairs);

    /// <summary>Prepares render targets, shaders and meshes during a warm-up, in small parts.</summary>
    public void WarmUpNextParts(ShadowCasters casters, RenderWarmUp warmUp)
    {
        if (!warmUp.TrySkipNextPart()) _ = Depths;
        if (!warmUp.TrySkipNextPart()) _ = BlurBuffer;
        foreach (ref readonly var caster in casters.Static)
            if (!warmUp.TrySkipNextPart()) GpuMesh.GetOrCreate(caster.Mesh);
        if (!warmUp.TrySkipNextPart()) DrawDepths(casters.Static[..Math.Min(1, casters.Static.Length)]);
        if (!warmUp.TrySkipNextPart()) blur.BlurTarget(Depths, BlurBuffer, Colour.White);
    }

    void FitAreaToCasters(ReadOnlySpan<ShadowCaster> casters, in Matrix4x4 sunSpace)
    {
        Vector3 low = Vector3.One, high = Vector3.Zero;
        foreach (ref readonly var caster in casters)
        {
            var bounds = Bounds.CalculateForMesh(caster.Mesh, caster.World * sunSpace);
            low = Vector3.Min(low, bounds.Min);
            high = Vector3.Max(high, bounds.Max);
        }
        // Leave a margin for the blur.
        var margin = new Vector3(8f / Size);
        low = Vector3.Max(low - margin, Vector3.Zero);
        high = Vector3.Min(high + margin, Vector3.One);
        if (low.X >= high.X || low.Y >= high.Y || low.Z >= high.Z) (low, high) = (Vector3.Zero, Vector3.One);
        Area = SunSpace.GetScaleAndOffset(new(low.X, low.Y, high.X, high.Y));
        Depth = SunSpace.GetScaleAndOffset(low.Z, high.Z);
    }

    void DrawDepths(ReadOnlySpan<ShadowCaster> casters)
    {
        Depths.BeginDrawing();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Clear.ClearColourAndDepth(Colour.White);
        var shader = shaders.Get("shadow");
        shader.Use();
        shader.SetUniform("sunSpace", drawnSunSpace);
        shader.SetUniform("stillArea", Area);
        shader.SetUniform("stillDepth", Depth);
        solids.Draw(casters);
    }

    public void Unload()
    {
        depths?.Dispose();
        blurBuffer?.Dispose();
    }
}
