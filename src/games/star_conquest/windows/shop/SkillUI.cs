using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The tool bar of a battle. Also tints the whole screen while a tool affects the entire field.</summary>
public sealed class SkillUI : BaseUI
{
    const float TintFadeInTime = 0.2f, TintFadeOutTime = 0.6f, Margin = 24;

    Image tint = null!;

    public SkillUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent() => tint = Get<Image>("mood");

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
        bar.LocalScale = new(MathF.Min(1, (gameObject.RectTransform!.Width - 2 * Margin) / bar.Get<LayoutGroup>()!.ContentSize.X));
        Listen(GlobalEventType.ToolChange, OnToolCountChanged);
    }

    static void OnToolCountChanged(object?[]? args)
    {
        if (args.TryReadIfPresent(out ToolType tool)) SkillControl.I.RefreshTool((int)tool);
    }

    public void ShowScreenTint(Colour colour, float seconds)
    {
        Tween.KillAllOf(tint);
        // Fade from the tint of another tool if that one is still visible.
        var before = tint.Object.IsOwnActive && tint.Colour.A > 0 ? tint.Colour : colour.WithAlpha(0);
        tint.Object.SetActive(true);
        tint.Colour = before;
        Tweens.TweenValue(tint, static () => 0, share => tint.Colour = Colour.Lerp(before, colour, share), 1, TintFadeInTime);
        tint.TweenAlpha(0, TintFadeOutTime).SetDelay(seconds - TintFadeOutTime);
    }
}
