using Raylib_cs;

namespace Engine;

/// <summary>The render target on the graphics card for a <see cref="RenderTexture"/>, into which cameras draw.</summary>
sealed class GpuRenderTexture(RenderTexture texture) : IDisposable
{
    readonly GpuTarget target = new(texture.Width, texture.Height, hasDepth: true);

    public uint Id => target.TextureId;

    public static GpuRenderTexture GetOrCreate(RenderTexture texture) => (GpuRenderTexture)(texture.DeviceCopy ??= new GpuRenderTexture(texture));

    public void BeginDrawing() => target.BeginDrawing();

    public void Dispose() => target.Dispose();
}
