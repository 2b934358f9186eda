/*
 * Checks that progress, settings and the removal of adverts outlast a time in which no save
 * succeeds. A scripted player runs star-conquest, while links from the .temp files to /dev/full
 * make each attempt to write fail. FillDisk starts this state and FreeDisk ends it; between them
 * the game has to keep its progress in memory and store it later.
 */
using Tests.Games.StarConquest;

namespace Tests.Framework.Data;

/// <summary>Plays star-conquest while the disk is full.</summary>
public sealed class FullDiskTests : IDisposable
{
    const string User = "10001";

    static readonly string[] files =
        ["Proj_rivo/LocalDataManager.txt", $"Proj_rivo/{User}/LocalDataManager.txt", "UserData/Proj_rivoCashData.txt", "../SDK/Memory.json"];

    readonly ScriptedPlayer player = new();

    public FullDiskTests()
    {
        foreach (var error in (string[])["No space left", "couldn't be brought to its end"]) player.AllowError(error);
        player.EnterHome();
        player.RunSeconds(2);
        // The links for this user are created before the first login, so their folder has to exist
        // already.
        Directory.CreateDirectory($"{player.DataFolder}/LocalFile/Proj_rivo/{User}");
    }

    public void Dispose()
    {
        FreeDisk();
        player.Dispose();
    }

    IEnumerable<string> UnfinishedFiles => files.Select(file => $"{player.DataFolder}/LocalFile/{file}.temp");

    /// <summary>Lets all saves fail until <see cref="FreeDisk"/> is called.</summary>
    void FillDisk()
    {
        LinkFiles();
        // A failed save removes its .temp link, so the links are restored after each failure.
        // Otherwise the second attempt would succeed.
        SafeFile.Failed += LinkFiles;
    }

    void LinkFiles()
    {
        foreach (var path in UnfinishedFiles)
            if (!File.Exists(path)) File.CreateSymbolicLink(path, "/dev/full");
    }

    void FreeDisk()
    {
        // Unsubscribing comes first, so that no failure can bring back a link that was just
        // deleted. File.Delete removes the link, not its target.
        SafeFile.Failed -= LinkFiles;
        foreach (var path in UnfinishedFiles) File.Delete(path);
    }

    static int Gold
    {
        get => Proj_rivo.GameModule.LocalData.goldNum;
        set => Proj_rivo.GameModule.LocalData.goldNum = value;
    }

    void LeaveGame()
    {
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Progress_is_kept_if_the_game_is_left(int secondsUntilEnd)
    {
        var gold = Gold;
        FillDisk();
        // Two rounds show that unsaved progress survives repeated leaving: with 50 gold at the
        // start, 150 and then 250 are expected.
        for (var i = 1; i <= 2; i++)
        {
            Gold += 100;
            LeaveGame();
            player.RunSeconds(20);
            player.EnterHome();
            Assert.Equal(gold + 100 * i, Gold);
        }
        LeaveGame();

        FreeDisk();
        // After 20 seconds the repeated save must have happened, so the program may be killed.
        // With 0 seconds, only the regular end of the program is left to store the gold.
        player.RunSeconds(secondsUntilEnd);
        if (secondsUntilEnd > 0) player.KillAndRestartProgram();
        else player.RestartProgram();
        player.EnterHome();
        Assert.Equal(gold + 200, Gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Progress_from_before_the_first_login_is_kept(bool isDiskAlreadyFull)
    {
        // If the disk is full already, the added gold exists only in memory when the game is left;
        // otherwise it can still reach the files from before the login.
        if (isDiskAlreadyFull) FillDisk();
        Gold += 100;
        var gold = Gold;
        LeaveGame();
        if (!isDiskAlreadyFull) FillDisk();
        // The player has logged in while another game was running.
        GlobalData.LoginUserID = User;
        player.EnterHome();
        Assert.Equal(gold, Gold);
        FreeDisk();
        player.RunSeconds(20);
        player.KillAndRestartProgram();
        player.EnterHome();
        Assert.Equal((User, gold), (GlobalData.LoginUserID, Gold));
    }

    [Fact]
    public void A_removal_of_adverts_is_saved_when_the_game_ends()
    {
        FillDisk();
        AdsManager.Instance!.SetRemoveAds_M();
        player.RunSeconds(1);
        // Nothing is changed after the disk is free, so the restart itself has to store the
        // removal.
        FreeDisk();
        player.RestartProgram();
        player.EnterHome();
        Assert.True(AdsManager.Instance!.IsOpenRemoveAds_Override());
    }
}
