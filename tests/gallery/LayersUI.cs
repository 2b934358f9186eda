namespace Gallery;

/// <summary>Page that demonstrates layers: a 3D model above a window, a pop-up above both, and a guide that covers everything except one button.</summary>
public sealed class LayersUI : PageUI
{
    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnPopUp").AddClick(() => Module.Show<TowerUI>());
        Get<Button>("btnGuide").AddClick(() => Module.Show<GuideUI>(Get<Button>("btnPopUp")));
    }
}

/// <summary>Rotates its object continuously.</summary>
public sealed class Turning : Component
{
    protected override void OnFrame() => Object.Rotate(new(0, 40 * Clock.Delta, 0));
}

public sealed class TowerUI : PageUI
{
    public TowerUI() => UINode = EUINode.UIPopup;
}

/// <summary>Covers the whole screen except one button, and closes when that button is pressed.</summary>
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
