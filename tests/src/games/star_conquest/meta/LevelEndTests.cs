/*
 * Checks that the level_gaming events, which are sent while a level is being played, stop once
 * Jump reports that the level was left.
 */
using Proj_rivo;
using Tests.Sdk.Analytics;

namespace Tests.Games.StarConquest;

public sealed class LevelEndTests : AnalyticsGame
{
    [Fact]
    public void A_level_that_is_left_for_the_home_page_ends_for_the_analytics()
    {
        ReportManager.useReportType = UseReportType.ALL;
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Start, 5);
        RunFor(35);
        Assert.Contains(TakeSentEvents(), line => line.StartsWith("level_gaming"));
        GameModule.ADHelper.ReportLevelState(ReportLevelEnum.Jump, 5);
        // Drops what was sent up to the jump, so that the last check sees only the 65 seconds
        // after it.
        TakeSentEvents();
        RunFor(65);
        Assert.DoesNotContain(TakeSentEvents(), line => line.StartsWith("level_gaming"));
    }
}
