/*
 * Drives the home menu and its pages by touch: tools, settings, level list, skins, the limited
 * offer, the upgrade lesson, and the Escape key. The constructor brings the game to the home menu,
 * so a test starts there and usually writes level and gold straight into Save before it taps.
 * Checks compare the save with what the page displays. Tests of persistence kill and restart the
 * program, so a value must have been stored before that to come back. Battles are ended through
 * SetPlaySate instead of being fought.
 */
using Proj_rivo;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Tests the pages between battles by touch.</summary>
public sealed class HomePagesTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public HomePagesTests() => player.EnterHome();

    public void Dispose() => player.Dispose();

    static LocalDataManager Save => GameModule.LocalData;

    /// <summary>
    /// Ends the program without leaving any page first, so whatever the following checks find must
    /// already have been in the stored save.
    /// </summary>
    void Reopen()
    {
        player.KillAndRestartProgram();
        player.EnterHome();
    }

    [Fact]
    public void Tools_are_bought_for_gold_and_survive_a_crash()
    {
        // At this level, the upgrade lesson is over.
        (Save.LevelID, Save.goldNum) = (30, 549);
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("objOtherUnSelected");
        player.WaitFor<MainTabItemUI>();
        // The count is read instead of assumed, so the test doesn't depend on how many tools a new
        // save contains.
        var ice = Save.iceNum;
        player.Tap("btn_ice");
        // The second press of a double click buys nothing.
        player.Tap("btn_ice");
        Assert.Equal(ice + 1, Save.iceNum);
        // The third tool costs more gold than is left.
        for (var i = 0; i < 2; i++)
        {
            // The 0.4 seconds make the next tap a new press instead of half of a double click. A
            // tool costs 250 gold: 549 falls to 299 with the first one and to 49 in this loop,
            // where the second round is refused.
            player.RunSeconds(0.4f);
            player.Tap("btn_ice");
        }
        Assert.Equal((49, ice + 2), (Save.goldNum, Save.iceNum));
        Assert.Equal($"{ice + 2}", player.Find("txt_ice").Get<Label>()!.Text);
        Assert.Equal("49", player.Find("txt_goldNum").Get<Label>()!.Text);

        // The test never calls OnSave itself, so the purchase must have stored the gold and the
        // tools.
        Reopen();
        Assert.Equal((49, ice + 2, 30), (Save.goldNum, Save.iceNum, Save.LevelID));
    }

    [Fact]
    public void The_home_page_shows_the_level_that_opens_the_other_game_and_counts_its_visits()
    {
        player.WaitFor<Proj_peloStartUI>();
        Assert.Equal(GameModule.Lang.Get("startUI/level") + LevelControl.I.SerkaOpenLevel, player.Find("objLock/Level").Get<Label>()!.Text);
        // Entering the home menu in the constructor is the first visit, and the return from the
        // battle below is the second one.
        Assert.Equal(1, GameFrameEntry.HomeEnterCount);
        player.Play(3);
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Exit, false);
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.StartUI);
        player.RunSeconds(1);
        Assert.Equal(2, GameFrameEntry.HomeEnterCount);
    }

    [Fact]
    public void The_sound_switch_and_the_chosen_skins_survive_a_crash()
    {
        player.Tap("SetBtn");
        player.WaitFor<Proj_peloStartSetupUI>();
        Assert.True(Save.IsSoundEffect);
        player.Tap("Proj_peloStartSetupUI/Sound");
        Assert.False(Save.IsSoundEffect);
        Assert.False(player.Find("img_sound_on").IsActive);
        player.Tap("ResBtn");
        player.WaitUntil(static () => GameModule.UI.GetUI<Proj_peloStartSetupUI>() == null);
        (Save.skinNo_normal, Save.SceneSkinID) = (101, 3);
        // The skins are assigned directly instead of being chosen on a page, so the test has to
        // store them itself before the restart.
        Save.OnSave();

        Reopen();
        Assert.Equal((false, 101, 3), (Save.IsSoundEffect, Save.skinNo_normal, Save.SceneSkinID));
    }

    [Theory]
    [InlineData(true, "Shade", "OldShade")]
    [InlineData(false, "OldShade", "Shade")]
    public void Settings_and_tips_dim_the_page_behind_them_in_both_looks(bool isNew, string shown, string hidden)
    {
        GameModule.Config.funcSettingConfig.useNewUIMask = isNew;
        AssertDimmed<Proj_peloStartSetupUI>();
        AssertDimmed<TipsUI>();

        // Opens a window of the given type and checks that exactly the expected one of its two
        // shades is active. The setting is chosen before either window is shown.
        void AssertDimmed<T>() where T : BaseUI, new()
        {
            GameModule.UI.Show<T>();
            var window = player.WaitFor<T>().gameObject!;
            Assert.Equal((true, false), (window.Find(shown)!.IsActive, window.Find(hidden)!.IsActive));
        }
    }

    [Fact]
    public void A_page_above_the_settings_hides_them_until_it_closes()
    {
        player.Tap("SetBtn");
        var settings = player.WaitFor<Proj_peloStartSetupUI>().gameObject!;
        player.Tap("Proj_peloStartSetupUI/Feedback");
        player.RunSeconds(1);
        // The settings stay open but fully transparent under the feedback page. Escape closes that
        // page and brings their opacity back from 0 to 1, without closing them.
        Assert.Equal((true, 0f), (Intermission.IsOn, settings.Get<CanvasGroup>()!.Alpha));
        PressEscape();
        Assert.Equal((false, 1f), (Intermission.IsOn, settings.Get<CanvasGroup>()!.Alpha));
    }

    [Theory]
    [InlineData(1, "Meadow")]
    [InlineData(2, "Desert")]
    public void The_woods_that_block_lines_match_the_island(int skin, string variant)
    {
        const int level = 37;
        Save.SceneSkinID = skin;
        player.Play(level);
        var woods = LevelControl.I.ObstacleObjList.Where(static obstacle => obstacle.Name == "Grove").ToList();
        // Assert.All passes on an empty list, so this makes sure that the level really contains
        // woods.
        Assert.NotEmpty(woods);
        // Comparing the names of the active parts with a list of one name also fails if a second
        // variant is left active.
        Assert.All(woods, wood => Assert.Equal([variant], wood.Find("Shape")!.Children.Where(static part => part.IsActive).Select(static part => part.Name)));
    }

    [Fact]
    public void The_start_button_works_while_the_home_page_is_still_appearing()
    {
        // Tries nine moments, from 5 to 45 frames after the tab was pressed. Each round goes
        // through a defeat and the upgrade page, so that the home page has to appear anew.
        for (var frames = 5; frames <= 45; frames += 5)
        {
            player.Play(3);
            LevelControl.I.SetPlaySate(PlayStateEnum.Defeat, false);
            player.WaitFor<Proj_rivo.Battle.Proj_peloFailUI>();
            player.RunSeconds(1);
            player.Tap("btn_showUpgradeUI");
            player.WaitFor<UpgradeUI>();
            player.Tap("objMainUnSelected");
            player.RunFrames(frames);
            // Aims at the place where the button is in this very frame, which may differ from its
            // final place while the page is still moving in.
            player.Program.Tap(ScriptedInput.GetScreenPosition(player.Find("StartBtn")));
            player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running, 5, $"the start, {frames} frames after the tab");
            // Leaves the battle, so the next round starts from the home page again.
            LevelControl.I.SetPlaySate(PlayStateEnum.Exit, false);
            player.WaitFor<Proj_peloStartUI>();
        }
    }

    [Fact]
    public void The_level_list_starts_only_levels_that_have_been_reached()
    {
        (Save.LevelID, Save.goldNum) = (5, 0);
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("btnStageSelect");
        var list = player.WaitFor<SelectStageUI>().Get<RecyclingList>("svContent");
        // Cell n starts level n - 1, as cell 5 gives level 4 below. Cell 8 therefore stands for
        // level 7, which is beyond the reached level 5.
        player.Tap(list.FindCell(8)!);
        player.RunSeconds(0.5f);
        // A press during which the program loses the focus doesn't count.
        var open = ScriptedInput.GetScreenPosition(list.FindCell(5)!);
        // Equal start and end points make this a press without movement, so losing the focus is
        // what keeps it from counting.
        player.DragAndLoseFocus(open, open);
        Assert.Equal((PlayStateEnum.StartUI, 5), (LevelControl.I.PlaySate, LevelControl.I.CurLevel));

        player.Tap(list.FindCell(5)!);
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running);
        Assert.Equal((4, true), (LevelControl.I.CurLevel, LevelControl.I.IsStageSelect));

        LevelControl.I.SetPlaySate(PlayStateEnum.Exit, false);
        player.WaitFor<Proj_peloStartUI>();
        // A level from the list changes CurLevel just for that battle. Back at home, it is again
        // the level that the player has reached.
        Assert.Equal(5, LevelControl.I.CurLevel);
    }

    [Fact]
    public void Coin_page_requests_during_the_start_are_ignored_and_soldiers_turn_only_in_the_skin_shop()
    {
        // The request is made right after the menu has been entered, before the start page is
        // awaited. That the start page still appears shows that the request didn't replace it.
        GameModule.UI.GetUI<MenuTabUI>()!.OpenShopUICoinPage();
        player.WaitFor<Proj_peloStartUI>();
        player.RunSeconds(1);
        player.Tap("objSkinUnSelected");
        player.WaitFor<ShopUI>();
        player.RunSeconds(1);
        player.Tap("objMainUnSelected");
        player.RunSeconds(1);
        // The skin shop has been visited and left by now, so a horizontal stroke over the home
        // page must leave the selected soldier as it is.
        var front = Proj_rivo.Player.PlayerControl.I.curSelectNo;
        player.Drag(new System.Numerics.Vector2(200, 1000), new System.Numerics.Vector2(500, 1000));
        Assert.Equal(front, Proj_rivo.Player.PlayerControl.I.curSelectNo);
    }

    [Fact]
    public void A_page_that_is_left_while_it_opens_does_not_cover_the_next_one()
    {
        (Save.LevelID, Save.goldNum) = (30, 0);
        (string Tab, string Page)[] tabs = [("Main", nameof(Proj_peloStartUI)), ("Skin", nameof(ShopUI)), ("Shop", nameof(StorePurchaseUI)),
            ("Hero", nameof(UpgradeUI)), ("Other", nameof(MainTabItemUI))];
        // Holds the home camera's position from the first visit of a tab, which later visits are
        // compared with.
        var cameras = new Dictionary<string, object>();
        // Runs 5 × 4 × 3 = 60 combinations of a tab that is left, the frames until then, and a tab
        // that replaces it. The slice takes Main, Skin and Shop, so Hero and Other occur just as
        // the page that is left. Both tabs may also be the same.
        foreach (var (first, _) in tabs)
            foreach (var frames in (int[])[1, 6, 20, 29])
                foreach (var (second, _) in tabs[..3])
                {
                    // The start page appears together with the menu. To interrupt its opening, the
                    // Main rounds must not wait for it, while the other rounds begin from a
                    // settled page.
                    ReopenMenu(waitsForPage: first != "Main");
                    Press(first);
                    player.RunFrames(frames);
                    Press(second);
                    player.RunSeconds(1);
                    AssertOnlySelectedPageIsVisible($"{first}, after {frames} frames {second}");
                }

        // Closes and shows the menu again, so that a round doesn't inherit half-finished movements
        // from the one before.
        void ReopenMenu(bool waitsForPage)
        {
            GameModule.UI.GetUI<MenuTabUI>()?.DoClose();
            player.RunSeconds(0.5f);
            GameModule.UI.Show<MenuTabUI>();
            player.WaitFor<MenuTabUI>();
            if (!waitsForPage) return;
            player.WaitFor<Proj_peloStartUI>();
            player.RunSeconds(0.5f);
        }

        void Press(string tab) => player.Program.Tap(ScriptedInput.GetScreenPosition(player.Find($"obj{tab}UnSelected")));

        void AssertOnlySelectedPageIsVisible(string steps)
        {
            // Single throws unless exactly one tab is marked as selected, so this line is a check
            // in itself.
            var selected = tabs.Single(tab => player.Find($"obj{tab.Tab}Selected").IsOwnActive);
            var shown = tabs.Where(static tab => GameModule.UI.GetUI(tab.Page)?.gameObject is { } page && page.IsVisible()).Select(static tab => tab.Tab);
            // With two visible pages the names become, for example, "Main and Skin", which differs
            // from the one selected tab. The steps stand on both sides, so they don't influence
            // the result but tell in a failure message which combination failed.
            Assert.Equal($"{steps}: {selected.Tab}", $"{steps}: {string.Join(" and ", shown)}");
            // The scene behind the windows must match the page: the show room for the upgrades, and the home scene for all others.
            var scene = GameControl.I.SceneRoot!;
            var hasShowRoom = selected.Tab == "Hero";
            Assert.Equal((steps, hasShowRoom, !hasShowRoom), (steps, scene.BossScene!.IsActive, scene.HomeScene!.IsActive));
            if (selected.Tab is not ("Main" or "Skin")) return;
            object camera = GameControl.I.HomeCamera!.Object.LocalPosition;
            // TryAdd succeeds on a tab's first visit, where the position is compared with itself.
            // From then on it fails, and the stored position is expected, so the camera must end
            // in the same place whichever page was interrupted.
            Assert.Equal((steps, cameras.TryAdd(selected.Tab, camera) ? camera : cameras[selected.Tab]), (steps, camera));
        }
    }

    [Fact]
    public void The_next_level_has_its_lesson_also_if_it_is_started_from_the_list()
    {
        (Save.LevelID, Save.goldNum) = (7, 0);
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("btnStageSelect");
        // With level 7 reached, cell 8 is the next level to play, and its lesson must open as it
        // would after the start button.
        player.Tap(player.WaitFor<SelectStageUI>().Get<RecyclingList>("svContent").FindCell(8)!);
        player.WaitFor<Proj_peloGuideUI>();
    }

    [Theory]
    [InlineData("SetBtn", nameof(Proj_peloStartSetupUI))]
    [InlineData("btnStageSelect", nameof(SelectStageUI))]
    public void Escape_closes_a_window_first_and_then_leaves_the_game(string button, string window)
    {
        player.WaitFor<Proj_peloStartUI>();
        player.Tap(button);
        player.WaitUntil(() => player.IsOpen(window));
        PressEscape();
        // A window counts as closed whether it has been removed or merely hidden. The first Escape
        // must not ask about leaving yet; the second one, with no window left, must.
        Assert.Equal((false, false), (GameModule.UI.GetUI(window) is { IsVisible: true }, Intermission.IsOn));
        PressEscape();
        Assert.True(Intermission.IsOn);
    }

    [Fact]
    public void Escape_closes_only_the_uppermost_of_several_windows()
    {
        player.WaitFor<Proj_peloStartUI>();
        GameModule.UI.Show<HerosDetailUI>();
        player.WaitFor<HerosDetailUI>();
        // Shown after the hero gallery and therefore above it, which makes it the first one that
        // Escape has to close.
        GameModule.UI.Show<HeroUnlockUI>(1);
        player.WaitFor<HeroUnlockUI>();
        PressEscape();
        Assert.Equal((false, true, false), (player.IsOpen<HeroUnlockUI>(), player.IsOpen<HerosDetailUI>(), Intermission.IsOn));
        PressEscape();
        Assert.Equal((false, false), (player.IsOpen<HerosDetailUI>(), Intermission.IsOn));
    }

    [Fact]
    public void The_hero_gallery_describes_a_chosen_hero_also_after_the_description_was_closed()
    {
        player.WaitFor<Proj_peloStartUI>();
        Save.UnlockHero(1);
        Save.UnlockHero(2);
        GameModule.UI.Show<HerosDetailUI>();
        // Two heroes were unlocked before the gallery opened, so its second entry is hero 2 and
        // has to bring up that hero's text.
        var gallery = player.WaitFor<HerosDetailUI>();
        var description = gallery.Get("objSkillDetail");
        Assert.True(description.IsActive);
        player.Tap("HerosDetailUI/imgClick");
        Assert.False(description.IsActive);
        player.Tap(gallery.Get<ScrollView>("scvHeros").Content!.Children[1]);
        Assert.Equal((true, HeroTexts.GetSkillText(2)), (description.IsActive, gallery.Get<Label>("textSkillDetail").Text));
    }

    [Fact]
    public void Escape_declines_a_purchase()
    {
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("btn_ads");
        player.RunSeconds(1);
        // The question about the purchase switches the intermission on. Escape has to end it as a
        // refusal, so the button that offers the purchase stays.
        Assert.True(Intermission.IsOn);
        PressEscape();
        Assert.False(Intermission.IsOn);
        Assert.True(player.Find("btn_ads").IsActive);
    }

    /// <summary>
    /// The second after the key gives windows and questions time to close or open before a test
    /// looks at them.
    /// </summary>
    void PressEscape()
    {
        player.Program.Touch.PressAndReleaseKey(Key.Escape);
        player.RunSeconds(1);
    }

    [Fact]
    public void The_offer_opens_by_itself_once_even_after_a_crash()
    {
        Save.LevelID = 9;
        ItemBagControl.I.CheckoutLimitedItemBag(8);
        Save.OnSave();
        // The first restart must open the stored offer. Nothing is saved by the test between the
        // two restarts, so the game itself has to remember that the offer was already shown. After
        // the second one it still exists but stays closed.
        player.KillAndRestartProgram();
        player.EnterHome();
        player.WaitFor<LimitedItemBagUI>();
        player.KillAndRestartProgram();
        player.EnterHome();
        player.RunSeconds(2);
        Assert.True(ItemBagControl.I.IsLimitedBagExited());
        Assert.False(player.IsOpen<LimitedItemBagUI>());
    }

    [Fact]
    public void The_upgrade_lesson_waits_until_the_offer_is_closed()
    {
        (Save.LevelID, Save.goldNum) = (9, 1000);
        ItemBagControl.I.CheckoutLimitedItemBag(8);
        Save.OnSave();
        player.KillAndRestartProgram();
        player.EnterHome();
        player.WaitFor<LimitedItemBagUI>();
        // Level and gold already allow the lesson here. It gets two seconds to appear too early
        // and cover the offer's close button, which is tapped next.
        player.RunSeconds(2);
        player.Tap("LimitedItemBagUI/btnClose");
        player.WaitFor<GuideMaskUI>();
        player.Tap("objHeroUnSelected");
        player.WaitFor<UpgradeUI>();
    }

    [Fact]
    public void The_upgrade_lesson_selects_its_own_class()
    {
        (Save.LevelID, Save.goldNum) = (9, 0);
        player.WaitFor<Proj_peloStartUI>();
        player.Tap("objHeroUnSelected");
        player.WaitFor<UpgradeUI>();
        // Leaves the defence class selected while there is no gold for a lesson. The lesson below
        // must switch back, because level_normal has to rise to 2 and not the level of the class
        // chosen here.
        player.Tap("tog_defense");
        player.Tap("objMainUnSelected");
        player.RunSeconds(1);

        Save.goldNum = 150;
        GameModule.UI.GetUI<MenuTabUI>()!.CheckShowUpgradeGuideUI();
        player.WaitFor<GuideMaskUI>();
        player.Tap("objHeroUnSelected");
        player.Tap("btn_upgrade");
        player.WaitUntil(static () => Save.level_normal == 2);
        player.Tap("objMainUnSelected");
        player.WaitUntil(static () => !UpgradeControl.I.isInGuide);
    }

    [Fact]
    public void The_upgrade_lesson_does_not_cover_a_window_that_opens_at_the_same_time()
    {
        // The lesson starts shortly after the home page appears, so presses 0 to 3 frames later
        // try to hit the same moment. There is no assertion: the test fails if a tap or a wait of
        // the player does.
        for (var frames = 0; frames < 4; frames++)
        {
            OpenHome(frames);
            player.Tap(ScriptedInput.GetScreenPosition(player.Find("SetBtn")));
            player.RunSeconds(1);
            // Either the lesson or the settings may win, but the winner must be usable: the lesson
            // lets its tab be pressed, or the settings can be closed.
            player.Tap(player.IsOpen<GuideMaskUI>() ? "objHeroUnSelected" : "Proj_peloStartSetupUI/ResBtn");

            OpenHome(frames);
            player.Tap(ScriptedInput.GetScreenPosition(player.Find("StartBtn")));
            // Six seconds are enough for a battle to begin. If the menu is still open, the lesson
            // came first and its tab is pressed; otherwise the battle must accept the pause
            // button.
            player.RunSeconds(6);
            if (player.IsOpen<MenuTabUI>()) player.Tap("objHeroUnSelected");
            else player.Tap("PauseBtn");
        }

        // Restores the same level and gold in the stored save and restarts, so that the lesson is
        // due again in each round.
        void OpenHome(int frames)
        {
            (Save.LevelID, Save.goldNum) = (10, 1000);
            Save.OnSave();
            player.KillAndRestartProgram();
            player.EnterHome();
            player.WaitFor<Proj_peloStartUI>();
            player.RunFrames(frames);
        }
    }

    [Fact]
    public void The_pause_menu_stops_the_battle_and_continues_it_or_returns_home()
    {
        player.Play(3);
        // The first round continues the battle, which the second one needs in order to pause it
        // again and go home.
        for (var i = 0; i < 2; i++)
        {
            GameModule.UI.Show<Proj_peloPauseUI>();
            player.WaitFor<Proj_peloPauseUI>();
            Assert.Equal((PlayStateEnum.Pause, 0f), (LevelControl.I.PlaySate, Clock.TimeScale));
            player.Tap(i == 0 ? "RunBtn" : "btn_home");
            if (i == 0) Assert.Equal((PlayStateEnum.Running, 1f), (LevelControl.I.PlaySate, Clock.TimeScale));
        }
        player.WaitFor<Proj_peloStartUI>();
    }
}
