/*
 * Runs a boss whose rain weakens towers in an area and whose lightning harms one tower. The rain
 * skill only starts a StatusArea and shows the storm. Updata then advances that area every frame
 * and clears up when it reports its end. The lightning runs wholly inside its own coroutine.
 */
using System.Collections;

namespace Proj_rivo;

/// <summary>Lets it rain on some of the player's towers, and strikes one with lightning.</summary>
public sealed class CloudBoss : Boss
{
    const int RainSound = 3310, LightningSound = 3320, LightningEffect = 303;
    const float BeforeLightning = 1;
    /// <summary>Heights of the drops and clouds. Because the camera is tilted, the rain must also be higher the farther away it is.</summary>
    const float HeightByDepth = 0.696f, RainHeight = 1.2f, CloudsHeight = 0.7f;

    readonly StatusArea rain = new(BaseState.Rain);
    SceneObject storm = null!, drops = null!, clouds = null!;
    int? playingSound;

    int rainLoss, lightningDamage;
    float rainRadius, rainTime;

    protected override void PrepareSkillParts() =>
        (storm, drops, clouds) = (GetPartOrEmpty("rivo_effect_boss05_01"), GetPartOrEmpty("rivo_effect_boss05_01/Rain"),
            GetPartOrEmpty("rivo_effect_boss05_01/Clouds"));

    /// <summary>
    /// The column names mislead: skill1_second holds the radius of the rain, and skill1_Hit the
    /// loss per second.
    /// </summary>
    protected override void ReadConfigValues(BossConfig row)
    {
        (rainLoss, rainTime, rainRadius) = (ReadAndCheckPositive(row.skill1_Hit), ReadAndCheckPositive(row.skill1_duration),
            ReadAndCheckPositive(row.skill1_second));
        lightningDamage = ReadAndCheckPositive(row.skill2_Hit);
    }

    /// <summary>Lets it rain around one of the player's towers.</summary>
    protected override IEnumerator UseSkill1()
    {
        // Without a tower the skill ends before the pose changes, since no rain would run out
        // later to reset it.
        if (BossTargets.PickRandomPlayerTower() is not { } tower) yield break;
        SetPose(Pose.Skill1);
        rain.Begin(tower.StartPos, rainRadius, rainTime, rainLoss);
        PlayRainSound();
        storm.Position = tower.StartPos;
        // Needs the storm's new position. At a local Z of 2 the lift is 1.392, so the drops hang
        // at 2.592 and the clouds at 2.092.
        var lift = storm.LocalPosition.Z * HeightByDepth;
        drops.LocalPosition = drops.LocalPosition with { Y = lift + RainHeight };
        clouds.LocalPosition = clouds.LocalPosition with { Y = lift + CloudsHeight };
        storm.SetActive(true);
    }

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        if (!rain.Updata(elapse)) return;
        // The area has already ended itself here, so its second End does nothing. The call is
        // needed to hide the storm and stop the sound.
        EndEffects();
        SetPose(Pose.Idle);
    }

    protected override void EndEffects()
    {
        rain.End();
        storm.SetActive(false);
        StopRainSound();
    }

    public override void PlayRainSound()
    {
        // Rain must have begun before this call, or it stays silent.
        if (!rain.IsActive || !GameModule.LocalData.IsSoundEffect) return;
        StopRainSound();
        playingSound = GameModule.Audio.Play(AudioCompositeType.Parallel, [RainSound]) is [var sound, ..] ? sound : null;
    }

    void StopRainSound()
    {
        if (playingSound is { } sound) GameModule.Audio.StopParallelAudioByGUID(sound);
        playingSound = null;
    }

    /// <summary>Strikes one of the player's towers.</summary>
    protected override IEnumerator UseSkill2()
    {
        SetPose(Pose.Skill2);
        yield return Wait.Seconds(BeforeLightning);
        // The tower is picked after the wait, so one that the player lost meanwhile isn't struck.
        if (BossTargets.PickRandomPlayerTower() is { } tower)
        {
            GameModule.PlaySound(LightningSound);
            GameModule.Effect.Show(LightningEffect, tower.StartPos);
            tower.Hurt(lightningDamage);
        }
        SetPose(Pose.Idle);
    }
}
