namespace Proj_rivo;

/// <summary>Rotates an object by the same step in every frame.</summary>
[KnownOutside("For templates of other games.")]
public sealed class RotateAxisOfSelf : Component
{
    public float RotateSpeed;
    /// <summary>The axis in the template. Once the object exists, the rotation that is added in every frame.</summary>
    public Vector3 RotateAxis;

    protected override void OnCreated() => InitInfo(RotateSpeed, RotateAxis);

    /// <summary>Calculates the rotation per frame from the length of the current frame. It stays the same if the frame rate changes later.</summary>
    public void InitInfo(float speed, Vector3 axis) => RotateAxis = axis * Clock.Delta * speed;

    protected override void OnFrame() => Object.Rotate(RotateAxis);
}
