using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the collected lists with the graphics card.</summary>
sealed class GpuPicture
{
    readonly GpuShaders shaders = new();
    readonly StreamBuffer<Matrix4x4> instances = new();
    readonly FlatBuffers flats = new();
    readonly Texture white = new(1, 1, [255, 255, 255, 255]);

    readonly GpuSun sun;

    DrawList list = null!;
    GpuShader? shader;
    Vector4 pixelsToScreen;
    Matrix4x4 viewProjection;
    bool isUpsideDown;
    int pass;

    public GpuPicture() => sun = new(shaders, instances, flats);

    public void Draw(PictureLists lists, PictureArea area)
    {
        sun.Update(lists.Casters);
        Rlgl.DisableScissorTest();
        if (!IsCovered(lists, area)) Clear.All(Colour.Black);
        Rlgl.SetBlendFactors(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
        sun.Bind();
        foreach (var next in lists.All)
        {
            list = next;
            shader = null;
            pass++;
            var target = list.IsOverlay || list.Camera.Target == null ? null : GpuRenderTexture.Of(list.Camera.Target);
            if (target == null) Aim(area);
            else Aim(target);
            ClearForCamera();
            DrawSteps();
            target?.Finish(shaders, flats);
        }
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
    }

    void Aim(PictureArea area)
    {
        Rlgl.Viewport(area.Left, area.Bottom, area.Width, area.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(area.Left, area.Bottom, area.Width, area.Height);
        var scale = Screen.Size / new Vector2(area.Width, area.Height);
        pixelsToScreen = new(scale, -area.Left * scale.X, -area.Bottom * scale.Y);
        (isUpsideDown, viewProjection) = (false, list.ViewProjection);
    }

    /// <summary>Textures begin with their top row, the card's pictures with the bottom one: so all is drawn upside down.</summary>
    void Aim(GpuRenderTexture target)
    {
        target.Begin();
        pixelsToScreen = new(0.5f, -0.5f, 0, list.Camera.ScreenSize.Y);
        (isUpsideDown, viewProjection) = (true, list.ViewProjection * Matrix4x4.CreateScale(1, -1, 1));
    }

    /// <summary>A camera wipes the whole window: doing it twice would cost as much as drawing a forest.</summary>
    static bool IsCovered(PictureLists lists, PictureArea area)
    {
        if (area.Left > 0 || area.Bottom > 0) return false;
        foreach (var list in lists.All)
            if (!list.IsOverlay && list.Camera.Target == null) return list.Camera.Clear == ClearKind.Colour;
        return false;
    }

    void ClearForCamera()
    {
        if (list.IsOverlay) return;
        if (list.Camera.Clear == ClearKind.Colour) Clear.All(list.Camera.Background);
        if (list.Camera.Clear == ClearKind.DepthOnly) Clear.DepthOnly();
    }

    void DrawSteps()
    {
        instances.Write(list.Instances);
        flats.Write(list.Corners, list.Indices);
        foreach (ref readonly var step in list.Steps)
        {
            if (step.ClearsDepth) Clear.DepthOnly();
            if (step.TestsDepth) Rlgl.EnableDepthTest();
            else Rlgl.DisableDepthTest();
            UseShader(step);
            if (step.Mesh is { } mesh) DrawSolids(step, GpuMesh.Of(mesh));
            else DrawFlats(step);
        }
    }

    void DrawSolids(in DrawStep step, GpuMesh mesh)
    {
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(step.IsMirrored != isUpsideDown ? Back : Front);
        mesh.Draw(instances.Id, step.First, step.Count);
    }

    // Seen from outside our triangles are clockwise, which the card takes for their back.
    const int Front = 0, Back = 1;

    void DrawFlats(in DrawStep step)
    {
        Rlgl.DisableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(GpuTexture.IdOf(step.Texture ?? white));
        SetClip(shader!, step.Clip);
        flats.Draw(step.FirstCorner, step.First, step.Count);
    }

    void UseShader(in DrawStep step)
    {
        var next = shaders.For(step);
        if (next != shader) next.Use();
        shader = next;
        next.Tell(step.Material);
        if (next.ReadyFor == pass) return;
        next.ReadyFor = pass;
        next.Set("viewProjection", viewProjection);
        next.Set("towardsEye", -list.Forward);
        next.Set("pixelsToScreen", pixelsToScreen);
        next.Set("time", (float)(Clock.UnscaledTime % 3600));
        next.Set("background", list.IsOverlay ? default : list.Camera.Background.ToVector());
        sun.Tell(next);
    }

    static void SetClip(GpuShader shader, in Clip clip)
    {
        const float everywhere = 1e6f;
        shader.Set("clipInside", clip.HasInside ? CentreAndHalf(clip.Inside) : new(0, 0, everywhere, everywhere));
        shader.Set("clipOutside", clip.HasOutside ? CentreAndHalf(clip.Outside) : new(-everywhere, -everywhere, 0, 0));
        shader.Set("clipRadius", new Vector2(clip.HasInside ? clip.InsideRadius : 0, clip.HasOutside ? clip.OutsideRadius : 0));
    }

    static Vector4 CentreAndHalf(Vector4 r) => new((r.X + r.Z) / 2, (r.Y + r.W) / 2, (r.Z - r.X) / 2, (r.W - r.Y) / 2);

    public void Unload()
    {
        sun.Unload();
        shaders.Unload();
        instances.Unload();
        flats.Unload();
        white.Dispose();
    }
}
