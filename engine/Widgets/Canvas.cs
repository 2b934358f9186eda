using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>Fills the view of a camera, sorted together with everything that camera sees.</summary>
    Camera,
    /// <summary>Above all cameras.</summary>
    Overlay,
    /// <summary>Stands in the world as it is, like a label over a tower.</summary>
    World,
}

/// <summary>
/// Draws the graphics below it. A nested canvas with an order of its own is drawn by that, as if it stood
/// beside its parent; it takes presses only with a <see cref="HitTester"/> of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    static readonly List<Canvas> all = [];

    public CanvasKind Kind { get; set; }
    /// <summary>The camera of a root canvas of kind <see cref="CanvasKind.Camera"/>; without one it lies above all cameras.</summary>
    public Camera? Camera { get; set; }
    /// <summary>How far in front of its camera the canvas stands.</summary>
    public float Distance { get; set; } = 100;
    /// <summary>For nested canvases: use the own layer and order.</summary>
    public bool OverridesSorting { get; set; }
    /// <summary>Each child is a window: a later one lies above all that belongs to an earlier one, whatever its order.</summary>
    public bool HoldsWindows { get; set; }

    /// <summary>The topmost canvas above this one, or itself.</summary>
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
    /// <summary>Through which the canvas is seen; none above all cameras.</summary>
    internal Camera? ViewCamera => IsOverlay ? null : Kind == CanvasKind.World ? Camera ?? Camera.Main : Camera;

    /// <summary>Through which a widget is seen.</summary>
    internal static Camera? CameraOf(SceneObject target) => target.GetInAncestors<Canvas>()?.Root.ViewCamera;

    /// <summary>Every canvas, the oldest first.</summary>
    internal static List<Canvas> All => all;

    internal override void OnAttached()
    {
        base.OnAttached();
        all.Add(this);
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    protected override void OnCreated() => Fit();

    internal static void FitAll()
    {
        for (var i = all.Count - 1; i >= 0; i--)
            if (!all[i].IsAlive) all.RemoveAt(i);
            else if (all[i].IsEffectivelyEnabled) all[i].Fit();
    }

    /// <summary>Gives a root canvas the size of the screen, in its own units, and its place.</summary>
    internal void Fit()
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
        else FitInto(Camera!, scale);
    }

    void FitInto(Camera camera, float scale)
    {
        var height = 2 * (camera.Orthographic ? camera.Size : Distance * MathF.Tan(camera.FieldOfView / 2 * Angles.ToRadians));
        var unit = height / Screen.Height;
        Object.LocalScale = new(scale * unit);
        var eye = camera.Object;
        var aside = new Vector3((Object.RectTransform!.Pivot - new Vector2(0.5f)) * Screen.Size * unit, 0);
        if (IsAbove(eye))
        {
            // A camera that hangs below its own canvas follows it, not the other way round.
            eye.Rotation = Object.Rotation;
            eye.Position = Object.Position - Vector3.Transform(aside + Vector3.UnitZ * Distance, Object.Rotation);
        }
        else
        {
            Object.Rotation = eye.Rotation;
            Object.Position = eye.Position + Vector3.Transform(aside + Vector3.UnitZ * Distance, eye.Rotation);
        }
    }

    bool IsAbove(SceneObject target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at == Object) return true;
        return false;
    }

    /// <summary>A root draws the canvases below it too, so that equal orders follow the tree.</summary>
    internal override void Draw(DrawList list)
    {
        if (!IsRoot || Kind == CanvasKind.Camera && !IsOverlay && list.Camera != Camera) return;
        CanvasPainter.Paint(this, list);
    }

    /// <summary>The place of a child that is a window; it may have an order of its own.</summary>
    internal WindowPlace PlaceOf(int child)
    {
        var canvas = Object.Children[child].Get<Canvas>() is { OverridesSorting: true, IsEffectivelyEnabled: true } own ? own : this;
        return new(canvas.LayerIndex, canvas.SortingOrder, child + 1);
    }

    internal DrawOrder OrderIn(DrawList list) => new(LayerIndex, SortingOrder, list.GetDepth(Object.Position));
}
