using System.Collections;

namespace Proj_rivo;

/// <summary>Throws stones to all sides, and makes the player's towers dizzy with a jump.</summary>
public sealed class RockBoss : Boss
{
    const int ThrowSound = 3211, LandingSound = 3220, LandingEffect = 302;
    const int Volleys = 2, LargestTurn = 30;
    const float JumpHeight = 0.3f, RiseTime = 0.5f, FallTime = 0.2f;

    /// <summary>The dizziness of the player's towers. It is only an animation: the towers grow and send soldiers as usual.</summary>
    readonly StatusEffect dizziness = new(BaseState.Dizzy);
    float dizzyTimer;
    bool areTowersDizzy;
    SceneObject stone = null!;

    int stoneDamage;
    float stoneCount, betweenVolleys, dizzyTime;

    protected override void PrepareSkillParts() => stone = GetPartOrEmpty("rivo_effect_boss02_02");

    protected override void ReadConfigValues(BossConfig row)
    {
        (stoneDamage, stoneCount) = (ReadAndCheckPositive(row.skill1_Hit), ReadAndCheckPositive(row.skill1_second));
        betweenVolleys = ReadAndCheckPositive(row.skill1_duration) / ReadAndCheckPositive(row.skill1_first);
        dizzyTime = ReadAndCheckPositive(row.skill2_duration);
    }

    /// <summary>Throws stones to all sides, twice. A stone harms the first tower that it hits.</summary>
    protected override IEnumerator UseSkill1()
    {
        SetPose(Pose.Skill1);
        GameModule.PlaySound(ThrowSound);
        for (var volley = 0; volley < Volleys; volley++)
        {
            var turn = RandomHelper.Random(0, LargestTurn);
            for (var i = 0; i < stoneCount; i++) stone.Clone(BulletRoot).Get<Stone>()?.Init(StartPos, i, turn, stoneDamage);
            yield return Wait.Seconds(betweenVolleys);
            SetPose(Pose.Idle);
        }
    }

    /// <summary>Jumps. The landing makes the player's towers dizzy.</summary>
    protected override IEnumerator UseSkill2()
    {
        if (StarObj is not { } model) yield break;
        SetPose(Pose.Skill2);
        Move(TweenSequence.Create(model)
            .Then(model.TweenPosition(StartPos with { Y = JumpHeight }, RiseTime))
            .Then(model.TweenPosition(StartPos with { Y = 0 }, FallTime).SetEase(Ease.QuadIn))
            .ThenCall(LandAndMakeTowersDizzy));
    }

    void LandAndMakeTowersDizzy()
    {
        // The boss may have been beaten or frozen during the jump.
        if (!CanUseSkills) return;
        GameModule.PlaySound(LandingSound);
        GameModule.Effect.Show(LandingEffect, StartPos);
        SetPose(Pose.Idle);
        (areTowersDizzy, dizzyTimer) = (true, 0);
        foreach (var tower in LevelControl.I.GetPlayerTower()) tower.Status = dizziness;
    }

    public override void Updata(float elapse, float realElapse)
    {
        base.Updata(elapse, realElapse);
        if (!areTowersDizzy) return;
        dizzyTimer += elapse;
        if (dizzyTimer > dizzyTime) EndEffects();
    }

    protected override void EndEffects()
    {
        areTowersDizzy = false;
        dizziness.End();
    }
}
