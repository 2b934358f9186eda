using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>The keys that games ask for; letters and digits have the number of their character.</summary>
public enum Key
{
    None, Enter = 10, Tab = 9, Backspace = 8, Escape = 27, Space = 32,
    D0 = 48, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Delete = 127, Left = 256, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control, Alt, Back,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>
/// The fingers and keys of the running frame. The left mouse button is finger 0; a script's touches come
/// the same way. A press lasts at least one frame, however short it was.
/// </summary>
public static partial class Input
{
    /// <summary>Ended touches are seen for one frame.</summary>
    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>The mouse, or the first finger's last place.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool IsPointerDown { get; private set; }
    public static bool WasPointerPressed { get; private set; }
    public static bool WasPointerReleased { get; private set; }
    public static float Wheel { get; private set; }
    /// <summary>What was typed since the last frame.</summary>
    public static string TypedText { get; private set; } = "";
    public static bool IsKeyDown(Key key) => throw new NotImplementedException();
    public static bool WasKeyPressed(Key key) => throw new NotImplementedException();

    static readonly List<Touch> touches = [];

    /// <summary>Makes the state of this frame out of what the devices reported since the last one.</summary>
    internal static void BeginFrame() { }
    internal static void Reset() { }
}

/// <summary>Where presses and keys come from: the window, or a script. Both may be there at once.</summary>
public interface IInputDevice
{
    /// <summary>Reports everything that happened since the last call through <see cref="InputReport"/>.</summary>
    void Poll(InputReport report);
}

/// <summary>What a device tells about the time since the last frame, in the order in which it happened.</summary>
public sealed partial class InputReport
{
    public void Press(int finger, Vector2 position) => throw new NotImplementedException();
    public void Move(int finger, Vector2 position) => throw new NotImplementedException();
    public void Release(int finger, Vector2 position) => throw new NotImplementedException();
    /// <summary>The mouse without a press.</summary>
    public void Hover(Vector2 position) => throw new NotImplementedException();
    public void Turn(float wheel) => throw new NotImplementedException();
    public void KeyDown(Key key, bool repeated = false) => throw new NotImplementedException();
    public void KeyUp(Key key) => throw new NotImplementedException();
    public void Type(string text) => throw new NotImplementedException();
}
