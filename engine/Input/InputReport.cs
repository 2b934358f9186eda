using System.Numerics;

namespace Engine;

/// <summary>A source of input, such as the window or a script. Several can be used at the same time.</summary>
public interface IInputDevice
{
    /// <summary>Adds all events since the last call to the report.</summary>
    void Poll(InputReport report);
}

/// <summary>The input events since the last frame, in chronological order.</summary>
public sealed class InputReport
{
    internal enum Kind { Press, Move, Release, Cancel, Hover, Wheel, KeyDown, KeyRepeat, KeyUp, Text }

    internal readonly record struct Entry(Kind Kind, int Finger = 0, Vector2 Position = default, Key Key = default, string Text = "");

    internal List<Entry> Entries { get; } = [];

    public void Press(int finger, Vector2 position) => Entries.Add(new(Kind.Press, finger, position));
    public void Move(int finger, Vector2 position) => Entries.Add(new(Kind.Move, finger, position));
    public void Release(int finger, Vector2 position) => Entries.Add(new(Kind.Release, finger, position));
    /// <summary>Ends a touch without a click, for example because the window has lost the focus.</summary>
    public void CancelTouch(int finger) => Entries.Add(new(Kind.Cancel, finger));
    /// <summary>Moves the mouse without a press. Call it only when the mouse has really moved: otherwise it overrides the position of other devices.</summary>
    public void Hover(Vector2 position) => Entries.Add(new(Kind.Hover, 0, position));
    public void Scroll(float wheel) => Entries.Add(new(Kind.Wheel, 0, new(0, wheel)));
    public void ReportKeyDown(Key key, bool repeated = false) => Entries.Add(new(repeated ? Kind.KeyRepeat : Kind.KeyDown, Key: key));
    public void ReportKeyUp(Key key) => Entries.Add(new(Kind.KeyUp, Key: key));
    public void Type(string text) => Entries.Add(new(Kind.Text, Text: text));
}
