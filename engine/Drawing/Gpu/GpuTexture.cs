using Raylib_cs;

namespace Engine;

/// <summary>The graphics card's copy of a texture.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    readonly int width;
    int version;

    GpuTexture(Texture texture)
    {
        (width, version) = (texture.Width, texture.Version);
        texture.TakeChanges();
        fixed (byte* pixels = texture.Pixels)
            Id = Rlgl.LoadTexture(pixels, width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        var wrap = texture.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    public uint Id { get; }

    /// <summary>The copy's number on the card. It is made on first use and brought up to date when the picture changed.</summary>
    public static uint IdOf(Texture texture) => texture is RenderTexture target ? GpuRenderTexture.Of(target).Id : Of(texture).Id;

    static GpuTexture Of(Texture texture)
    {
        if (texture.DeviceCopy is not GpuTexture copy) texture.DeviceCopy = copy = new(texture);
        if (copy.version == texture.Version) return copy;
        copy.version = texture.Version;
        var (start, end) = texture.TakeChanges();
        fixed (byte* pixels = texture.Pixels)
            Rlgl.UpdateTexture(copy.Id, 0, start, copy.width, end - start, PixelFormat.UncompressedR8G8B8A8, pixels + start * copy.width * 4);
        return copy;
    }

    public void Dispose()
    {
        if (GameWindow.IsOpen) Rlgl.UnloadTexture(Id);
    }
}
