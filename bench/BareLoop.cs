/*
 * Repeats the game's 3D drawing from a copy, so that its cost can be measured without the engine's
 * scene work. CopyDrawCalls builds the render queue's draw lists and turns them into views, each
 * with batches of a mesh, a shader and instance matrices. Draw then updates the sun from the
 * queue's shadow casters, draws the views in order and shows the picture. It reads only the copied
 * views, so later changes of the scene show up after the next CopyDrawCalls. Meshes and materials
 * are created on first use and kept for later copies.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bench;

/// <summary>
/// Draws the 3D models of the game's latest frame directly with the window library, as a reference for the engine's own work. It uses the same
/// meshes, resolution, shaders and shadows, but it has no scene and doesn't sort anything. It doesn't draw texts, buttons, particles and
/// anti-aliasing.
/// </summary>
sealed unsafe class BareLoop
{
    readonly GpuShaders shaders = new();
    readonly GpuSun sun;
    readonly RenderQueue queue = new();
    readonly Dictionary<Engine.Mesh, Raylib_cs.Mesh> meshes = [];
    readonly Dictionary<GpuShader, Raylib_cs.Material> materials = [];
    readonly List<View> views = [];
    float scale;

    sealed record View(Matrix4x4 ViewProjection, Vector3 TowardsEye, Colour? Background, Batch[] Batches);
    sealed record Batch(Raylib_cs.Mesh Mesh, GpuShader Shader, Engine.Material? Look, bool IsMirrored, Matrix4x4[] Transforms);

    public BareLoop() => sun = new(shaders, new(), new());

    /// <summary>
    /// Counts instances, not different meshes: a model that two views show counts twice.
    /// </summary>
    public int Solids => views.Sum(static view => view.Batches.Sum(static batch => batch.Transforms.Length));

    /// <summary>Copies the draw calls of the game's current frame, which <see cref="Draw()"/> then repeats.</summary>
    public void CopyDrawCalls()
    {
        // The limit of 1 keeps the viewport within the window. With a scale of 0.5, a window 1280
        // pixels wide is drawn 640 wide.
        scale = MathF.Min(GameWindow.CurrentQuality.Scale, 1);
        queue.SmallSize = GameWindow.CurrentQuality.SmallSize;
        queue.BuildDrawLists();
        views.Clear();
        foreach (var list in queue.All)
        {
            // Overlays and cameras that draw into a target of their own aren't part of the
            // comparison.
            if (list.IsOverlay || list.Camera.Target != null) continue;
            var batches = new List<Batch>();
            foreach (var call in list.DrawCalls)
                if (call.Mesh != null) batches.Add(CreateBatchForDrawCall(call, list.Instances.Slice(call.First, call.Count)));
            if (batches.Count > 0)
                views.Add(new(list.ViewProjection, -list.Forward, list.Camera.Clear == ClearKind.Colour ? list.Camera.Background : null, [.. batches]));
        }
        Draw();
        // The first frame has rendered the shadows of static objects. Collect again, so that the measured frames don't render them once more.
        queue.BuildDrawLists();
    }

    Batch CreateBatchForDrawCall(in Engine.DrawCall call, ReadOnlySpan<Matrix4x4> instances)
    {
        var transforms = new Matrix4x4[instances.Length];
        // Raylib expects the translation in the last column, but System.Numerics keeps it in the
        // last row. The new array also outlives the span, which a record can't hold.
        for (var i = 0; i < transforms.Length; i++) transforms[i] = Matrix4x4.Transpose(instances[i]);
        if (!meshes.TryGetValue(call.Mesh!, out var mesh)) meshes[call.Mesh!] = mesh = UploadMesh(call.Mesh!);
        return new(mesh, shaders.GetForDrawCall(call), call.Material, call.IsMirrored, transforms);
    }

    static Raylib_cs.Mesh UploadMesh(Engine.Mesh solid)
    {
        // The mesh has no indices: three positions in a row form a triangle, so 36 positions make
        // 12 triangles. The buffers are sized by this vertex count, so there must not be more
        // normals or colours than positions.
        var mesh = new Raylib_cs.Mesh(solid.Positions.Length, solid.Positions.Length / 3);
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocColors();
        solid.Positions.CopyTo(new Span<Vector3>(mesh.Vertices, solid.Positions.Length));
        solid.Normals.CopyTo(new Span<Vector3>(mesh.Normals, solid.Normals.Length));
        solid.Colours.CopyTo(new Span<uint>(mesh.Colors, solid.Colours.Length));
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    Raylib_cs.Material GetOrCreateShaderMaterial(GpuShader shader)
    {
        const int locations = 32, instanceAttribute = 9;
        if (materials.TryGetValue(shader, out var material)) return material;
        material = Raylib.LoadMaterialDefault();
        material.Shader = new() { Id = shader.Id, Locs = (int*)NativeMemory.Alloc(locations, sizeof(int)) };
        // The allocated memory isn't cleared. Raylib takes -1 as "not in this shader" and leaves
        // such values alone.
        new Span<int>(material.Shader.Locs, locations).Fill(-1);
        material.Shader.Locs[(int)ShaderLocationIndex.MatrixMvp] = Raylib.GetShaderLocation(material.Shader, "viewProjection");
        // Here raylib reads the first of four vertex attributes, one for each column of the
        // instance matrix, so 9 to 12 are taken.
        material.Shader.Locs[(int)ShaderLocationIndex.MatrixModel] = instanceAttribute;
        return materials[shader] = material;
    }

    public void Draw()
    {
        sun.Update(queue.Casters);
        sun.BindTextures();
        Rlgl.Viewport(0, 0, (int)(Raylib.GetRenderWidth() * scale), (int)(Raylib.GetRenderHeight() * scale));
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        // Raylib multiplies this matrix with the projection. As the view is already part of
        // ViewProjection, it must be the identity.
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        foreach (var view in views) Draw(view);
        GpuWork.WaitUntilDrawn();
        // Raylib's EndDrawing would normally swap and poll, but this loop doesn't call it.
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    void Draw(View view)
    {
        // A view without a background is drawn over the views before it, so their order matters.
        if (view.Background is { } background)
            Raylib.ClearBackground(new((byte)(background.R * 255), (byte)(background.G * 255), (byte)(background.B * 255), (byte)255));
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(view.ViewProjection));
        foreach (var batch in view.Batches)
        {
            var shader = batch.Shader;
            shader.Use();
            shader.SetMaterial(batch.Look);
            shader.SetUniform("solidAlpha", 1f);
            shader.SetUniform("towardsEye", view.TowardsEye);
            shader.SetUniform("time", (float)Clock.RealTime);
            sun.SetUniforms(shader);
            // 0 culls front faces and 1 back faces. Mirroring reverses the winding of the
            // triangles, so mirrored batches need the opposite side.
            Rlgl.SetCullFace(batch.IsMirrored ? 1 : 0);
            Raylib.DrawMeshInstanced(batch.Mesh, GetOrCreateShaderMaterial(shader), batch.Transforms, batch.Transforms.Length);
        }
    }
}
