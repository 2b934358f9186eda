/*
 * Tests the records that CashDataUtility keeps on disk: one file for each game, named after it,
 * and one global file shared by the games. Start selects a game and loads its record, and the
 * tests switch games or load again to see what really reached the disk. Some tests make a save
 * fail on purpose and then step the game to give it time for another attempt.
 */
namespace Tests.Sdk.Bridge;

public sealed class CacheTests : BridgeGame
{
    static string Folder => GamePath.Instance.UserDataPath;

    static void Start(string name)
    {
        // The name must be set before loading because it selects the file, such as
        // RivoCashData.txt for "Rivo".
        AppSetting.MineGameName = name;
        CashDataUtility.LoadCashData();
    }

    [Fact]
    public void Each_game_has_its_own_record_and_the_file_format_is_stable()
    {
        Start("Rivo");
        var device = CashDataUtility.SDKGlobalCashData.dev_id!;
        Assert.Matches("^[0-9a-f]{32}[0-9]+$", device);
        Assert.Equal(device, AppInfoManager.Instance!.Dev_ID);
        // Loading alone creates no file, so the texts compared below come from the two explicit
        // saves.
        Assert.Empty(Directory.GetFiles(Folder, "*CashData.txt"));
        CashDataUtility.SaveCashData();
        CashDataUtility.SaveGlobalCashData();
        Assert.Equal(
            """{"StartguideCount":[],"CompleteguideCount":[],"OnceReportKeys":[],"RemoveAdsState":""" +
            """0,"OnceReportEvent":[],"EventReportQueue":[],"EventReportFailQueue":[]}""",
            File.ReadAllText(Folder + "RivoCashData.txt"));
        Assert.Equal($$"""{"GameIsplayed":[],"lastGameName":"","dev_id":"{{device}}"}""", File.ReadAllText(Folder + "GlobalCashData.txt"));

        CashDataUtility.SDKCashData.RemoveAdsState = 1;
        Start("Serka");
        Assert.Equal(0, CashDataUtility.SDKCashData.RemoveAdsState);
        Assert.Equal(device, CashDataUtility.SDKGlobalCashData.dev_id);
    }

    [Fact]
    public void Old_and_damaged_files_are_handled()
    {
        // This record has no RemoveAdsState, which must become 0, and an unknown member, which
        // must be ignored.
        File.WriteAllText(Folder + "OldCashData.txt", """{"StartguideCount":[{"guideId":3,"count":2}],"EventReportQueue":["e"],"extra":1}""");
        Start("Old");
        Assert.Equal((2, 0), (CashData.GetGuideCashData(3, CashDataUtility.SDKCashData.StartguideCount)!.count, CashDataUtility.SDKCashData.RemoveAdsState));
        Assert.Equal(["e"], CashDataUtility.SDKCashData.EventReportQueue);

        File.WriteAllText(Folder + "NullCashData.txt", "null");
        Start("Null");
        Assert.Empty(CashDataUtility.SDKCashData.EventReportQueue);
        File.WriteAllText(Folder + "BrokenCashData.txt", "{\"RemoveAds");
        Start("Broken");
        CashDataUtility.SaveCashData();
        // The unreadable text is kept under another name, so the save that follows the failed load
        // does not destroy it.
        Assert.Equal("{\"RemoveAds", File.ReadAllText(Folder + "BrokenCashData.txt.damaged"));
    }

    [LinuxFact(LinuxFactAttribute.FullDisk)]
    public void A_save_that_failed_on_a_full_disk_is_repeated_later()
    {
        Start("Rivo");
        // The save writes to this temporary name first. The link leads to a device on which each
        // write fails as if the disk were full.
        File.CreateSymbolicLink($"{Folder}RivoCashData.txt.temp", "/dev/full");
        AdsManager.Instance!.SetRemoveAds_M();
        // 100 steps of 0.2 s give the game 20 seconds to repeat the save before the record is
        // loaded again.
        game.Step(100, 0.2f);
        Start("Rivo");
        Assert.Equal(1, CashDataUtility.SDKCashData.RemoveAdsState);
    }

    /// <summary>
    /// The rows vary when the repeated save can happen: not before Rivo is loaded again, during 20
    /// seconds before Serka's record is loaded, or during 40 seconds after it.
    /// </summary>
    [LinuxTheory(LinuxFactAttribute.FullDisk)]
    [InlineData(0, 0)]
    [InlineData(100, 0)]
    [InlineData(0, 200)]
    public void A_failed_save_is_not_lost_or_mixed_up_when_the_next_game_starts(int framesBefore, int framesAfter)
    {
        Start("Rivo");
        FillDisk();
        AdsManager.Instance!.SetRemoveAds_M();
        // The next game has its name some seconds before it loads its record.
        AppSetting.MineGameName = "Serka";
        game.Step(framesBefore, 0.2f);
        // Creating a link fails if its name is taken, so this call also requires that the link of
        // the first failed save is gone by now.
        FillDisk();
        Start("Serka");
        Assert.Equal(0, CashDataUtility.SDKCashData.RemoveAdsState);
        game.Step(framesAfter, 0.2f);
        Start("Rivo");
        Assert.Equal(1, CashDataUtility.SDKCashData.RemoveAdsState);

        // Lets the next save of Rivo's record fail.
        static void FillDisk() => File.CreateSymbolicLink($"{Folder}RivoCashData.txt.temp", "/dev/full");
    }

    [Fact]
    public void A_game_starts_although_its_file_is_locked()
    {
        File.WriteAllText(Folder + "HeldCashData.txt", "{}");
        // FileShare.None keeps the game from opening the file while this handle is open, so the
        // record must start with default values.
        using var held = File.Open(Folder + "HeldCashData.txt", FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Start("Held");
        Assert.Equal(0, CashDataUtility.SDKCashData.RemoveAdsState);
    }

    [Fact]
    public void One_time_events_are_recorded_for_the_WeChat_platform()
    {
        Start("Rivo");
        for (var i = 0; i < 2; i++) WXSdkManager.OnNewEventOnlyOnce("start_first", "{}");
        // Loading again shows that the key was stored, and it is there once although the event was
        // reported twice.
        Start("Rivo");
        Assert.Equal(["start_first"], CashDataUtility.SDKCashData.OnceReportKeys);
    }
}
