using System.Numerics;

namespace Engine;

/// <summary>Fingers and keys that a program moves, in a real window or without one.</summary>
public sealed class ScriptedInput : IInputDevice
{
    readonly InputReport script = new();

    public void Press(Vector2 position, int finger = 0) => script.Press(finger, position);
    public void Move(Vector2 position, int finger = 0) => script.Move(finger, position);
    public void Release(Vector2 position, int finger = 0) => script.Release(finger, position);
    public void Cancel(int finger = 0) => script.Cancel(finger);
    public void Hover(Vector2 position) => script.Hover(position);
    public void Scroll(float wheel) => script.Scroll(wheel);

    public void PressKey(Key key)
    {
        HoldKey(key);
        ReleaseKey(key);
    }

    /// <summary>Again while it is held, the key repeats.</summary>
    public void HoldKey(Key key) => script.KeyDown(key);
    public void ReleaseKey(Key key) => script.KeyUp(key);
    public void Type(string text) => script.Type(text);

    public void Poll(InputReport report)
    {
        report.Entries.AddRange(script.Entries);
        script.Entries.Clear();
    }

    /// <summary>Where an element's centre, or an object of the world, is on the screen.</summary>
    public static Vector2 CentreOf(SceneObject target)
    {
        var centre = target.RectTransform is { } area ? target.ToWorld(new(area.Min + area.Size / 2, 0)) : target.Position;
        var canvas = target.GetInAncestors<Canvas>()?.Root;
        var camera = canvas == null ? Camera.Main : canvas.Kind == CanvasKind.Camera ? canvas.Camera : null;
        var screen = camera?.WorldToScreen(centre) ?? centre;
        return new(screen.X, screen.Y);
    }
}
