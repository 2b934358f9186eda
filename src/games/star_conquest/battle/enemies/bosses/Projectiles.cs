namespace Proj_rivo;

/// <summary>The copies of one projectile of a boss. After landing, they are used again.</summary>
sealed class Projectiles(SceneObject template, SceneObject parent)
{
    readonly Queue<SceneObject> idle = [];

    /// <summary>Throws one in an arc.</summary>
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
        }, 0, true);
    }
}
