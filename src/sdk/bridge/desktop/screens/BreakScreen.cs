namespace KVNSDK;

/// <summary>The desktop's replacement for an interstitial: a short scene between two levels, which a tap ends early.</summary>
sealed class BreakScreen : TheatreScreen
{
    protected override float Length => 2.5f;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Input.WasPointerPressed) CloseScreen();
    }
}
