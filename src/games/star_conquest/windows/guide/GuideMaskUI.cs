using GameCollection;

namespace Proj_rivo.Guide;

/// <summary>Darkens the screen except for one button, whose RectTransform is the window's first argument.</summary>
public sealed class GuideMaskUI : BaseUI
{
    /// <summary>Minimum distance of the tip's text from the top of the screen, in canvas units.</summary>
    const float Edge = 120;

    /// <summary>Offset of the pointing hand from the button's right end, so that the button's caption stays readable.</summary>
    static readonly Vector3 fingerPlace = new(40, -44, 0);
    const float TipHeight = 400;

    public GuideMaskUI() => UINode = EUINode.UIAlert;

    protected override void Awake()
    {
        if (GetArg<RectTransform>(0) is { } target) SetHoleRect(target, 0);
    }

    public void SetHoleRect(RectTransform target, int step)
    {
        var hole = Get<RectTransform>("hole");
        hole.Object.Position = target.Object.ToWorld(new((target.Min + target.Max) / 2, 0));
        hole.SizeDelta = target.Size;
        var place = hole.Object.LocalPosition;
        Get("img_finger").LocalPosition = place + new Vector3(target.Width / 2, 0, 0) + fingerPlace;
        var tip = Get<RectTransform>("trans_tip");
        // Place the tip above this height, so that it covers neither the home page's button nor the class tabs of the upgrades. In the last step, the upgrade's
        // values are shown there, so place the tip below them, over the upgrade button, which can't be pressed then.
        tip.Pivot = new(0.5f, step == 2 ? 1.75f : 0);
        tip.Object.LocalPosition = new(0, MathF.Min(place.Y + TipHeight, rectTransform.Max.Y - Edge), 0);
        Get<GuideMask>("img_mask").SetTarget(target);
        Get<Label>("txt_tip").Text = GameModule.Lang.Get(step switch { 0 => "upgrade/20", 1 => "upgrade/21", _ => "upgrade/22" });
    }
}
