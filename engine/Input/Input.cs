using System.Numerics;

namespace Engine;

/// <summary>
/// The fingers and keys of the running frame. The left mouse button is finger 0; a script's touches come
/// the same way. A press lasts at least one frame, however short it was.
/// </summary>
public static partial class Input
{
    static readonly List<Touch> touches = [];
    static readonly List<KeyEvent> keyEvents = [];
    static readonly HashSet<Key> heldKeys = [];

    /// <summary>In the order in which they came. Ended touches are seen for one frame.</summary>
    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>The mouse, or the first finger's last place.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool IsPointerDown { get; private set; }
    /// <summary>The pointer has moved without a press, which no finger can do.</summary>
    public static bool HasMouse { get; private set; }
    public static bool WasPointerPressed { get; private set; }
    public static bool WasPointerReleased { get; private set; }
    /// <summary>Notches since the last frame, away from the player counted up.</summary>
    public static float Wheel { get; private set; }
    /// <summary>What was typed since the last frame.</summary>
    public static string TypedText { get; private set; } = "";
    /// <summary>What happened to the keys since the last frame, in order.</summary>
    public static IReadOnlyList<KeyEvent> KeyEvents => keyEvents;

    public static bool IsKeyDown(Key key) => heldKeys.Contains(key);
    public static bool WasKeyPressed(Key key) => keyEvents.Contains(new(key, KeyChange.Pressed));
    public static bool WasKeyReleased(Key key) => keyEvents.Contains(new(key, KeyChange.Released));
}
