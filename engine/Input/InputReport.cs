using System.Numerics;

namespace Engine;

/// <summary>Where presses and keys come from: the window, or a script. Several may be there at once.</summary>
public interface IInputDevice
{
    /// <summary>Reports everything that happened since the last call.</summary>
    void Poll(InputReport report);
}

/// <summary>What devices tell about the time since the last frame, in the order in which it happened.</summary>
public sealed class InputReport
{
    internal enum Kind { Press, Move, Release, Cancel, Hover, Wheel, KeyDown, KeyRepeat, KeyUp, Text }

    internal readonly record struct Entry(Kind Kind, int Finger = 0, Vector2 Position = default, Key Key = default, string Text = "");

    internal List<Entry> Entries { get; } = [];

    public void Press(int finger, Vector2 position) => Entries.Add(new(Kind.Press, finger, position));
    public void Move(int finger, Vector2 position) => Entries.Add(new(Kind.Move, finger, position));
    public void Release(int finger, Vector2 position) => Entries.Add(new(Kind.Release, finger, position));
    /// <summary>The system took the finger away, as when the window loses the focus: nothing counts as clicked.</summary>
    public void Cancel(int finger) => Entries.Add(new(Kind.Cancel, finger));
    /// <summary>The mouse without a press. Only tell it when it moved, or it fights with other devices.</summary>
    public void Hover(Vector2 position) => Entries.Add(new(Kind.Hover, 0, position));
    public void Scroll(float wheel) => Entries.Add(new(Kind.Wheel, 0, new(0, wheel)));
    public void KeyDown(Key key, bool repeated = false) => Entries.Add(new(repeated ? Kind.KeyRepeat : Kind.KeyDown, Key: key));
    public void KeyUp(Key key) => Entries.Add(new(Kind.KeyUp, Key: key));
    public void Type(string text) => Entries.Add(new(Kind.Text, Text: text));
}
