namespace Proj_rivo;

/// <summary>A pool with the copies of one projectile of a boss. They are reused after landing.</summary>
sealed class Projectiles(SceneObject template, SceneObject parent)
{
    readonly Queue<SceneObject> idle = [];

    /// <summary>Throws a projectile in an arc.</summary>
    /// <param name="height">How high the arc rises above the straight way.</param>
    /// <param name="onLanded">Called with the place where the projectile has landed.</param>
    public void Throw(Vector3 from, Vector3 to, float height, float seconds, Action<Vector3> onLanded)
    {
        if (!idle.TryDequeue(out var projectile)) projectile = template.Clone(parent);
        projectile.SetActive(true);
        projectile.GetOrAdd<Bullet>().Init(from, to, height, seconds, () =>
        {
            projectile.SetActive(false);
            idle.Enqueue(projectile);
            onLanded(projectile.Position);
        }, angle: 0, faceTarget: true);
    }
}
