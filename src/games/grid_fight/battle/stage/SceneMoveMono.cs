namespace Proj_serka;

/// <summary>Lets a piece of scenery drift to the left and come back on the right.</summary>
public sealed class SceneMoveMono : Component
{
    const float Speed = 0.3f;

    /// <summary>Half the width of the way.</summary>
    public float moveArea = 9;

    protected override void OnFrame()
    {
        Object.Move(new(-Speed * Clock.Delta, 0, 0));
        if (Object.Position.X < -moveArea) Object.Position = Object.Position with { X = moveArea };
    }
}
