using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A render target: an image on the graphics card that can be drawn into.</summary>
sealed class GpuTarget : IDisposable
{
    readonly uint buffer, depth;
    uint flatBuffer;

    public GpuTarget(int width, int height, bool hasDepth, PixelKind kind = PixelKind.Colours)
    {
        (Width, Height) = (width, height);
        TextureId = RenderTargetMemory.LoadTexture(width, height, kind);
        IsSmooth = true;
        Rlgl.TextureParameters(TextureId, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(TextureId, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        buffer = CreateColourFramebuffer();
        if (!hasDepth) return;
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(buffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public uint TextureId { get; }

    /// <summary>Whether samples between two pixels return a mix of both.</summary>
    public bool IsSmooth
    {
        set
        {
            var filter = value ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
            Rlgl.TextureParameters(TextureId, Rlgl.TEXTURE_MIN_FILTER, filter);
            Rlgl.TextureParameters(TextureId, Rlgl.TEXTURE_MAG_FILTER, filter);
        }
    }

    uint CreateColourFramebuffer()
    {
        var loaded = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(loaded, TextureId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return loaded;
    }

    public void BeginDrawing() => BeginDrawing(buffer);

    /// <summary>Continues drawing to the same image without a depth buffer. This makes flat triangles several times as fast in software renderers.</summary>
    public void ContinueWithoutDepth() => BeginDrawing(flatBuffer != 0 ? flatBuffer : flatBuffer = CreateColourFramebuffer());

    void BeginDrawing(uint into)
    {
        Rlgl.EnableFramebuffer(into);
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.DisableScissorTest();
    }

    public static void End() => Rlgl.DisableFramebuffer();

    /// <summary>
    /// Copies the image to the window. It was drawn upside down, and windows are stored that way, too, so the rows can be copied in
    /// their order.
    /// </summary>
    public void CopyToWindow(Viewport area)
    {
        const int source = 0x8CA8, colour = 0x4000;
        End();
        Rlgl.BindFramebuffer(source, buffer);
        CopyFramebufferArea(0, 0, Width, Height, area.Left, area.Bottom + Height, area.Left + Width, area.Bottom, colour);
        End();
    }

    // Imported here because Raylib's C# binding doesn't pass any of the arguments on.
    [DllImport(Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    static extern void CopyFramebufferArea(int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, int what);

    public void Dispose()
    {
        if (!GameWindow.IsOpen) return;
        if (flatBuffer != 0) Rlgl.UnloadFramebuffer(flatBuffer);
        // This also unloads the depth buffer.
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.UnloadTexture(TextureId);
    }
}
