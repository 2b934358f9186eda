namespace Gallery;

/// <summary>A solid over a window, a pop-up over both, and a cover that leaves one button open.</summary>
public sealed class LayersUI : PageUI
{
    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnPopUp").AddClick(() => Module.Show<TowerUI>());
        Get<Button>("btnGuide").AddClick(() => Module.Show<GuideUI>(Get<Button>("btnPopUp")));
    }
}

/// <summary>Turns without an end.</summary>
public sealed class Turning : Component
{
    protected override void OnFrame() => Object.Rotate(new(0, 40 * Clock.Delta, 0));
}

public sealed class TowerUI : PageUI
{
    public TowerUI() => UINode = EUINode.UIPopup;
}

/// <summary>Leaves nothing open but one button, and goes when that is pressed.</summary>
public sealed class GuideUI : BaseUI
{
    public GuideUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIStory, EUIAnim.FadeIn, EUIAnim.FadeOut);

    Button Open => GetArg<Button>()!;

    protected override void Awake()
    {
        Get<SpotlightOverlay>("cover").Hole = Open.Object;
        Open.Clicked += CloseSelf;
    }

    protected override void CloseBefore() => Open.Clicked -= CloseSelf;
}
