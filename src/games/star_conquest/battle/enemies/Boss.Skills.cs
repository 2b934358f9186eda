/*
 * Carries out the skills of the bosses. InitSkillData copies the numbers of a boss from its table
 * row, and BossUseSkill then stops the previous skill and starts the new one, mostly as a routine
 * that waits between its steps. First skills use the pose FirstSkill and second ones SecondSkill.
 * Breathing fire, rain and the landing after a leap set flags and reset skillTimer instead of
 * doing all their work in the steps here. Projectiles do their damage in a callback that they
 * receive at launch, so it doesn't depend on the routine that launched them.
 */
using System.Collections;

namespace Proj_rivo;

/// <summary>Two skills for each of the five bosses.</summary>
public enum BossSkill { None, skill1_1, skill1_2, skill2_1, skill2_2, skill3_1, skill3_2, skill4_1, skill4_2, skill5_1, skill5_2 }

/// <summary>
/// A choice between the boss's two skills, not a skill itself: AICampController turns it into
/// Kind.Skill1 or Kind.Skill2 of the current boss, and does nothing for None.
/// </summary>
public enum BossSkillEnum { None, Skill1, Skill2 }

// What its skills do, each in its own steps. What the numbers of a skill mean differs from boss to boss.
partial class Boss
{
    int skill1Hit, skill2Hit;
    Routine? runningSkill;
    float skill1Duration, skill1First, skill1Second, skill2Duration, skill2First, skill2Second;

    /// <summary>
    /// Has to run before the first skill, because the counts, times and hits are 0 until then. If
    /// the table has no such row, the previous numbers stay.
    /// </summary>
    public void InitSkillData(int boss)
    {
        if (!GameModule.Config.dicBoss.TryGetValue(boss, out var row)) return;
        (skill1Hit, skill2Hit) = (row.skill1_Hit, row.skill2_Hit);
        (skill1Duration, skill1First, skill1Second) = ((float)row.skill1_duration, (float)row.skill1_first, (float)row.skill1_second);
        (skill2Duration, skill2First, skill2Second) = ((float)row.skill2_duration, (float)row.skill2_first, (float)row.skill2_second);
        // Only these two bosses also publish the hit of their first skill through GameControl.
        if (starInfoCfg.CampID == Dragon) GameControl.I.boss1Skill1Hit = skill1Hit;
        else if (starInfoCfg.CampID == Cloud) GameControl.I.boss3Skill1Hit = skill1Hit;
    }

    public void BossUseSkill(BossSkill skill)
    {
        // Stop the old routine first, even if no new skill follows, so that two routines never
        // change the pose in turns.
        StopSkill();
        if (ScoreNum <= 0) return;
        var steps = skill switch
        {
            BossSkill.skill1_1 => BreatheFire(),
            BossSkill.skill1_2 => SpitCoals(),
            BossSkill.skill2_1 => ThrowStones(),
            BossSkill.skill3_2 => Strike(),
            BossSkill.skill4_1 => DropBombs(),
            BossSkill.skill4_2 => SendBees(),
            BossSkill.skill5_1 => SpeedUp(),
            BossSkill.skill5_2 => CallSoldiers(),
            _ => null,
        };
        // The two skills below have no steps to wait for, so they run at once and StopSkill has no
        // routine of theirs to stop.
        if (steps != null) runningSkill = UpdateManager.Instance.StartRoutine(steps);
        else if (skill == BossSkill.skill2_2) Leap();
        else if (skill == BossSkill.skill3_1) LetItRain();
    }

    /// <summary>
    /// Hides speedUpObj as well, because a stopped SpeedUp no longer reaches the line that does so.
    /// The flags for fire, rain and dizziness aren't changed, nor are projectiles that have already
    /// been launched.
    /// </summary>
    void StopSkill()
    {
        runningSkill?.Stop();
        runningSkill = null;
        speedUpObj?.SetActive(false);
    }

    static void ShowEffect(int effect, Vector3 place) => GameModule.Effect.Show(effect, place, null, -1, -1);
    static Vector3 RandomGroundPoint() => new(RandomHelper.Random(GameControl.I.array_groud_x), 0, RandomHelper.Random(GameControl.I.array_groud_y));

