using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The shadows of what never moves. Drawn and blurred once: afterwards a soft shadow costs one look at a
/// picture instead of the twenty-five that an unblurred one takes.
/// </summary>
sealed class StaticShadows(GpuShaders shaders, StaticMeshes solids, Blur blur)
{
    const int Size = 1024;

    GpuTarget? depths, half;
    Matrix4x4 drawnFor;
    int drawn = -1;

    public uint TextureId => depths?.TextureId ?? 0;
    /// <summary>Scale and offset from the sun's space to the picture.</summary>
    public Vector4 Area { get; private set; } = new(1, 1, 0, 0);
    /// <summary>The same for the way along the light.</summary>
    public Vector2 Depth { get; private set; } = new(1, 0);

    public void Update(ShadowCasters casters, in Matrix4x4 sunSpace)
    {
        if (drawn == casters.StaticVersion && drawnFor == sunSpace) return;
        (drawn, drawnFor) = (casters.StaticVersion, sunSpace);
        Measure(casters.Static, sunSpace);
        DrawDepths(casters.Static);
        blur.Run(Depths, Half, Colour.White);
        GpuTarget.End();
    }

    GpuTarget Depths => depths ??= new(Size, Size, hasDepth: true, PixelKind.Pairs);
    GpuTarget Half => half ??= new(Size, Size, hasDepth: false, PixelKind.Pairs);

    /// <summary>Memory, programs and solids, piece by piece.</summary>
    public void Prepare(ShadowCasters casters, RenderWarmUp rehearsal)
    {
        if (!rehearsal.ShouldSkip()) _ = Depths;
        if (!rehearsal.ShouldSkip()) _ = Half;
        foreach (ref readonly var caster in casters.Static)
            if (!rehearsal.ShouldSkip()) GpuMesh.Of(caster.Mesh);
        if (!rehearsal.ShouldSkip()) DrawDepths(casters.Static[..Math.Min(1, casters.Static.Length)]);
        if (!rehearsal.ShouldSkip()) blur.Run(Depths, Half, Colour.White);
    }

    void Measure(ReadOnlySpan<ShadowCaster> casters, in Matrix4x4 sunSpace)
    {
        Vector3 low = Vector3.One, high = Vector3.Zero;
        foreach (ref readonly var caster in casters)
        {
            var bounds = Bounds.Of(caster.Mesh, caster.World * sunSpace);
            low = Vector3.Min(low, bounds.Min);
            high = Vector3.Max(high, bounds.Max);
        }
        // Room for the blur.
        var margin = new Vector3(8f / Size);
        low = Vector3.Max(low - margin, Vector3.Zero);
        high = Vector3.Min(high + margin, Vector3.One);
        if (low.X >= high.X || low.Y >= high.Y || low.Z >= high.Z) (low, high) = (Vector3.Zero, Vector3.One);
        Area = SunSpace.Stretch(new(low.X, low.Y, high.X, high.Y));
        Depth = SunSpace.Stretch(low.Z, high.Z);
    }

    void DrawDepths(ReadOnlySpan<ShadowCaster> casters)
    {
        Depths.Begin();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Clear.All(Colour.White);
        var shader = shaders.Get("shadow");
        shader.Use();
        shader.Set("sunSpace", drawnFor);
        shader.Set("stillArea", Area);
        shader.Set("stillDepth", Depth);
        solids.Draw(casters);
    }

    public void Unload()
    {
        depths?.Dispose();
        half?.Dispose();
    }
}
