namespace Proj_rivo;

/// <summary>A stone that the second boss throws.</summary>
public sealed class Stone : Component
{
    public void Init(Vector3 position, int index, float angle, int damage) { }
}
