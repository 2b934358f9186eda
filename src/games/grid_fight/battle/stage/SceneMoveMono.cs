namespace Proj_serka;

/// <summary>Moves a part of the scenery slowly to the left. When it has left the field, it starts again on the right.</summary>
public sealed class SceneMoveMono : Component
{
    const float Speed = 0.3f;

    /// <summary>Distance from the middle at which the object jumps to the other side, in world units.</summary>
    public float moveArea = 9;

    protected override void OnFrame()
    {
        Object.Move(new(-Speed * Clock.Delta, 0, 0));
        if (Object.Position.X < -moveArea) Object.Position = Object.Position with { X = moveArea };
    }
}
