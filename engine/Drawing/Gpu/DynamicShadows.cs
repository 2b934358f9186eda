using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the shadows of moving objects again in every frame.</summary>
sealed class DynamicShadows(GpuShaders shaders, FlatBuffers flats)
{
    const int Size = 512;

    readonly ShadowBlobs blobs = new();
    GpuTarget? target;
    bool isEmpty;

    public uint TextureId => target?.TextureId ?? 0;
    /// <summary>Scale and offset from <see cref="SunSpace"/> x and y to texture coordinates.</summary>
    public Vector4 Area { get; private set; } = new(1, 1, 0, 0);
    /// <summary>Scale and offset from <see cref="SunSpace"/> z to the depths in the texture.</summary>
    public Vector2 Depth { get; private set; } = new(1, 0);

    public void Update(ShadowCasters casters, in Matrix4x4 sunSpace)
    {
        blobs.Build(casters.Dynamic, sunSpace);
        var wasEmpty = isEmpty;
        isEmpty = blobs.Indices.IsEmpty;
        if (isEmpty && wasEmpty) return;

        target ??= new(Size, Size, hasDepth: false);
        target.BeginDrawing();
        Clear.ClearColourAndDepth(Colour.Clear);
        if (!isEmpty) DrawBlobs();
        GpuTarget.End();
    }

    void DrawBlobs()
    {
        var margin = new Vector4(-1, -1, 1, 1) * 2 / Size;
        Area = SunSpace.GetScaleAndOffset(blobs.Bounds + margin);
        Depth = SunSpace.GetScaleAndOffset(blobs.Nearest, blobs.Farthest + 1e-3f);
        // Where shadows overlap, only the darker one counts.
        Rlgl.SetBlendFactors(Rlgl.ONE, Rlgl.ONE, Rlgl.MAX);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        var shader = shaders.Get("blob");
        shader.Use();
        shader.SetUniform("movingArea", Area);
        shader.SetUniform("movingDepth", Depth);
        flats.UploadTriangles(blobs.Vertices, blobs.Indices);
        flats.Draw(0, 0, blobs.Indices.Length);
    }

    public void Unload() => target?.Dispose();
}
