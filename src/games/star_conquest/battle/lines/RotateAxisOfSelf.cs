namespace Proj_rivo;

/// <summary>Spins an object by the same step every frame.</summary>
public sealed class RotateAxisOfSelf : Component
{
    public float RotateSpeed;
    public Vector3 RotateAxis;

    protected override void OnCreated() => InitInfo(RotateSpeed, RotateAxis);

    /// <summary>The step is worked out from the length of the running frame.</summary>
    public void InitInfo(float speed, Vector3 axis) => RotateAxis = axis * Clock.Delta * speed;

    protected override void OnFrame() => Object.Rotate(RotateAxis);
}
