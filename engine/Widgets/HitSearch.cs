/*
 * FindHits walks the hierarchy of one canvas, or of each enabled root canvas, and fills the
 * caller's list with the touched objects, topmost first. SearchCanvas sets the shared camera and
 * ray, SearchBranch descends recursively from the canvas's object, and AddHit records the values
 * to sort by. The static fields hold the search in progress, so a filter called during it must not
 * start another one.
 */
using System.Numerics;

namespace Engine;

/// <summary>A widget under a screen point, and the canvas that draws it.</summary>
public readonly record struct Hit(SceneObject Object, Canvas Canvas);

/// <summary>
/// Finds the widgets under a screen point. Follows the same sorting and clipping rules as <see cref="CanvasPainter"/>, so that players
/// press what they see.
/// </summary>
static class HitSearch
{
    record struct Found(Hit Hit, bool IsOverlay, int CameraDepth, ulong Order, float Distance, int Sequence);

    /// <summary>
    /// Passed by value down the hierarchy, so that a change made at one object reaches its
    /// descendants but not its siblings.
    /// </summary>
    struct State
    {
        public Canvas Canvas;
        public WindowPlace Window;
        public bool TakesPresses, IsClipped, IsRefused;
    }

    static readonly List<Found> found = [];
    static Vector2 point;
    static Camera? camera;
    static Ray ray;
    static bool ignoresOtherCanvases;

    public static void FindHits(Vector2 screenPoint, List<Hit> hits, Canvas? only)
    {
        hits.Clear();
        found.Clear();
        (point, ignoresOtherCanvases) = (screenPoint, only != null);
        // Canvases below a root are reached by SearchBranch. Starting at them here as well would
        // add their hits twice.
        if (only != null) SearchCanvas(only);
        else
            foreach (var canvas in Canvas.All)
                if (canvas.IsEffectivelyEnabled && canvas.IsRoot) SearchCanvas(canvas);
        found.Sort(static (a, b) => CompareTopmostFirst(a, b));
        foreach (var entry in found) hits.Add(entry.Hit);
    }

    static int CompareTopmostFirst(in Found a, in Found b)
    {
        if (a.IsOverlay != b.IsOverlay) return a.IsOverlay ? -1 : 1;
        if (a.CameraDepth != b.CameraDepth) return b.CameraDepth - a.CameraDepth;
        if (a.Order != b.Order) return b.Order.CompareTo(a.Order);
        if (a.Distance != b.Distance) return a.Distance.CompareTo(b.Distance);
        // Sequence counts the hits found earlier, so among equals the one later in the hierarchy
        // comes first. List.Sort alone wouldn't keep a defined order of equal entries.
        return b.Sequence - a.Sequence;
    }

    static void SearchCanvas(Canvas canvas)
    {
        if (!canvas.IsEffectivelyEnabled) return;
        camera = canvas.Root.ViewCamera;
        ray = ScreenSpace.GetRay(point, camera);
        var tester = canvas.OverridesSorting ? canvas.Get<HitTester>() : canvas.Object.GetInAncestors<HitTester>();
        SearchBranch(canvas.Object, new() { Canvas = canvas, TakesPresses = tester is { IsEffectivelyEnabled: true } });
    }

    static void SearchBranch(SceneObject target, State state)
    {
        if (!target.IsActive || target.LocalScale.X == 0 || target.LocalScale.Y == 0) return;
        var parts = target.Components;
        Canvas? holder = null;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not Canvas { IsEffectivelyEnabled: true } canvas) continue;
            if (canvas.HoldsWindows) holder = canvas;
            if (!canvas.OverridesSorting || canvas == state.Canvas) continue;
            if (ignoresOtherCanvases) return;
            // Refusals by filters further up end here, because IsRefused starts as false again.
            // Clipping is inherited only if the new canvas is on the same layer.
            state = new()
            {
                Canvas = canvas, Window = state.Window, TakesPresses = target.Get<HitTester>() is { IsEffectivelyEnabled: true },
                IsClipped = state.IsClipped && canvas.LayerIndex == state.Canvas.LayerIndex,
            };
        }

        // Kept apart from state.IsClipped, because a mask clips the descendants but not the
        // graphics of its own object.
        var areChildrenClipped = state.IsClipped;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsEffectivelyEnabled) continue;
            if (parts[i] is CanvasGroup { BlocksTouches: false }) return;
            // The search continues after a refusal, since a canvas further down that overrides
            // sorting can still receive the press.
            if (parts[i] is IHitFilter filter && !filter.AcceptsPressAt(point, camera)) state.IsRefused = true;
            if (parts[i] is Mask && !target.RectTransform!.Contains(ray)) areChildrenClipped = true;
        }
        if (state.TakesPresses && !state.IsRefused)
            for (var i = 0; i < parts.Count; i++)
                if (parts[i] is Graphic { IsTouchable: true, IsEffectivelyEnabled: true } graphic && !(state.IsClipped && graphic.IsMaskable)
                    && target.RectTransform!.Contains(ray))
                    AddHit(target, state);

        state.IsClipped = areChildrenClipped;
        for (var i = 0; i < target.Children.Count; i++)
        {
            // The window place depends on the index of the holder's direct child. Deeper objects
            // inherit it through the state.
            if (holder != null) state.Window = holder.GetSortPositionOfChildWindow(i);
            SearchBranch(target.Children[i], state);
        }
    }

    static void AddHit(SceneObject target, in State state)
    {
        var canvas = state.Canvas;
        // Measured along the viewing direction: a canvas 10 ahead and 3 aside gets 10.
        var distance = camera == null ? 0 : Vector3.Dot(canvas.Object.Position - camera.Object.Position, camera.Object.Forward);
        found.Add(new(new(target, canvas), camera == null, camera?.Depth ?? 0,
            DrawSortKey.GetMajorKey(new DrawOrder(canvas.LayerIndex, canvas.SortingOrder).WithWindowPlace(state.Window)), distance, found.Count));
    }
}
