using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The tool bar of a battle.</summary>
public sealed class SkillUI : BaseUI
{
    const int ToolCount = 5;

    readonly List<SkillItem> items = [];

    public SkillUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        var (pattern, bar) = (Get("SkillItem"), Get("layout"));
        var unlocked = LevelControl.I.array_toolLevel.Count(static level => level <= LevelControl.I.CurLevel);
        for (var slot = 1; slot <= ToolCount; slot++)
        {
            var item = new SkillItem();
            items.Add(item);
            item.Instantiate(pattern, bar);
            item.SetVisible(slot <= unlocked);
            if (GameModule.Config.dicHeroSkill.GetValueOrDefault(slot) is { } skill) item.Init(slot, skill);
            SkillControl.I.GetItem(slot, item);
        }
        bar.SetActive(unlocked > 0);
        MsgDispatcher.AddEventListener(GlobalEventType.ToolChange, OnToolChange);
    }

    static void OnToolChange(object?[]? args)
    {
        if (args is [ToolType tool, ..]) SkillControl.I.RefreshTool((int)tool);
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.ToolChange, OnToolChange);
        foreach (var item in items) item.Dispose();
        base.Dispose();
    }
}
