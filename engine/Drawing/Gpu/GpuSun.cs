using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Provides the sun, its shadows and the shores to the shaders.</summary>
sealed class GpuSun(GpuShaders shaders, StreamBuffer<Matrix4x4> instances, FlatBuffers flats)
{
    const int StaticSlot = 1, DynamicSlot = 2, ShoreSlot = 3;

    static readonly Sunlight noon = new();

    readonly StaticShadows staticShadows = new(shaders, new(instances), new(shaders, flats));
    readonly Shores shores = new(shaders, new(instances), new(shaders, flats));
    readonly DynamicShadows dynamicShadows = new(shaders, flats);
    // Stand-ins for textures that a scene doesn't have: a depth at which nothing casts a shadow, and no darkness.
    readonly Texture farAway = new(1, 1, [255, 255, 255, 255]), noDarkness = new(1, 1, [0, 0, 0, 0]);

    Sunlight sun = noon;
    Matrix4x4 space = Matrix4x4.Identity;
    bool hasShadows;

    /// <summary>Prepares the first shadows during a warm-up, in small parts because it takes long. Returns true when all parts are done.</summary>
    public bool TryFinishWarmUp(ShadowCasters casters, RenderWarmUp warmUp)
    {
        ChooseSun();
        if (hasShadows) staticShadows.WarmUpNextParts(casters, warmUp);
        if (!warmUp.TrySkipNextPart()) Update(casters);
        return !warmUp.IsIncomplete;
    }

    /// <summary>Updates all shadows. Call this before drawing anything on which they can fall.</summary>
    public void Update(ShadowCasters casters)
    {
        if (shaders.IsLoaded("water")) shores.Update(casters);
        ChooseSun();
        if (!hasShadows) return;
        space = SunSpace.CreateMatrix(sun);
        staticShadows.Update(casters, space);
        dynamicShadows.Update(casters, space);
    }

    void ChooseSun()
    {
        sun = Sunlight.Current ?? noon;
        hasShadows = sun.Shadows && sun != noon && sun.ShadowRange > 0;
    }

    public void BindTextures()
    {
        Rlgl.ActiveTextureSlot(StaticSlot);
        Rlgl.EnableTexture(hasShadows ? staticShadows.TextureId : GpuTexture.GetUpdatedId(farAway));
        Rlgl.ActiveTextureSlot(DynamicSlot);
        Rlgl.EnableTexture(hasShadows && dynamicShadows.TextureId != 0 ? dynamicShadows.TextureId : GpuTexture.GetUpdatedId(noDarkness));
        Rlgl.ActiveTextureSlot(ShoreSlot);
        Rlgl.EnableTexture(shores.TextureId != 0 ? shores.TextureId : GpuTexture.GetUpdatedId(noDarkness));
        Rlgl.ActiveTextureSlot(0);
    }

    public void SetUniforms(GpuShader shader)
    {
        shader.SetTextureSlot("stillShadows", StaticSlot);
        shader.SetTextureSlot("movingShadows", DynamicSlot);
        shader.SetTextureSlot("shores", ShoreSlot);
        shader.SetUniform("shoreArea", shores.Area);
        shader.SetUniform("stillArea", staticShadows.Area);
        shader.SetUniform("stillDepth", staticShadows.Depth);
        shader.SetUniform("movingArea", dynamicShadows.Area);
        shader.SetUniform("movingDepth", dynamicShadows.Depth);
        shader.SetUniform("sunSpace", space);
        shader.SetUniform("sunDirection", Vector3.Normalize(sun.Direction));
        shader.SetUniform("sunWarm", ToRgbVector(sun.Warm));
        shader.SetUniform("sunSky", ToRgbVector(sun.Sky));
        shader.SetUniform("sunShade", ToRgbVector(sun.Shade));
    }

    static Vector3 ToRgbVector(Colour colour) => new(colour.R, colour.G, colour.B);

    public void Unload()
    {
        shores.Unload();
        staticShadows.Unload();
        dynamicShadows.Unload();
        farAway.Dispose();
        noDarkness.Dispose();
    }
}
