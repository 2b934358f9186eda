using System.Numerics;

namespace Engine;

/// <summary>
/// The fingers and keys of the running frame. The left mouse button is finger 0; a script's touches come
/// the same way. A press lasts at least one frame, however short it was.
/// </summary>
public static class Input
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

    /// <summary>The game hears of no new press or key. What has the screen in an <see cref="Intermission"/> hears its own.</summary>
    public static bool IsBlocked
    {
        get;
        set
        {
            if (value && !field) ReleaseAll();
            field = value;
        }
    }

    /// <summary>What fingers and keys do now isn't meant for the game.</summary>
    internal static bool IsClosed => IsBlocked && !Intermission.IsOn;

    // How the reports of the devices become the state of a frame.

    static readonly List<IInputDevice> devices = [];
    static readonly InputReport report = new();

    internal static void Add(IInputDevice device) => devices.Add(device);

    /// <summary>Makes the state of this frame out of what the devices reported since the last one.</summary>
    internal static void BeginFrame()
    {
        ForgetLastFrame();
        foreach (var device in devices) device.Poll(report);
        ApplyReport();

        var pointer = touches.FindIndex(static t => t.Id == 0);
        var phase = pointer < 0 ? TouchPhase.Still : touches[pointer].Phase;
        if (pointer >= 0) PointerPosition = touches[pointer].Position;
        WasPointerPressed = phase == TouchPhase.Began;
        WasPointerReleased = phase is TouchPhase.Ended or TouchPhase.Cancelled;
        IsPointerDown = pointer >= 0 && !WasPointerReleased;
    }

    /// <summary>Tells the components of the keys that went down; they are ready for it only after their start.</summary>
    internal static void DeliverKeys()
    {
        for (var i = 0; i < keyEvents.Count; i++)
            if (keyEvents[i] is { Change: not KeyChange.Released } down)
                HookList.RunKey(down.Key, down.Change == KeyChange.Repeated);
    }

    /// <summary>Ends every press and key of the game with the next frame; false when nothing is held.</summary>
    internal static bool ReleaseAll()
    {
        var held = heldKeys.Count > 0;
        foreach (var key in heldKeys) report.KeyUp(key);
        foreach (var touch in touches)
        {
            if (touch.IsOver) continue;
            report.Cancel(touch.Id);
            held = true;
        }
        return held;
    }

    static void ForgetLastFrame()
    {
        touches.RemoveAll(static t => t.IsOver);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Still, Delta = Vector2.Zero };
        keyEvents.Clear();
        Wheel = 0;
        TypedText = "";
    }

    /// <summary>
    /// A finger or key comes or goes only once a frame. What is reported of it after that waits for the
    /// next one, so that no press is lost between two frames.
    /// </summary>
    static void ApplyReport()
    {
        var entries = report.Entries;
        var waiting = 0;
        for (var i = 0; i < entries.Count; i++)
            if (!Apply(entries[i])) entries[waiting++] = entries[i];
        entries.RemoveRange(waiting, entries.Count - waiting);
    }

    static bool Apply(in InputReport.Entry entry)
    {
        if (IsClosed && entry.Kind is InputReport.Kind.Press or InputReport.Kind.KeyDown) return true;
        switch (entry.Kind)
        {
            case InputReport.Kind.Wheel: Wheel += entry.Position.Y; return true;
            case InputReport.Kind.Text: TypedText += entry.Text; return true;
            case InputReport.Kind.KeyDown: return ApplyKey(entry.Key, KeyChange.Pressed);
            case InputReport.Kind.KeyRepeat: return ApplyKey(entry.Key, KeyChange.Repeated);
            case InputReport.Kind.KeyUp: return ApplyKey(entry.Key, KeyChange.Released);
            default: return ApplyFinger(entry);
        }
    }

    static bool ApplyKey(Key key, KeyChange change)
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

    static bool ApplyFinger(in InputReport.Entry entry)
    {
        var at = -1;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == entry.Finger) at = i;
        if (at >= 0 && touches[at].HasTurned) return false;

        if (entry.Kind == InputReport.Kind.Press && at < 0)
            touches.Add(new(entry.Finger, TouchPhase.Began, entry.Position, Vector2.Zero));
        else if (entry.Kind == InputReport.Kind.Hover && at < 0)
            (PointerPosition, HasMouse) = (entry.Position, true);
        else if (entry.Kind != InputReport.Kind.Hover && at >= 0)
            touches[at] = Follow(touches[at], entry);
        return true;
    }

    static Touch Follow(Touch touch, in InputReport.Entry entry)
    {
        if (entry.Kind == InputReport.Kind.Cancel) return touch with { Phase = TouchPhase.Cancelled };
        var delta = touch.Delta + entry.Position - touch.Position;
        var phase = entry.Kind == InputReport.Kind.Release ? TouchPhase.Ended : delta == Vector2.Zero ? TouchPhase.Still : TouchPhase.Moved;
        return touch with { Phase = phase, Position = entry.Position, Delta = delta };
    }

    internal static void Reset()
    {
        ForgetLastFrame();
        touches.Clear();
        heldKeys.Clear();
        report.Entries.Clear();
        devices.Clear();
        PointerPosition = Vector2.Zero;
        IsPointerDown = WasPointerPressed = WasPointerReleased = HasMouse = IsBlocked = false;
    }
}
