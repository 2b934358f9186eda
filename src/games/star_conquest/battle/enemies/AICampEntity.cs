namespace Proj_rivo;

/// <summary>The clock of a computer camp.</summary>
public sealed class AICampEntity
{
    float delayTime, actionTimer;

    public bool IsActive { get; private set; }
    public int AI_id { get; private set; }
    public int CampID { get; private set; }

    public void Init(int camp, int ai) =>
        (IsActive, CampID, AI_id, delayTime, actionTimer) = (true, camp, ai, GameModule.Config.GetAIDelayTime(ai), 0);

    public void Updata(float elapse)
    {
        if (delayTime > 0)
        {
            delayTime -= elapse;
            return;
        }
        actionTimer -= elapse;
        if (actionTimer >= 0) return;
        actionTimer += GameModule.Config.GetAIActionTime(AI_id);
        AICampController.I.AIGoToAction(CampID, AI_id);
    }

    public void Clear() => IsActive = false;
}
