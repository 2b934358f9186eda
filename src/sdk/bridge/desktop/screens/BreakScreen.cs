namespace KVNSDK;

/// <summary>The desktop's interstitial: a moment's rest between two levels, as long as the player likes it.</summary>
sealed class BreakScreen : TheatreScreen
{
    protected override float Length => 2.5f;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Input.WasPointerPressed) End();
    }
}
