using System.Collections;

namespace Proj_rivo;

/// <summary>Throws two honey bombs, and sends bees to the player's towers.</summary>
public sealed class BeeBoss : Boss
{
    const int ThrowSound = 3411, BombLandsSound = 3412, BombLandsEffect = 304, BeeFliesSound = 3421, BeeStingsSound = 3422, BeeStingsEffect = 305;
    const int BombCount = 2;
    const float BeforeBombs = 1, BombHeight = 2, BombTime = 1.4f, BombRadius = 1;
    const float BeeHeight = 1.5f, BeeTime = 1.2f, RoofHeight = 0.2f;
    /// <summary>
    /// Speed of bombs and bees, in units per second. A flight lasts a fixed time plus the distance divided by this speed, so distant targets take only a little
    /// longer.
    /// </summary>
    const float Speed = 10;

    Projectiles bombs = null!, bees = null!;
    /// <summary>The hives in the boss's hands, from which bombs and bees start.</summary>
    SceneObject rightHive = null!, leftHive = null!;

    int bombDamage, beeDamage;
    float throwingTime, beeCount, sendingTime;

    /// <summary>
    /// Paths of the boss's figure and of its two hives. If <see cref="Boss.HasSecondModel"/> is true, there are no hives: bombs and bees start from a single
    /// point.
    /// </summary>
    (string Figure, string RightHive, string LeftHive) Model => HasSecondModel
        ? (base.FigurePath, "bomnPos", "bomnPos")
        : ("QM4_bossJZ_04_1", "QM4_bossJZ_04_1/Bone001/Bone002", "QM4_bossJZ_04_1/Bone001/Bone003");

    protected override string FigurePath => Model.Figure;

    protected override void PrepareSkillParts()
    {
        (rightHive, leftHive) = (GetPartOrEmpty(Model.RightHive), GetPartOrEmpty(Model.LeftHive));
        bombs = new(GetPartOrEmpty("rivo_effect_boss04_05"), BulletRoot);
        bees = new(GetPartOrEmpty("rivo_effect_boss04_04"), BulletRoot);
    }

    protected override void ReadConfigValues(BossConfig row)
    {
        (bombDamage, throwingTime) = (ReadAndCheckPositive(row.skill1_Hit), ReadAndCheckPositive(row.skill1_duration));
        (beeDamage, beeCount, sendingTime) = (ReadAndCheckPositive(row.skill2_Hit), ReadAndCheckPositive(row.skill2_first),
            ReadAndCheckPositive(row.skill2_duration));
    }

    /// <summary>Throws one bomb with each hand, at random points.</summary>
    protected override IEnumerator UseSkill1()
    {
        SetPose(Pose.Skill1);
        yield return Wait.Seconds(BeforeBombs);
        foreach (var hive in (SceneObject[])[rightHive, leftHive])
        {
            ThrowBomb(hive.Position, BossTargets.PickRandomFieldPoint());
            yield return GetPauseBetweenLaunches(throwingTime, BombCount);
        }
        SetPose(Pose.Idle);
    }

    void ThrowBomb(Vector3 start, Vector3 target)
    {
        GameModule.PlaySound(ThrowSound);
        bombs.Throw(start, target, BombHeight, Vector3.Distance(start, target) / Speed + BombTime, place =>
        {
            GameModule.Effect.Show(BombLandsEffect, place);
            GameModule.PlaySound(BombLandsSound);
            BossTargets.HurtTowersAround(target, BombRadius, bombDamage);
        });
    }

    /// <summary>Sends bees, each to one of the player's towers.</summary>
    protected override IEnumerator UseSkill2()
    {
        SetPose(Pose.Skill2);
        var start = (rightHive.Position + leftHive.Position) / 2;
        for (var i = 0; i < beeCount && BossTargets.PickRandomPlayerTower() is { } tower; i++)
        {
            SendBee(start, tower);
            yield return GetPauseBetweenLaunches(sendingTime, beeCount);
        }
        SetPose(Pose.Idle);
    }

    void SendBee(Vector3 start, StarEntity tower)
    {
        var roof = tower.StartPos + Vector3.UnitY * RoofHeight;
        GameModule.PlaySound(BeeFliesSound);
        bees.Throw(start, roof, BeeHeight, Vector3.Distance(start, roof) / Speed + BeeTime, _ =>
        {
            GameModule.PlaySound(BeeStingsSound);
            GameModule.Effect.Show(BeeStingsEffect, tower.StartPos);
            tower.Hurt(beeDamage);
        });
    }
}
