namespace Proj_rivo;

/// <summary>A stone that <see cref="RockBoss"/> throws. It harms the first tower that it hits.</summary>
public sealed class Stone : Component, ITrigger
{
    const string TowerTag = Constant.Tags.Tag9, WallTag = "wall";
    /// <summary>
    /// The camp that counts as the attacker for all stones, whichever boss throws them. No tower belongs to it, so every hit is shown as an enemy's.
    /// </summary>
    const int HitCamp = 5;
    const int HitSound = 3212, HitEffect = 306;
    const float Speed = 1.8f, Distance = 0.3f, LifeTime = 3, BetweenStones = 30, SpinSpeed = 5;
    static readonly Vector3 spawnOffset = new(0, 0.1f, 0);

    int damage;

    public void Init(Vector3 position, int index, float angle, int damage)
    {
        this.damage = damage;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle + index * BetweenStones));
        var direction = new Vector3(sin, 0, cos);
        Object.Position = position + direction * Distance + spawnOffset;
        Object.SetActive(true);
        if (Get<Body>() is { } body) (body.Velocity, body.AngularVelocity) = (direction * Speed, RandomSpin());
        Object.Destroy(LifeTime);

        static Vector3 RandomSpin() => new Vector3(Any(), Any(), Any()) * SpinSpeed;
        static float Any() => Utils.Random(-1f, 1f);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!IsAlive) return;
        if (other.Object.Tag == TowerTag)
        {
            // Stones only hit towers of the player and neutral ones. They fly past the towers of other camps.
            if (LevelControl.I.GetStarEntity(other.Object) is not { IsComputers: false } star) return;
            star.HurtAndShowHit(HitCamp, damage);
        }
        else if (other.Object.Tag != WallTag) return;
        GameModule.PlaySound(HitSound);
        GameModule.Effect.Show(HitEffect, other.Object.Position);
        Object.Destroy();
    }

    public void OnTriggerExit(Collider other) { }
}
