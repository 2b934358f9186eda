namespace Proj_rivo;

/// <summary>The clock of the boss's skills.</summary>
public sealed class BossActionEntity
{
    float delayTime, actionTimer;

    public bool IsActive { get; private set; }
    public int actionId { get; private set; }
    public int CampID { get; private set; }

    public void Init(int camp, int boss) =>
        (IsActive, CampID, actionId, delayTime, actionTimer) = (true, camp, boss, GameModule.Config.GetBossDelayTime(boss), 0);

    public void Update(float elapse)
    {
        if (delayTime > 0)
        {
            delayTime -= elapse;
            return;
        }
        actionTimer -= elapse;
        if (actionTimer >= 0) return;
        actionTimer += GameModule.Config.GetBossActionTime(actionId);
        AICampController.I.BossUseSkill(CampID, actionId);
    }

    public void Clear() => IsActive = false;
}
