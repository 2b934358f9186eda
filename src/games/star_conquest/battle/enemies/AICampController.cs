namespace Proj_rivo;

public enum AIActionEnum { None, Protect, Defend, Occupy, Reinforce }

/// <summary>By the table or by how full towers are; some never begin against the player.</summary>
public enum AITypeEnum { TableAI_NoAtk, TableAI, AutoAI_NoAtk, AutoAI }

/// <summary>Plays the computer's camps, and tells the boss when to use a skill.</summary>
public sealed class AICampController : ControlBase<AICampController>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void OnGamePlayState(Constant.PlayStateEnum state) => PlaySate = state;
    public void AIGoToAction(int camp, int ai) { }
    public AIActionEnum GetStarAIAction(StarEntity star, int ai, AITypeEnum type) => AIActionEnum.None;
    public void BossUseSkill(int camp, int boss) { }
    public void Clear() { }
}
