namespace Proj_rivo;

/// <summary>Flies in an arc and tells when it has arrived.</summary>
public sealed class Bullet : Component
{
    public void Init(Vector3 start, Vector3 end, float arcHeight, float flightTime, Action? onArrive, float angle, bool faceTarget) { }
}
