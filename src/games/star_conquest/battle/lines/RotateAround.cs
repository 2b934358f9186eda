namespace Proj_rivo;

/// <summary>Moves an object in a circle around another one, and keeps it from tilting to the side.</summary>
[KnownOutside("For templates of other games.")]
public sealed class RotateAround : Component
{
    public SceneObject? centerObj, roateObj;
    public Vector3 v3;
    /// <summary>Speed in degrees per second.</summary>
    public float speed = 10;

    protected override void OnFrame()
    {
        if (centerObj == null || roateObj == null) return;
        roateObj.RotateAround(centerObj.Position, v3, speed * Clock.Delta);
        roateObj.Rotation = roateObj.Rotation with { Z = 0 };
    }
}
