namespace KVNSDK;

/// <summary>Base class of pages above the game. The close button and Escape close them.</summary>
abstract class PageScreen : Component
{
    /// <summary>The pop-ups that the page hides, with their previous alpha. Otherwise their ribbons and buttons would stick out from behind the page.</summary>
    readonly List<(CanvasGroup PopUp, float Alpha)> hidden = [];

    protected Outlets Parts { get; private set; } = null!;

    protected override void OnCreated()
    {
        Parts = Get<Outlets>()!;
        Parts.Find("close")!.Get<Button>()!.Clicked += Object.Destroy;
        foreach (var shade in Scenes.FindAllComponents<ScreenCover>())
            if (!shade.Object.IsInBranchOf(Object) && shade.Object.Parent is { } popUp) HidePopUp(popUp.GetOrAdd<CanvasGroup>());
    }

    void HidePopUp(CanvasGroup popUp)
    {
        hidden.Add((popUp, popUp.Alpha));
        popUp.Alpha = 0;
    }

    protected override void OnDestroyed()
    {
        // A pop-up with two shades is in the list twice, and its first entry has the alpha from before.
        for (var i = hidden.Count - 1; i >= 0; i--) hidden[i].PopUp.Alpha = hidden[i].Alpha;
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Object.Destroy();
    }
}
