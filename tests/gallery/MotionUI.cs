namespace Gallery;

/// <summary>What figures can do, and one effect after another.</summary>
public sealed class MotionUI : PageUI
{
    static readonly string[] effects = ["Capture", "CoinBurst", "Confetti", "Dust", "Sparks", "Smoke", "Flames", "Frost", "Glow", "Trail"];

    SceneObject? shown;
    int next;

    protected override void OpenLater()
    {
        base.OpenLater();
        var figures = Get("figures");
        Raise(figures);
        figures.SetActive(true);
        foreach (var figure in figures.GetAllBelow<Animator>())
            // What has ended begins again after a while.
            figure.Finished += _ => Waits.After(0.8, () => figure.Play(figure.FirstClip), figure);
        Get<Button>("btnNext").AddClick(ShowNext);
    }

    void ShowNext()
    {
        shown?.Destroy();
        var name = effects[next++ % effects.Length];
        shown = Assets.Find<Template>("Effect/Scene/" + name)!.Instantiate(Get("stage"), active: false);
        Raise(shown);
        if (name == "Capture") foreach (var part in shown.GetAllBelow<Renderer>(inactiveToo: true)) part.Colour = Colour.Rgb(0xEE4B55);
        shown.SetActive(true);
        if (name == "Trail") shown.TweenLocalPosition(new(2, 1, 0), 0.7f).From(new(-2, 0, 0)).SetLoops(-1, Loop.BackAndForth);
        HomeUI.Tell(name);
    }

    /// <summary>Solids and pieces stand between this window and the next.</summary>
    void Raise(SceneObject branch)
    {
        foreach (var part in branch.GetAllBelow<Renderer>(inactiveToo: true))
            (part.SortingLayer, part.SortingOrder) = ("UIWindow", gameObject.Get<Canvas>()!.SortingOrder + 1);
    }
}
