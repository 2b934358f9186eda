using System.Numerics;

namespace Engine;

/// <summary>
/// The state of touches, mouse and keys in the current frame. The left mouse button counts as finger 0. Simulated input of scripts is
/// treated like real input. Even the shortest press lasts for at least one frame.
/// </summary>
public static class Input
{
    static readonly List<Touch> touches = [];
    static readonly List<KeyEvent> keyEvents = [];
    static readonly HashSet<Key> heldKeys = [];

    /// <summary>All touches, in the order in which they began. Ended ones remain in the list for one frame.</summary>
    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>Position of the mouse, or the last position of the first finger.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool IsPointerDown { get; private set; }
    /// <summary>Whether the player uses a mouse: the pointer has moved without a press, which is impossible with a finger.</summary>
    public static bool HasMouse { get; private set; }
    public static bool WasPointerPressed { get; private set; }
    public static bool WasPointerReleased { get; private set; }
    /// <summary>Rotation of the mouse wheel since the last frame, in notches. Positive values scroll up.</summary>
    public static float Wheel { get; private set; }
    /// <summary>The text that was typed since the last frame.</summary>
    public static string TypedText { get; private set; } = "";
    /// <summary>The keys that were pressed, repeated or released since the last frame, in this order.</summary>
    public static IReadOnlyList<KeyEvent> KeyEvents => keyEvents;

    public static bool IsKeyDown(Key key) => heldKeys.Contains(key);
    public static bool WasKeyPressedThisFrame(Key key) => keyEvents.Contains(new(key, KeyChange.Pressed));

    /// <summary>Whether several fingers count. Otherwise a finger is ignored as long as another one touches the screen.</summary>
    public static bool IsMultiTouchEnabled { get; set; } = true;

    /// <summary>
    /// Whether the game ignores new presses, keys and typed text. They are dropped, not delivered later. Has no effect during an
    /// <see cref="Intermission"/>, such as a video, which always receives them.
    /// </summary>
    public static bool IsBlocked
    {
        get;
        set
        {
            if (value && !field) TryReleaseAll();
            field = value;
            if (!IsIgnored) return;
            // A handler may block the input in the middle of a frame. Later handlers must not receive the rest of it.
            keyEvents.Clear();
            TypedText = "";
        }
    }

    /// <summary>Whether input is ignored at the moment.</summary>
    internal static bool IsIgnored => IsBlocked && !Intermission.IsOn;

    // Conversion of the devices' reports into the state of a frame

    static readonly List<IInputDevice> devices = [];
    static readonly InputReport report = new();

    internal static void AddDevice(IInputDevice device) => devices.Add(device);

    /// <summary>Updates the input state with everything that the devices have reported since the last frame.</summary>
    internal static void BeginFrame()
    {
        ClearLastFrame();
        foreach (var device in devices) device.Poll(report);
        ApplyReport();

        var pointer = touches.FindIndex(static t => t.Id == 0);
        var phase = pointer < 0 ? TouchPhase.Still : touches[pointer].Phase;
        if (pointer >= 0) PointerPosition = touches[pointer].Position;
        WasPointerPressed = phase == TouchPhase.Began;
        WasPointerReleased = phase is TouchPhase.Ended or TouchPhase.Cancelled;
        IsPointerDown = pointer >= 0 && !WasPointerReleased;
    }

    /// <summary>Notifies the components of pressed keys. Called after the components' OnStart, so that new ones are ready for input.</summary>
    internal static void DeliverKeyPresses()
    {
        for (var i = 0; i < keyEvents.Count; i++)
            if (keyEvents[i] is { Change: not KeyChange.Released } down)
                HookList.RunKeyHooks(down.Key, down.Change == KeyChange.Repeated);
    }

    /// <summary>Releases all keys and cancels all touches in the next frame. Returns false if there are none.</summary>
    internal static bool TryReleaseAll()
    {
        var held = heldKeys.Count > 0;
        foreach (var key in heldKeys) report.ReportKeyUp(key);
        foreach (var touch in touches)
        {
            if (touch.IsOver) continue;
            report.CancelTouch(touch.Id);
            held = true;
        }
        return held;
    }

