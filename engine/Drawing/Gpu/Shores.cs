using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws a texture that shows how near land is, as seen from above. Water uses it to become bright and foam at every beach. It
/// contains the blurred outline of all static objects, and is drawn again when one of them changes.
/// </summary>
sealed class Shores(GpuShaders shaders, StaticMeshes solids, Blur blur)
{
    const int Size = 512;
    /// <summary>Distance from the beach up to which the water changes, in world units.</summary>
    const float Reach = 0.9f;

    GpuTarget? target, blurBuffer;
    int drawn = -1;

    public uint TextureId => target?.TextureId ?? 0;
    /// <summary>Scale and offset from world x and z to texture coordinates.</summary>
    public Vector4 Area { get; private set; } = new(1, 1, 0, 0);

    public void Update(ShadowCasters casters)
    {
        if (drawn == casters.StaticVersion) return;
        drawn = casters.StaticVersion;
        target ??= new(Size, Size, hasDepth: false);
        blurBuffer ??= new(Size, Size, hasDepth: false);
        var pixelsOfReach = FitAreaAndGetReach(casters.Static);
        target.BeginDrawing();
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Clear.ClearColourAndDepth(Colour.Clear);
        var shader = shaders.Get("shore");
        shader.Use();
        shader.SetUniform("shoreArea", Area);
        solids.Draw(casters.Static);
        // Each round blurs twice as far as the previous one.
        for (var step = 1; step <= 4; step *= 2) blur.BlurTarget(target, blurBuffer, Colour.Clear, step * pixelsOfReach / 18);
        GpuTarget.End();
    }

    /// <summary>
    /// Sets <see cref="Area"/> to a square around all land, with a margin. Returns the length of <see cref="Reach"/> in pixels of the texture.
    /// </summary>
    float FitAreaAndGetReach(ReadOnlySpan<ShadowCaster> land)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var caster in land)
        {
            var bounds = Bounds.CalculateForMesh(caster.Mesh, caster.World);
            low = Vector2.Min(low, new(bounds.Min.X, bounds.Min.Z));
            high = Vector2.Max(high, new(bounds.Max.X, bounds.Max.Z));
        }
        if (low.X > high.X) (low, high) = (Vector2.Zero, Vector2.One);
        var side = MathF.Max(high.X - low.X, high.Y - low.Y) + Reach * 4;
        var corner = (low + high - new Vector2(side)) / 2;
        Area = new(1 / side, 1 / side, -corner.X / side, -corner.Y / side);
        return Reach / side * Size;
    }

    public void Unload()
    {
        target?.Dispose();
        blurBuffer?.Dispose();
    }
}
