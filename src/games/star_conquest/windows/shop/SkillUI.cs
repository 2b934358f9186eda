using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The tool bar of a battle, and the light in which everything lies while a tool works on the whole field.</summary>
public sealed class SkillUI : BaseUI
{
    const int ToolCount = 5;
    const float MoodComes = 0.2f, MoodGoes = 0.6f;

    static readonly Colour[] moods = [Colour.Rgb(0x6FD0FF, 0.75f), Colour.Rgb(0xFF7A2E, 0.5f), Colour.Rgb(0x3C4C8F, 0.7f)];

    readonly List<SkillItem> items = [];
    Image mood = null!;

    public SkillUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent() => mood = Get<Image>("mood");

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

    /// <summary>The bomb and the eye concern one tower alone.</summary>
    public void ShowMood(int skill, float seconds)
    {
        if (skill > moods.Length) return;
        var colour = moods[skill - 1];
        Tween.KillAllOf(mood);
        mood.Object.SetActive(true);
        mood.Colour = colour.WithAlpha(0);
        mood.TweenAlpha(colour.A, MoodComes);
        mood.TweenAlpha(0, MoodGoes).SetDelay(seconds - MoodGoes);
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.ToolChange, OnToolChange);
        foreach (var item in items) item.Dispose();
        base.Dispose();
    }
}