    /// <summary>The wait between so many launches in so many seconds.</summary>
    static Wait Between(float seconds, float launches) => Wait.Seconds(launches > 0 ? seconds / launches : seconds);

    /// <summary>None when the player owns nothing any more.</summary>
    static StarEntity? RandomPlayerStar() =>
        LevelControl.I.GetCampAllStar(LevelControl.I.PlayerCampID) is { Count: > 0 } stars ? RandomHelper.Random(stars) : null;

    /// <summary>
    /// Takes the star's camp at the moment of the hit, not at launch, and passes the loss as a
    /// negative change.
    /// </summary>
    static void Hurt(StarEntity star, int troops) => star.ChangeScore(star.CampID, -troops, true, false);

    /// <summary>
    /// Each star within the radius loses the full number of troops, whatever its distance.
    /// </summary>
    static void HurtAround(Vector3 point, float radius, int troops)
    {
        foreach (var star in LevelControl.I.GetAllPlayerAndOther())
            if (IsNear(star, point, radius)) Hurt(star, troops);
    }

    SceneObject? Make(SceneObject? template, Vector3 place)
    {
        var made = template?.Clone(bulletRoot);
        if (made != null) made.Position = place;
        return made;
    }

    /// <summary>
    /// Holds only projectiles that are not in flight. Coals and bees both come from here, and it
    /// grows when a launch finds it empty.
    /// </summary>
    readonly Queue<SceneObject> projectilePool = [];

    /// <summary>
    /// Returns null if there is no template. The callers then skip the launch but still wait, so
    /// the rhythm of the skill stays the same.
    /// </summary>
    SceneObject? TakeProjectile(Vector3 place)
    {
        if (!projectilePool.TryDequeue(out var projectile))
        {
            projectile = Make(projectileTemplate, place);
            // The angles are only set on a new projectile, while the place is set below for reused
            // ones too.
            if (projectile != null) projectile.LocalAngles = new(0, 90, 0);
        }
        if (projectile == null) return null;
        projectile.Position = place;
        projectile.SetActive(true);
        return projectile;
    }

    /// <summary>
    /// The caller must not use the projectile afterwards, since the next launch may take it.
    /// </summary>
    void PutBack(SceneObject projectile)
    {
        projectile.SetActive(false);
        projectilePool.Enqueue(projectile);
    }

    IEnumerator BreatheFire()
    {
        GameModule.PlaySound(3110);
        SetPose(FirstSkill);
        skillTimer = 0;
        yield return Wait.Seconds(1);
        // The flag and the picture follow one second after the pose and the sound. Nothing here
        // ends the fire or returns to the idle pose.
        isInFire = true;
        fireObj?.SetActive(true);
    }

    IEnumerator SpitCoals()
    {
        SetPose(SecondSkill);
        yield return Wait.Seconds(1);
        // For this boss, skill2First is the number of coals and skill2Second the radius of the
        // damage.
        for (var i = 0; i < skill2First; i++)
        {
            if (TakeProjectile(launchPos) is { } coal)
            {
                GameModule.PlaySound(3121);
                var target = RandomGroundPoint();
                coal.GetOrAdd<Bullet>().Init(launchPos, target, 0.5f, Vector3.Distance(launchPos, target) / 2, () =>
                {
                    // Read the position before the coal goes back to the pool, where it may be
                    // moved by another launch.
                    ShowEffect(301, coal.Position);
                    PutBack(coal);
                    GameModule.PlaySound(3122);
                    HurtAround(target, skill2Second, skill2Hit);
                }, 0, false);
            }
            // With a duration of 6 and 3 coals, this waits 2 seconds after each coal, including
            // the last, so the boss becomes idle 6 seconds after the first launch.
            yield return Between(skill2Duration, skill2First);
        }
        SetPose(Idle);
    }

