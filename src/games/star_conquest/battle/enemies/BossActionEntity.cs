namespace Proj_rivo;

/// <summary>Counts down to the skills of the boss.</summary>
public sealed class BossActionEntity : DecisionClock
{
    /// <summary>ID of the boss's row in <see cref="BossConfig"/>.</summary>
    int actionId;

    public void Init(int camp, int boss)
    {
        actionId = boss;
        Start(camp, GameModule.Config.GetBossDelayTime(boss));
    }

    public void Update(float elapse) => AdvanceTime(elapse);

    protected override float PickRandomPause() => GameModule.Config.GetBossActionTime(actionId);
    protected override void DecideAndAct() => AICampController.I.BossUseSkill(CampID, actionId);
}
