namespace Proj_rivo;

/// <summary>Counts down to the turns of a computer camp.</summary>
public sealed class AICampEntity : DecisionClock
{
    /// <summary>ID of the camp's row in <see cref="AIConfig"/>.</summary>
    int AI_id;

    public void Init(int camp, int ai)
    {
        AI_id = ai;
        Start(camp, GameModule.Config.GetAIDelayTime(ai));
    }

    public void Updata(float elapse) => AdvanceTime(elapse);

    protected override float PickRandomPause() => GameModule.Config.GetAIActionTime(AI_id);
    protected override void DecideAndAct() => AICampController.I.AIGoToAction(CampID, AI_id);
}
