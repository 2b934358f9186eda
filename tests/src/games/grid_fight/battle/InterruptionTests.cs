/*
 * Interrupts fights with windows, loss of focus, incoming saves, purchases and second fingers, and
 * checks that the game goes on properly. The constructor finishes the guide on a shared
 * Battlefield, and most tests then load their own line-up with Restart or StartLongFight. They act
 * through buttons and touches where a player would, and through the managers for events from
 * elsewhere. Afterwards they compare the time scale, the open windows, the state of the game and
 * the save with the field.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Home;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

/// <summary>Interruptions at the start, during and at the end of a fight. None of them may leave the player stuck.</summary>
public sealed class InterruptionTests : IDisposable
{
    /// <summary>
    /// Empty in the line-up of the test that drags a fighter here, so a drop would normally move
    /// him.
    /// </summary>
    static readonly GridCell free = new(2, 4);

    readonly Battlefield battlefield = new("101;101", "101");

    /// <summary>
    /// The field initializer has already started the game when this body runs, so GuideManager has
    /// its data and the changes are not overwritten by loading.
    /// </summary>
    public InterruptionTests()
    {
        GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
        GuideManager.Instance.guideData.isGuideBag = true;
    }

    public void Dispose() => battlefield.Dispose();

    ScriptedPlayer Player => battlefield.Player;
    /// <summary>
    /// Asks for the module on each use instead of keeping it.
    /// </summary>
    static UIModule Windows => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Starts a fight between two strong fighters on each side, which takes a long time.</summary>
    void StartLongFight()
    {
        battlefield.Restart("108;108", "108;108");
        Player.WaitFor<GameUI>();
        Player.Tap("GameUI/btnStart");
        Player.RunSeconds(1);
        // Makes a failed start visible here, before a test interrupts a fight that isn't running.
        Assert.True(LevelControl.I.ActiveUpdate);
    }

    /// <summary>
    /// During a fight, the loss of focus opens PauseUI, which stays open after the focus returns.
    /// The last half second lets windows finish opening or closing.
    /// </summary>
    void LoseFocusFor(float seconds)
    {
        Player.Program.SetFocus(false);
        Player.RunSeconds(seconds);
        Player.Program.SetFocus(true);
        Player.RunSeconds(0.5f);
    }

    [Fact]
    public void Settings_pause_a_fight_until_they_are_closed()
    {
        StartLongFight();
        Player.Tap("GameUI/btnSetting");
        Player.WaitFor<SettingUI>();
        Assert.Equal(0, Clock.TimeScale);
        Player.Tap("SettingUI/btnClose");
        Player.RunSeconds(0.5f);
        Assert.Equal((1f, false), (Clock.TimeScale, Player.IsOpen<SettingUI>()));
    }

    [Fact]
    public void A_pause_closes_open_settings()
    {
        StartLongFight();
        Player.Tap("GameUI/btnSetting");
        Player.WaitFor<SettingUI>();
        LoseFocusFor(1);
        Assert.Equal(0, Clock.TimeScale);
        Player.Tap("PauseUI/btnContinue");
        Player.RunSeconds(0.5f);
        // One tap must be enough: neither the pause nor the settings may remain, and the time must
        // run again.
        Assert.Equal((1f, 0), (Clock.TimeScale, Windows.UIList.Values.Count(static window => window is PauseUI or SettingUI)));

        // The player closes the settings right before the pause begins.
        Player.Tap("GameUI/btnSetting");
        Player.WaitFor<SettingUI>();
        Player.Tap("SettingUI/btnClose");
        // The focus is lost while the settings are still closing. The test passes if the button of
        // the pause can be reached after that.
        LoseFocusFor(1);
        Player.Tap("PauseUI/btnContinue");
    }

    [Fact]
    public void During_a_fight_the_home_button_asks_before_it_changes_the_game()
    {
        StartLongFight();
        Player.Tap("GameUI/btnHome");
        Player.Tap("PauseUI/btnContinue");
        Player.RunSeconds(0.5f);
        Assert.Equal((1f, nameof(Proj_serka)), (Clock.TimeScale, ScriptedPlayer.RunningGame));
        Player.Tap("GameUI/btnHome");
        Player.Tap("PauseUI/btnHome");
        Player.WaitUntilGameRuns(nameof(Proj_rivo));
        Assert.Equal(1, Clock.TimeScale);
        // The player has continued the fight only once.
        var events = File.ReadAllLines(Player.DataFolder + "/SDK/Events.jsonl");
        // Both openings of PauseUI count as a pause, but leaving through the home button doesn't
        // count as continuing.
        Assert.Equal((2, 1), (Count("game_pause"), Count("game_continue")));

        // The quotes around the name keep longer event names that contain it out of the count.
        int Count(string name) => events.Count(line => line.Contains($"\"{name}\""));
    }

    [Fact]
    public void A_pause_at_the_moment_of_the_result_blocks_nothing()
    {
        // The first fight measures the frames from the last blow to the result. In the others, the pause begins up to six frames before the result.
        var length = 0;
        for (var before = 0; before < 7; before++)
        {
            // The same line-up in each round keeps the number of frames up to the result
            // comparable with the measured one.
            battlefield.Restart("108", "101");
            battlefield.Fight();
            if (length == 0)
                for (; GameStateControl.I.gameState == GameState.Start; length++) Player.RunFrames();
            else Player.RunFrames(length - before);
            // In the first round the result is already there. Later ones stop earlier: with a
            // length of 90 and before at 3, the focus is lost after 87 frames.
            LoseFocusFor(1);
            // So close to the result, the pause may or may not open, and both are allowed.
            // VictoryUI has to appear in either case.
            if (Player.IsOpen<PauseUI>()) Player.Tap("PauseUI/btnContinue");
            Player.WaitFor<VictoryUI>();
            Player.Tap("VictoryUI/btnNext");
            Player.RunSeconds(2);
        }
    }

    [Fact]
    public void A_new_fighter_is_presented_after_the_fight_if_the_player_starts_it_too_early()
    {
        battlefield.Restart("101;101", "101");
        // Without this, 102 could count as known, and the merge would have nothing to present.
        Battlefield.Saved.fightUserData.unlockCharacters.Remove(102);
        Player.WaitFor<GameUI>();
        Player.Drag(PlaceOf(new(0, 0)), PlaceOf(new(0, 1)));
        Player.Tap("GameUI/btnStart");
        Player.WaitUntil(static () =>
        {
            // Runs with each check of the condition, so a window that opens in the middle of the
            // fight fails the test at once.
            Assert.Null(Windows.GetUI<NewCharacterUI>());
            return !LevelControl.I.ActiveUpdate;
        }, 60, "the end of the fight");
        Player.WaitFor<VictoryUI>();
        Player.Tap("VictoryUI/btnNext");
        Player.WaitFor<NewCharacterUI>();
        Player.Tap("NewCharacterUI/btnClose");
        Player.RunSeconds(1);
        Assert.True(FightControl.I.ActiveUpdate);
    }

    [Fact]
    public void A_dragged_fighter_returns_to_his_cell_when_a_window_opens()
    {
        battlefield.Restart("101;101;201", "101");
        Player.WaitFor<GameUI>();
        var touch = Player.Program.Touch;
        touch.Press(OnScreen(new(0, 2)));
        Player.RunFrames(2);
        touch.Move(OnScreen(free));
        Player.RunFrames(10);
        // Opens the window by code while the finger is still down, as an event outside the
        // player's control would.
        Windows.Show<NewCharacterUI>(102);
        Player.WaitFor<NewCharacterUI>();
        AssertAtHome();
        touch.Release(OnScreen(free));
        Player.RunFrames(2);
        // The release over the free cell comes too late and must not move the fighter after all.
        AssertAtHome();

        static void AssertAtHome() =>
            Assert.Equal(0, Vector3.Distance(FightControl.I.GetCharacterByGrid(new(0, 2))!.VisiblePosition, PlaceOf(new(0, 2))), 2);
    }

    [Fact]
    public void A_fighter_gained_during_a_fight_joins_the_next_one()
    {
        StartLongFight();
        Battlefield.Saved.PurchasePlayerCharacter(101);
        // The purchase is saved at once, but the field keeps its two fighters until the level
        // restarts.
        Assert.Equal((2, 3), (Battlefield.PlayerFighters.Length, Battlefield.Saved.CharacterGridDatas.Count));
        LevelControl.I.Relax_ReStart();
        Player.WaitFor<GameUI>();
        Assert.Equal(3, Battlefield.PlayerFighters.Length);
    }

    [Fact]
    public void A_second_press_that_ends_together_with_one_on_a_video_button_is_ignored()
    {
        GuideManager.Instance.IsGuideSupply = true;
        // The supply flag and the empty purse are set before the restart, so that GameUI opens
        // with the video button in place of a purchase for gold.
        LevelManager.Instance.saveData.gold = 0;
        battlefield.Restart("101;101", "101");
        Player.WaitFor<GameUI>();
        var (video, fight) = (ScriptedInput.GetScreenPosition(Player.Find("GameUI/btnAddMove_AD")),
            ScriptedInput.GetScreenPosition(Player.Find("GameUI/btnStart")));
        var touch = Player.Program.Touch;
        touch.Press(video, finger: 0);
        touch.Press(fight, finger: 1);
        Player.RunFrames();
        touch.Release(video, finger: 0);
        touch.Release(fight, finger: 1);
        Player.RunFrames();
        // Blocked input shows that the video button took its press, and the state Ready shows that
        // the start button didn't react to the other finger.
        Assert.Equal((true, GameState.Ready), (Input.IsBlocked, GameStateControl.I.gameState));
    }

    static Vector3 PlaceOf(GridCell cell) => LevelControl.I.GetGridPos(CampType.Player, cell);

    static Vector2 OnScreen(GridCell cell)
    {
        var point = LevelControl.I.LevelCamera.WorldToScreen(PlaceOf(cell));
        return new(point.X, point.Y);
    }

    [Fact]
    public void If_only_one_of_two_fighters_has_room_the_other_is_paid_in_gold()
    {
        var level = ConfigMgr.Instance.settingConfig.Character_AddOnceLevel + 1;
        // Leaves one free place in the bag. The grid below is filled with 15 fighters, so the
        // first of the two gets that place and the second gets none.
        LevelManager.Instance.BagCharacterIds.AddRange(Enumerable.Repeat(201, ConfigMgr.Instance.settingConfig.Bag_Max - 1));
        LevelManager.Instance.saveData.gold = 0;
        GuideManager.Instance.IsGuideSupply = GuideManager.Instance.guideData.isGiveAssassinType = true;
        // Lets the reward arrive without a video. The file has to exist before the button is
        // tapped.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(Player.DataFolder, "SDK")).FullName, "Settings.json"), """{"SkipsAds": true}""");
        battlefield.Restart(string.Join(";", Enumerable.Range(0, 15).Select(static cell => 101 + cell % 3)), "101", level);
        Player.WaitFor<GameUI>();
        // Read before the reward, because the price depends on the purchases so far. The gold
        // starts at 0 and must end at exactly this amount.
        var price = Battlefield.Saved.GetCharacterCost(CharacterType.MovableAttacker);
        Player.Tap("GameUI/btnAddMove_AD");
        Player.WaitUntil(static () => LevelManager.Instance.IsBagFull());
        Player.RunSeconds(1);
        Assert.Equal((price, 101), (LevelControl.I.Gold, LevelManager.Instance.BagCharacterIds[^1]));
    }

    [Fact]
    public void The_field_shows_a_save_that_arrives_during_a_fight_and_the_next_purchase()
    {
        StartLongFight();
        ReceiveSave(new(0, 0), new(1, 0));
        AssertFieldShowsSave(2);
        // The purchase must extend the received save. A manager that still held the old one would
        // show other fighters.
        Battlefield.Saved.PurchasePlayerCharacter(101);
        AssertFieldShowsSave(3);
    }

    [Fact]
    public void The_field_shows_a_save_that_arrives_while_the_level_is_loading()
    {
        battlefield.Restart("101;101;101;101", "101");
        // Each round restarts the level and lets the save arrive two frames later than before:
        // after 1, 3, 5 and so on. The test ends when loading is over before the save could
        // arrive.
        for (var frames = 1; ; frames += 2)
        {
            LevelControl.I.Relax_ReStart();
            Player.RunFrames(frames);
            if (GameStateControl.I.gameState != GameState.Init) return;
            // The column changes from round to round, as 1, 3, 0, 2, 4, so fighters left over from
            // the previous save would stand in a wrong cell.
            ReceiveSave(new(2, frames % 5), new(1, 1), new(0, 3));
            AssertFieldShowsSave(3);
        }
    }

    /// <summary>
    /// Delivers a save as the server would, in two parts: the unchanged level data, then a new
    /// record with a 101 in each given cell. What the record doesn't set has its default value.
    /// </summary>
    static void ReceiveSave(params GridCell[] cells)
    {
        FightUserData fighters = new() { characterGridDatas = [.. cells.Select(static cell => new CharacterGridData(101, cell))], unlockCharacters = [101] };
        DataManagerPool.Instance.OnReceiveServerData(nameof(LevelManager), PlainJson.ConvertToJson(LevelManager.Instance.saveData));
        DataManagerPool.Instance.OnReceiveServerData(nameof(FightManager), PlainJson.ConvertToJson(fighters));
    }

    void AssertFieldShowsSave(int count)
    {
        Player.RunFrames(2);
        Player.WaitFor<GameUI>();
        Assert.Equal(count, Battlefield.Saved.CharacterGridDatas.Count);
        // Compares the cells in order, so the fighters on the field must also be listed as in the
        // save.
        Assert.Equal(Battlefield.Saved.CharacterGridDatas.Select(static fighter => fighter.gridIndex),
            Battlefield.PlayerFighters.Select(static fighter => fighter.GridIndex));
    }

    [Fact]
    public void An_open_supply_window_closes_when_the_fight_ends_and_the_free_supply_is_offered_again()
    {
        // The untaken supply has to come first, because taking it sets IsGuideSupply, which would
        // stay set for the other round.
        foreach (var isTaken in (bool[])[false, true])
        {
            StartLongFight();
            Windows.Show<SupplyUI>(100L);
            Player.WaitFor<SupplyUI>();
            Assert.True(Player.Find("SupplyUI/btnGet").IsActive);
            if (isTaken) Player.Tap("SupplyUI/btnGet");
            LevelControl.I.Relax_ReStart();
            Player.WaitFor<GameUI>();
            Player.RunSeconds(1);
            Assert.Null(Windows.GetUI<SupplyUI>());
            Assert.Equal((true, isTaken), (FightControl.I.ActiveUpdate, GuideManager.Instance.IsGuideSupply));
        }
    }
}
