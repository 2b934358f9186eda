using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Reads the mouse and keyboard through Raylib. The left mouse button counts as finger 0.</summary>
sealed class WindowInput : IInputDevice, IDisposable
{
    readonly InputReport waiting = new();
    readonly ShortPressDetector? shortPresses = ShortPressDetector.CreateIfPossible();
    readonly bool[] held = new bool[WindowKeys.All.Length];
    Vector2 last = new(float.NaN);
    bool pressed, mayBeShort;

    /// <summary>
    /// Collects the input events since the last call. Must run after each check for events, because Raylib keeps only the latest ones.
    /// <paramref name="mouse"/> is the mouse position on the game's screen.
    /// </summary>
    public void CollectEvents(Vector2 mouse)
    {
        if (mouse != last)
        {
            if (pressed) waiting.Move(0, mouse);
            else waiting.Hover(mouse);
            last = mouse;
        }
        CollectMouseButton(mouse);
        if (Raylib.GetMouseWheelMove() is not 0 and var wheel) waiting.Scroll(wheel);
        CollectKeys();
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            waiting.Type(char.ConvertFromUtf32(letter));
    }

    void CollectMouseButton(Vector2 mouse)
    {
        var down = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        // Raylib misses very short presses. The detector reports every press, sometimes before Raylib does. So wait for the next call: if Raylib still
        // reports nothing, it was a short press.
        var wasShort = mayBeShort && !down && !pressed;
        mayBeShort = shortPresses?.ConsumePress() == true && !down && !pressed;
        if (down && !pressed || wasShort) waiting.Press(0, mouse);
        if (!down && pressed || wasShort) waiting.Release(0, mouse);
        pressed = down;
    }

    /// <summary>
    /// Discards the presses that the detector has reported. Called while the window is minimised: they belong to other windows, and would otherwise click in
    /// the game as soon as it is restored.
    /// </summary>
    public void DiscardShortPresses()
    {
        shortPresses?.ConsumePress();
        mayBeShort = false;
    }

    void CollectKeys()
    {
        for (var i = 0; i < held.Length; i++)
        {
            var (theirs, ours) = WindowKeys.All[i];
            var down = (bool)Raylib.IsKeyDown(theirs);
            if (down && !held[i]) waiting.ReportKeyDown(ours);
            else if (down && Raylib.IsKeyPressedRepeat(theirs)) waiting.ReportKeyDown(ours, repeated: true);
            if (!down && held[i]) waiting.ReportKeyUp(ours);
            held[i] = down;
        }
        // Raylib's key queue also contains keys that were pressed and released between two calls.
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            var at = WindowKeys.IndexOf((KeyboardKey)key);
            if (at < 0 || held[at]) continue;
            waiting.ReportKeyDown(WindowKeys.All[at].Ours);
            waiting.ReportKeyUp(WindowKeys.All[at].Ours);
        }
    }

    /// <summary>Releases all keys and cancels the press when the window loses the focus, because it won't be notified of their release.</summary>
    public void ReleaseKeysAndCancelPress()
    {
        if (pressed) waiting.CancelTouch(0);
        pressed = false;
        for (var i = 0; i < held.Length; i++)
        {
            if (held[i]) waiting.ReportKeyUp(WindowKeys.All[i].Ours);
            held[i] = false;
        }
    }

    public void Poll(InputReport report)
    {
        report.Entries.AddRange(waiting.Entries);
        waiting.Entries.Clear();
    }

    public void Dispose() => shortPresses?.Dispose();
}
