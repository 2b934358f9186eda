using Proj_rivo.Battle;

namespace Proj_rivo;

/// <summary>The player's five tools: ice, fire, stone, and the bomb and the eye, which are dragged onto a tower.</summary>
public sealed class SkillControl : ControlBase<SkillControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public bool haveUseSkill { get; private set; }
    /// <summary>A tool is being dragged; no line may begin.</summary>
    public bool isInHeroSkillUse { get; private set; }
    public bool isInSkill1 { get; private set; }
    public bool isInSkill2 { get; private set; }
    /// <summary>Enemy soldiers walk slower.</summary>
    public bool isInSkill3 { get; private set; }
    public bool isInSkill4 { get; private set; }
    public bool isInSkill5 { get; private set; }
    public float time_heroSkill { get; private set; }
    public float moveSpeed_stone { get; private set; } = 1;
    public float rate_changeDead { get; private set; }
    public SkillItem? item1 { get; private set; }
    public SkillItem? item2 { get; private set; }
    public SkillItem? item3 { get; private set; }
    public SkillItem? item4 { get; private set; }
    public SkillItem? item5 { get; private set; }
    /// <summary>The arrows that towers show: 4 those that a bomb may hit, 5 those that the eye may help.</summary>
    public int effect45Index { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void GetItem(int slot, SkillItem item) { }
    public void RefreshTool(int toolId) { }
    public void UseIceSkill(bool fromVideo) { }
    public void UseFireSkill(bool fromVideo) { }
    public void UseStoneSkill(bool fromVideo) { }
    public void UseBombSkill(bool fromVideo) { }
    public void UseEyeSkill(bool fromVideo) { }
    public void BindEvent(bool bind) { }
    public void Reset() { }
    public void ClearPointEffect() { }
}
