/*
 * A routine takes fireballs from a pool at even intervals, and each one gets a random tower as its
 * target once it has spawned. Bullet then moves it along an arc, and its arrival callback recycles
 * the ball before it heals or hurts the tower. The list of flying balls links these steps: a ball
 * enters it on spawning and leaves it on recycling, so Stop can clear the air.
 */
using System.Collections;

namespace Proj_rivo;

/// <summary>
/// The fireballs of the fire tool. They fly from its button to random towers, heal the player's towers, and damage all others. A tower that loses its last
/// soldier this way becomes neutral.
/// </summary>
sealed class FireRain
{
    const int FlySound = 3121, HitSound = 3122, HealEffect = 404;
    const string PoolName = "bulletPool", FireBall = "Effect/Scene/rivo_effect_hyq";
    const int PoolSize = 300;
    const float PoolTime = 10, StartDepth = 5, ArcHeight = 1.5f, Speed = 10, ShortestFlight = 1.2f, RoofHeight = 0.2f, BurnTime = 2, HitShake = 0.4f;

    readonly NormalPool pool = new();
    readonly List<SceneObject> flying = [];
    readonly List<StarEntity> targets = [];
    Routine? routine;
    /// <summary>
    /// Read when a ball lands, not when it is thrown, so another call of BeginOnRandomTowers also
    /// changes the balls already in the air.
    /// </summary>
    int damage, healing;

    public FireRain() => pool.CreateObjectPool(PoolName, PoolSize, PoolTime, null, false);

    /// <summary>Throws `count` fireballs within `seconds`.</summary>
    /// <param name="button">The button from which they seem to come.</param>
    public void BeginOnRandomTowers(int count, float seconds, int damage, int healing, SceneObject? button)
    {
        (this.damage, this.healing) = (damage, healing);
        routine = UpdateManager.Instance.StartRoutine(ThrowFireballsAtRandomTowers(count, seconds, GetButtonWorldPoint(button)));
    }

    static Vector3 GetButtonWorldPoint(SceneObject? button)
    {
        if (GameControl.I.GameCamera is not { } camera || button is not { IsAlive: true }) return default;
        return camera.ScreenToWorld(GameModule.UI.UICamera.WorldToScreen(button.Position) with { Z = StartDepth });
    }

    IEnumerator ThrowFireballsAtRandomTowers(int count, float seconds, Vector3 start)
    {
        for (var i = 0; i < count && LevelControl.I.PlaySate is not (Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat); i++)
        {
            pool.Spawn(FireBall, ball => ThrowFireballAtRandomTower(ball, start));
            // With 10 balls in 5 seconds, one follows every 0.5 s. A count of 0 never gets to this
            // division.
            yield return Wait.Seconds(seconds / count);
        }
    }

    void ThrowFireballAtRandomTower(SceneObject ball, Vector3 start)
    {
        targets.Clear();
        foreach (var star in LevelControl.I.Stars)
            if (star.StarObj != null) targets.Add(star);
        flying.Add(ball);
        if (targets.Count == 0)
        {
            RecycleFireball(ball);
            return;
        }
        var target = RandomHelper.Random(targets);
        ball.SetParent(GameControl.I.SceneRoot?.GameScene);
        ball.SetActive(true);
        GameModule.PlaySound(FlySound);
        var end = target.StartPos + Vector3.UnitY * RoofHeight;
        // A distance of 8 takes 8 / 10 + 1.2 = 2 seconds.
        ball.GetOrAdd<Bullet>().Init(start, end, ArcHeight, Vector3.Distance(start, end) / Speed + ShortestFlight, () =>
        {
            RecycleFireball(ball);
            if (target.IsActive) HealOrHurtTower(target);
        }, 0, true);
    }

    void HealOrHurtTower(StarEntity star)
    {
        // The owner at the moment of landing counts, so a tower that the player captured during
        // the flight is healed.
        if (star.IsPlayers)
        {
            star.Reinforce(healing);
            GameModule.Effect.Show(HealEffect, star.StartPos);
            GameModule.PlaySound(AudioDefine.game_support_recover);
            return;
        }
        star.HurtOrNeutralise(damage);
        GameModule.PlaySound(HitSound);
        GameControl.I.ShakeCamera(HitShake);
        SkillControl.ShowEffectTemporarily(star.boom, BurnTime);
    }

    void RecycleFireball(SceneObject ball)
    {
        // Must happen even if the ball has been destroyed, because the loop in Stop runs until the
        // list is empty.
        flying.Remove(ball);
        if (ball.IsAlive) pool.UnSpawn(ball);
    }

    /// <summary>Removes all fireballs in the air.</summary>
    public void Stop()
    {
        routine?.Stop();
        while (flying.Count > 0) RecycleFireball(flying[^1]);
    }

    public void Dispose() => pool.DestroyObjectPool();
}
