using System.Numerics;

namespace Engine;

/// <summary>The state of a finger or the mouse while it is above the widgets. The same object is used from the press to the release.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }
    /// <summary>Current position on the screen. All positions and distances of this class are in logical units.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>Movement since the previous event.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public double PressTime { get; internal set; }
    /// <summary>Rotation of the mouse wheel in notches. Positive values scroll up.</summary>
    public float Scroll { get; internal set; }
    /// <summary>The topmost widget under the pointer, or null.</summary>
    public SceneObject? Over { get; internal set; }
    /// <summary>The object that handled the press, or null.</summary>
    public SceneObject? Pressed { get; internal set; }
    /// <summary>The object that is being dragged, or null.</summary>
    public SceneObject? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>
    /// Whether the release may still count as a click. Set to false when the drag goes to another object than the press. Event handlers
    /// may set it to false, too.
    /// </summary>
    public bool MayClick { get; set; }
    /// <summary>Distance in logical units that the pointer must move before a drag begins. Handlers of <see cref="IDragReady"/> may change it.</summary>
    public float DragThreshold { get; set; }

    /// <summary>The object that receives the click if the pointer is released above it.</summary>
    internal SceneObject? Clickable { get; set; }
    /// <summary>The topmost widget under the pointer at the moment of the press.</summary>
    internal SceneObject? PressedOver { get; set; }
    /// <summary>Whether the finger or the mouse button is down.</summary>
    internal bool IsDown { get; set; }
    /// <summary>Whether <see cref="Pressed"/> still has to be notified of the release.</summary>
    internal bool IsHeld { get; set; }
    /// <summary>The objects that have received an enter event but no exit event yet, innermost first.</summary>
    internal List<SceneObject> Entered { get; } = [];
}
