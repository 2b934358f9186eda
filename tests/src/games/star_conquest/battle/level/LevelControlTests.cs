/*
 * Plays real levels and checks the rules of LevelControl: how a level is built, who owns a tower,
 * which changes of state are accepted, and what is saved. Tests call SetPlaySate to jump to a
 * state, or tap buttons as a player would, and then let frames run, since many effects follow
 * later. Conditions given to WaitUntil sometimes contain assertions, which are thus checked
 * throughout the wait and not just at its end. LevelControl.I, GameModule and TransitionAnima hold
 * the state that is examined.
 */
using System.Numerics;
using Proj_rivo;
using Proj_rivo.Home;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Battle.Level;

public sealed class LevelControlTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    static LevelControl Level => LevelControl.I;

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(1, 0)]
    [InlineData(12, 150)]
    [InlineData(55, 150)]
    public void Towers_are_visible_between_the_top_display_and_the_tool_bar(int level, float toolBar)
    {
        // The display is measured in screen units, the tower's foot and roof in units of the
        // world. The screen is 720 by 1280 and Y grows upwards, so with a tool bar of 150 a tower
        // has to lie between 150 and 1140.
        const float display = 140, foot = 0.24f, roof = 0.7f;
        player.Play(level);
        var camera = GameControl.I.GameCamera!;
        Assert.True(camera.IsEffectivelyEnabled);
        Assert.Equal((float)GameModule.Config.curLevelConfig!.CameraSize, camera.Size);
        foreach (var tower in Level.towerDic.Values)
        {
            Assert.InRange(Seen(-foot, 0, 0).X, 0, 720);
            Assert.InRange(Seen(foot, 0, 0).X, 0, 720);
            Assert.InRange(Seen(0, roof, 0).Y, toolBar, 1280 - display);
            Assert.InRange(Seen(0, 0, -foot).Y, toolBar, 1280 - display);

            Vector3 Seen(float x, float y, float z) => camera.WorldToScreen(tower.StartPos + new Vector3(x, y, z));
        }
    }

    [Fact]
    public void A_level_matches_its_layout_and_only_owned_towers_grow()
    {
        player.Play(10);
        var layout = Level.CurLevelCfg!;
        Assert.Equal(layout.StarInfoCfgs.Length, Level.towerDic.Count);
        foreach (var (index, tower) in Level.towerDic)
        {
            // The keys of towerDic start at 1 and the rows of the layout at 0, so tower 1 belongs
            // to row 0.
            var row = layout.StarInfoCfgs[index - 1];
            Assert.Equal((row.CampID, row.ShipID), (tower.CampID, tower.towerType));
            // Layouts store positions in hundredths. The last argument compares to three decimal
            // places, which allows for rounding.
            Assert.Equal(row.pos.x / 100f, tower.StarObj!.Position.X, 3);
            Assert.True(tower.StarObj.IsActive);
        }
        player.RunSeconds(6);
        // Camp 0 is neutral and must still have its starting troops after six seconds, while
        // towers of the other camps must have gained some.
        foreach (var tower in Level.towerDic.Values)
            if (tower.CampID == 0) Assert.Equal(tower.starInfoCfg.StartScore, tower.ScoreNum);
            else Assert.True(tower.ScoreNum > tower.starInfoCfg.StartScore);
    }

    /// <summary>
    /// The tower belongs to camp 1 and has 3 troops. Losing 5 to camp 2 gives 3 - 5 = -2, so camp 2
    /// owns it with 2. Losing exactly 3 also changes the owner, with 0 left. With floorAtZero the
    /// owner stays and has 0; with toNeutral the tower goes to camp 0. A gain of 500 ends at 60.
    /// </summary>
    [Theory]
    [InlineData(2, -5, false, false, 2, 2)] // the attacker's surplus becomes the tower's troops
    [InlineData(2, -3, false, false, 2, 0)]
    [InlineData(2, -5, true, false, 1, 0)]
    [InlineData(2, -5, false, true, 0, 0)]
    [InlineData(1, 500, false, false, 1, 60)]
    public void The_change_of_troops_decides_who_owns_a_tower(int camp, int delta, bool floorAtZero, bool toNeutral, int owner, int troops)
    {
        player.Play(10);
        var tower = Level.towerDic.Values.First(static tower => tower.CampID == 1);
        // Adds the difference to 3, so the rows above hold whatever number of troops the level
        // gave the tower.
        tower.ChangeScore(1, 3 - tower.ScoreNum, false, false);
        tower.ChangeScore(camp, delta, floorAtZero, toNeutral);
        Assert.Equal((owner, troops), (tower.CampID, tower.ScoreNum));
        // Colour-blind players recognise neutral towers by the frame of their number.
        Assert.Equal(owner != 0, tower.StarCanva!.CanvaUI!.Find("Pill")!.Get<Image>()!.Colour == Colour.White);
    }

    [Fact]
    public void The_result_of_a_level_does_not_change()
    {
        player.Play(10);
        // Loops over a copy, so that changes which ChangeCamp may cause in the dictionary can't
        // disturb the enumeration.
        foreach (var tower in Level.towerDic.Values.ToArray())
            if (tower.CampID == 1) tower.ChangeCamp(2);
        Assert.Equal(PlayStateEnum.Defeat, Level.PlaySate);
        // Owning the whole map would normally be a victory. After the defeat it must change
        // neither the state nor the number of replays.
        foreach (var tower in Level.towerDic.Values.ToArray()) tower.ChangeCamp(1);
        Assert.Equal((PlayStateEnum.Defeat, 1), (Level.PlaySate, GameModule.LocalData.ReplayNum));
    }

    [Fact]
    public void A_victory_is_saved_before_its_window_opens()
    {
        player.Play(14);
        Level.SetPlaySate(PlayStateEnum.Victory, false);
        // The program is killed right after this, before the result window can be used, so
        // whatever the restart finds was saved by the victory itself.
        player.RunFrames();
        player.KillAndRestartProgram();
        player.EnterHome();
        // Level 14 was won, so the saved progress must point to 15.
        Assert.Equal((15, 15), (Level.CurLevel, Level.RealLevel));
        Assert.InRange(GameModule.LocalData.goldNum, 65, 75);
        Assert.True(GameModule.LocalData.dic_heroData[1].isUnlock);
    }

    [Fact]
    public void The_battle_pauses_when_the_program_loses_the_focus()
    {
        player.Play(10);
        player.Program.SetFocus(false);
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Pause, 1);
        player.Program.SetFocus(true);
        // The pause has to outlast the return of the focus, because this tap needs the button of
        // the pause window.
        player.Tap("Proj_peloPauseUI/RunBtn");
        Assert.Equal(PlayStateEnum.Running, Level.PlaySate);
    }

    [Fact]
    public void Leaving_a_game_while_a_level_starts_does_not_affect_the_next_game()
    {
        player.EnterHome();
        Level.SetPlaySate(PlayStateEnum.Enter, false);
        // Stops in the middle of the start, so that work already scheduled for the level is still
        // pending when the game is left.
        player.RunSeconds(0.2f);
        GameFrameEntry.BackToGameGameMenu();
        // Lets such leftovers run out in the menu. Afterwards the home page must react to its
        // buttons as usual.
        player.RunSeconds(2);
        player.EnterHome();
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("SetBtn");
        player.WaitFor<Proj_peloStartSetupUI>();
        player.Tap("ResBtn");
        player.WaitUntil(static () => GameModule.UI.GetUI<Proj_peloStartSetupUI>() == null);
        player.Tap("StartBtn");
        player.WaitUntil(static () => Level.PlaySate > PlayStateEnum.Enter);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_stays_visible_until_the_screen_is_black_and_the_next_page_appears(bool isNextPageUpgrades)
    {
        player.Play(10);
        UpgradeControl.I.isShowUpgradeAfterFail = isNextPageUpgrades;
        Level.SetPlaySate(PlayStateEnum.Exit, false);
        // The assertion runs with each check of the condition: as long as the screen isn't fully
        // black, the player's towers must still exist. Clearing the map too early would fail here.
        player.WaitUntil(static () =>
        {
            Assert.True(TransitionAnima.Darkness == 1 || Level.GetPlayerTower().Count > 0);
            return TransitionAnima.Darkness == 1;
        }, 2, "the black screen");
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.StartUI && TransitionAnima.Darkness == 0, 3, "the next page");
    }

    [Fact]
    public void A_restarted_battle_stays_visible_until_the_screen_is_black()
    {
        player.Play(10);
        Level.GetPlayerTower()[0].Reinforce(3);
        // The reinforced number serves as a mark of the old battle. A rebuilt tower or one that
        // keeps growing would have another number before the screen is black.
        var troops = Level.GetPlayerTower()[0].ScoreNum;
        player.Tap("Proj_peloPlayUI/btn_again");
        player.WaitUntil(() =>
        {
            // The list pattern demands at least one tower and compares the first. Since && binds
            // more tightly than ||, none of this is required once the screen is black.
            Assert.True(TransitionAnima.Darkness == 1 || Level.GetPlayerTower() is [var tower, ..] && tower.ScoreNum == troops);
            return TransitionAnima.Darkness == 1;
        }, 2, "the black screen");
        player.Tap("FailRewardUI/btn_exit");
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running, 5, "the new battle");
        Assert.Equal(1, GameModule.LocalData.ReplayNum);
    }

    [Fact]
    public void The_lesson_of_a_tool_is_skipped_if_the_player_has_none_left()
    {
        player.EnterHome();
        // Has to be set before the level is entered, as that is when the lesson would begin.
        GameModule.LocalData.upgradeNum = 0;
        // Enter is used because Play would skip the lesson itself and so hide the behaviour under
        // test.
        player.Enter(21);
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running, 5);
        Assert.False(player.IsOpen<Proj_rivo.Guide.Proj_peloGuideUI>());
    }

    [Fact]
    public void A_level_cannot_be_restarted_after_its_defeat()
    {
        player.Play(10);
        player.RunSeconds(1);
        // The button is looked up before the defeat and tapped directly after it, with no frame in
        // between, to catch the moment in which the play screen may still react.
        var button = player.Find("Proj_peloPlayUI/btn_again");
        Level.SetPlaySate(PlayStateEnum.Defeat, false);
        player.Program.Tap(button);
        player.RunSeconds(1.2f);
        Assert.Equal(PlayStateEnum.Defeat, Level.PlaySate);
        // A restart is possible again through the defeat window, so the refusal applies to the old
        // button and not to the level.
        player.RunSeconds(2.5f);
        player.Tap("Proj_peloFailUI/btn_again");
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running);
    }

    [Fact]
    public void A_restart_cancels_scheduled_changes_of_the_level_state()
    {
        player.Play(10);
        // Both changes are requested without a frame in between. The earlier one must not arrive
        // late and replace Again, so the state is checked after 0.3 seconds.
        Level.SetPlaySate(PlayStateEnum.Running, true);
        Level.SetPlaySate(PlayStateEnum.Again, false);
        player.RunSeconds(0.3f);
        Assert.Equal(PlayStateEnum.Again, Level.PlaySate);
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running);
        // Towers left over from the old battle would make the list longer than the expected
        // number.
        Assert.Equal(Level.StarSumNum, Level.Stars.Count);
    }

    [Theory]
    [InlineData(99, false)]
    [InlineData(350, true)]
    public void Flying_gold_is_paid_completely_even_if_its_window_closes(int gold, bool closes)
    {
        player.EnterHome();
        player.RunSeconds(1);
        var (before, calls) = (GameModule.LocalData.goldNum, 0);
        var window = new SceneObject("Window", GameModule.UI.canvas);
        EffectControl.I.FlyMoney(gold, window, Vector3.Zero, true, () => calls++);
        // The same flight is requested twice for one window, but may be paid once and call back
        // once: with 350, the balance grows by 350 and not by 700.
        EffectControl.I.FlyMoney(gold, window, Vector3.Zero, true, () => calls++);
        player.RunSeconds(0.5f);
        // Closes the window in mid-flight. The rest of the gold must still be paid, so the
        // expected sum is the same in both cases.
        if (closes) window.Destroy();
        player.RunSeconds(2);
        Assert.Equal((before + gold, 1), (GameModule.LocalData.goldNum, calls));
        window.Destroy();
    }
}
