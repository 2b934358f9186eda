/*
 * Keeps figures moving and steps through the effects with ids 1 to 16 on a stage. ShowNext closes
 * the previous effect before it opens the next, and PrepareEffect adjusts two of them once they
 * have loaded.
 */
namespace Gallery;

/// <summary>Page that shows the animations of figures, and all effects one after another.</summary>
public sealed class MotionUI : PageUI
{
    const int Capture = 1, Trail = 16;

    /// <summary>
    /// `shown` is what Show returned and serves to close or get the effect; `last` is its id.
    /// </summary>
    int shown, last;

    protected override void Awake()
    {
        foreach (var figure in Get("figures").GetAllInBranch<Animator>())
            // Repeat animations that don't loop after a short pause.
            figure.Finished += _ => Scheduler.RunAfter(0.8, () => figure.Play(figure.FirstClip), figure);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnNext").AddClick(ShowNext);
    }

    void ShowNext()
    {
        var effects = GameFrameEntry.GetModule<EffectModule>();
        effects.Close(shown);
        // Wraps around: 0 gives 1, 15 gives 16, and 16 gives 1 again.
        last = last % Trail + 1;
        shown = effects.Show(last, Get("stage"));
        HomeUI.ShowMessage(effects.GetEffectDataById(last)!.res);
        if (last is Capture or Trail) PrepareEffect(effects.Get(shown)!, last);
    }

    static async void PrepareEffect(BaseEffect effect, int id)
    {
        await effect.Await();
        // The effect may have been closed while it loaded, so there may be nothing left to adjust.
        if (effect.instance is not { IsAlive: true } made) return;
        if (id == Trail) made.TweenLocalPosition(new(2, 1, 0), 0.7f).SetAndApplyStart(new(-2, 0, 0)).SetLoops(-1, Loop.BackAndForth);
        else foreach (var part in made.GetAllInBranch<Renderer>(inactiveToo: true)) part.Colour = Colour.FromRgb(0xEE4B55);
    }
}
