using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The tool bar of a battle. Also tints the whole screen while a tool affects the entire field.</summary>
public sealed class SkillUI : BaseUI
{
    const float MoodComes = 0.2f, MoodGoes = 0.6f, Edge = 24;

    Image mood = null!;

    public SkillUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent() => mood = Get<Image>("mood");

    protected override void Awake()
    {
        var (pattern, bar) = (Get("SkillItem"), Get("layout"));
        foreach (var tool in Tool.All)
        {
            var item = Own(new SkillItem());
            item.Instantiate(pattern, bar);
            item.SetVisible(tool.IsOpen);
            item.Init(tool);
            SkillControl.I.GetItem(tool.Id, item);
        }
        bar.SetActive(LevelControl.I.GetToolIndex() >= 0);
        // Shrink the bar if its tools don't fit the screen's width.
        bar.LocalScale = new(MathF.Min(1, (gameObject.RectTransform!.Width - 2 * Edge) / bar.Get<LayoutGroup>()!.ContentSize.X));
        Listen(GlobalEventType.ToolChange, OnToolCountChanged);
    }

    static void OnToolCountChanged(object?[]? args)
    {
        if (args.TryReadIfPresent(out ToolType tool)) SkillControl.I.RefreshTool((int)tool);
    }

    public void ShowScreenTint(Colour colour, float seconds)
    {
        Tween.KillAllOf(mood);
        mood.Object.SetActive(true);
        mood.Colour = colour.WithAlpha(0);
        mood.TweenAlpha(colour.A, MoodComes);
        mood.TweenAlpha(0, MoodGoes).SetDelay(seconds - MoodGoes);
    }
}
