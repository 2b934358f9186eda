using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>Fills the view of a camera, and is sorted together with everything else that the camera draws.</summary>
    Camera,
    /// <summary>Drawn above the images of all cameras.</summary>
    Overlay,
    /// <summary>Keeps its own position and size in the world, like a label above a tower.</summary>
    World,
}

/// <summary>
/// Draws the graphics among its descendants. A nested canvas with its own sorting order is drawn as if it were a sibling of its parent
/// canvas, and receives presses only if it has a <see cref="HitTester"/> of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    public CanvasKind Kind { get; set; }
    /// <summary>The camera that draws a root canvas of kind <see cref="CanvasKind.Camera"/>. If null, the canvas is drawn above all cameras.</summary>
    public Camera? Camera { get; set; }
    /// <summary>Distance of the canvas from its camera, in world units.</summary>
    public float Distance { get; set; } = 100;
    /// <summary>Whether a nested canvas is sorted by its own layer and order instead of its parent's.</summary>
    public bool OverridesSorting { get; set; }
    /// <summary>Whether each child is a window: a later window is drawn above everything in an earlier one, whatever the sorting orders inside them.</summary>
    public bool HoldsWindows { get; set; }

    /// <summary>The outermost canvas among the ancestors, or this canvas if there is none.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var at = Object.Parent; at != null; at = at.Parent)
                if (at.Get<Canvas>() is { } above) root = above;
            return root;
        }
    }

    public bool IsRoot => Object.Parent?.GetInAncestors<Canvas>() == null;
    internal override bool IsOverlay => Kind == CanvasKind.Overlay || Kind == CanvasKind.Camera && Camera is not { IsAlive: true };
    /// <summary>The camera that shows the canvas, or null if it is drawn above all cameras.</summary>
    internal Camera? ViewCamera => IsOverlay ? null : Kind == CanvasKind.World ? Camera ?? Camera.Main : Camera;

    /// <summary>Returns the camera that shows a widget, or null if its canvas is drawn above all cameras.</summary>
    internal static Camera? FindCameraOf(SceneObject target) => target.GetInAncestors<Canvas>()?.Root.ViewCamera;

    /// <summary>All canvases of the game, in the order of their creation.</summary>
    internal static List<Canvas> All { get; } = [];

    internal override void OnAttached()
    {
        base.OnAttached();
        All.Add(this);
        Object.GetOrAddRectTransform();
    }

    protected override void OnCreated() => FitToScreen();

    internal static void FitAllToScreen()
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (!All[i].IsAlive) All.RemoveAt(i);
            else if (All[i].IsEffectivelyEnabled) All[i].FitToScreen();
    }

    /// <summary>Resizes and moves a root canvas so that it covers the screen. World canvases stay as they are.</summary>
    internal void FitToScreen()
    {
        if (Kind == CanvasKind.World || !IsRoot) return;
        var scale = Get<CanvasScaler>() is { Enabled: true } scaler ? scaler.Scale : 1;
        var area = Object.RectTransform!;
        area.SetSize(Screen.Size / scale);
        if (IsOverlay)
        {
            Object.LocalScale = new(scale);
            Object.Position = new(Screen.Size * area.Pivot, 0);
        }
        else FitToCamera(Camera!, scale);
    }

    void FitToCamera(Camera camera, float scale)
    {
        var height = 2 * (camera.Orthographic ? camera.Size : Distance * MathF.Tan(camera.FieldOfView / 2 * Angles.ToRadians));
        var unit = height / Screen.Height;
        Object.LocalScale = new(scale * unit);
        var eye = camera.Object;
        var aside = new Vector3((Object.RectTransform!.Pivot - new Vector2(0.5f)) * Screen.Size * unit, 0);
        if (eye.IsInBranchOf(Object))
        {
            // If the camera is a descendant of its own canvas, move the camera instead: moving the canvas would move the camera with
            // it, and the two would never meet.
            eye.Rotation = Object.Rotation;
            eye.Position = Object.Position - Vector3.Transform(aside + Vector3.UnitZ * Distance, Object.Rotation);
        }
        else
        {
            Object.Rotation = eye.Rotation;
            Object.Position = eye.Position + Vector3.Transform(aside + Vector3.UnitZ * Distance, eye.Rotation);
        }
    }

    /// <summary>Draws a root canvas together with its nested canvases, so that canvases with equal sorting orders are drawn in hierarchy order.</summary>
    internal override void Draw(DrawList list)
    {
        if (!IsRoot || Kind == CanvasKind.Camera && !IsOverlay && list.Camera != Camera) return;
        CanvasPainter.PaintCanvas(this, list);
    }

    /// <summary>Returns the sorting position of the window at child index <paramref name="child"/>. The window may have a sorting order of its own.</summary>
    internal WindowPlace GetSortPositionOfChildWindow(int child)
    {
        var canvas = Object.Children[child].Get<Canvas>() is { OverridesSorting: true, IsEffectivelyEnabled: true } own ? own : this;
        return new(canvas.LayerIndex, canvas.SortingOrder, child + 1);
    }

    internal DrawOrder GetDrawOrder(DrawList list) => new(LayerIndex, SortingOrder, list.GetDepth(Object.Position));
}
