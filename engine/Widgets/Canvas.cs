namespace Engine;

public enum CanvasKind
{
    /// <summary>Seen by a camera, sorted together with everything that camera sees.</summary>
    Camera,
    /// <summary>Above all cameras.</summary>
    Overlay,
}

/// <summary>
/// Draws the graphics below it. A nested canvas with an order of its own is drawn by that, as if it stood
/// beside its parent; it takes presses only with a <see cref="HitTester"/> of its own.
/// </summary>
public sealed partial class Canvas : Renderer
{
    internal override void Draw(DrawList list) => throw new NotImplementedException();
    public CanvasKind Kind { get; set; }
    /// <summary>The camera of a root canvas of kind <see cref="CanvasKind.Camera"/>.</summary>
    public Camera? Camera { get; set; }
    /// <summary>For nested canvases: use the own layer and order.</summary>
    public bool OverridesSorting { get; set; }
    /// <summary>The topmost canvas above this one, or itself.</summary>
    public Canvas Root => throw new NotImplementedException();
}

/// <summary>Lets a canvas take presses.</summary>
public sealed class HitTester : Component
{
}

/// <summary>Fits a root canvas to the screen: its size is the screen's divided by the scale.</summary>
public sealed partial class CanvasScaler : Component
{
    public System.Numerics.Vector2 Reference { get; set; } = new(Screen.DesignWidth, Screen.DesignHeight);
    /// <summary>0 follows the screen's width, 1 its height.</summary>
    public float Match { get; set; }
}

/// <summary>Fades and disables a whole branch of widgets.</summary>
public sealed partial class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    /// <summary>When off, no selectable of the branch reacts.</summary>
    public bool IsInteractable { get; set; } = true;
    /// <summary>When off, presses pass through the branch.</summary>
    public bool BlocksTouches { get; set; } = true;
}
