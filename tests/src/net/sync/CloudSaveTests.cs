/*
 * Plays whole sessions of both games against a local GameServer and compares the progress after a
 * later start with what was earned before. The ScriptedPlayer stands for a device: RestartProgram
 * keeps its saves, ContinueOnNewDevice replaces it by one without saves, and a TemporaryFolder
 * lets a test come back to an earlier device. The server holds the account's saves meanwhile, and
 * its address and the account name reach the program through environment variables. A typical test
 * earns gold and uploads it, injects a fault or a change from another device, starts again and
 * checks the gold.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Proj_rivo.Battle;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Serving;
using Tests.Games.StarConquest;
using static Proj_rivo.Constant;
using Star = Proj_rivo.LevelControl;

namespace Tests.Net;

/// <summary>Plays both games with an account on the game servers, and checks that no progress is lost.</summary>
public sealed class CloudSaveTests : IDisposable
{
    const string Server = "TOY_BATTLES_GAME_SERVER", Account = "TOY_BATTLES_ACCOUNT";

    readonly GameServer server = new();
    /// <summary>
    /// The timeout is static and some tests shorten it, so its value is kept here and restored in
    /// Dispose.
    /// </summary>
    readonly double loginTimeout = AccountLogin.Timeout;
    /// <summary>
    /// Field initializers run before the constructor's body, so the first program starts before the
    /// environment variables are set. This works because the login happens later, when a game is
    /// started.
    /// </summary>
    ScriptedPlayer player = StartProgram();

    public CloudSaveTests()
    {
        Environment.SetEnvironmentVariable(Server, server.Address);
        Environment.SetEnvironmentVariable(Account, "anna");
    }

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
        Environment.SetEnvironmentVariable(Server, null);
        Environment.SetEnvironmentVariable(Account, null);
        AccountLogin.Timeout = loginTimeout;
    }

    /// <summary>Continues on another device, which has the account but no local saves.</summary>
    void ContinueOnNewDevice() => ContinueOnDevice(null);

    /// <summary>Continues on the device whose saves are in this folder.</summary>
    void ContinueOnDevice(string? folder)
    {
        // The managers of the games are reached through static instances, so the old program must
        // end before the next one starts.
        player.Dispose();
        player = StartProgram(folder);
    }

    void EnterHomeOnDevice(TemporaryFolder folder)
    {
        ContinueOnDevice(folder.Path);
        player.EnterHome();
    }

    static ScriptedPlayer StartProgram(string? folder = null)
    {
        var player = new ScriptedPlayer(folder) { FrameTime = 1 / 30f };
        // Requests that the servers reject are logged as errors.
        player.AllowError("NetAction错误");
        player.AllowError("ReceiveGameDataVersion错误");
        return player;
    }

    static (int, int) StarProgress => (Star.I.CurLevel, Proj_rivo.GameModule.LocalData.goldNum);

    static string GridProgress
    {
        get
        {
            // The fighters are sorted by id, so their places in the grid make no difference. Two
            // states are equal if the whole text is, for example "level 2, gold 5000, fighters
            // 101, guide ...".
            var (level, fight) = (LevelManager.Instance.saveData, FightManager.Instance.fightUserData);
            return $"level {level.levelId}, gold {level.gold}, " +
                $"fighters {string.Join(' ', fight.characterGridDatas.Select(static one => one.characterId).Order())}, " +
                $"guide {GuideManager.Instance.guideData.guideStep}";
        }
    }

    void StartGrid()
    {
        player.Start(nameof(Proj_serka));
        player.WaitFor<GameUI>();
    }

    void LeaveGame()
    {
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0);
        player.RunSeconds(0.5f);
    }

    /// <summary>Wins the first battle by following its tutorial.</summary>
    void WinFirstBattle()
    {
        player.Tap("Proj_peloStartUI/StartBtn");
        player.WaitUntil(player.IsOpen<Proj_peloGuideUI>);
        Confirm();
        var (home, target) = (Star.I.towerDic[1], Star.I.towerDic[4]);
        player.Drag(home.StartPos, target.StartPos);
        player.WaitUntil(static () => Star.I.PlaySate == PlayStateEnum.Pause, 60);
        Confirm();
        // The second drag crosses the line between the two towers at its middle, from 0.6 units
        // left of it to 0.6 units right.
        var middle = (home.StartPos + target.StartPos) / 2;
        player.Drag(middle - new Vector3(0.6f, 0, 0), middle + new Vector3(0.6f, 0, 0));
        player.WaitUntil(static () => Star.I.PlaySate == PlayStateEnum.Pause, 5);
        Confirm();
        player.WaitUntil(static () => Proj_rivo.GameModule.UI.GetUI<Proj_peloGuideUI>() == null);
        // The remaining two towers are attacked after the tutorial has closed, since the battle
        // has to be won to get to the result screen.
        player.Drag(home.StartPos, Star.I.towerDic[2].StartPos);
        player.Drag(home.StartPos, Star.I.towerDic[3].StartPos);
        player.WaitUntil(player.IsOpen<Proj_peloOverUI>, 60);
        player.Tap("Proj_peloOverUI/btn_normalGold");
        player.WaitUntil(static () => Star.I.PlaySate == PlayStateEnum.StartUI, 10);

        void Confirm() => player.Tap("Proj_peloGuideUI/OKBtn");
    }

    void WinFight()
    {
        // Starts the fight, waits for the victory and goes on to the next level, so a new game is
        // at level 2 afterwards.
        player.Tap("GameUI/btnStart");
        player.WaitFor<VictoryUI>(60);
        player.Tap("VictoryUI/btnNext");
        player.RunSeconds(1);
        player.WaitFor<GameUI>();
    }

    [Fact]
    public void Both_games_continue_on_another_device_after_a_lost_connection()
    {
        player.EnterHome();
        WinFirstBattle();
        var star = StarProgress;
        LeaveGame();

        StartGrid();
        WinFight();
        // The purchase is saved locally, but the connection breaks during its upload. The restart
        // without the fault has to bring the account up to date before the new device takes over.
        server.InjectFault("/", Fault.BreakOff);
        player.Tap("GameUI/btnAddUnMove_Gold");
        player.RunSeconds(1);
        server.ClearFaults();
        player.RestartProgram();
        StartGrid();
        // The expected state is read after the restart, so the test compares the two devices and
        // doesn't depend on what exactly the button changes.
        var grid = GridProgress;
        Assert.StartsWith("level 2", grid);

        ContinueOnNewDevice();
        StartGrid();
        Assert.Equal(grid, GridProgress);
        LeaveGame();
        player.EnterHome();
        Assert.Equal(star, StarProgress);
    }

    static Proj_rivo.LocalDataManager StarSave => Proj_rivo.GameModule.LocalData;

    /// <summary>Adds gold, saves it, and waits until the upload has succeeded or failed.</summary>
    void EarnGold(int gold)
    {
        // The amount is added to the current gold. A negative one spends gold, as in the tests in
        // which progress gets smaller.
        StarSave.goldNum += gold;
        StarSave.OnSave();
        WaitForUploads();
    }

    void WaitForUploads()
    {
        // An upload waits some frames for further saves.
        player.RunFrames(6);
        // A failed request leaves these counts as well, so returning from here doesn't mean that
        // the upload has reached the servers.
        player.WaitUntil(static () => WebRequestManager.Instance.WorkingAgentCount + WebRequestManager.Instance.WaitingTaskCount == 0, 40);
    }

    [Theory]
    [InlineData("/auth/login")]
    [InlineData("/data/private/version")]
    [InlineData("/data/private/get")]
    [InlineData("/data/private/update")]
    public void A_failed_login_only_delays_the_start_and_loses_no_progress(string path)
    {
        // Saves are only downloaded to a new device.
        var isNew = path == "/data/private/get";
        player.EnterHome();
        EarnGold(100);
        // The expected gold. On the old device each of the eight faults adds 1, so it ends at 108.
        // On new devices nothing is earned and it stays 100.
        var gold = 100;
        foreach (var (fault, code) in ((Fault, int)[])[(Fault.Stall, 0), (Fault.BreakOff, 0), (Fault.Nonsense, 0), (Fault.NoData, 0), (Fault.HttpError, 0),
            (Fault.ErrorCode, 1004), (Fault.ErrorCode, 1006), (Fault.ErrorCode, 1019)])
        {
            server.InjectFault(path, fault, code: code);
            // A stall lasts until the login gives up, so it gets one second. The other faults end
            // by themselves and keep the normal timeout.
            AccountLogin.Timeout = fault == Fault.Stall ? 1 : loginTimeout;
            if (isNew) ContinueOnNewDevice();
            else
            {
                // Don't wait for the upload, because it makes no difference here.
                StarSave.goldNum = ++gold;
                StarSave.OnSave();
                player.RestartProgram();
            }
            using var log = new LogLines();
            player.EnterHome();
            Assert.Single(log, static line => line.Contains("登录失败"));
            // A new device can't know the account's 100 gold yet and starts with 0. The checks
            // after the loop show that this empty game has not replaced the account's save.
            Assert.Equal(isNew ? 0 : gold, StarSave.goldNum);
            server.ClearFaults();
        }
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(gold, StarSave.goldNum);
        // The last start without a fault has uploaded the local gold, so a device without saves
        // must now show the same amount.
        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(gold, StarSave.goldNum);
    }

    /// <summary>
    /// The server counts from its start, so tests take the difference to an earlier count. A
    /// recorded request begins with its method and path.
    /// </summary>
    int CountRequests(string path) => server.Requests.Count(request => request.StartsWith("POST " + path, StringComparison.Ordinal));

    [Fact]
    public void A_failed_login_is_repeated_at_growing_intervals_and_uploads_the_saves()
    {
        player.EnterHome();
        EarnGold(100);
        server.InjectFault("/auth/login", Fault.HttpError);
        player.RestartProgram();
        var before = CountRequests("/auth/login");
        player.EnterHome();
        EarnGold(5);
        player.RunSeconds(10 * 60);
        WaitForUploads();
        // The login was repeated after 1, 3 and 7 minutes.
        Assert.Equal(1 + 3, CountRequests("/auth/login") - before);
        server.ClearFaults();
        // The attempts so far came at intervals of 1, 2 and 4 minutes. With the first login and
        // three repetitions counted, the fifth request is the one that succeeds.
        player.WaitUntil(() => CountRequests("/auth/login") - before == 5, 10 * 60);
        WaitForUploads();
        // The second call runs further frames, so that saves queued by the replies of the first
        // wait are uploaded, too.
        WaitForUploads();
        Assert.True(player.IsOpen<Proj_peloStartUI>());
        // One more save shows that uploads work normally after the late login. The new device must
        // then have 100 + 5 + 1 = 106 gold.
        EarnGold(1);

        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(106, StarSave.goldNum);
    }

    [Fact]
    public void A_late_login_does_not_replace_the_progress_of_a_running_game()
    {
        using TemporaryFolder here = new(), there = new();
        EnterHomeOnDevice(here);
        EarnGold(100);
        EnterHomeOnDevice(there);
        // Three separate uploads put the account's save several versions ahead of the first device
        // and raise its gold from 100 to 130.
        for (var i = 0; i < 3; i++) EarnGold(10);
        server.InjectFault("/auth/login", Fault.HttpError, times: 1);
        EnterHomeOnDevice(here);
        // The failed login is repeated after a minute, so 70 seconds include it. The game is
        // running by then and has to keep its 100 gold. The 130 from the other device are taken
        // over at the next start.
        player.RunSeconds(70);
        WaitForUploads();
        Assert.Equal(100, StarSave.goldNum);
        EnterHomeOnDevice(here);
        Assert.Equal(130, StarSave.goldNum);
    }

    [Fact]
    public void A_game_can_be_started_while_saves_of_the_last_one_are_still_compared()
    {
        player.EnterHome();
        EarnGold(100);
        server.InjectFault("/auth/login", Fault.HttpError, times: 1);
        player.RestartProgram();
        player.EnterHome();
        EarnGold(5);
        // The delayed reply keeps the comparison of versions open. The loop below waits until the
        // repeated login has asked for them, and the test changes to the other game at just that
        // moment.
        server.InjectFault("/data/private/version", Fault.Delay, times: 1);
        var before = CountRequests("/data/private/version");
        player.WaitUntil(() => CountRequests("/data/private/version") > before, 70);
        LeaveGame();
        StartGrid();
        Assert.Equal(AccountType.Account, ILoginProcedure.accountType);

        // The other game's save is uploaded, too.
        player.RunSeconds(1);
        WaitForUploads();
        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(105, StarSave.goldNum);
    }

    [Fact]
    public void A_failed_login_is_not_repeated_after_the_player_has_closed_the_account()
    {
        player.EnterHome();
        EarnGold(100);
        server.InjectFault("/auth/login", Fault.HttpError, times: 1);
        player.RestartProgram();
        player.EnterHome();
        EarnGold(5);
        // This ends the use of the account on this device. The 5 gold earned after the failed
        // login must not be uploaded by a repetition, so the new device gets 100 and not 105.
        FileCryptoHelper.ClearLocalData();
        player.RunSeconds(70);
        WaitForUploads();
        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(100, StarSave.goldNum);
    }

    [Fact]
    public void A_device_on_which_nothing_is_saved_does_not_log_out_another_one()
    {
        player.EnterHome();
        EarnGold(100);
        server.InjectFault("/auth/login", Fault.HttpError, times: 1);
        player.RestartProgram();
        player.EnterHome();
        var before = CountRequests("/auth/login");
        // 200 seconds include the times at which a failed login is repeated, after 1 and 3
        // minutes. Nothing was saved since the start, so there is nothing to upload, and a login
        // would make the token of another device invalid.
        player.RunSeconds(200);
        Assert.Equal(before, CountRequests("/auth/login"));
    }

    [Fact]
    public void An_upload_that_the_servers_do_not_confirm_is_repeated()
    {
        player.EnterHome();
        // A reply without data doesn't confirm the save, so the upload has to be repeated within
        // the 35 seconds below. Otherwise the new device would start without the 100 gold.
        server.InjectFault("/data/private/update", Fault.NoData, times: 1);
        EarnGold(100);
        player.RunSeconds(35);
        WaitForUploads();
        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(100, StarSave.goldNum);
    }

    [Fact]
    public void Waiting_saves_are_uploaded_when_the_player_returns_to_the_menu()
    {
        // The path is a prefix: the login succeeds, but asking for versions and saves fails. Saves
        // then wait instead of being uploaded unchecked, hence no update request until the game is
        // left.
        server.InjectFault("/data", Fault.HttpError);
        player.EnterHome();
        server.ClearFaults();
        EarnGold(100);
        Assert.Equal(0, CountRequests("/data/private/update"));
        LeaveGame();
        WaitForUploads();
        Assert.Equal(1, CountRequests("/data/private/update"));
    }

    [Fact]
    public void An_upload_that_has_only_lost_its_reply_is_not_repeated()
    {
        player.EnterHome();
        // Here the server has stored the save and just the reply is lost. A repetition would be
        // useless, so the count must stay the same for 35 seconds and grow by one with the next
        // save.
        server.InjectFault("/data/private/update", Fault.BreakOff, times: 1);
        EarnGold(100);
        var before = CountRequests("/data/private/update");
        player.RunSeconds(35);
        WaitForUploads();
        Assert.Equal(before, CountRequests("/data/private/update"));
        EarnGold(1);
        Assert.Equal(before + 1, CountRequests("/data/private/update"));
    }

    [Fact]
    public void Local_progress_moves_to_a_new_account_but_does_not_replace_an_existing_one()
    {
        // Without an account both games run locally and send no requests at all.
        Environment.SetEnvironmentVariable(Account, null);
        player.EnterHome();
        EarnGold(40);
        LeaveGame();
        StartGrid();
        WinFight();
        var grid = GridProgress;
        Assert.Empty(server.Requests);

        Environment.SetEnvironmentVariable(Account, "anna");
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(40, StarSave.goldNum);
        // The servers fail when this game uses the account for the first time.
        server.InjectFault("/", Fault.HttpError);
        LeaveGame();
        StartGrid();
        Assert.Equal(grid, GridProgress);
        server.ClearFaults();
        player.RestartProgram();
        StartGrid();

        Environment.SetEnvironmentVariable(Account, null);
        // This device has 5 gold of its own when it logs in to an account that already has 40. The
        // account's save wins.
        ContinueOnNewDevice();
        player.EnterHome();
        EarnGold(5);
        Environment.SetEnvironmentVariable(Account, "anna");
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(40, StarSave.goldNum);
        // The 5 gold aren't deleted: the local save from before the login still has them.
        Assert.Contains("\"goldNum\":5,", FileCryptoHelper.ReadLocalDataFile(nameof(Proj_rivo.LocalDataManager), autoSyn: false));
        LeaveGame();
        StartGrid();
        Assert.Equal(grid, GridProgress);
    }

    [Fact]
    public void Two_devices_always_continue_with_the_latest_save()
    {
        using TemporaryFolder here = new(), there = new();
        // The devices take turns, and each round adds one gold. The gold at the start therefore
        // equals the round: in round 2 the first device, which last saved 1, must already show the
        // 2 saved on the second one.
        for (var gold = 0; gold < 6; gold++)
        {
            ContinueOnDevice((gold % 2 == 0 ? here : there).Path);
            StartGrid();
            Assert.Equal(gold, LevelManager.Instance.saveData.gold);
            LevelManager.Instance.ChangeGold(1);
            LevelManager.SaveAll();
            WaitForUploads();
        }
    }

    /// <summary>The save of one game that still waits for its upload must not reach the servers unchecked through the login of the other game.</summary>
    [Fact]
    public void Starting_the_other_game_does_not_overwrite_progress_from_another_device()
    {
        player.EnterHome();
        EarnGold(10);
        server.InjectFault("/data/private/update", Fault.HttpError);
        // The device now has 11 gold with an upload still to be done, while the account has 10 and
        // gets 500 from another device below.
        EarnGold(1);
        LeaveGame();
        WaitForUploads();
        server.ClearFaults();
        EarnGoldOnOtherDevice(500);

        StartGrid();
        // Gives the login of the second game and a repeated upload enough time to send the old 11
        // gold, if they were to do so by mistake.
        player.RunSeconds(40);
        WaitForUploads();
        LeaveGame();
        player.EnterHome();
        Assert.Equal(500, StarSave.goldNum);
    }

    void EarnGoldOnOtherDevice(int gold)
    {
        using var device = new HttpClient();
        var login = Post("/auth/login", new() { ["userId"] = "anna", ["deviceID"] = "other" });
        device.DefaultRequestHeaders.Add("token", (string)login["data"]!["token"]!);
        const string Key = nameof(Proj_rivo.LocalDataManager);
        // A save is a JSON text inside the JSON reply, so it is parsed a second time. The device
        // changes the account's present save instead of making a new one, which keeps its other
        // values.
        var save = JsonNode.Parse((string)Post("/data/private/get", new() { ["keys"] = new JsonArray(Key) })["data"]!["data"]![Key]!)!;
        // Sets the total and doesn't add to it, unlike EarnGold. Callers that want an increase
        // pass the sum, such as 100 + there.
        save["goldNum"] = gold;
        // The servers answer with code 0 if they have accepted the save.
        Assert.Equal(0, (int)Post("/data/private/update", new() { ["Datas"] = new JsonObject { [Key] = save.ToJsonString() } })["code"]!);

        JsonNode Post(string path, JsonObject body)
        {
            var request = new HttpRequestMessage(HttpMethod.Post, server.Address + path) { Content = new StringContent(body.ToJsonString()) };
            using var answer = device.Send(request);
            return JsonNode.Parse(answer.Content.ReadAsStream())!;
        }
    }

    [Fact]
    public void A_change_right_before_the_end_is_there_on_another_device()
    {
        using TemporaryFolder here = new(), there = new();
        EnterHomeOnDevice(here);
        EarnGold(10);
        StarSave.goldNum++;
        // No frame runs after this save, so its upload can't have been sent before the program
        // ends. The other device must still find 11 gold: 11 + 500 gives 511, and a lost change
        // would give 510.
        StarSave.OnSave();
        EnterHomeOnDevice(there);
        EarnGold(500);
        EnterHomeOnDevice(here);
        Assert.Equal(511, StarSave.goldNum);
    }

    [Theory]
    [InlineData(10, 5000, 5100)]
    [InlineData(5000, 10, 5100)]
    public void If_two_devices_have_changed_a_game_the_greater_progress_continues(int here, int there, int expected)
    {
        player.EnterHome();
        EarnGold(100);
        // The uploads fail, so the account still has 100 gold while this device has 100 + here.
        // The other device then sets 100 + there, and both have changed the same save. In the
        // first case 110 stand against 5100, in the second 5100 against 110.
        server.InjectFault("/", Fault.HttpError);
        EarnGold(here);
        server.ClearFaults();
        EarnGoldOnOtherDevice(100 + there);
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(expected, StarSave.goldNum);
    }

    [Fact]
    public void Bought_tools_count_as_much_as_their_price_when_two_devices_have_changed_a_game()
    {
        player.EnterHome();
        EarnGold(1000);
        server.InjectFault("/", Fault.HttpError);
        var tools = StarSave.iceNum += 4;
        // The expected 10 gold mean a price of 250: 1000 + 10 - 4 * 250 = 10. With the four tools
        // counted at 1000, this device has 1010 and beats the 1005 gold of the other one. By gold
        // alone it would lose.
        EarnGold(10 - 4 * Proj_rivo.Player.Tool.All[0].Price);
        server.ClearFaults();
        EarnGoldOnOtherDevice(1005);
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal((10, tools), (StarSave.goldNum, StarSave.iceNum));
    }

    [Fact]
    public void Progress_from_before_the_first_login_is_not_replaced_by_a_new_game()
    {
        Environment.SetEnvironmentVariable(Account, null);
        player.EnterHome();
        EarnGold(3000);
        Environment.SetEnvironmentVariable(Account, "anna");
        // The account has a save before this device logs in for the first time, but one of a game
        // that has hardly begun. The 3000 gold earned without an account must win.
        Upload("""{"LevelID":0,"goldNum":10}""");
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(3000, StarSave.goldNum);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_interrupted_first_login_keeps_the_save(bool isKilled)
    {
        Environment.SetEnvironmentVariable(Account, null);
        player.EnterHome();
        EarnGold(40);
        Environment.SetEnvironmentVariable(Account, "anna");
        // The login succeeds, but the requests for the saves hang, so the program ends in the
        // middle of the first comparison.
        server.InjectFault("/data", Fault.Stall);
        player.RestartProgram();
        // EnterHome would wait for the end of the login, so the game is just started and left
        // alone for half a second.
        player.Start(nameof(Proj_rivo));
        player.RunSeconds(0.5f);
        if (isKilled) player.KillAndRestartProgram();
        else player.RestartProgram();
        // With the servers failing, the next start depends on the local save. The 40 gold must
        // still be there to become 41.
        server.InjectFault("/", Fault.HttpError);
        player.EnterHome();
        EarnGold(1);
        server.ClearFaults();
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(41, StarSave.goldNum);
    }

    [Fact]
    public void Progress_without_an_account_moves_only_to_the_first_one()
    {
        Environment.SetEnvironmentVariable(Account, null);
        player.EnterHome();
        EarnGold(40);
        // The first account takes over the 40 gold. The second must start at 0, or the same
        // progress would be copied into two accounts.
        foreach (var (name, gold) in ((string, int)[])[("anna", 40), ("bob", 0)])
        {
            Environment.SetEnvironmentVariable(Account, name);
            player.RestartProgram();
            player.EnterHome();
            Assert.Equal(gold, StarSave.goldNum);
        }
    }

    /// <param name="isOffline">Whether the first account has no connection at its first start.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_account_keeps_its_own_save_while_the_servers_fail(bool isOffline)
    {
        if (isOffline) server.InjectFault("/", Fault.HttpError);
        player.EnterHome();
        EarnGold(40);
        // Offline or not, the first account has 40 gold on this device before the change of
        // account. Offline they exist in the local save alone.
        if (!isOffline) server.InjectFault("/", Fault.HttpError);
        GoOnAs("bob", 0);
        EarnGold(3);
        GoOnAs("anna", 40);
        EarnGold(1);
        server.ClearFaults();
        GoOnAs("bob", 3);
        GoOnAs("anna", 41);

        // Changes the account on the same device and checks its gold. While the servers fail, bob
        // goes from 0 to 3 and anna from 40 to 41. Both amounts must be found again after the
        // servers are back, without being mixed.
        void GoOnAs(string name, int gold)
        {
            Environment.SetEnvironmentVariable(Account, name);
            player.RestartProgram();
            player.EnterHome();
            Assert.Equal(gold, StarSave.goldNum);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_that_the_servers_have_lost_is_uploaded_again(bool isSameNumber)
    {
        player.EnterHome();
        EarnGold(40);
        using var other = new GameServer();
        Environment.SetEnvironmentVariable(Server, other.Address);
        using var client = new HttpClient();
        // The other account logs in first and takes the first user number on the new server, so
        // anna gets a different number from the one this device knows.
        if (!isSameNumber) client.Send(new(HttpMethod.Post, other.Address + "/auth/login") { Content = new StringContent("""{"userId":"bob"}""") });
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(40, StarSave.goldNum);
        // The first check could be met by the local save alone. A device without saves shows that
        // the new server has really received it.
        ContinueOnNewDevice();
        player.EnterHome();
        Assert.Equal(40, StarSave.goldNum);
    }

    [Theory]
    [InlineData("FightManager.txt*")]
    [InlineData("GameDataVer.txt")]
    [InlineData("LevelManager.txt")]
    public void A_lost_local_save_is_restored_from_the_account(string lost)
    {
        StartGrid();
        WinFight();
        var progress = GridProgress;
        WaitForUploads();
        // The path is read while the program still runs, because the program is disposed of before
        // the files are deleted.
        var folder = GamePath.Instance.MineGameDataPath;
        player.AllowError("存档已损坏");
        player.AllowError("无法读取的文件已保留为");
        // The program has to end first, or it could write the deleted files again. The pattern
        // with an asterisk also deletes files whose names go on after ".txt".
        player.Program.Dispose();
        foreach (var file in Directory.GetFiles(folder, lost)) File.Delete(file);
        player.RestartProgram();
        StartGrid();
        Assert.Equal(progress, GridProgress);
    }

    [Fact]
    public void A_save_that_arrives_during_a_game_is_shown_at_once()
    {
        player.EnterHome();
        player.Tap("Proj_peloStartUI/SetBtn");
        Receive(nameof(Proj_rivo.LocalDataManager), """{"LevelID":30,"goldNum":777}""");
        AssertHome("777");
        player.Enter(30);
        // The save arrives in the middle of level 30. The game must leave the level and show its
        // start screen with 0 gold.
        Receive(nameof(Proj_rivo.LocalDataManager), "");
        AssertHome("0");
        LeaveGame();

        StartGrid();
        player.Tap("GameUI/btnCharacterList");
        player.RunSeconds(1);
        // The two saves of this game arrive one after the other. Afterwards the gold, the fighter
        // on the field and the closed list of fighters must all fit the new state.
        Receive(nameof(LevelManager), """{"levelId":2,"gold":88}""");
        Receive(nameof(FightManager), """{"characterGridDatas":[{"characterId":103,"gridIndex":{"x":0,"y":1}}],"unlockCharacters":[103]}""");
        player.RunSeconds(1);
        player.WaitFor<GameUI>();
        Assert.Equal("88", player.Find("GameUI/textGold").Get<Label>()!.Text);
        Assert.Equal([103], FightControl.I.GetCharactersByCamp(CampType.Player, true).Select(static one => one.CharacterConfig.id));
        Assert.False(player.IsOpen("CharacterListUI"));

        // Hands the save directly to the pool that receives server data, so neither a login nor a
        // request is involved.
        static void Receive(string key, string json) => DataManagerPool.Instance.OnReceiveServerData(key, json);

        // Waits until the start screen is ready again, then checks the gold it shows and that the
        // settings window, if it was open, has closed.
        void AssertHome(string gold)
        {
            player.RunSeconds(1);
            player.WaitUntil(static () => Star.I.PlaySate == PlayStateEnum.StartUI
                && Proj_rivo.GameModule.UI.GetUI<Proj_rivo.Home.Proj_peloStartUI>() is { IsReady: true });
            Assert.Equal(gold, player.Find("TopInfoUI/txt_goldNum").Get<Label>()!.Text);
            Assert.False(player.IsOpen("Proj_peloStartSetupUI"));
        }
    }

    [Fact]
    public void A_save_that_this_version_cannot_read_neither_replaces_local_saves_nor_is_overwritten()
    {
        player.EnterHome();
        EarnGold(40);
        // The level is a text and the gold null, so this version can't read the save.
        const string newer = """{"LevelID":"thirty","goldNum":null}""";
        // At first the unreadable save has a higher version than the local one, later a lower one.
        for (var times = 3; times > 0; times--) Upload(newer);
        // The variable is the gold expected at the end of a round, from 40 + 1 = 41 up to 46. Six
        // local saves against three uploads give both orders of the versions.
        for (var gold = 41; gold < 47; gold++)
        {
            player.RestartProgram();
            player.EnterHome();
            EarnGold(1);
            Assert.Equal(gold, StarSave.goldNum);
        }
        // The account must still have exactly the unreadable text, although this device has saved
        // six times.
        Assert.Equal(newer, (string?)SendRequest("/data/private/get", """{"keys":["LocalDataManager"]}""")["data"]!["LocalDataManager"]);
        // Both devices were played. The one with more progress continues.
        Upload("""{"LevelID":7,"goldNum":500}""");
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(500, StarSave.goldNum);
    }

    [Fact]
    public void Saves_that_belong_together_are_only_replaced_together()
    {
        StartGrid();
        WinFight();
        WaitForUploads();
        ContinueOnNewDevice();
        // The download hangs, so the login can't complete the two saves of this game by itself.
        server.InjectFault("/data/private/get", Fault.Stall);
        player.RunSeconds(1);
        GameFrameEntry.StartGame(nameof(Proj_serka), Scenes.Active.Name);
        player.WaitUntil(() => server.Requests[^1].Contains("/data/private/get"));
        // Delivers the level without the fighters that belong to it. Taking it alone would mix
        // level 9 with the fighters of a new game, so the game must start at level 1.
        GameDataVersionMgr.Instance.OnGameDataReceived([new() { dataKey = nameof(LevelManager), JsonData = """{"levelId":9}""", versionNumber = 9 }]);
        player.WaitFor<GameUI>();
        Assert.Equal(1, LevelManager.Instance.saveData.levelId);
    }

    [Fact]
    public void Saves_that_belong_together_are_only_uploaded_together()
    {
        StartGrid();
        WinFight();
        WaitForUploads();
        var fighters = GetFighters();
        // The first login fails, so the game runs on local saves while the other device changes
        // the account. The repetition after a minute then finds a conflict in one of the two
        // saves.
        server.InjectFault("/auth/login", Fault.HttpError, times: 1);
        player.RestartProgram();
        StartGrid();
        // The other device has only changed the level and the gold.
        Upload("""{"levelId":9,"gold":5000}""", nameof(LevelManager));
        LevelManager.Instance.ChangeGold(1000);
        LevelManager.SaveAll();
        player.RunSeconds(70);
        // Buying a fighter changes the save that has no conflict of its own. It still must not be
        // uploaded, because its level and gold can't be uploaded with it, so the account keeps the
        // fighters it had.
        FightManager.Instance.PurchasePlayerCharacterByGold(CharacterType.MovableAttacker);
        LevelManager.SaveAll();
        WaitForUploads();
        Assert.Equal(fighters, GetFighters());

        string GetFighters() => (string)SendRequest("/data/private/get", """{"keys":["FightManager"]}""")["data"]!["FightManager"]!;
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("""{"code":500,"message":"maintenance"}""")]
    [InlineData("""{"LevelID":-1}""")]
    public void An_empty_save_from_the_account_does_not_replace_the_local_one(string empty)
    {
        player.EnterHome();
        EarnGold(40);
        // Three uploads give the useless save a higher version than the local one, so its version
        // alone would speak for it.
        for (var times = 3; times > 0; times--) Upload(empty);
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(40, StarSave.goldNum);
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(-5)]
    public void Invalid_values_from_the_account_leave_the_game_playable(int purchases)
    {
        StartGrid();
        WinFight();
        WaitForUploads();
        // 20 uploads of each save put the account well ahead of the local versions, so the next
        // start takes these values over.
        foreach (var (key, json) in (IEnumerable<(string, string)>)
            [(nameof(LevelManager), """{"levelId":2,"gold":5000}"""),
             (nameof(FightManager), $$"""{"movePurchase":{{purchases}},"characterGridDatas":[{"characterId":7,"gridIndex":{"x":0,"y":1} }] }""")])
            for (var times = 20; times > 0; times--) Upload(json, key);
        player.RestartProgram();
        StartGrid();
        // Fighter 7 from the account has been replaced by 101, while the valid level and gold are
        // kept.
        Assert.StartsWith("level 2, gold 5000, fighters 101,", GridProgress);
        // The number of earlier purchases is the largest int or -5 here. A purchase must still be
        // possible with 5000 gold, which gives a second fighter.
        FightManager.Instance.PurchasePlayerCharacterByGold(CharacterType.MovableAttacker);
        Assert.Equal(2, FightManager.Instance.CharacterGridDatas.Count);
    }

    void Upload(string json, string key = "LocalDataManager") =>
        SendRequest("/data/private/update", new JsonObject { ["Datas"] = new JsonObject { [key] = json } }.ToJsonString());

    /// <summary>Sends a request as another device that is logged in to the same account.</summary>
    JsonNode SendRequest(string path, string request)
    {
        // Logs in anew for each request. This takes the login from a running game, so the order of
        // calls in a test matters: a restart after the upload lets the game log in again.
        using var client = new HttpClient();
        client.DefaultRequestHeaders.Add("token", (string?)Post("/auth/login", """{"userId":"anna"}""")["token"]);
        return Post(path, request);

        JsonNode Post(string path, string body)
        {
            using var answer = client.Send(new(HttpMethod.Post, server.Address + path) { Content = new StringContent(body) });
            return JsonNode.Parse(answer.Content.ReadAsStream())!["data"]!;
        }
    }

    [LinuxFact(LinuxFactAttribute.FullDisk)]
    public void A_save_that_failed_on_a_full_disk_is_restored_from_the_servers()
    {
        player.EnterHome();
        EarnGold(40);
        player.AllowError("存储数据发生异常");
        player.AllowError("couldn't be brought to its end");
        // Writing to /dev/full fails as on a full disk. With the temporary file linked to it, the
        // save can't be stored locally, but its upload still works.
        File.CreateSymbolicLink($"{GamePath.Instance.MineGameDataPath}{nameof(Proj_rivo.LocalDataManager)}.txt.temp", "/dev/full");
        EarnGold(2);
        // Killing the program keeps it from storing the save at its end, so the 42 gold can come
        // from the servers alone.
        player.KillAndRestartProgram();
        player.EnterHome();
        Assert.Equal(42, StarSave.goldNum);
    }

    [LinuxFact(LinuxFactAttribute.FullDisk)]
    public void What_is_used_up_on_a_full_disk_does_not_return()
    {
        player.EnterHome();
        player.AllowError("存储数据发生异常");
        player.AllowError("couldn't be brought to its end");
        var tools = StarSave.iceNum += 10;
        StarSave.OnSave();
        // The disk is full before the first upload has been sent, so nothing about this upload or
        // the next one can be recorded on the device.
        var freeDisk = FillDisk();
        WaitForUploads();
        StarSave.iceNum--;
        StarSave.OnSave();
        WaitForUploads();
        freeDisk();
        player.KillAndRestartProgram();
        player.EnterHome();
        // The local save may still have one tool more than the account. The smaller number must
        // win, or a used tool would come back after each such failure.
        Assert.Equal(tools - 1, StarSave.iceNum);
    }

    [LinuxFact(LinuxFactAttribute.FullDisk)]
    public void Saves_that_were_uploaded_on_a_full_disk_and_written_later_do_not_undo_progress_on_another_device()
    {
        using TemporaryFolder here = new(), there = new();
        EnterHomeOnDevice(here);
        player.AllowError("存储数据发生异常");
        player.AllowError("couldn't be brought to its end");
        EarnGold(100);
        var freeDisk = FillDisk();
        EarnGold(50);
        // This gold is not saved explicitly. Leaving the game has to do it, which makes 100 + 50 +
        // 1 = 151.
        StarSave.goldNum++;
        LeaveGame();
        WaitForUploads();
        freeDisk();
        // The saves are tried again every 15 seconds.
        player.RunSeconds(20);

        EnterHomeOnDevice(there);
        // The other device spends 141 of the 151 gold. The first one must then accept the
        // remaining 10, although its own save, written late, has more.
        EarnGold(-141);
        EnterHomeOnDevice(here);
        Assert.Equal(10, StarSave.goldNum);
    }

    /// <summary>Lets all saves of star-conquest fail until the returned action is called.</summary>
    static Action FillDisk()
    {
        var paths = new[] { nameof(Proj_rivo.LocalDataManager), "GameDataVer", "SharedGameDataVer" }
            .Select(static file => $"{GamePath.Instance.MineGameDataPath}{file}.txt.temp").ToArray();
        LinkFiles();
        // A failed save may remove its temporary file and the link with it, so the links are made
        // again after each failure.
        SafeFile.Failed += LinkFiles;
        return () =>
        {
            // The order matters: if the files were deleted first, a failure in between could bring
            // the links back. The event is static, so a caller that doesn't call the action would
            // affect later tests.
            SafeFile.Failed -= LinkFiles;
            Array.ForEach(paths, File.Delete);
        };

        void LinkFiles()
        {
            // Creating a link fails if the file exists, so links that are still there are skipped.
            foreach (var path in paths)
                if (!File.Exists(path)) File.CreateSymbolicLink(path, "/dev/full");
        }
    }

    [Fact]
    public void Progress_is_kept_if_the_reply_to_the_first_upload_is_lost()
    {
        // The server stores the first save of the account, but the device never learns of it. At
        // the next start it finds a save there that it doesn't know, and must still end up with 5
        // gold.
        server.InjectFault("/data/private/update", Fault.BreakOff);
        player.EnterHome();
        EarnGold(5);
        server.ClearFaults();
        player.RestartProgram();
        player.EnterHome();
        Assert.Equal(5, StarSave.goldNum);
    }

    [Fact]
    public void A_login_continues_after_the_question_whether_to_quit()
    {
        player.EnterHome();
        EarnGold(100);
        ContinueOnNewDevice();
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0);
        // Starts the game directly and doesn't wait for it, because the test has to act while the
        // login is still going on.
        GameFrameEntry.StartGame(nameof(Proj_rivo), Scenes.Active.Name);
        player.WaitUntil(static () => AppUserManager.Instance?.LoginProcedure is { IsLogining: true });
        player.Program.Touch.PressAndReleaseKey(Key.Escape);
        player.WaitUntil(static () => Intermission.IsOn);
        // The question stays open for 20 seconds, during which the login must neither fail nor be
        // forgotten. The second Escape closes it, and the 100 gold show that the download was
        // used, since this device has no saves.
        player.RunSeconds(20);
        player.Program.Touch.PressAndReleaseKey(Key.Escape);
        player.WaitUntilGameRuns(nameof(Proj_rivo));
        Assert.Equal(100, StarSave.goldNum);
    }

    [Fact]
    public void A_slow_login_shows_the_loading_image_until_the_screen_is_dark_again()
    {
        player.FrameTime = 1 / 60f;
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0);
        server.InjectFault("/auth/login", Fault.Stall);
        // The stalled login ends after 1.6 seconds, long enough for the loading image to be fully
        // visible first.
        AccountLogin.Timeout = 1.6;
        GameFrameEntry.StartGame(nameof(Proj_serka), Scenes.Active.Name);
        player.WaitUntil(static () => IsImageActive() && TransitionAnima.Darkness == 0, 10);
        player.WaitUntil(static () => TransitionAnima.Darkness == 1, 10);
        player.WaitUntil(static () =>
        {
            // The condition is also a check for each frame: from the dark screen until it is
            // bright again, the image may be active only in complete darkness. Otherwise the
            // player would see it disappear.
            Assert.True(TransitionAnima.Darkness == 1 || !IsImageActive());
            return TransitionAnima.Darkness == 0;
        }, 10);
        player.WaitFor<GameUI>();

        static bool IsImageActive() => GameFrameEntry.HaveModule<UIModule>() is { Loading.IsActive: true };
    }

    [Fact]
    public void A_game_can_be_left_during_its_login()
    {
        server.InjectFault("/", Fault.Stall);
        WebRequestManager.Instance.Timeout = 1.5f;
        player.Start(nameof(Proj_rivo));
        // Half a second is less than the timeout of 1.5 seconds, so the game is left while a
        // request of its login is still open.
        player.RunSeconds(0.5f);
        LeaveGame();
        // If storage stayed disabled after the interrupted login, the other game couldn't keep its
        // progress.
        Assert.False(DataManagerPool.IsGlobalStorageDisabled);
        server.ClearFaults();
        WebRequestManager.Instance.Timeout = 30;
        StartGrid();
        WinFight();
        Assert.Equal(AccountType.Account, ILoginProcedure.accountType);
    }

    [Fact]
    public void A_forced_download_restores_the_account_without_uploading_local_changes()
    {
        StartGrid();
        WinFight();
        WaitForUploads();
        var progress = GridProgress;
        // The 5000 gold are saved on this device, but their upload fails, so the account keeps the
        // state in progress.
        server.InjectFault("/data/private/update", Fault.HttpError);
        LevelManager.Instance.ChangeGold(5000);
        LevelManager.SaveAll();
        WaitForUploads();
        server.ClearFaults();

        var before = server.Requests.Length;
        var login = GameDataVersionMgr.Instance.UserLogin(long.Parse(GlobalData.LoginUserID), isFocusUpdate: true, isNewPlayer: false);
        player.WaitUntil(() => login.IsCompleted);
        // A recorded request is split at its spaces, so the second part is the path. The forced
        // download asks for versions and saves, and there must be no update among the requests.
        Assert.Equal(["/data/private/version", "/data/private/get"], server.Requests[before..].Select(static request => request.Split(' ')[1]));
        Assert.Equal(progress, GridProgress);
        player.RunSeconds(1);
        player.WaitFor<GameUI>();

        // The discarded changes aren't included in the next upload.
        GuideManager.Instance.IsGuideSupply = true;
        // Changes another save of the same game to cause a new upload. The new device then shows
        // whether the discarded 5000 gold went along with it.
        GuideManager.Instance.OnSave();
        WaitForUploads();
        ContinueOnNewDevice();
        StartGrid();
        Assert.Equal(progress, GridProgress);
    }
}
