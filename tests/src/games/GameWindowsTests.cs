/*
 * Runs the window checks of the games and makes sure that those checks can fail. The theory gets
 * one game name for each entry of the shared array whose IsThere is true, finds the entry again by
 * that name and expects an empty list from FindFaults. The other test calls the same method on
 * FaultyWindows and compares the messages, so a checker that stopped finding anything would be
 * noticed.
 */
using Tests.Games.Faulty;
using Tests.Games.GridFight;
using Tests.Games.StarConquest;

namespace Tests.Games;

public sealed class GameWindowsTests
{
    static readonly GameWindows[] all = [new GalleryWindows(), new StarConquestWindows(), new GridFightWindows()];

    public static TheoryData<string> Games => [.. all.Where(static windows => windows.IsThere).Select(static windows => windows.Game)];

    [Theory]
    [MemberData(nameof(Games))]
    public void Every_window_opens_without_a_fault_in_both_languages(string game)
    {
        // Single demands that no two entries have the same Game name.
        var faults = all.Single(windows => windows.Game == game).FindFaults();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Faults_are_told_window_by_window()
    {
        var faults = new FaultyWindows().FindFaults();
        // Faults of CrowdedUI are checked separately below, so they are skipped here. The other
        // messages are compared in order: one for LostUI, then two for TightUI.
        Assert.Collection(faults.Where(static fault => !fault.StartsWith("CrowdedUI")).Take(3),
            static fault => Assert.Matches("^LostUI, ZH_CN: (?s:.*)UIOutlet中设置:btnLost", fault),
            static fault => Assert.StartsWith("TightUI, ZH_CN: '征服所有的塔楼' (Panel/Title) needs", fault),
            static fault => Assert.StartsWith("TightUI, ZH_CN: 'fine print' (Panel/Title) has letters of 14", fault));
        foreach (var crowd in (string[])["Panel/BtnClose overlaps Panel/BtnClose", "Panel/BtnClose extends 40 beyond the screen",
            "Row/BtnClose extends 50 beyond its layout group"])
            Assert.Contains("CrowdedUI, EN: " + crowd, faults);
        Assert.Contains(faults, static fault => fault.StartsWith("TightUI, EN") && fault.EndsWith("isn't translated"));
    }
}
