/*
 * Plays whole fights through the game's windows and compares the gold that is shown and paid with
 * the level table. A test usually changes the table or the settings, calls Restart with the two
 * line-ups, then Fight, and then works on the victory or defeat window. The table, LevelControl
 * and the SDK settings are global, so the tests read the expected amounts from them instead of
 * repeating numbers. Gold is measured as the difference between two readings of
 * LevelControl.I.Gold, which makes the moment of the first reading part of each test.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

/// <summary>The gold for a fight, and what videos add to it.</summary>
public sealed class ResultTests : IDisposable
{
    readonly Battlefield battlefield = new("101", "101");

    /// <summary>
    /// Runs before each test. The guide is set to its end so that it doesn't steer the windows, and
    /// videos are skipped so that their reward comes without a real one. Tests about the video
    /// itself must switch SkipsAds off again.
    /// </summary>
    public ResultTests()
    {
        (GuideManager.Instance.guideData.guideStep, GuideManager.Instance.IsGuideSupply) = ((int)GuideStep.End, true);
        DesktopSDK.Current!.Settings.SkipsAds = true;
    }

    public void Dispose() => battlefield.Dispose();

    ScriptedPlayer Player => battlefield.Player;
    string Text(string path) => Player.Find(path).Get<Label>()!.Text;

    [Theory]
    [InlineData(0, 1, "Defeated")]
    [InlineData(7, 10, "So close!")]
    public void A_defeat_shows_how_close_it_was_and_offers_a_video_only_if_there_is_gold(int goldOfAHit, int enemyHealth, string title)
    {
        // Gold for a defeat comes from the hits alone. With 0 per hit there is nothing a video
        // could add to, so the button must be hidden; with 7 it must be there.
        ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].attackToReward = goldOfAHit;
        battlefield.Restart("101", "106");
        // Restart sets up the enemy who will fight, so his health can be multiplied only between
        // Restart and Fight.
        Battlefield.Enemies[0].CharacterConfig.HP *= enemyHealth;
        battlefield.Fight();
        Player.WaitFor<FailUI>();
        Assert.Equal((title, goldOfAHit > 0), (Text("FailUI/textTitle"), Player.Find("FailUI/btnGetAD").IsActive));
        // The analytics must not contain an offer that the player couldn't see.
        Assert.Equal(goldOfAHit > 0, File.ReadAllText(Player.DataFolder + "/SDK/Events.jsonl").Contains("\"video_name\":\"Defeat\""));
        Player.Tap("FailUI/btnNext");
    }

    [Fact]
    public void A_victory_shows_the_gold_including_the_video_reward()
    {
        battlefield.Restart("106", "101");
        battlefield.Fight();
        Player.WaitFor<VictoryUI>();
        // Read before the tap, so that the later difference contains only what the video adds. If
        // the level pays 100 and the gold then rises by 200, the label must show 300.
        var (before, reward) = (LevelControl.I.Gold, ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].successReward);
        Player.Tap("VictoryUI/btnGetAD");
        Player.WaitUntil(() => LevelControl.I.Gold > before);
        Assert.Equal(GameDefine.LongToString(reward + LevelControl.I.Gold - before), Text("VictoryUI/textFailReward"));
        // "Next" would do nothing any more, so it must not appear while the coins fly.
        var next = Player.Find("VictoryUI/btnNext");
        Player.WaitUntil(() =>
        {
            // The condition is evaluated repeatedly during the wait, so the button is checked the
            // whole time and not just at the end. IsAlive comes first because the button can be
            // destroyed together with its window.
            Assert.False(next.IsAlive && next.IsActive);
            return !Player.IsOpen<VictoryUI>();
        }, 5, "the end of the window");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(100)]
    public void A_victory_pays_the_reward_of_the_level_or_the_gold_of_the_hits_if_that_is_more(int goldOfAHit)
    {
        // Sets which of the two amounts wins: 1 gold per hit stays below the reward of the level,
        // 100 exceeds it.
        ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].attackToReward = goldOfAHit;
        battlefield.Restart("104;204", "102;102");
        var (before, reward) = (LevelControl.I.Gold, ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].successReward);
        battlefield.Fight();
        var hits = LevelControl.I.LevelHurtToReward;
        // Guards the test data. If a change of the fighters made both cases fall on the same side
        // of the reward, one branch of the maximum would go untested without this line.
        Assert.Equal(goldOfAHit > 1, hits > reward);
        Player.WaitFor<VictoryUI>();
        Player.RunSeconds(2);
        Player.Tap("VictoryUI/btnNext");
        Player.WaitUntil(() => !Player.IsOpen<VictoryUI>());
        // With a reward of 100, hits worth 40 must still pay 100, and hits worth 4000 must pay
        // 4000. The two amounts are never added together.
        Assert.Equal(Math.Max(reward, hits), LevelControl.I.Gold - before);
    }

    /// <summary>
    /// 106 beats 101, so swapping the sides runs the same checks once on the victory window and
    /// once on the defeat window.
    /// </summary>
    [Theory, InlineData("106", "101"), InlineData("101", "106")]
    public void The_coins_fly_to_the_place_of_the_purse_and_meanwhile_the_button_is_disabled(string mine, string enemies)
    {
        ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].attackToReward = 7;
        battlefield.Restart(mine, enemies);
        Player.WaitFor<GameUI>();
        // Measured while the game window is open, before the fight replaces it with a result
        // window that has a purse of its own.
        var purse = ScriptedInput.GetScreenPosition(Player.Find("GameUI/imgGold"));
        battlefield.Fight();
        Player.WaitUntil(() => Player.IsOpen<VictoryUI>() || Player.IsOpen<FailUI>());
        var window = Player.IsOpen<VictoryUI>() ? "VictoryUI" : "FailUI";
        Player.Tap(window + "/btnNext");
        Assert.False(Player.Find(window + "/btnNext").Get<Button>()!.IsInteractable);
        Assert.Equal(purse, ScriptedInput.GetScreenPosition(Player.Find(window + "/purseCoin")));
        var coins = Player.Find(window + "/coins").Children;
        // First wait until a coin is visible, then until none is. Without the first wait, the
        // second could succeed at once, before the coins have started.
        Player.WaitUntil(() => coins.Any(static coin => coin.IsActive));
        Player.WaitUntil(() => !coins.Any(static coin => coin.IsActive));
        // The window may close only after the last coin has arrived.
        Assert.True(Player.IsOpen(window));
    }

    [Fact]
    public void The_gift_of_the_next_level_is_presented_after_the_victory_has_disappeared()
    {
        // Starts one level below the one that opens the assassin, so that this victory leads to
        // the gift.
        battlefield.Restart("106", "101", ConfigMgr.Instance.settingConfig.Assassin_OpenLevel - 1);
        battlefield.Fight();
        // Keeps the object itself, because its IsAlive can still be asked once the window can no
        // longer be found.
        var victory = Player.WaitFor<VictoryUI>().gameObject;
        Player.Tap("VictoryUI/btnNext");
        Player.WaitUntil(static () => GameModule.UI.GetUI<NewCharacterUI>() != null);
        Assert.False(victory.IsAlive);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_late_video_pays_its_gold_without_restarting_the_next_fight(bool isVictory)
    {
        // This handler swallows the request for a video, so the SDK gives no answer until the test
        // sends one by hand further down.
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        DesktopSDK.Current!.Settings.SkipsAds = false;
        ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].attackToReward = 7;
        battlefield.Restart(isVictory ? "106" : "101", isVictory ? "101" : "106");
        battlefield.Fight();
        var window = isVictory ? "VictoryUI" : "FailUI";
        // Waits for either window, so that a fight with the wrong outcome fails at the tap on the
        // expected window and not by a timeout here.
        Player.WaitUntil(() => Player.IsOpen<VictoryUI>() || Player.IsOpen<FailUI>());
        Player.RunSeconds(2);
        Player.Tap(window + "/btnGetAD");
        // The game waits ten seconds for the SDK.
        Player.RunSeconds(11);
        Player.Tap(window + "/btnNext");
        Player.WaitUntil(() => !Player.IsOpen<VictoryUI>() && !Player.IsOpen<FailUI>());
        Player.WaitFor<GameUI>();
        Player.RunSeconds(1);
        // Begins the next fight before the answer arrives. This is the state that a late reward
        // could disturb by starting the level again.
        LevelControl.I.Relax_Start();
        Player.RunFrames(2);

        var before = LevelControl.I.Gold;
        // The answer that comes after the game has stopped waiting. The gold must still be paid,
        // and the state must remain Start.
        NativeMessages.SendMessage("afterVideo", """{"videoFlag":"0","result":"0"}""");
        Player.RunFrames(5);
        Assert.Equal((true, GameState.Start), (LevelControl.I.Gold > before, GameStateControl.I.gameState));
    }

    [Fact]
    public void After_the_normal_reward_no_video_plays_and_the_player_is_asked_for_a_rating()
    {
        (DesktopSDK.Current!.Settings.SkipsAds, GlobalData.LastShowEvaluateUIDay) = (false, -1);
        GlobalData.SetIsShowEvaluate(0);
        battlefield.Restart("106", "101");
        battlefield.Fight();
        Player.WaitFor<VictoryUI>();
        Player.RunSeconds(2);
        Assert.Equal(0, GlobalData.ShowEvaluateUICount);
        // The position is taken while the button can still be found. Pressing the raw point
        // afterwards also works if "Next" has hidden or disabled the button.
        var video = ScriptedInput.GetScreenPosition(Player.Find("VictoryUI/btnGetAD"));
        Player.Tap("VictoryUI/btnNext");
        Player.Program.Touch.Press(video);
        Player.RunFrames(2);
        Player.Program.Touch.Release(video);
        Player.RunSeconds(0.5f);
        // Half a second later three things must hold together: no video blocks the input, the
        // window is still open, and the rating hasn't been asked for yet. Only then does the last
        // line wait for the question.
        Assert.Equal((false, true, 0), (Input.IsBlocked, Player.IsOpen<VictoryUI>(), GlobalData.ShowEvaluateUICount));
        Player.WaitUntil(static () => GlobalData.ShowEvaluateUICount == 1, 5, "the question for a rating");
    }

    [Fact]
    public void A_fight_that_was_ended_by_another_save_also_ends_in_the_analytics()
    {
        battlefield.Restart("101", "106");
        // Starts the fight directly and returns at once, because the fight has to be still running
        // when the save is loaded.
        LevelControl.I.Relax_Start();
        Player.RunSeconds(0.5f);
        LevelControl.I.ReloadLevelFromSave();
        // Gives an event about a running fight enough time to be written, so that its absence
        // below means something.
        Player.RunSeconds(31);
        var told = File.ReadAllText(Player.DataFolder + "/SDK/Events.jsonl");
        Assert.Contains("\"game_pause\"", told);
        Assert.DoesNotContain("\"level_gaming\"", told);
    }

    [Fact]
    public void After_two_videos_for_fighters_the_next_one_requires_a_fight()
    {
        Prepare();
        for (var i = 0; i < 3; i++) Watch();
        // One fighter comes from Restart and two from the videos, so the third tap has given
        // nothing.
        Assert.Equal(3, Battlefield.Saved.CharacterGridDatas.Count);
        battlefield.Fight();
        Player.WaitFor<VictoryUI>();
        Player.Tap("VictoryUI/btnNext");
        Player.WaitUntil(() => !Player.IsOpen<VictoryUI>());
        Prepare();
        Watch();
        // Prepare has reset the line-up to one fighter, and the finished fight allows a video
        // again: 1 + 1 = 2.
        Assert.Equal(2, Battlefield.Saved.CharacterGridDatas.Count);

        void Prepare()
        {
            // Without gold the video button takes the place of the purchase. The gold must be gone
            // before Restart sets up the level.
            LevelManager.Instance.saveData.gold = 0;
            battlefield.Restart("106", "101");
            Player.WaitFor<GameUI>();
        }

        // Wait, because videos can't start directly after each other.
        void Watch()
        {
            Player.Tap("GameUI/btnAddMove_AD");
            Player.RunSeconds(6);
        }
    }
}
