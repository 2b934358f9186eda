using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The render target for the world, whose resolution depends on the speed of the machine. Everything above the world stays sharp. If
/// doubling the resolution would take too long, every second frame is shifted by half a pixel and blended with the previous one. This
/// smooths edges for the price of one more texture sample.
/// </summary>
sealed class WorldRenderTarget(GpuShaders shaders, FlatBuffers flats)
{
    const int BeforeSlot = 4;

    GpuTarget? target, before;
    RenderQuality.Step quality;
    long latest;

    public Vector2 Size => new(target!.Width, target.Height);
    /// <summary>Matrix that shifts static objects by a quarter of a pixel, in alternating directions from frame to frame.</summary>
    public Matrix4x4 Shift { get; private set; }

    public void BeginDrawing(Viewport area, in RenderQuality.Step step)
    {
        quality = step;
        (target, before) = (before, target);
        var (width, height) = (Math.Max(1, (int)(area.Width * step.Scale)), Math.Max(1, (int)(area.Height * step.Scale)));
        if (target?.Width != width || target.Height != height)
        {
            target?.Dispose();
            target = new(width, height, hasDepth: true, PixelKind.AsInWindows);
            // If the image has the window's resolution, there is nothing to interpolate, and reading a single pixel is faster.
            if (width == area.Width && height == area.Height) target.IsSmooth = false;
        }
        target.BeginDrawing();
        var aside = !step.Blends ? 0 : Clock.FrameCount % 2 == 0 ? 0.5f : -0.5f;
        Shift = Matrix4x4.CreateTranslation(aside / width, aside / height, 0);
    }

    /// <summary>Draws the world's image onto <paramref name="into"/>, which remains the current render target.</summary>
    public void DrawTo(GpuTarget into)
    {
        // Blend only with the image of the previous frame. After a pause or with several cameras, the stored image shows something else.
        var blends = quality.Blends && before != null && latest == Clock.FrameCount - 1;
        latest = latest == Clock.FrameCount ? -1 : Clock.FrameCount;
        into.ContinueWithoutDepth();
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        var shader = shaders.Get(blends ? "between" : "copy");
        shader.Use();
        if (blends)
        {
            shader.SetTextureSlot("before", BeforeSlot);
            Rlgl.ActiveTextureSlot(BeforeSlot);
            Rlgl.EnableTexture(before!.TextureId);
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(target!.TextureId);
        flats.DrawFullscreen();
    }

    public void Unload()
    {
        target?.Dispose();
        before?.Dispose();
    }
}
