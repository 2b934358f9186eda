/*
 * Ties names used in templates to component classes and their settings. The assembly attribute
 * points to LookComponents, whose AddComponentTypes makes one Add call for each class and chains a
 * With call for each setting, with a name, a getter and a setter. The names are plain strings that
 * the compiler can't check against templates, so changing one breaks the templates that use it.
 */
using GameFramework;

[assembly: ComponentList(typeof(LookComponents))]

namespace GameFramework;

/// <summary>Registers the components for visual effects and for adaptation to the screen, so that templates can use them.</summary>
public sealed class LookComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // The pulse of a repeating control has its own fixed step, so seconds and hover-seconds
        // don't affect it. Without a target, the component scales its own object.
        ComponentTypes.Add<ButtonScale>("press-scale")
            .With("target", s => s.tweenTarget, (s, v) => s.tweenTarget = v)
            .With("hovers", s => s.showHover, (s, v) => s.showHover = v)
            .With("hover-seconds", s => s.hoverDuration, (s, v) => s.hoverDuration = v)
            .With("seconds", s => s.pressedDuration, (s, v) => s.pressedDuration = v)
            .With("repeats", s => s.IsRepeating, (s, v) => s.IsRepeating = v);
        ComponentTypes.Add<TextVerticalGradientTwoColor>("gradient")
            .With("top", g => g.topColor, (g, v) => g.topColor = v)
            .With("bottom", g => g.bottomColor, (g, v) => g.bottomColor = v)
            .With("middle", g => g.center, (g, v) => g.center = v);
        // The names run from the top of a letter down; their colours apply at 85, 50, 30 and 10
        // percent of its height.
        ComponentTypes.Add<TextVerticalGradientThreeColor>("letter-bands")
            .With("top", g => g.colorTop, (g, v) => g.colorTop = v)
            .With("upper", g => g.colorCenterTop, (g, v) => g.colorCenterTop = v)
            .With("middle", g => g.colorCenter, (g, v) => g.colorCenter = v)
            .With("lower", g => g.colorBottomTop, (g, v) => g.colorBottomTop = v);
        ComponentTypes.Add<ReverseMark>("reverse-mask");
        ComponentTypes.Add<CanvasAdaptive>("canvas-adaptive")
            .With("width-match", c => c.widthControlsHeightFactor, (c, v) => c.widthControlsHeightFactor = v)
            .With("height-match", c => c.heightControlsWidthFactor, (c, v) => c.heightControlsWidthFactor = v)
            .With("keeps-width", c => c.isHeightCtrWidthFixedWidth, (c, v) => c.isHeightCtrWidthFixedWidth = v);
        ComponentTypes.Add<ScreenFitCamera>("fits-screen");
        ComponentTypes.Add<CameraAdjust>("camera-adjust")
            .With("width", a => a.ManualWidth, (a, v) => a.ManualWidth = v)
            .With("height", a => a.ManualHeight, (a, v) => a.ManualHeight = v);
        ComponentTypes.Add<AdaptiveBangs>("notch")
            .With("gives-way", b => b.IsNeedAdaptiveBangs, (b, v) => b.IsNeedAdaptiveBangs = v)
            .With("both-ends", b => b.IsDoubleEnded, (b, v) => b.IsDoubleEnded = v);
    }
}
