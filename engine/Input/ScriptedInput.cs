using System.Numerics;

namespace Engine;

/// <summary>Simulates touches, mouse and keys for scripts and tests, with or without a window.</summary>
public sealed class ScriptedInput : IInputDevice
{
    readonly InputReport script = new();

    public void Press(Vector2 position, int finger = 0) => script.Press(finger, position);
    public void Move(Vector2 position, int finger = 0) => script.Move(finger, position);
    public void Release(Vector2 position, int finger = 0) => script.Release(finger, position);
    public void CancelTouch(int finger = 0) => script.CancelTouch(finger);
    [KnownOutside("For scripts that use a mouse")]
    public void Hover(Vector2 position) => script.Hover(position);
    [KnownOutside("For scripts that use a mouse")]
    public void Scroll(float wheel) => script.Scroll(wheel);

    public void PressAndReleaseKey(Key key)
    {
        HoldKey(key);
        ReleaseKey(key);
    }

    /// <summary>Presses a key without releasing it. If it is already pressed, it repeats.</summary>
    public void HoldKey(Key key) => script.ReportKeyDown(key);
    public void ReleaseKey(Key key) => script.ReportKeyUp(key);
    [KnownOutside("For scripts that write text")]
    public void Type(string text) => script.Type(text);

    public void Poll(InputReport report)
    {
        report.Entries.AddRange(script.Entries);
        script.Entries.Clear();
    }

    /// <summary>Returns the screen position of a widget's centre, or of an object in the world.</summary>
    public static Vector2 GetScreenPosition(SceneObject target)
    {
        var centre = target.RectTransform is { } area ? target.ToWorld(new(area.Min + area.Size / 2, 0)) : target.Position;
        var camera = target.GetInAncestors<Canvas>() is { } canvas ? canvas.Root.ViewCamera : Camera.Main;
        var screen = camera?.WorldToScreen(centre) ?? centre;
        return new(screen.X, screen.Y);
    }
}
