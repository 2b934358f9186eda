using System.Numerics;

namespace Engine;

/// <summary>Fingers and keys that a program moves, in a real window or without one.</summary>
public sealed class TouchScript : IInputDevice
{
    public void Press(Vector2 position, int finger = 0) => throw new NotImplementedException();
    public void Move(Vector2 position, int finger = 0) => throw new NotImplementedException();
    public void Release(Vector2 position, int finger = 0) => throw new NotImplementedException();
    public void PressKey(Key key) => throw new NotImplementedException();
    public void Type(string text) => throw new NotImplementedException();
    public void Poll(InputReport report) => throw new NotImplementedException();

    /// <summary>Where an element's centre is on the screen.</summary>
    public static Vector2 CentreOf(SceneObject target) => throw new NotImplementedException();
}