    IEnumerator ThrowStones()
    {
        SetPose(FirstSkill);
        GameModule.PlaySound(3211);
        // There are always two volleys. skill1Second is the number of stones in each, and
        // skill1First only divides the duration: 4 seconds and 2 give a wait of 2 seconds.
        for (var volley = 0; volley < 2; volley++)
        {
            if (volley == 1) SetPose(Idle);
            // All stones of a volley share this random angle, and differ by their index.
            var angle = RandomHelper.Random(0, 30);
            for (var i = 0; i < skill1Second; i++)
                if (Make(stoneTemplate, StarObj!.Position) is { } stone) stone.Get<Stone>()?.Init(StarObj.Position, i, angle, skill1Hit);
            yield return Between(skill1Duration, skill1First);
        }
    }

    /// <summary>
    /// Moves to the heights 0.3 and then 0, whatever the height of StartPos, and calls Land at the
    /// end.
    /// </summary>
    void Leap()
    {
        if (StarObj == null) return;
        SetPose(SecondSkill);
        bossSequence?.Kill(complete: true);
        bossSequence = TweenSequence.Create(StarObj)
            .Then(StarObj.TweenPosition(StartPos with { Y = 0.3f }, 0.5f))
            .Then(StarObj.TweenPosition(StartPos with { Y = 0 }, 0.2f).SetEase(Ease.QuadIn))
            .ThenCall(Land);
    }

    void Land()
    {
        // Check again, since the boss may have lost its last troops during the leap.
        if (ScoreNum <= 0) return;
        GameModule.PlaySound(3220);
        ShowEffect(302, StartPos);
        SetPose(Idle);
        (skillTimer, isDizzy) = (0, true);
        // Every star of the player becomes dizzy, but only a Tower has an effect to show for it.
        foreach (var star in LevelControl.I.GetCampAllStar(LevelControl.I.PlayerCampID))
        {
            star.baseState = BaseState.Dizzy;
            (star as Tower)?.SetDizzyEffectShow(true);
        }
    }

    void LetItRain()
    {
        // Without a star to rain on, leave before the pose or any flag changes.
        if (RandomPlayerStar() is not { } star) return;
        SetPose(FirstSkill);
        (skillTimer, rainTickTimer, isInRain) = (0, 0, true);
        rainCentre = star.StarObj?.Position ?? star.StartPos;
        PlayRainSound();
        // The centre and isInRain are already set, so a missing picture doesn't cancel the rain.
        if (rainObj == null) return;
        // Move the object first, because the depth below is calculated from its new local
        // position.
        rainObj.Position = rainCentre;
        // The tilted camera sees what lies farther away higher up.
        var depth = rainObj.LocalPosition.Z * 0.696f;
        // At a local Z of 2 the depth is 1.392, which puts the rain at 2.592 and the clouds at
        // 2.092.
        SetHeight(rainPart, depth + 1.2f);
        SetHeight(cloudPart, depth + 0.7f);
        rainObj.SetActive(true);

        static void SetHeight(SceneObject? part, float height)
        {
            if (part != null) part.LocalPosition = part.LocalPosition with { Y = height };
        }
    }

    IEnumerator Strike()
    {
        SetPose(SecondSkill);
        yield return Wait.Seconds(1);
        // Choose the star after the wait, so that the strike hits one that the player owns now. If
        // there is none, the boss just becomes idle.
        if (RandomPlayerStar() is { } star)
        {
            GameModule.PlaySound(3320);
            ShowEffect(303, star.StartPos);
            Hurt(star, skill2Hit);
        }
        SetPose(Idle);
    }

    IEnumerator DropBombs()
    {
        SetPose(FirstSkill);
        yield return Wait.Seconds(1);
        for (var launch = 0; launch < 2; launch++)
        {
            // The first bomb starts at launchPointA and the second at launchPointB, or at the
            // boss's own place if the point is missing.
            var start = (launch == 0 ? launchPointA : launchPointB)?.Position ?? StartPos;
            if (Make(bombTemplate, start) is { } bomb)
            {
                GameModule.PlaySound(3411);
                bomb.SetActive(true);
                var target = RandomGroundPoint();
                bomb.GetOrAdd<Bullet>().Init(start, target, 2, Vector3.Distance(start, target) / 10 + 1.4f, () =>
                {
                    ShowEffect(304, bomb.Position);
                    GameModule.PlaySound(3412);
                    HurtAround(target, 1, skill1Hit);
                    // Bombs are destroyed, not pooled: there are only two per skill, made from
                    // their own template.
                    bomb.Destroy();
                }, 150, true);
            }
            yield return Wait.Seconds(skill1Duration / 2);
        }
        SetPose(Idle);
    }

