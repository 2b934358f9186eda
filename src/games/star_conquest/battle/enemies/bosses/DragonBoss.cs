/*
 * Runs a boss that burns the towers around itself and spits coals at random points of the field.
 * The fire skill starts a StatusArea, which Updata advances until it runs out. The coals come from
 * a pool of projectiles, and their damage is dealt in a callback on landing, which can come after
 * the skill's coroutine has gone on.
 */
using System.Collections;

namespace Proj_rivo;

/// <summary>Breathes fire at nearby towers, and spits coals over the whole field.</summary>
public sealed class DragonBoss : Boss
{
    const int FireSound = 3110, SpitSound = 3121, CoalLandsSound = 3122, CoalLandsEffect = 301;
    const float BreathTime = 1, CoalHeight = 0.5f, CoalSpeed = 2;

    readonly StatusArea fire = new(BaseState.Fire);
    SceneObject flames = null!;
    Projectiles coals = null!;
    Vector3 mouth;

    int fireLoss, coalDamage;
    float fireRadius, fireTime, coalCount, coalRadius, spittingTime;

    (string Figure, string Head, float MouthDistance) Model => HasSecondModel
        ? ("QM4_BossJZ_01_3 (1)", "Bone001/Bone002/Bone003/Bone004/Bone006", 0.3f)
        : ("QM4_bossJZ_01_2", "Bone001/Point001/Bone002/Bone003", 0);

    protected override string FigurePath => Model.Figure;

    protected override void PrepareSkillParts()
    {
        flames = GetPartOrEmpty($"{Model.Figure}/{Model.Head}/rivo_effect_boss01_03");
        // Taken once, during preparation, so coals start from this fixed point even while the head
        // moves in an animation.
        mouth = flames.Position - Vector3.UnitZ * Model.MouthDistance;
        coals = new(GetPartOrEmpty("rivo_effect_boss01_04"), BulletRoot);
    }

    /// <summary>
    /// Both columns ending in "_second" hold radii here, while skill2_first is the number of coals.
    /// </summary>
    protected override void ReadConfigValues(BossConfig row)
    {
        (fireLoss, fireTime, fireRadius) = (ReadAndCheckPositive(row.skill1_Hit), ReadAndCheckPositive(row.skill1_duration),
            ReadAndCheckPositive(row.skill1_second));
        (coalDamage, coalRadius) = (ReadAndCheckPositive(row.skill2_Hit), ReadAndCheckPositive(row.skill2_second));
        (coalCount, spittingTime) = (ReadAndCheckPositive(row.skill2_first), ReadAndCheckPositive(row.skill2_duration));
    }

    /// <summary>Sets the towers around the dragon on fire.</summary>
    protected override IEnumerator UseSkill1()
    {
        GameModule.PlaySound(FireSound);
        SetPose(Pose.Skill1);
        yield return Wait.Seconds(BreathTime);
        flames.SetActive(true);
        // The area makes its first check only after more than 0.5 seconds, so towers catch fire a
        // little later than the flames appear.
        fire.Begin(StartPos, fireRadius, fireTime, fireLoss);
    }

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        // True comes only in the frame in which the fire runs out. The area has then ended itself,
        // so just the flames and the pose are left to reset.
        if (!fire.Updata(elapse)) return;
        flames.SetActive(false);
        SetPose(Pose.Idle);
    }

    protected override void EndEffects()
    {
        fire.End();
        flames.SetActive(false);
    }

    /// <summary>Spits coals at random points. Each one harms the towers around it.</summary>
    protected override IEnumerator UseSkill2()
    {
        SetPose(Pose.Skill2);
        yield return Wait.Seconds(BreathTime);
        // The count is a float, so a fraction adds one more coal: 2.5 gives three.
        for (var i = 0; i < coalCount; i++)
        {
            SpitCoal(BossTargets.PickRandomFieldPoint());
            yield return GetPauseBetweenLaunches(spittingTime, coalCount);
        }
        SetPose(Pose.Idle);
    }

    void SpitCoal(Vector3 target)
    {
        GameModule.PlaySound(SpitSound);
        // Dividing by the speed makes near and far coals equally fast: 3 units take 1.5 seconds.
        // Damage is measured from the chosen target, while the effect appears where the projectile
        // really came down.
        coals.Throw(mouth, target, CoalHeight, Vector3.Distance(mouth, target) / CoalSpeed, place =>
        {
            GameModule.Effect.Show(CoalLandsEffect, place);
            GameModule.PlaySound(CoalLandsSound);
            BossTargets.HurtTowersAround(target, coalRadius, coalDamage);
        });
    }
}
