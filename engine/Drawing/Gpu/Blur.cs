using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Makes a picture soft: first across, then up and down.</summary>
sealed class Blur(GpuShaders shaders, FlatBuffers flats)
{
    /// <summary>The second picture is for the half-way result. The step is the distance of the readings in pixels.</summary>
    public void Run(GpuTarget target, GpuTarget half, Colour edge, float step = 1)
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Pass(target, half, edge, new(step / target.Width, 0));
        Pass(half, target, edge, new(0, step / target.Height));
    }

    void Pass(GpuTarget from, GpuTarget to, Colour edge, Vector2 step)
    {
        to.Begin();
        // Beyond the picture its outermost pixels go on for ever.
        Clear.All(edge);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, to.Width - 2, to.Height - 2);
        var shader = shaders.Get("blur");
        shader.Use();
        shader.Set("blurStep", step);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.TextureId);
        flats.DrawCover();
        Rlgl.DisableScissorTest();
    }
}
