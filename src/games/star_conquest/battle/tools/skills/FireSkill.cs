/*
 * Begin creates the pool on first use and starts a routine that spawns one fireball after another,
 * spread over the tool's Duration. Each ball picks its tower when it is thrown, but whether it
 * heals or hurts is decided when it lands, by who owns the tower then. The list of flying balls
 * connects these steps: a ball enters it at the throw and leaves it on landing, so that Clear can
 * take back those still in the air.
 */
using System.Collections;
using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>
/// Throws fireballs, which fly from the tool's button to random towers, heal the player's towers, and damage all others. A tower that loses its last soldier
/// this way becomes neutral.
/// </summary>
sealed class FireSkill(Tool tool) : Skill(tool)
{
    const int FlySound = 3121, HitSound = 3122, HealEffect = 404;
    const string PoolName = "bulletPool", FireBall = "Effect/Scene/rivo_effect_hyq";
    const int PoolSize = 300;
    const float PoolTime = 10, StartDepth = 5, ArcHeight = 1.5f, Speed = 10, ShortestFlight = 1.2f, RoofHeight = 0.2f, BurnTime = 2, HitShake = 0.4f;

    readonly List<SceneObject> flying = [];
    readonly List<StarEntity> targets = [];
    /// <summary>The pool of fireballs, or null before the first use of the tool.</summary>
    NormalPool? pool;
    Routine? routine;

    int Count => (int)Numbers.data1;
    int Damage => (int)Numbers.data2;
    int Healing => (int)Numbers.data3;

    public override void Begin()
    {
        if (pool == null)
        {
            pool = new();
            pool.CreateObjectPool(PoolName, PoolSize, PoolTime, null, false);
        }
        routine = UpdateManager.Instance.StartRoutine(ThrowFireballsAtRandomTowers(GetWorldPointOfButton()));
    }

    /// <summary>
    /// Falls back to the zero vector if the camera or the button is gone.
    /// </summary>
    Vector3 GetWorldPointOfButton()
    {
        if (GameControl.I.GameCamera is not { } camera || Button?.gameObject is not { IsAlive: true } button) return default;
        return camera.ScreenToWorld(GameModule.UI.UICamera.WorldToScreen(button.Position) with { Z = StartDepth });
    }

    IEnumerator ThrowFireballsAtRandomTowers(Vector3 start)
    {
        for (var i = 0; i < Count && LevelControl.I.PlaySate is not (Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat); i++)
        {
            pool!.Spawn(FireBall, ball => ThrowFireballAtRandomTower(ball, start));
            // Spreads the throws evenly: with a Duration of 6 and a Count of 12, a ball leaves
            // every 0.5 seconds. A Count of 0 never gets here, because the loop isn't entered.
            yield return Wait.Seconds(Duration / Count);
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
        // The flight takes 1.2 seconds plus 0.1 for each unit of distance, so 10 units take 2.2
        // seconds.
        ball.GetOrAdd<Bullet>().Init(start, end, ArcHeight, Vector3.Distance(start, end) / Speed + ShortestFlight, () =>
        {
            RecycleFireball(ball);
            if (target.IsActive) HealOrHurtTower(target);
        }, angle: 0, faceTarget: true);
    }

    void HealOrHurtTower(StarEntity star)
    {
        if (star.IsPlayers)
        {
            star.Reinforce(Healing);
            GameModule.Effect.Show(HealEffect, star.StartPos);
            GameModule.PlaySound(AudioDefine.game_support_recover);
            return;
        }
        star.HurtOrNeutralise(Damage);
        GameModule.PlaySound(HitSound);
        GameControl.I.ShakeCamera(HitShake);
        ShowEffectTemporarily(star.boom, BurnTime);
    }

    void RecycleFireball(SceneObject ball)
    {
        flying.Remove(ball);
        // A ball that is already destroyed only leaves the list, which still lets the loop in
        // Clear end.
        if (ball.IsAlive) pool!.UnSpawn(ball);
    }

    /// <summary>Removes all fireballs in the air.</summary>
    public override void Clear()
    {
        // Stop the routine first, or it would go on throwing balls after the list is emptied.
        routine?.Stop();
        while (flying.Count > 0) RecycleFireball(flying[^1]);
    }

    public override void Dispose() => pool?.DestroyObjectPool();
}
