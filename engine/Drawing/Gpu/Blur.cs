using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Blurs an image on the graphics card, first horizontally, then vertically.</summary>
sealed class Blur(GpuShaders shaders, FlatBuffers flats)
{
    /// <summary>
    /// Blurs <paramref name="target"/>. <paramref name="buffer"/> has the same size and gets the intermediate result.
    /// <paramref name="edge"/> is the colour outside the image, and <paramref name="step"/> the distance between samples in pixels.
    /// </summary>
    public void BlurTarget(GpuTarget target, GpuTarget buffer, Colour edge, float step = 1)
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        DrawPass(target, buffer, edge, new(step / target.Width, 0));
        DrawPass(buffer, target, edge, new(0, step / target.Height));
    }

    void DrawPass(GpuTarget from, GpuTarget to, Colour edge, Vector2 step)
    {
        to.BeginDrawing();
        // Leave the outermost pixels in the edge colour, because samples outside the image repeat them.
        Clear.ClearColourAndDepth(edge);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, to.Width - 2, to.Height - 2);
        var shader = shaders.Get("blur");
        shader.Use();
        shader.SetUniform("blurStep", step);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.TextureId);
        flats.DrawFullscreen();
        Rlgl.DisableScissorTest();
    }
}
