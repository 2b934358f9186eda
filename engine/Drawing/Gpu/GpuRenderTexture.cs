using Raylib_cs;

namespace Engine;

/// <summary>The card's side of a picture that cameras draw into: drawn twice as large, then halved, which smooths its edges.</summary>
sealed class GpuRenderTexture(RenderTexture texture) : IDisposable
{
    readonly GpuTarget large = new(texture.Width * 2, texture.Height * 2, PixelFormat.UncompressedR8G8B8A8, hasDepth: true);
    readonly GpuTarget shown = new(texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, hasDepth: false);

    public uint Id => shown.Picture;

    public static GpuRenderTexture Of(RenderTexture texture) => (GpuRenderTexture)(texture.DeviceCopy ??= new GpuRenderTexture(texture));

    public void Begin() => large.Begin();

    public void Finish(GpuShaders shaders, FlatBuffers flats)
    {
        shown.Begin();
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        shaders.Get("copy").Use();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(large.Picture);
        flats.DrawCover();
        GpuTarget.End();
    }

    public void Dispose()
    {
        large.Dispose();
        shown.Dispose();
    }
}
