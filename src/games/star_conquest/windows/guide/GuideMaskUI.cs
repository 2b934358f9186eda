using GameCollection;

namespace Proj_rivo.Guide;

/// <summary>Darkens everything but one button. Takes the button's area.</summary>
public sealed class GuideMaskUI : BaseUI
{
    /// <summary>How far the words stay away from the ends of the screen.</summary>
    const float Edge = 120;

    /// <summary>From the right end of the button: its word stays readable.</summary>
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
        Get("trans_tip").LocalPosition = new(0, MathF.Min(place.Y + TipHeight, rectTransform.Max.Y - Edge), 0);
        Get<GuideMask>("img_mask").SetTarget(target);
        Get<Label>("txt_tip").Text = GameModule.Lang.Get(step switch { 0 => "upgrade/20", 1 => "upgrade/21", _ => "upgrade/22" });
    }
}
