using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bench;

/// <summary>
/// Draws what the battlefield shows with nothing but the window library: the same meshes, shaders and
/// shadows, but no objects, no cameras and no order to find out.
/// </summary>
sealed unsafe class BareLoop
{
    readonly GpuShaders shaders = new();
    readonly GpuSun sun;
    readonly ShadowCasters casters = new();
    readonly List<Batch> batches = [];
    readonly Matrix4x4 view, projection;
    readonly Vector3 towardsEye;

    sealed record Batch(Raylib_cs.Mesh Mesh, GpuShader Shader, Raylib_cs.Material Material, MeshView[] Views, March?[] Marches, Matrix4x4[] Places);

    public BareLoop(Camera camera)
    {
        (view, projection, towardsEye) = (camera.View, camera.Projection, -camera.Object.Forward);
        sun = new(shaders, new(), new());
        foreach (var group in Scenes.FindAll<MeshView>().Where(view => view.Mesh != null && (camera.Mask & 1u << view.Object.Layer) != 0).GroupBy(view => (view.Mesh, ShaderOf(view))))
        {
            var (views, shader) = (group.ToArray(), shaders.Get(group.Key.Item2));
            // The engine draws small marchers with fewer triangles: so does this, or the comparison would flatter it.
            var mesh = views[0].Get<March>() == null ? group.Key.Mesh! : group.Key.Mesh!.Coarse ?? group.Key.Mesh!;
            batches.Add(new(Upload(mesh), shader, MaterialOf(shader), views, [.. views.Select(view => view.Get<March>())], [.. views.Select(PlaceOf)]));
        }
    }

    static string ShaderOf(MeshView view) => view.Material?.Shader ?? (view.IsStatic ? "solid" : "mover");

    static Matrix4x4 PlaceOf(MeshView view)
    {
        var place = view.Object.World;
        (place.M14, place.M24, place.M34, place.M44) = (view.Colour.R, view.Colour.G, view.Colour.B, view.Custom);
        return Matrix4x4.Transpose(place);
    }

    static Raylib_cs.Mesh Upload(Engine.Mesh solid)
    {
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

    static Raylib_cs.Material MaterialOf(GpuShader shader)
    {
        const int places = 32, instances = 9;
        var material = Raylib.LoadMaterialDefault();
        material.Shader = new() { Id = shader.Id, Locs = (int*)NativeMemory.Alloc(places, sizeof(int)) };
        new Span<int>(material.Shader.Locs, places).Fill(-1);
        material.Shader.Locs[(int)ShaderLocationIndex.MatrixMvp] = Raylib.GetShaderLocation(material.Shader, "viewProjection");
        material.Shader.Locs[(int)ShaderLocationIndex.MatrixModel] = instances;
        return material;
    }

    public void Draw()
    {
        casters.Begin();
        foreach (var batch in batches)
            for (var i = 0; i < batch.Views.Length; i++)
            {
                if (batch.Marches[i] is { } march)
                {
                    var place = march.PlaceAt(Clock.RealTime);
                    (batch.Places[i].M14, batch.Places[i].M24, batch.Places[i].M34) = (place.X, place.Y, place.Z);
                }
                if (batch.Views[i].CastsShadow) casters.Add(batch.Views[i], batch.Views[i].Mesh!, batch.Views[i].Object.World);
            }
        casters.Finish();
        sun.Update(casters);
        sun.Bind();

        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Raylib.ClearBackground(new(69, 183, 232, 255));
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0);
        Rlgl.SetMatrixModelView(Matrix4x4.Transpose(view));
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(projection));
        foreach (var batch in batches)
        {
            var shader = batch.Shader;
            shader.Use();
            shader.Tell(null);
            shader.Set("towardsEye", towardsEye);
            shader.Set("time", (float)Clock.RealTime);
            sun.Tell(shader);
            Raylib.DrawMeshInstanced(batch.Mesh, batch.Material, batch.Places, batch.Places.Length);
        }
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }
}
