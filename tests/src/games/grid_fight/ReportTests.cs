/*
 * Checks the analytics events of a merge. The constructor registers the two data models and a tiny
 * character table, then the test reports merges and reads the events that were sent.
 */
using Proj_serka;
using Proj_serka.Fight;
using Tests.Sdk.Analytics;

namespace Tests.Games.GridFight;

public sealed class ReportTests : AnalyticsGame
{
    public ReportTests()
    {
        DataManagerPool.Instance.AddModel(new LevelManager(), false);
        DataManagerPool.Instance.AddModel(new FightManager(), false);
        // Fighter 101 merges into 102, and 102 into 103, which has no row.
        foreach (var id in (int[])[101, 102]) ConfigMgr.Instance.dicCharacter.Add(id, new() { id = id, compoundId = id + 1 });
    }

    [Fact]
    public void A_merge_gives_one_and_costs_two()
    {
        ReportControl.Instance.Report_CompoundCharacter(101);
        var sent = TakeSentEvents();
        Assert.Equal(2, sent.Length);
        Assert.StartsWith("item_get {", sent[0]);
        Assert.Contains("item_id:102", sent[0]);
        Assert.Contains("item_number:1", sent[0]);
        Assert.StartsWith("item_cost {", sent[1]);
        Assert.Contains("item_id:101", sent[1]);
        Assert.Contains("item_number:2", sent[1]);

        // The result 103 isn't in the table, so neither event may be sent: no cost without a gain.
        ReportControl.Instance.Report_CompoundCharacter(102);
        Assert.Empty(TakeSentEvents());
    }
}
