using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Makes a picture soft: first across, then up and down.</summary>
sealed class Blur(GpuShaders shaders, FlatBuffers flats)
{
    /// <summary>The second picture is for the half-way result. The step is the distance of the readings in pixels.</summary>
    public void Run(GpuTarget target, GpuTarget half, float step = 1)
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Pass(target, half, new(step / target.Width, 0));
        Pass(half, target, new(0, step / target.Height));
    }

    void Pass(GpuTarget from, GpuTarget to, Vector2 step)
    {
        to.Begin();
        // The outermost pixels go on for ever: they stay as they were cleared.
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, to.Width - 2, to.Height - 2);
        var shader = shaders.Get("blur");
        shader.Use();
        shader.Set("blurStep", step);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.Picture);
        flats.DrawCover();
        Rlgl.DisableScissorTest();
    }
}
