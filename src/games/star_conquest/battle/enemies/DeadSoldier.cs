namespace Proj_rivo;

/// <summary>A soldier that the last boss calls out of the ground.</summary>
public sealed class DeadSoldier
{
    public void Init(SceneObject soldier, Vector3 start, StarEntity target, int amount) { }
    public void Move() { }
}