    static void ClearLastFrame()
    {
        touches.RemoveAll(static t => t.IsOver);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Still, Delta = Vector2.Zero };
        keyEvents.Clear();
        Wheel = 0;
        TypedText = "";
    }

    /// <summary>
    /// Applies the reported events. Each finger or key can be pressed or released only once per frame. Its later events wait for the
    /// next frame, so that a press and its release between two frames aren't lost.
    /// </summary>
    static void ApplyReport()
    {
        var entries = report.Entries;
        var waiting = 0;
        for (var i = 0; i < entries.Count; i++)
            if (!TryApplyEvent(entries[i])) entries[waiting++] = entries[i];
        entries.RemoveRange(waiting, entries.Count - waiting);
    }

    static bool TryApplyEvent(in InputReport.Entry entry)
    {
        if (IsIgnored && entry.Kind is InputReport.Kind.Press or InputReport.Kind.KeyDown or InputReport.Kind.Text) return true;
        switch (entry.Kind)
        {
            case InputReport.Kind.Wheel: Wheel += entry.Position.Y; return true;
            case InputReport.Kind.Text: TypedText += entry.Text; return true;
            case InputReport.Kind.KeyDown: return TryApplyKey(entry.Key, KeyChange.Pressed);
            case InputReport.Kind.KeyRepeat: return TryApplyKey(entry.Key, KeyChange.Repeated);
            case InputReport.Kind.KeyUp: return TryApplyKey(entry.Key, KeyChange.Released);
            default: return TryApplyFinger(entry);
        }
    }

    static bool TryApplyKey(Key key, KeyChange change)
    {
        foreach (var earlier in keyEvents)
            if (earlier.Key == key && earlier.Change != KeyChange.Repeated) return false;
        if (change == KeyChange.Pressed && heldKeys.Contains(key)) change = KeyChange.Repeated;
        var isNews = change switch
        {
            KeyChange.Pressed => heldKeys.Add(key),
            KeyChange.Released => heldKeys.Remove(key),
            _ => heldKeys.Contains(key),
        };
        if (isNews) keyEvents.Add(new(key, change));
        return true;
    }

    static bool TryApplyFinger(in InputReport.Entry entry)
    {
        var at = -1;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == entry.Finger) at = i;
        if (at >= 0 && touches[at].HasBegunOrEnded) return false;

        if (entry.Kind == InputReport.Kind.Press && at < 0 && !IsMultiTouchEnabled && touches.Exists(static touch => !touch.IsOver)) return true;
        if (entry.Kind == InputReport.Kind.Press && at < 0)
            touches.Add(new(entry.Finger, TouchPhase.Began, entry.Position, Vector2.Zero));
        else if (entry.Kind == InputReport.Kind.Hover && at < 0)
            (PointerPosition, HasMouse) = (entry.Position, true);
        else if (entry.Kind != InputReport.Kind.Hover && at >= 0)
            touches[at] = GetUpdatedTouch(touches[at], entry);
        return true;
    }

    static Touch GetUpdatedTouch(Touch touch, in InputReport.Entry entry)
    {
        if (entry.Kind == InputReport.Kind.Cancel) return touch with { Phase = TouchPhase.Cancelled };
        var delta = touch.Delta + entry.Position - touch.Position;
        var phase = entry.Kind == InputReport.Kind.Release ? TouchPhase.Ended : delta == Vector2.Zero ? TouchPhase.Still : TouchPhase.Moved;
        return touch with { Phase = phase, Position = entry.Position, Delta = delta };
    }

    internal static void Reset()
    {
        ClearLastFrame();
        touches.Clear();
        heldKeys.Clear();
        report.Entries.Clear();
        devices.Clear();
        PointerPosition = Vector2.Zero;
        IsPointerDown = WasPointerPressed = WasPointerReleased = HasMouse = IsBlocked = false;
        IsMultiTouchEnabled = true;
    }
}
