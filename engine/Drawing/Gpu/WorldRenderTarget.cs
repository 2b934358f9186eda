using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The world is drawn apart from the window, as finely as the machine manages; what lies above it stays sharp.
/// Where drawing it twice as large would cost too much, every second picture is moved by half a pixel and two
/// of them are shown as one: that smooths the edges at the price of one more look.
/// </summary>
sealed class WorldRenderTarget(GpuShaders shaders, FlatBuffers flats)
{
    const int BeforeSlot = 4;

    GpuTarget? target, before;
    RenderQuality.Step quality;
    long latest;

    public Vector2 Size => new(target!.Width, target.Height);
    /// <summary>A quarter of a pixel to one side, then to the other; for what stands still.</summary>
    public Matrix4x4 Shift { get; private set; }

    public void Begin(Viewport area, in RenderQuality.Step step)
    {
        quality = step;
        (target, before) = (before, target);
        var (width, height) = (Math.Max(1, (int)(area.Width * step.Scale)), Math.Max(1, (int)(area.Height * step.Scale)));
        if (target?.Width != width || target.Height != height)
        {
            target?.Dispose();
            target = new(width, height, hasDepth: true, PixelKind.AsInWindows);
            // Pixel on pixel there is nothing to mix, and to look at one of them is cheaper.
            if (width == area.Width && height == area.Height) target.IsSmooth = false;
        }
        target.Begin();
        var aside = !step.Blends ? 0 : Clock.FrameCount % 2 == 0 ? 0.5f : -0.5f;
        Shift = Matrix4x4.CreateTranslation(aside / width, aside / height, 0);
    }

    /// <summary>Stretches it over the other picture, which is drawn into from then on.</summary>
    public void Show(GpuTarget into)
    {
        // After a pause, or with several cameras, the picture before shows something else.
        var blends = quality.Blends && before != null && latest == Clock.FrameCount - 1;
        latest = latest == Clock.FrameCount ? -1 : Clock.FrameCount;
        into.BeginFlat();
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        var shader = shaders.Get(blends ? "between" : "copy");
        shader.Use();
        if (blends)
        {
            shader.SetSlot("before", BeforeSlot);
            Rlgl.ActiveTextureSlot(BeforeSlot);
            Rlgl.EnableTexture(before!.TextureId);
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(target!.TextureId);
        flats.DrawCover();
    }

    public void Unload()
    {
        target?.Dispose();
        before?.Dispose();
    }
}
