using System.Collections;

namespace Proj_rivo;

/// <summary>Raises dead soldiers, who march to the player's towers and can take them.</summary>
public sealed class GravediggerBoss : Boss
{
    const int GraveEffect = 308;

    readonly List<DeadSoldier> soldiers = [];
    SceneObject arrows = null!, soldier = null!, soldierRoot = null!;

    int soldierTroops;
    float hurryTime, soldierCount, raisingTime;

    protected override void PrepareSkillParts() =>
        (arrows, soldier, soldierRoot) = (GetPartOrEmpty("heroBossSkill_up"), GetPartOrEmpty("QM4_bossJS_05"), GetPartOrEmpty("root_deadSoldier"));

    protected override void ReadConfigValues(BossConfig row)
    {
        hurryTime = ReadAndCheckPositive(row.skill1_duration);
        (soldierTroops, soldierCount, raisingTime) = (ReadAndCheckPositive(row.skill2_Hit), ReadAndCheckPositive(row.skill2_first),
            ReadAndCheckPositive(row.skill2_duration));
    }

    /// <summary>Shows arrows around the boss, as if his camp became faster. They have no other effect.</summary>
    protected override IEnumerator UseSkill1()
    {
        SetPose(Pose.Skill1);
        arrows.SetActive(true);
        try { yield return Wait.Seconds(hurryTime); }
        finally { arrows.SetActive(false); }
        SetPose(Pose.Idle);
    }

    /// <summary>Raises soldiers out of the ground, each beside one of the player's towers.</summary>
    protected override IEnumerator UseSkill2()
    {
        RemoveSoldiers();
        SetPose(Pose.Skill2);
        for (var i = 0; i < soldierCount && BossTargets.PickRandomPlayerTower() is { } tower; i++)
        {
            RaiseSoldier(PickRandomGraveNearTower(tower), tower);
            yield return GetPauseBetweenLaunches(raisingTime, soldierCount);
        }
        SetPose(Pose.Idle);
    }

    void RaiseSoldier(Vector3 grave, StarEntity target)
    {
        var figure = soldier.Clone(soldierRoot);
        figure.LocalScale = ConfigMgr.shipScale;
        var raised = new DeadSoldier(CampID);
        raised.Init(figure, grave, target, soldierTroops);
        soldiers.Add(raised);
        GameModule.Effect.Show(GraveEffect, grave with { Y = 0 });
    }

    /// <summary>Returns a random point around a tower, at some distance from it and from all others.</summary>
    static Vector3 PickRandomGraveNearTower(StarEntity tower)
    {
        const float closest = 0.3f, margin = 0.1f, noNeighbour = 1000;
        var room = noNeighbour;
        foreach (var star in LevelControl.I.Stars)
            if (star != tower) room = MathF.Min(room, Vector3.Distance(star.StartPos, tower.StartPos));
        var farthest = MathF.Max(closest, room - margin);
        var (sin, cos) = MathF.SinCos(MathF.Tau * RandomHelper.Random(0, 100) / 100);
        var distance = closest + (farthest - closest) * RandomHelper.Random(0, 100) / 100;
        return tower.StartPos + new Vector3(cos * distance, DeadSoldier.Depth, sin * distance);
    }

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        // Without `elapse`, which is longer in faster levels: these soldiers are equally fast in all of them.
        foreach (var raised in soldiers) raised.Move();
    }

    public override void Clear()
    {
        RemoveSoldiers();
        base.Clear();
    }

    void RemoveSoldiers()
    {
        soldiers.Clear();
        DestroyChildren(soldierRoot);
    }
}
