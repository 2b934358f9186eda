using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The mouse and the keyboard of the window. The left button is finger 0.</summary>
sealed class WindowInput : IInputDevice, IDisposable
{
    readonly InputReport waiting = new();
    readonly ShortPressDetector? quickPresses = ShortPressDetector.TryOpen();
    readonly bool[] held = new bool[WindowKeys.All.Length];
    Vector2 last = new(float.NaN);
    bool pressed, mayBeQuick;

    /// <summary>Takes over what happened since the window's events were last read, before it forgets. The mouse is at a place of the screen.</summary>
    public void Gather(Vector2 mouse)
    {
        if (mouse != last)
        {
            if (pressed) waiting.Move(0, mouse);
            else waiting.Hover(mouse);
            last = mouse;
        }
        GatherButton(mouse);
        if (Raylib.GetMouseWheelMove() is not 0 and var wheel) waiting.Scroll(wheel);
        GatherKeys();
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            waiting.Type(char.ConvertFromUtf32(letter));
    }

    void GatherButton(Vector2 mouse)
    {
        var down = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        // Of an ordinary press, too, the server may tell before the window does: then the next reading shows it.
        var wasQuick = mayBeQuick && !down && !pressed;
        mayBeQuick = quickPresses?.ConsumePress() == true && !down && !pressed && Raylib.IsCursorOnScreen();
        if (down && !pressed || wasQuick) waiting.Press(0, mouse);
        if (!down && pressed || wasQuick) waiting.Release(0, mouse);
        pressed = down;
    }

    void GatherKeys()
    {
        for (var i = 0; i < held.Length; i++)
        {
            var (theirs, ours) = WindowKeys.All[i];
            var down = (bool)Raylib.IsKeyDown(theirs);
            if (down && !held[i]) waiting.KeyDown(ours);
            else if (down && Raylib.IsKeyPressedRepeat(theirs)) waiting.KeyDown(ours, repeated: true);
            if (!down && held[i]) waiting.KeyUp(ours);
            held[i] = down;
        }
        // The queue also knows the keys that were let go at once.
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            var at = WindowKeys.IndexOf((KeyboardKey)key);
            if (at < 0 || held[at]) continue;
            waiting.KeyDown(WindowKeys.All[at].Ours);
            waiting.KeyUp(WindowKeys.All[at].Ours);
        }
    }

    /// <summary>The window lost the focus: whatever was held is no longer ours.</summary>
    public void ReleaseAll()
    {
        if (pressed) waiting.Cancel(0);
        pressed = false;
        for (var i = 0; i < held.Length; i++)
        {
            if (held[i]) waiting.KeyUp(WindowKeys.All[i].Ours);
            held[i] = false;
        }
    }

    public void Poll(InputReport report)
    {
        report.Entries.AddRange(waiting.Entries);
        waiting.Entries.Clear();
    }

    public void Dispose() => quickPresses?.Dispose();
}
