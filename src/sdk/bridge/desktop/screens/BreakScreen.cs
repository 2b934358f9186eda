namespace KVNSDK;

/// <summary>The desktop's interstitial: a moment's rest between two levels.</summary>
sealed class BreakScreen : TheatreScreen
{
    protected override float Length => 2.5f;
}
