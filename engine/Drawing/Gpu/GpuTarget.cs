using Raylib_cs;

namespace Engine;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
sealed class GpuTarget : IDisposable
{
    readonly uint buffer, depth;

    public GpuTarget(int width, int height, PixelFormat format, bool hasDepth, bool isPair = false)
    {
        (Width, Height) = (width, height);
        // It gets its real memory from the pair.
        var isNothing = isPair && PairOfNumbers.IsKnown;
        unsafe { Picture = Rlgl.LoadTexture(null, isNothing ? 1 : width, isNothing ? 1 : height, format, 1); }
        if (isPair) PairOfNumbers.Give(Picture, width, height);
        IsSmooth = true;
        Rlgl.TextureParameters(Picture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Picture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, Picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!hasDepth) return;
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(buffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Picture { get; }

    /// <summary>Whoever looks between two pixels sees both.</summary>
    public bool IsSmooth
    {
        set
        {
            var filter = value ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
            Rlgl.TextureParameters(Picture, Rlgl.TEXTURE_MIN_FILTER, filter);
            Rlgl.TextureParameters(Picture, Rlgl.TEXTURE_MAG_FILTER, filter);
        }
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.DisableScissorTest();
    }

    public static void End() => Rlgl.DisableFramebuffer();

    public void Dispose()
    {
        if (!GameWindow.IsOpen) return;
        // Takes the depth buffer with it.
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.UnloadTexture(Picture);
    }
}
