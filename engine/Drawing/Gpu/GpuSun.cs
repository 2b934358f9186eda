using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The sun, its shadows and the shores, as the shaders of solids want them.</summary>
sealed class GpuSun(GpuShaders shaders, StreamBuffer<Matrix4x4> instances, FlatBuffers flats)
{
    const int StillSlot = 1, MovingSlot = 2, ShoreSlot = 3;

    static readonly Sunlight noon = new();

    readonly StaticShadows still = new(shaders, new(instances), new(shaders, flats));
    readonly Shores shores = new(shaders, new(instances), new(shaders, flats));
    readonly DynamicShadows moving = new(shaders, flats);
    // A depth that nothing lies behind, and no darkness.
    readonly Texture farAway = new(1, 1, [255, 255, 255, 255]), light = new(1, 1, [0, 0, 0, 0]);

    Sunlight sun = noon;
    Matrix4x4 space = Matrix4x4.Identity;
    bool hasShadows;

    /// <summary>The dear parts of the first shadows, piece by piece; true when all are there.</summary>
    public bool Prepare(ShadowCasters casters, RenderWarmUp rehearsal)
    {
        FollowSun();
        if (hasShadows) still.Prepare(casters, rehearsal);
        if (!rehearsal.ShouldSkip()) Update(casters);
        return !rehearsal.IsIncomplete;
    }

    /// <summary>Brings the shadows up to date, before anything is drawn that they may fall on.</summary>
    public void Update(ShadowCasters casters)
    {
        if (shaders.IsLoaded("water")) shores.Update(casters);
        FollowSun();
        if (!hasShadows) return;
        space = SunSpace.Of(sun);
        still.Update(casters, space);
        moving.Update(casters, space);
    }

    void FollowSun()
    {
        sun = Sunlight.Current ?? noon;
        hasShadows = sun.Shadows && sun != noon && sun.ShadowRange > 0;
    }

    public void Bind()
    {
        Rlgl.ActiveTextureSlot(StillSlot);
        Rlgl.EnableTexture(hasShadows ? still.TextureId : GpuTexture.IdOf(farAway));
        Rlgl.ActiveTextureSlot(MovingSlot);
        Rlgl.EnableTexture(hasShadows && moving.TextureId != 0 ? moving.TextureId : GpuTexture.IdOf(light));
        Rlgl.ActiveTextureSlot(ShoreSlot);
        Rlgl.EnableTexture(shores.TextureId != 0 ? shores.TextureId : GpuTexture.IdOf(light));
        Rlgl.ActiveTextureSlot(0);
    }

    public void ApplyTo(GpuShader shader)
    {
        shader.SetSlot("stillShadows", StillSlot);
        shader.SetSlot("movingShadows", MovingSlot);
        shader.SetSlot("shores", ShoreSlot);
        shader.Set("shoreArea", shores.Area);
        shader.Set("stillArea", still.Area);
        shader.Set("stillDepth", still.Depth);
        shader.Set("movingArea", moving.Area);
        shader.Set("movingDepth", moving.Depth);
        shader.Set("sunSpace", space);
        shader.Set("sunDirection", Vector3.Normalize(sun.Direction));
        shader.Set("sunWarm", Rgb(sun.Warm));
        shader.Set("sunSky", Rgb(sun.Sky));
        shader.Set("sunShade", Rgb(sun.Shade));
    }

    static Vector3 Rgb(Colour colour) => new(colour.R, colour.G, colour.B);

    public void Unload()
    {
        shores.Unload();
        still.Unload();
        moving.Unload();
        farAway.Dispose();
        light.Dispose();
    }
}