    IEnumerator SendBees()
    {
        SetPose(SecondSkill);
        var start = ((launchPointA?.Position ?? StartPos) + (launchPointB?.Position ?? StartPos)) / 2;
        // Each bee gets its own random star, and the skill ends early once the player owns none. A
        // bee keeps its target, even if the star changes hands in flight.
        for (var i = 0; i < skill2First && RandomPlayerStar() is { } star; i++)
        {
            if (TakeProjectile(start) is { } bee)
            {
                GameModule.PlaySound(3421);
                var target = star.StartPos + Vector3.UnitY * 0.2f;
                bee.GetOrAdd<Bullet>().Init(start, target, 1.5f, Vector3.Distance(start, target) / 10 + 1.2f, () =>
                {
                    GameModule.PlaySound(3422);
                    PutBack(bee);
                    Hurt(star, skill2Hit);
                    ShowEffect(305, star.StartPos);
                }, 180, true);
            }
            yield return Between(skill2Duration, skill2First);
        }
        SetPose(Idle);
    }

    /// <summary>
    /// Shows speedUpObj for skill1Duration seconds, unless StopSkill ends the routine and hides it
    /// earlier.
    /// </summary>
    IEnumerator SpeedUp()
    {
        SetPose(FirstSkill);
        speedUpObj?.SetActive(true);
        yield return Wait.Seconds(skill1Duration);
        speedUpObj?.SetActive(false);
        SetPose(Idle);
    }

    readonly List<DeadSoldier> deadSoldiers = [];

    /// <summary>
    /// Empty the list together with the objects, so that no walker remains whose object has been
    /// destroyed.
    /// </summary>
    void DropSoldiers()
    {
        deadSoldiers.Clear();
        DestroyChildren(deadSoldierRoot);
    }

    IEnumerator CallSoldiers()
    {
        DropSoldiers();
        SetPose(SecondSkill);
        // The towers are requested again for each soldier, so lost ones are no longer chosen. Here
        // skill2First is the number of soldiers.
        for (var i = 0; i < skill2First && LevelControl.I.GetPlayerTower() is { Count: > 0 } towers; i++)
        {
            var target = RandomHelper.Random(towers);
            if (deadSoldierTemplate?.Clone(deadSoldierRoot) is { } soldier)
            {
                var place = FindGrave(target);
                soldier.LocalScale = ConfigMgr.shipScale;
                var walker = new DeadSoldier();
                walker.Init(soldier, place, target, skill2Hit);
                deadSoldiers.Add(walker);
                // The soldier starts at the height of its grave, but the effect is shown at height
                // 0 above it.
                ShowEffect(308, place with { Y = 0 });
            }
            yield return Between(skill2Duration, skill2First);
        }
        SetPose(Idle);
    }

    /// <summary>Around the target, nearer to it than to any other tower.</summary>
    static Vector3 FindGrave(StarEntity target)
    {
        const float nearest = 0.3f;
        var room = 1000f;
        foreach (var star in LevelControl.I.StarEntityList)
            if (star.IsActive && star != target) room = MathF.Min(room, Vector3.Distance(star.StartPos, target.StartPos));
        // If the next active star is 2.1 away, the farthest radius is 2, and a random 50 gives 0.3
        // + 1.7 * 0.5 = 1.15. If it is nearer than 0.4, the radius is always 0.3.
        var farthest = MathF.Max(nearest, room - 0.1f);
        var (sin, cos) = MathF.SinCos(MathF.Tau * RandomHelper.Random(0, 100) / 100);
        var radius = nearest + (farthest - nearest) * RandomHelper.Random(0, 100) / 100;
        return target.StartPos + new Vector3(cos * radius, DeadSoldier.Depth, sin * radius);
    }
}
