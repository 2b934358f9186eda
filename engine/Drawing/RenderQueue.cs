using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Collects everything that all cameras see, and the overlay above them, in drawing order. It works without a graphics card.</summary>
sealed class RenderQueue
{
    readonly List<DrawList> lists = [];
    readonly List<Camera> cameras = [];
    int count;

    public ReadOnlySpan<DrawList> All => CollectionsMarshal.AsSpan(lists)[..count];

    public ShadowCasters Casters { get; } = new();

    /// <summary>Size in screen pixels below which meshes are replaced by versions with fewer triangles.</summary>
    public int SmallSize { get; set; } = 110;

    /// <summary>Whether meshes outside the cameras' views are collected, too.</summary>
    public bool SeesAll { get; set; }

    public void BuildDrawLists()
    {
        CollectCameras();
        Casters.BeginFrame();
        count = 0;
        foreach (var camera in cameras)
        {
            var list = AddList();
            list.BeginCamera(camera, Casters);
            CollectDrawCalls(list, camera.Mask);
        }
        var overlay = AddList();
        overlay.BeginOverlay(Casters);
        CollectDrawCalls(overlay, Layers.All);
        Casters.UpdateStaticVersion();
    }

    DrawList AddList()
    {
        if (count == lists.Count) lists.Add(new());
        (lists[count].SmallSize, lists[count].SeesAll) = (SmallSize, SeesAll);
        return lists[count++];
    }

    void CollectCameras()
    {
        cameras.Clear();
        for (var i = 0; i < Camera.All.Count; i++)
        {
            var camera = Camera.All[i];
            if (!camera.IsEffectivelyEnabled || camera.Target is { IsAlive: false }) continue;
            var at = cameras.Count;
            while (at > 0 && IsDrawnBefore(camera, cameras[at - 1])) at--;
            cameras.Insert(at, camera);
        }
    }

    /// <summary>Cameras that draw into a texture come first, because the others may show it.</summary>
    static bool IsDrawnBefore(Camera a, Camera b) => (a.Target == null, a.Depth).CompareTo((b.Target == null, b.Depth)) < 0;

    static void CollectDrawCalls(DrawList list, uint mask)
    {
        // Draw canvases first: they also draw the renderers among their widgets, which the second loop then skips.
        for (var i = 0; i < Canvas.All.Count; i++) Draw(Canvas.All[i], list, mask);
        for (var i = 0; i < Renderers.All.Count; i++)
            if (Renderers.All[i] is not Canvas && Renderers.All[i].DrawnIn != list.Number) Draw(Renderers.All[i], list, mask);
        list.BuildDrawCalls();
    }

    internal static void Draw(Renderer renderer, DrawList list, uint mask)
    {
        if (!renderer.IsEffectivelyEnabled || renderer.IsOverlay != list.IsOverlay || (mask & 1u << renderer.Object.Layer) == 0) return;
        try { renderer.Draw(list); }
        catch (Exception failure)
        {
            // Disable the renderer, because it would fail again in every frame.
            Log.Error(failure);
            renderer.Enabled = false;
        }
    }
}
