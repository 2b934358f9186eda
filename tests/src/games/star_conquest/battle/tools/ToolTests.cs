/*
 * Uses the five tools of a battle by tapping or dragging their buttons, and checks their effects,
 * their counts in the saved data and the videos that supply them. Play starts a level, silences
 * the computer's camps and waits for the tool bar, which must exist before a button is touched. A
 * test often sets a count in Save and then calls RefreshTool, so that the button shows it. With a
 * count of 0 the button asks for a video, whose answer comes through the "afterVideo" message,
 * perhaps only in a later battle. The isInSkill flags tell which tools are in effect.
 */
using System.Numerics;
using Proj_rivo;
using Proj_rivo.Battle;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Tests.Games.StarConquest;

/// <summary>Presses and drags the tools on the map of a level.</summary>
public sealed class ToolTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    static SkillControl Tools => SkillControl.I;
    static LocalDataManager Save => GameModule.LocalData;
    /// <summary>
    /// Gives the first tower of a camp, 1 for the player and 2 for an enemy, and fails if the camp
    /// has none. A tower that may change its camp has to be kept in a variable, as a second call
    /// could give another one.
    /// </summary>
    static StarEntity Of(int camp) => LevelControl.I.GetCampAllStar(camp)[0];

    void Play(int level)
    {
        player.Play(level);
        // Without the computer's moves, scores change only through growth and the tools, so the
        // tests can compare them.
        AICampController.I.Clear();
        player.WaitFor<SkillUI>();
    }

    void Throw(SkillItem tool, StarEntity at) => player.Drag(tool.gameObject, at.StartPos);

    [Theory, InlineData(5, 0), InlineData(10, 1), InlineData(35, 5)]
    public void Tools_are_unlocked_by_levels(int level, int count)
    {
        Play(level);
        // Counts the buttons that are switched on themselves, whatever the state of their parents.
        Assert.Equal(count, new[] { Tools.item1, Tools.item2, Tools.item3, Tools.item4, Tools.item5 }.Count(static item => item!.gameObject.IsOwnActive));
    }

    /// <summary>Fails too if a sound or an effect of a tool is missing.</summary>
    [Fact]
    public void Each_use_of_a_tool_reduces_its_count_by_one()
    {
        Play(40);
        foreach (var tool in Tool.All)
        {
            var before = Save.GetToolCount(tool);
            var button = Tools.GetButton(tool)!;
            // Tools of the kind Press take effect at a tap. The others need a target: an own tower
            // for DropOnOwn, otherwise an enemy's.
            if (tool.Use == ToolUse.Press) player.Tap(button.gameObject);
            else Throw(button, Of(tool.Use == ToolUse.DropOnOwn ? 1 : 2));
            player.RunSeconds(1);
            // The type is part of the comparison only so that a failure names the tool.
            Assert.Equal((tool.Type, before - 1), (tool.Type, Save.GetToolCount(tool)));
            // Otherwise, the tool would be back if the program were killed during the battle.
            Assert.True(PlainJson.TryRead<LocalData>(Save.ReadLocalData(), out var stored));
            Assert.Equal((tool.Type, before - 1), (tool.Type, tool.Count(stored)));
        }
    }

    [Fact]
    public void Ice_stops_the_growth_of_enemies_until_it_breaks()
    {
        Play(10);
        var (enemy, own) = (Of(2), Of(1));
        // ChangeScore adds a difference, so 5 minus the present score sets it to exactly 5. Both
        // towers start equal, and only the player's may grow.
        enemy.ChangeScore(2, 5 - enemy.ScoreNum, true, false);
        own.ChangeScore(1, 5 - own.ScoreNum, true, false);
        player.Tap(Tools.item1!.gameObject);
        player.RunSeconds(7);
        Assert.Equal((5, BaseState.Ice), (enemy.ScoreNum, enemy.baseState));
        Assert.True(own.ScoreNum > 5);
        Assert.Equal(1, Save.iceNum);

        // The tool isn't ready again yet.
        player.Tap(Tools.item1.gameObject);
        Assert.Equal(1, Save.iceNum);
        // The ice has held for seven seconds by now and must end within this limit. The enemy's
        // score then has to rise above 5 again.
        player.WaitUntil(static () => !Tools.isInSkill1, 3);
        Assert.Equal(BaseState.Normal, enemy.baseState);
        player.RunSeconds(3);
        Assert.True(enemy.ScoreNum > 5);
    }

    [Fact]
    public void Ice_freezes_the_boss_and_ends_his_skill()
    {
        Play(11);
        var (boss, own) = (LevelControl.I.curBoss!, LevelControl.I.GetPlayerTower());
        var animator = boss.StarObj!.Get<Animator>()!;
        boss.BossUseSkill(BossSkill.skill1_1);
        player.WaitUntil(() => own.Exists(static tower => tower.baseState == BaseState.Fire), 5, "the dragon's fire");
        player.Tap(Tools.item1!.gameObject);
        Assert.Equal((BaseState.Ice, 0), (boss.baseState, animator.Speed));
        // The frozen boss is told to use his skill again. Three seconds later no own tower may
        // burn, neither from this order nor from the fire before the ice.
        boss.BossUseSkill(BossSkill.skill1_1);
        player.RunSeconds(3);
        Assert.All(LevelControl.I.GetPlayerTower(), static tower => Assert.Equal(BaseState.Normal, tower.baseState));

        player.WaitUntil(static () => !Tools.isInSkill1, 10);
        Assert.Equal((BaseState.Normal, 1), (boss.baseState, animator.Speed));
        // The same order works after the thaw, so it was the ice that suppressed it.
        boss.BossUseSkill(BossSkill.skill1_1);
        player.WaitUntil(static () => LevelControl.I.GetPlayerTower().Exists(static tower => tower.baseState == BaseState.Fire), 5, "new fire");
    }

    [Fact]
    public void Ice_and_the_sign_of_slow_soldiers_disappear_with_their_cause()
    {
        Play(40);
        var enemy = Of(2);
        var parts = enemy.StarObj!.Get<TowerBase>()!;
        player.Tap(Tools.item1!.gameObject);
        player.Tap(Tools.item3!.gameObject);
        player.RunSeconds(0.5f);
        Assert.True(parts.ps_ice1!.IsOwnActive && parts.stones!.IsOwnActive);
        // Takes away far more troops than the tower has, so that it becomes neutral. The stones
        // mark slowed enemies and have to go with the camp.
        enemy.ChangeScore(2, -1000, false, true);
        Assert.Equal(0, enemy.CampID);
        Assert.False(parts.stones!.IsOwnActive);
        // The rain of a boss replaces the ice.
        enemy.baseState = BaseState.Rain;
        Assert.False(parts.ps_ice1.IsOwnActive);
    }

    [Fact]
    public void Fire_heals_own_towers_and_makes_enemy_towers_neutral()
    {
        Play(15);
        foreach (var star in LevelControl.I.Stars)
            if (star.CampID != 1) star.ChangeScore(star.CampID, 1 - star.ScoreNum, true, false);
        var own = LevelControl.I.GetPlayerTower().Count;
        player.Tap(Tools.item2!.gameObject);
        player.WaitUntil(static () => LevelControl.I.GetCampAllStar(2).Count + LevelControl.I.GetCampAllStar(3).Count < 2 || !Tools.isInSkill2, 12);
        player.WaitUntil(static () => !Tools.isInSkill2);
        // An unchanged number means that the fire has cost the player no tower and has won him
        // none: what falls to it becomes neutral.
        Assert.Equal(own, LevelControl.I.GetPlayerTower().Count);
    }

    [Fact]
    public void Stone_slows_enemies_down()
    {
        Play(22);
        player.Tap(Tools.item3!.gameObject);
        player.RunFrames(2);
        // Soldiers of enemies go at half their pace while the stone is in effect, and at pace 1
        // again once it ends.
        Assert.Equal(0.5f, WayLineControl.I.EnemyPace);
        player.WaitUntil(static () => !Tools.isInSkill3, 12);
        player.RunFrames(2);
        Assert.Equal(1, WayLineControl.I.EnemyPace);
    }

    /// <summary>
    /// Yields one case per tool for the ordinary window, and a second one for the window after a
    /// defeat if the tool is offered there. The order of the values matches the parameters of the
    /// test below.
    /// </summary>
    public static IEnumerable<object[]> Offers =>
        from tool in Tool.All
        from isDefeat in new[] { false, true }
        where !isDefeat || tool.DefeatOffer != null
        select new object[] { tool.Type, isDefeat };

    [Theory, MemberData(nameof(Offers))]
    public void An_offer_gives_the_tool_that_it_shows(ToolType type, bool isDefeat)
    {
        // Lets the reward come without a video being played, so it has to be set before the offer
        // is taken.
        DesktopSDK.Current!.Settings.SkipsAds = true;
        Play(36);
        var (tool, item) = (Tool.Find(type)!, GameModule.Config.dicGameItem[(int)type]);
        var before = Save.GetToolCount(tool);
        BaseUI window = isDefeat ? GameModule.UI.Show<Proj_peloFailUI>() : GameModule.UI.Show<FailRewardUI>();
        player.WaitUntil(() => window.IsReady);
        foreach (var other in Tool.All)
            if ((isDefeat ? other.DefeatOffer : other.Offer) is { } part) window.Get(part).SetActive(other == tool);
        player.RunSeconds(1);
        var offer = window.Get(isDefeat ? tool.DefeatOffer! : tool.Offer);
        // The number of the tool's type is also its key in the item table, from which the expected
        // icon and name are taken.
        Assert.Equal((item.ItemIcon, item.name.Value), (offer.Find("Icon")!.Get<Image>()!.Sprite!.Name, offer.Find("Name")!.Get<Label>()!.Text));
        player.Tap(offer.Find("Take")!);
        // An offer gives two tools, unlike a video started from the tool's own button, which gives
        // one.
        player.WaitUntil(() => Save.GetToolCount(tool) == before + 2, 3, tool.Name);
    }

    /// <summary>Finds entries of Tool.All that were copied and not completely adapted.</summary>
    [Fact]
    public void Tools_share_no_count_lesson_or_window_part()
    {
        var save = new LocalData();
        // Count returns a reference, so it can be assigned. Each tool writes its own index; if two
        // shared a field, the later would overwrite the earlier, and the numbers read back would
        // be 0, 2, 2 instead of 0, 1, 2.
        foreach (var (i, tool) in Tool.All.Index()) tool.Count(save) = i;
        Assert.Equal(Enumerable.Range(0, Tool.All.Length), Tool.All.Select(tool => tool.Count(save)));
        // DefeatOffer may be null. The name stands in for it then, so that several tools without
        // such an offer don't count as equal.
        Func<Tool, object>[] facts = [t => t.Type, t => t.Level, t => t.Name, t => t.Offer, t => t.DefeatOffer ?? t.Name, t => t.Lesson, t => t.Message];
        foreach (var fact in facts) Assert.Distinct(Tool.All.Select(fact));
    }

    [Fact]
    public void A_bomb_removes_troops_but_does_not_capture_the_tower()
    {
        Play(29);
        var (enemy, own) = (Of(2), Of(1));
        var before = own.ScoreNum;
        // An own tower is no target for the bomb, so the count stays at 2 and nothing starts.
        Throw(Tools.item4!, own);
        Assert.Equal((2, false), (Save.toolNum4, Tools.isInSkill4));

        Throw(Tools.item4!, enemy);
        player.RunSeconds(0.4f);
        // The tower has lost all its troops but still belongs to camp 2, and only this throw was
        // paid for.
        Assert.Equal((2, 0, 1), (enemy.CampID, enemy.ScoreNum, Save.toolNum4));
        Assert.True(own.ScoreNum >= before);
        // The drag must not have drawn a line from the player's tower.
        Assert.Equal(0, own.LineNum);
    }

    [Fact]
    public void A_tool_is_used_where_its_finger_is_lifted_but_not_if_the_program_loses_the_focus()
    {
        Play(29);
        player.RunSeconds(1);
        var (button, target) = (ScriptedInput.GetScreenPosition(Tools.item4!.gameObject), StarBattle.OnScreen(Of(2)));
        player.DragAndLoseFocus(button, target);
        Assert.Equal((2, false), (Save.toolNum4, Tools.isInHeroSkillUse));
        // Losing the focus has paused the battle, so it must be resumed before the second drag.
        player.Tap("Proj_peloPauseUI/RunBtn");
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Running);
        // The other finger rests in the corner from the start. The bomb must fall where the first
        // one is lifted, and the flag for a tool in hand must be cleared.
        player.DragWithSecondFinger(button, target, Vector2.One, later: 0);
        Assert.Equal((1, false), (Save.toolNum4, Tools.isInHeroSkillUse));
    }

    [Fact]
    public void The_eye_adds_troops_and_can_be_paid_by_a_video()
    {
        Play(36);
        // With none left, dropping the tool leads to a video instead of using it directly.
        Save.toolNum5 = 0;
        Tools.RefreshTool((int)ToolType.Eye);
        player.RunSeconds(1.5f);
        var own = Of(1);
        var before = own.ScoreNum;
        // Drag by position, because the button ignores taps, so that they don't start the video.
        var button = GameModule.UI.UICamera.WorldToScreen(Tools.item5!.gameObject.Position);
        player.Drag(new Vector2(button.X, button.Y), own.StartPos);
        player.WaitUntil(static () => Scenes.Find("VideoScreen") != null, 2);
        player.WaitUntil(() => own.ScoreNum >= before + 15, 20, "the video's reward");
        // The tool from the video is used at once on the tower where it was dropped, so the count
        // stays 0.
        Assert.Equal((0, true), (Save.toolNum5, Tools.isInSkill5));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_tool_from_a_video_is_kept_if_it_cannot_be_used_any_more(bool isLost)
    {
        DesktopSDK.Current!.Settings.SkipsAds = true;
        Play(10);
        // Two ways to make the reward useless. If lost, the count is 0, the tap asks for a video,
        // and the defeat comes before its answer. Otherwise the single ice is used first, and the
        // second tap asks for a video while that ice is still in effect. Both times the tool has
        // to end up in the saved count.
        Save.iceNum = isLost ? 0 : 1;
        Tools.RefreshTool((int)ToolType.Ice);
        player.RunSeconds(1.5f);
        if (!isLost) player.Tap(Tools.item1!.gameObject);
        player.RunSeconds(1);
        Assert.Equal(0, Save.iceNum);
        player.Tap(Tools.item1!.gameObject);
        if (isLost) LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Defeat, false);
        player.WaitUntil(static () => Save.iceNum == 1, 2, "the tool");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_late_video_gives_its_tools_without_restarting_the_battle(bool isDefeat)
    {
        const string result = """{"videoFlag":"0","result":"0"}""";
        Play(10);
        // Replaces the video by a handler that does nothing, so no answer comes until the test
        // sends one itself.
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        if (isDefeat) LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Defeat, false);
        else player.Tap("Proj_peloPlayUI/btn_again");
        BaseUI window = isDefeat ? player.WaitFor<Proj_peloFailUI>() : player.WaitFor<FailRewardUI>();
        player.RunSeconds(1);
        player.Tap($"{window.GetType().Name}/Take");
        // The game waits ten seconds for the SDK.
        player.RunSeconds(11);
        // Leaves the window for a new battle, after a defeat by btn_again and otherwise by
        // btn_exit.
        player.Tap($"{window.GetType().Name}/{(isDefeat ? "btn_again" : "btn_exit")}");
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Running);

        var before = Save.iceNum;
        NativeMessages.SendMessage("afterVideo", result);
        for (var frame = 0; frame < 30; frame++)
        {
            player.RunFrames();
            // Looks at each of thirty frames, since a restart caused by the late answer could be
            // over by the end.
            Assert.Equal(Constant.PlayStateEnum.Running, LevelControl.I.PlaySate);
        }
        Assert.Equal(before + 2, Save.iceNum);
    }

    [Fact]
    public void A_tool_from_a_late_video_is_not_lost_while_the_tool_bar_of_the_next_battle_is_loading()
    {
        Play(10);
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        // Each round sends the answer one frame later, from 0 to 5 frames after the tool bar was
        // created, to meet different stages of its loading.
        for (var frames = 0; frames < 6; frames++)
        {
            // The count has to be 0 in each round, otherwise the tap would use a tool and ask for
            // no video.
            Save.iceNum = 0;
            Tools.RefreshTool((int)ToolType.Ice);
            player.RunSeconds(6);
            player.Tap(Tools.item1!.gameObject);
            player.RunSeconds(11);
            player.Tap("Proj_peloPlayUI/btn_again");
            player.Tap("FailRewardUI/btn_exit");
            // Waits only until the window exists, not until it is ready; WaitFor would miss the
            // moment that is tested.
            player.WaitUntil(static () => GameModule.UI.GetUI<SkillUI>() != null);
            player.RunFrames(frames);
            NativeMessages.SendMessage("afterVideo", """{"videoFlag":"0","result":"0"}""");
            player.RunFrames();
            // The ice takes effect in the new battle straight away and so doesn't appear in the
            // count.
            Assert.Equal((0, true), (Save.iceNum, Tools.isInSkill1));
            // Lets the bar finish loading before the next round taps its button.
            player.WaitFor<SkillUI>();
        }
    }

    [Fact]
    public void A_bomb_from_a_late_video_is_kept_if_its_target_belonged_to_the_last_battle()
    {
        Play(29);
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        Save.toolNum4 = 0;
        Tools.RefreshTool((int)ToolType.Boom);
        player.RunSeconds(1.5f);
        // Drag by position, because the button ignores taps, so that they don't start the video.
        player.Drag(ScriptedInput.GetScreenPosition(Tools.item4!.gameObject), Of(2).StartPos);
        // The game waits ten seconds for the SDK.
        player.RunSeconds(11);
        player.Tap("Proj_peloPlayUI/btn_again");
        player.Tap("FailRewardUI/btn_exit");
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Running);
        NativeMessages.SendMessage("afterVideo", """{"videoFlag":"0","result":"0"}""");
        player.RunFrames();
        // The tower where the bomb was dropped is gone with the old battle, so the bomb is put
        // into the saved count instead of being used.
        Assert.Equal((1, false), (Save.toolNum4, Tools.isInSkill4));
    }

    [Fact]
    public void Quick_presses_on_the_last_tool_start_no_video()
    {
        Play(10);
        Save.iceNum = 1;
        Tools.RefreshTool((int)ToolType.Ice);
        var button = ScriptedInput.GetScreenPosition(Tools.item1!.gameObject);
        // The first press uses the last ice. The other seven follow at intervals of 0.3 seconds
        // and find the count at 0, but must not be taken as a wish for a video. After a longer
        // rest a single tap does start one.
        for (var press = 0; press < 8; press++)
        {
            player.Tap(button);
            player.RunSeconds(0.3f);
        }
        Assert.Equal((0, false), (Save.iceNum, Intermission.IsOn));
        player.RunSeconds(1);
        player.Tap(button);
        player.WaitUntil(static () => Intermission.IsOn);
    }

    [Fact]
    public void Losing_the_focus_during_a_video_pauses_the_battle()
    {
        Play(10);
        Save.iceNum = 0;
        Tools.RefreshTool((int)ToolType.Ice);
        player.RunSeconds(1.5f);
        player.Tap(Tools.item1!.gameObject);
        player.WaitUntil(static () => Scenes.Find("VideoScreen") != null, 2);
        player.Program.SetFocus(false);
        // The pause may come only some time after the loss of the focus, hence the generous limit.
        // The ice from the video must be in effect all the same.
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Pause, 40, "the pause");
        Assert.True(Tools.isInSkill1);
        player.Program.SetFocus(true);
    }

    [Fact]
    public void A_restart_ends_the_effects_of_tools()
    {
        Play(29);
        player.Tap(Tools.item2!.gameObject);
        player.Tap(Tools.item3!.gameObject);
        // Makes an enemy's tower fall, so that the restart has a changed camp and the effect of a
        // burst to clear away, besides fire and stones.
        Of(2).Attack(1, 1000);
        player.RunSeconds(1.5f);
        player.Tap("Proj_peloPlayUI/btn_again");
        player.Tap("FailRewardUI/btn_exit");
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Running);
        Assert.False(Tools.isInSkill2 || Tools.isInHeroSkillUse || Tools.haveUseSkill);
        foreach (var star in LevelControl.I.Stars)
        {
            var parts = star.StarObj!.Get<TowerBase>()!;
            Assert.False(parts.stones!.IsOwnActive || parts.burst!.IsOwnActive);
        }
        var troops = Of(2).ScoreNum;
        player.RunSeconds(0.5f);
        // Without an attack, troops can only stay or grow. A loss would mean that the fire of the
        // last battle is still burning.
        Assert.True(Of(2).ScoreNum >= troops);
    }
}
