/*
 * Draws a frame from the camera and overlay lists, in their order. Draw first updates the sun's
 * shadows, then uploads each list and sends it either into its camera's texture or to the window.
 * On the window, the leading world steps may go through a separate world picture, which is shown
 * before the remaining steps are drawn over it. Look starts a pass with its matrices and blending,
 * and UseShader hands these values to each shader once per pass. The fields from the current list
 * to the rehearsal are state for the running call, so the methods depend on being called in this
 * order.
 */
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
    readonly WorldPicture world;

    DrawList list = null!;
    GpuShader? shader;
    Vector4 pixelsToScreen;
    Matrix4x4 viewProjection, viewOfStill;
    float solidAlpha;
    bool isUpsideDown, sharesDepth;
    int pass;
    Rehearsal? rehearsal;

    public GpuPicture()
    {
        // The sun shares the shaders and both buffers with this class, so its work must be done
        // before Draw fills them with a list.
        sun = new(shaders, instances, flats);
        world = new(shaders, new());
    }

    /// <summary>In a rehearsal nothing is seen, and a part may be left for the next call.</summary>
    public void Draw(PictureLists lists, PictureArea area, in PictureQuality.Step quality, Rehearsal? unseen = null)
    {
        rehearsal = unseen;
        if (rehearsal == null) sun.Update(lists.Casters);
        else if (!sun.Prepare(lists.Casters, rehearsal)) return;
        // Clearing respects the scissor rectangle, so it must be off for black to reach the whole
        // window.
        Rlgl.DisableScissorTest();
        if (!IsCovered(lists, area)) Clear.All(Colour.Black);
        sun.Bind();
        sharesDepth = SharesDepth(lists);
        foreach (var next in lists.All)
        {
            list = next;
            // Must precede the list's steps, which address their instances, corners and indices by
            // position in these buffers.
            instances.Write(list.Instances);
            flats.Write(list.Corners, list.Indices);
            if (!list.IsOverlay && list.Camera.Target is { } texture) DrawInto(GpuRenderTexture.Of(texture));
            else DrawOnWindow(area, quality);
        }
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
    }

    /// <summary>Textures begin with their top row, the card's pictures with the bottom one: so all is drawn upside down.</summary>
    void DrawInto(GpuRenderTexture target)
    {
        target.Begin();
        // X and Y are a scale, Z and W an offset. In a texture 200 pixels high, pixel row 150
        // becomes 50, which undoes the upside-down drawing.
        pixelsToScreen = new(1, -1, 0, list.Camera.ScreenSize.Y);
        Look(list.ViewProjection * Matrix4x4.CreateScale(1, -1, 1), upsideDown: true);
        ClearForCamera();
        DrawSteps(list.Steps);
        GpuTarget.End();
    }

    void DrawOnWindow(PictureArea area, in PictureQuality.Step quality)
    {
        var steps = list.Steps;
        // Counts the leading steps for the world picture. At 0, everything is drawn directly on
        // the window.
        var inWorld = sharesDepth || quality.IsPlain ? 0 : list.CountWorldSteps();
        if (inWorld > 0)
        {
            world.Begin(area, quality);
            pixelsToScreen = new(Screen.Size / world.Size, 0, 0);
            // Look must come first, because it resets the matrix for still objects and the solid
            // alpha, which are then replaced for the world picture.
            Look(list.ViewProjection);
            (viewOfStill, solidAlpha) = (viewProjection * world.Shift, 0);
            ClearForCamera();
            DrawSteps(steps[..inWorld]);
            world.Show(area);
        }
        // Restores the window's viewport, scissor rectangle and matrices after the world picture
        // was shown.
        Aim(area);
        // If there was a world picture, it has been cleared already. Clearing now would wipe it
        // off the window.
        if (inWorld == 0) ClearForCamera();
        DrawSteps(steps[inWorld..]);
    }

    void Look(in Matrix4x4 through, bool upsideDown = false)
    {
        (viewProjection, viewOfStill, isUpsideDown, solidAlpha) = (through, through, upsideDown, 1);
        // Other code may have bound its own shader since the last pass, so the next step has to
        // bind one again.
        shader = null;
        // Makes every shader's ReadyFor outdated, so that its uniforms are set again.
        pass++;
        // These factors expect colours premultiplied by alpha. They are set before the custom
        // mode, which applies them, and in each pass, because drawing shadows changes them.
        Rlgl.SetBlendFactors(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
    }

    void Aim(PictureArea area)
    {
        Rlgl.Viewport(area.Left, area.Bottom, area.Width, area.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(area.Left, area.Bottom, area.Width, area.Height);
        var scale = Screen.Size / new Vector2(area.Width, area.Height);
        // The offset makes the area's corner the origin. With a screen width of 1920 and an area
        // 960 wide at 100, the scale is 2 and pixel 100 becomes 200 - 200 = 0.
        pixelsToScreen = new(scale, -area.Left * scale.X, -area.Bottom * scale.Y);
        Look(list.ViewProjection);
    }

    /// <summary>A camera wipes the whole window: doing it twice would cost as much as drawing a forest.</summary>
    static bool IsCovered(PictureLists lists, PictureArea area)
    {
        // Aim limits a camera's clearing to the area, so margins have to be cleared separately.
        if (area.Left > 0 || area.Bottom > 0) return false;
        // Only the first camera on the window counts, since later ones draw over its result.
        foreach (var list in lists.All)
            if (!list.IsOverlay && list.Camera.Target == null) return list.Camera.Clear == ClearKind.Colour;
        return false;
    }

    /// <summary>A camera goes on where the one before it ended: then both draw on the window itself.</summary>
    static bool SharesDepth(PictureLists lists)
    {
        // One such camera is enough to keep the lists of all cameras out of the world picture.
        foreach (var list in lists.All)
            if (!list.IsOverlay && list.Camera is { Target: null, Clear: ClearKind.Nothing }) return true;
        return false;
    }

    void ClearForCamera()
    {
        // An overlay keeps the colours below it and clears at most the depth.
        if (list.IsOverlay)
        {
            if (list.HasDepth) Clear.DepthOnly();
            return;
        }
        if (list.Camera.Clear == ClearKind.Colour) Clear.All(list.Camera.Background);
        if (list.Camera.Clear == ClearKind.DepthOnly && list.HasDepth) Clear.DepthOnly();
    }

    void DrawSteps(ReadOnlySpan<DrawStep> steps)
    {
        // Limits a rehearsal to a single pixel: the draw calls still reach the graphics card, but
        // hardly any pixels are filled.
        if (rehearsal != null)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(0, 0, 1, 1);
        }
        foreach (ref readonly var step in steps)
        {
            if (rehearsal?.Skips() == true) continue;
            if (step.ClearsDepth) Clear.DepthOnly();
            if (step.TestsDepth) Rlgl.EnableDepthTest();
            else Rlgl.DisableDepthTest();
            // Must come before DrawFlats, which sets the clip on the current shader.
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
        // Mirroring an object reverses its winding, and so does drawing upside down. Either one
        // alone requires culling the other side; both together cancel out.
        Rlgl.SetCullFace(step.IsMirrored != isUpsideDown ? Back : Front);
        mesh.Draw(instances.Id, step.First, step.Count);
    }

    // Seen from outside our triangles are clockwise, which the card takes for their back.
    const int Front = 0, Back = 1;

    void DrawFlats(in DrawStep step)
    {
        // Flat items are blended in sorted order and write no depth, so they don't hide what is
        // drawn after them.
        Rlgl.DisableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        // White leaves the vertex colours unchanged when a step has no texture.
        Rlgl.EnableTexture(GpuTexture.IdOf(step.Texture ?? white));
        SetClip(shader!, step.Clip);
        flats.Draw(step.FirstCorner, step.First, step.Count);
    }

    void UseShader(in DrawStep step)
    {
        var next = shaders.For(step);
        if (next != shader) next.Use();
        shader = next;
        // Set for each step, because neighbouring steps can share a shader but not a material. The
        // values below stay the same during a pass.
        next.Tell(step.Material);
        if (next.ReadyFor == pass) return;
        next.ReadyFor = pass;
        next.Set("viewProjection", next.IsForStill ? viewOfStill : viewProjection);
        next.Set("solidAlpha", solidAlpha);
        next.Set("towardsEye", -list.Forward);
        next.Set("pixelsToScreen", pixelsToScreen);
        // Starts again every hour, since a float loses precision as it grows: 7250 seconds become
        // 50.
        next.Set("time", (float)(Clock.UnscaledTime % 3600));
        next.Set("background", list.IsOverlay ? default : list.Camera.Background.ToVector());
        sun.Tell(next);
    }

    static void SetClip(GpuShader shader, in Clip clip)
    {
        // Replaces missing rectangles, so the shader needs no special case: the inside one becomes
        // huge, and the outside one an empty one far away.
        const float everywhere = 1e6f;
        shader.Set("clipInside", clip.HasInside ? CentreAndHalf(clip.Inside) : new(0, 0, everywhere, everywhere));
        shader.Set("clipOutside", clip.HasOutside ? CentreAndHalf(clip.Outside) : new(-everywhere, -everywhere, 0, 0));
        shader.Set("clipRadius", new Vector2(clip.HasInside ? clip.InsideRadius : 0, clip.HasOutside ? clip.OutsideRadius : 0));
    }

    /// <summary>
    /// Converts two opposite corners to centre and half size: (10, 20, 30, 60) becomes (20, 40, 10,
    /// 20).
    /// </summary>
    static Vector4 CentreAndHalf(Vector4 r) => new((r.X + r.Z) / 2, (r.Y + r.W) / 2, (r.Z - r.X) / 2, (r.W - r.Y) / 2);

    public void Unload()
    {
        sun.Unload();
        world.Unload();
        shaders.Unload();
        instances.Unload();
        flats.Unload();
        white.Dispose();
    }
}
