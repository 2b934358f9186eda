using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The mouse and the keyboard of the window. The left button is finger 0.</summary>
sealed class WindowInput : IInputDevice
{
    static readonly (KeyboardKey Theirs, Key Ours)[] keys = [.. KeyTable()];

    readonly InputReport waiting = new();
    readonly bool[] held = new bool[keys.Length];
    Vector2 last = new(float.NaN);
    bool pressed;

    /// <summary>Takes over what happened since the window's events were last read, before it forgets.</summary>
    public void Gather(Func<Vector2, Vector2> toScreen)
    {
        var at = toScreen(Raylib.GetMousePosition());
        if (at != last)
        {
            if (pressed) waiting.Move(0, at);
            else waiting.Hover(at);
            last = at;
        }
        var down = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        if (down && !pressed) waiting.Press(0, at);
        if (!down && pressed) waiting.Release(0, at);
        pressed = down;

        if (Raylib.GetMouseWheelMove() is not 0 and var wheel) waiting.Turn(wheel);
        GatherKeys();
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            waiting.Type(char.ConvertFromUtf32(letter));
    }

    void GatherKeys()
    {
        for (var i = 0; i < keys.Length; i++)
        {
            var (theirs, ours) = keys[i];
            var down = (bool)Raylib.IsKeyDown(theirs);
            if (down && !held[i]) waiting.KeyDown(ours);
            else if (down && Raylib.IsKeyPressedRepeat(theirs)) waiting.KeyDown(ours, repeated: true);
            if (!down && held[i]) waiting.KeyUp(ours);
            held[i] = down;
        }
    }

    /// <summary>The window lost the focus: whatever was held is no longer ours.</summary>
    public void LetGo()
    {
        if (pressed) waiting.Cancel(0);
        pressed = false;
        for (var i = 0; i < keys.Length; i++)
        {
            if (held[i]) waiting.KeyUp(keys[i].Ours);
            held[i] = false;
        }
    }

    public void Poll(InputReport report)
    {
        report.Entries.AddRange(waiting.Entries);
        waiting.Entries.Clear();
    }

    static IEnumerable<(KeyboardKey, Key)> KeyTable()
    {
        for (var key = Key.D0; key <= Key.D9; key++) yield return ((KeyboardKey)key, key);
        for (var key = Key.A; key <= Key.Z; key++) yield return ((KeyboardKey)key, key);
        for (var i = 0; i < 12; i++) yield return (KeyboardKey.F1 + i, Key.F1 + i);
        (KeyboardKey, Key)[] others =
        [
            (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Space, Key.Space),
            (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Back, Key.Back),
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
            (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
        ];
        foreach (var pair in others) yield return pair;
    }
}
