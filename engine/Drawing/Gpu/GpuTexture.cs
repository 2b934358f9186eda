using Raylib_cs;

namespace Engine;

/// <summary>The graphics card's copy of a texture.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    readonly Texture texture;
    int version, rows;
    bool repeats;

    GpuTexture(Texture texture)
    {
        this.texture = texture;
        version = texture.Version;
        texture.ConsumeChangedRows();
        Id = Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MAG_FILTER, filter);
        UpdateWrapMode();
    }

    public uint Id { get; }

    /// <summary>Returns the OpenGL texture ID. Uploads the texture first if it is new or has changed.</summary>
    public static uint GetUpdatedId(Texture texture) => texture is RenderTexture target ? GpuRenderTexture.GetOrCreate(target).Id : GetUpdatedCopy(texture).Id;

    static GpuTexture GetUpdatedCopy(Texture texture)
    {
        var copy = GetOrCreateCopy(texture);
        copy.UploadNextRows(texture.Height);
        // A line can request the repetition of its texture after the first rows have been uploaded.
        if (copy.repeats != texture.Repeats) copy.UpdateWrapMode();
        if (copy.version == texture.Version) return copy;
        copy.version = texture.Version;
        var (start, end) = texture.ConsumeChangedRows();
        copy.UploadRows(start, end);
        return copy;
    }

    void UpdateWrapMode()
    {
        repeats = texture.Repeats;
        var mode = repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_S, mode);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_T, mode);
    }

    static GpuTexture GetOrCreateCopy(Texture texture) => (GpuTexture)(texture.DeviceCopy ??= new GpuTexture(texture));

    /// <summary>
    /// Uploads a part of the next decoded texture before it is needed. Uploading a whole large texture, or several at once, would
    /// delay the frame in which a window opens.
    /// </summary>
    public static void UploadNextTexturePart()
    {
        const int maxPixels = 1 << 19;
        if (!Texture.Decoded.TryPeek(out var next)) return;
        if (next.IsAlive)
        {
            var copy = GetOrCreateCopy(next);
            copy.UploadNextRows(maxPixels / next.Width);
            if (copy.rows < next.Height) return;
        }
        Texture.Decoded.TryDequeue(out _);
    }

    void UploadNextRows(int maxRows)
    {
        var end = Math.Min(rows + maxRows, texture.Height);
        if (end > rows) UploadRows(rows, end);
        rows = end;
    }

    void UploadRows(int start, int end)
    {
        fixed (byte* pixels = texture.Pixels)
            Rlgl.UpdateTexture(Id, 0, start, texture.Width, end - start, PixelFormat.UncompressedR8G8B8A8, pixels + start * texture.Width * 4);
    }

    public void Dispose()
    {
        if (GameWindow.IsOpen) Rlgl.UnloadTexture(Id);
    }
}
