using System.Numerics;

namespace Engine;

/// <summary>One finger (or the mouse) on its way over the widgets. The same object from press to release.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }
    /// <summary>Logical screen units, as everything here.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>The way since the last report.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public double PressTime { get; internal set; }
    public float Scroll { get; internal set; }
    /// <summary>What is under the pointer now.</summary>
    public SceneObject? Over { get; internal set; }
    /// <summary>Who took the press.</summary>
    public SceneObject? Pressed { get; internal set; }
    /// <summary>Who is being dragged.</summary>
    public SceneObject? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>
    /// Whether the press may still end as a click. A drag that goes to another element than the press clears
    /// it; any handler may.
    /// </summary>
    public bool MayClick { get; set; }
    /// <summary>How far the pointer moves before a drag begins; see <see cref="IDragReady"/>.</summary>
    public float DragThreshold { get; set; }

    /// <summary>Who gets the click, if the pointer is released over it.</summary>
    internal SceneObject? Clickable { get; set; }
    /// <summary>What lay under the press.</summary>
    internal SceneObject? PressedOver { get; set; }
    internal bool IsDown { get; set; }
    /// <summary>Who took the press hasn't been told of the release yet.</summary>
    internal bool IsHeld { get; set; }
    /// <summary>All who were told that the pointer came, the innermost first.</summary>
    internal List<SceneObject> Entered { get; } = [];
}
