/*
 * Plays the grid fight through a scripted player and checks the windows that present fighters and
 * maps or pay gold, together with the gold numbers, skins and advert breaks around them. Most
 * tests call Start, which returns once the field is ready, then cause a window by a drag, a
 * changed level or a moved clock, and read the result from the window tree or the game's
 * singletons. Tests about saving kill or restart the program in between, after which the game has
 * to be started again. The game's managers are global, so a value such as the level must be set
 * before the call that reads it.
 */
using System.Numerics;
using ItemModule;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

/// <summary>Windows that present new things or offer rewards, operated by touches.</summary>
public sealed class RewardWindowTests : IDisposable
{
    const int Dino = 101, Merged = 102;
    /// <summary>
    /// In milliseconds, 5 * 3600 * 1000 = 18,000,000, because it is subtracted from a server
    /// timestamp of that unit.
    /// </summary>
    const long FiveHours = 5 * 3600 * 1000;

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    static UIModule Windows => GameFrameEntry.GetModule<UIModule>();
    static long Gold => LevelManager.Instance.saveData.gold;

    void Start()
    {
        player.Start(nameof(Proj_serka));
        WaitForField();
    }

    /// <summary>
    /// Waits for the state first and the window second, then gives the game one more second to
    /// settle, so that touches sent by the caller meet a finished screen.
    /// </summary>
    void WaitForField()
    {
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        player.WaitFor<GameUI>();
        player.RunSeconds(1);
    }

    /// <summary>
    /// The level must be stored before the restart, which reads it. The short run afterwards lets
    /// the restart take hold, as the state could still be Ready from the level before and end the
    /// wait at once.
    /// </summary>
    void BeginLevel(int level)
    {
        LevelManager.Instance.saveData.levelId = level;
        LevelControl.I.Relax_ReStart();
        player.RunSeconds(0.2f);
        WaitForField();
    }

    /// <summary>
    /// Lists the whole grid as text, such as "102 at 2,0", so that one comparison proves the kind,
    /// the cell and the number of fighters.
    /// </summary>
    static string Fighters =>
        string.Join("; ", FightManager.Instance.CharacterGridDatas
            .Select(static fighter => $"{fighter.characterId} at {fighter.gridIndex.x},{fighter.gridIndex.y}"));

    void Drag(GridCell from, GridCell to) => player.Drag(LevelControl.I.GetGridPos(CampType.Player, from), LevelControl.I.GetGridPos(CampType.Player, to));

    [Fact]
    public void The_advert_disappears_together_with_the_offer_of_a_revival()
    {
        Start();
        Offer();
        player.Tap("BtnRelive");
        player.WaitUntil(static () => Intermission.IsOn);
        player.WaitUntil(() => !player.IsOpen<ReliveUI>());
        Assert.Null(Scenes.Find("FeedCard"));

        Offer();
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
        Assert.Null(Scenes.Find("FeedCard"));

        // Asserts that the card exists while the window is open. Without this, the later checks
        // for its absence would also pass if it had never been shown.
        void Offer()
        {
            Windows.Show<ReliveUI>(5f);
            player.WaitFor<ReliveUI>();
            Assert.NotNull(Scenes.Find("FeedCard"));
        }
    }

    [Fact]
    public void A_new_fighter_is_presented_once_and_then_the_field_accepts_touches_again()
    {
        Start();
        GridCell home = new(1, 2), corner = new(2, 0);
        FightManager.Instance.PurchasePlayerCharacter(Dino);
        // Dropping the second fighter of the list on the cell (1, 2) merges two into one: the
        // window shows 2 stars, and the list checked below holds a single fighter 102.
        Drag(FightManager.Instance.CharacterGridDatas[1].gridIndex, home);
        player.WaitFor<NewCharacterUI>();
        Assert.Equal("2", player.Find("NewCharacterUI/textStar").Get<Label>()!.Text);
        // His model replaces his picture.
        Assert.Equal((true, false), (player.Find("NewCharacterUI/figure").IsActive, player.Find("NewCharacterUI/imgUnlockIcon").IsActive));
        // The fight stands still while the window is open. The drag further down can only work if
        // closing the window has switched the updates on again.
        Assert.False(FightControl.I.ActiveUpdate);
        // The model replaces the icon, even if the icon's sprite is loaded after the model.
        var icon = player.Find("NewCharacterUI/imgUnlockIcon").Get<Image>()!;
        player.WaitUntil(() => player.Find("NewCharacterUI/figure").IsActive);
        icon.SetSprite("Dino2", Proj_serka.UIAtlas.Character);
        player.RunSeconds(1);
        Assert.False(icon.IsEffectivelyEnabled);
        player.Tap("NewCharacterUI/btnClose");
        player.WaitUntil(static () => Windows.GetUI<NewCharacterUI>() == null);
        Drag(home, corner);
        Assert.Equal($"{Merged} at 2,0", Fighters);
        // Unlocks the fighter that has just been presented a second time, then leaves two seconds
        // in which a wrong second window would appear.
        FightManager.Instance.AddUnlockCharacter(Merged);
        player.RunSeconds(2);
        Assert.False(player.IsOpen<NewCharacterUI>());
    }

    [Fact]
    public void The_window_of_a_new_map_opens_above_the_play_screen_even_if_that_opens_late()
    {
        Start();
        GuideManager.Instance.guideData.isGiveAssassinType = true;
        LevelManager.Instance.saveData.levelId = ConfigMgr.Instance.settingConfig.Scene_LevelMax + 1;
        LevelControl.I.Relax_ReStart();
        // The condition holds if the play screen is missing (null becomes true) or present but not
        // ready, and fails once it is ready. The new map is therefore requested while the play
        // screen is still on its way.
        player.WaitUntil(static () => !Windows.GetUI<GameUI>()?.IsReady ?? true);
        LevelManager.Instance.ShowNewMap();
        player.WaitFor<NewMapUI>();
        // The higher number lies on top. If the late play screen took the higher one, it would
        // cover the button that is tapped next.
        Assert.True(Windows.GetUI<NewMapUI>()!.windowNum > Windows.GetUI<GameUI>()!.windowNum);
        player.Tap("NewMapUI/btnGet");
        player.RunSeconds(1);
        Assert.True(FightControl.I.ActiveUpdate);
    }

    [Fact]
    public void A_new_map_is_only_presented_once_even_if_the_program_is_killed_afterwards()
    {
        Start();
        GuideManager.Instance.guideData.isGiveAssassinType = true;
        BeginLevel(ConfigMgr.Instance.settingConfig.Scene_LevelMax + 1);
        LevelManager.Instance.ShowNewMap();
        player.WaitFor<NewMapUI>();
        // The program dies while the window is still open and its button untouched, so the map
        // must already be saved as presented when the window appears, not when it is closed.
        player.KillAndRestartProgram();
        Start();
        player.RunSeconds(2);
        Assert.False(player.IsOpen<NewMapUI>());
    }

    [Fact]
    public void An_absence_counts_even_if_the_game_loses_the_focus_while_loading()
    {
        Start();
        player.RestartProgram();
        Clock.SetUtcNow(Clock.UtcNow.AddHours(5));
        // Calls the player directly, as the local Start would wait for the field and the focus
        // would then change too late. The missing GameUI below confirms that loading was still
        // going on.
        player.Start(nameof(Proj_serka));
        player.WaitUntil(static () => GameStartEntry.EnterGame);
        HookList.RunFocusHooks(false);
        HookList.RunFocusHooks(true);
        Assert.False(player.IsOpen<GameUI>());
        player.WaitFor<OfflineUI>();
    }

    [Fact]
    public void Gold_numbers_do_not_cover_each_other()
    {
        Start();
        var window = Windows.GetUI<CharacterInfoUI>()!;
        var numbers = player.Find("CharacterInfoUI/objHurtPat").Children;
        for (var frame = 0; frame < 60; frame++)
        {
            // Adds a number in every fifth frame, 12 in all, with x moving only from 0 to 0.55, so
            // the places asked for are close together. No enemy is passed, so each call needs a
            // number of its own.
            if (frame % 5 == 0) window.ShowHurt(new(frame / 100f, 0, 0), 125);
            player.RunFrames();
            var places = numbers.Where(static number => number.IsActive)
                .Select(static number => (number.RectTransform!.AnchoredPosition, number.Get<Label>()!.PreferredSize)).ToArray();
            for (var i = 0; i < places.Length; i++)
                for (var j = 0; j < i; j++)
                {
                    var (distance, size) = (Vector2.Abs(places[i].AnchoredPosition - places[j].AnchoredPosition), places[i].PreferredSize);
                    // Two numbers overlap only if they are too close on both axes; one unit of
                    // contact is tolerated. With a size of 40 by 20, a distance of (45, 0) passes
                    // and (30, 10) fails. The size of one number is enough because all show the
                    // same amount.
                    Assert.False(distance.X < size.X - 1 && distance.Y < size.Y - 1, $"In frame {frame} two numbers overlap, {distance} away.");
                }
        }
    }

    [Fact]
    public void Hits_on_the_same_enemy_share_one_gold_number()
    {
        Start();
        var (window, foe) = (Windows.GetUI<CharacterInfoUI>()!, new object());
        // The object passed last identifies the enemy. The two hits on foe, 0.3 seconds apart, add
        // up to 125 + 125 = 250, while the hit of 5 on another object keeps its own number.
        window.ShowHurt(default, 125, foe);
        window.ShowHurt(default, 5, new object());
        player.RunSeconds(0.3f);
        window.ShowHurt(default, 125, foe);
        var numbers = player.Find("CharacterInfoUI/objHurtPat").Children;
        Assert.Equal(["$250", "$5"], numbers.Where(static number => number.IsActive).Select(static number => number.Get<Label>()!.Text));
        player.RunSeconds(1);
        Assert.DoesNotContain(numbers, static number => number.IsActive);
    }

    [Fact]
    public void Offline_earnings_are_paid_exactly_once_even_after_a_crash()
    {
        Start();
        // Moves the last save five hours back instead of setting the clock, so that CheckOffline
        // finds an absence within the same run.
        LevelManager.Instance.saveData.saveTimestamp = ServerTimeModule.GetNowTimestamp() - FiveHours;
        LevelManager.Instance.CheckOffline();
        player.WaitFor<OfflineUI>();
        // Killed before the reward is collected: the next run must offer it again, with the gold
        // still at 0.
        player.KillAndRestartProgram();

        player.Start(nameof(Proj_serka));
        player.WaitFor<OfflineUI>();
        var reward = ConfigMgr.Instance.dicLevel[1].successReward;
        Assert.Equal(0, Gold);
        player.Tap("OfflineUI/btnGet");
        Assert.Equal(reward, Gold);
        // Killed straight after the tap, so both the gold and the fact that it was paid have to be
        // saved by then. If only one of them were, the reward would be lost or paid twice.
        player.KillAndRestartProgram();

        Start();
        player.RunSeconds(2);
        Assert.False(player.IsOpen<OfflineUI>());
        Assert.Equal(reward, Gold);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_video_that_ends_after_the_window_still_pays_its_gold(bool isSupply)
    {
        const long reward = 500;
        Start();
        (DesktopSDK.Current!.Settings.SkipsAds, GuideManager.Instance.IsGuideSupply) = (false, true);
        // Replaces the video call by one that does nothing, so no result arrives by itself. The
        // test sends it by hand once the window has been closed.
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        var before = Gold;
        if (isSupply) Windows.Show<SupplyUI>(reward);
        else Windows.Show<OfflineUI>(reward);
        var window = isSupply ? "SupplyUI" : "OfflineUI";
        player.RunSeconds(1);
        player.Tap(window + "/btnGetAD");
        // The game waits ten seconds for the SDK.
        player.RunSeconds(11);
        player.Tap(window + "/btnClose");
        player.RunSeconds(1);
        NativeMessages.SendMessage("afterVideo", """{"videoFlag":"0","result":"0"}""");
        player.RunFrames(2);
        // The supply pays the plain 500, the offline window 500 times the configured advert
        // factor.
        Assert.Equal(before + reward * (isSupply ? 1 : ConfigMgr.Instance.settingConfig.Offline_ADMul), Gold);
    }

    [Fact]
    public void Setting_the_clock_forward_and_back_pays_no_absence_twice_and_costs_one_reward()
    {
        Start();
        var start = Clock.UtcNow;
        // Hours are counted from the same start, not from the previous step. The jump from 0.1 to
        // 24.1 earns nothing since the time up to 24 is already paid. The 4.8 hours from 0.2 to 5
        // are the one lost reward, and 10 and 15 pay normally again.
        foreach (var (hours, isOffered) in ((double, bool)[])
            [(24, true), (0.1, false), (24.1, false), (0.2, false), (5, false), (10, true), (10.1, false), (15, true)])
        {
            player.RestartProgram();
            Clock.SetUtcNow(start.AddHours(hours));
            Start();
            player.RunSeconds(1);
            // The hours stand on both sides only to show in a failure message which step went
            // wrong.
            Assert.Equal((hours, isOffered), (hours, player.IsOpen<OfflineUI>()));
            if (isOffered) player.Tap("OfflineUI/btnGet");
        }
    }

    [Fact]
    public void Offline_earnings_are_only_offered_to_the_account_that_earned_them()
    {
        // Grows by 5 with each absence, to 5 and then 10. As the clock restarts at the real time,
        // adding 5 again would bring the second absence no further than the first.
        var hours = 0;
        PlayAs("");
        player.RestartProgram();
        // The reward is earned before the first login.
        StayAwayAs("");
        PlayAs("anna");
        Assert.True(player.IsOpen<OfflineUI>());
        // Anna leaves without collecting, so the reward stays open. Bob must not see it, and she
        // must find it again afterwards.
        player.KillAndRestartProgram();
        PlayAs("bob");
        Assert.False(player.IsOpen<OfflineUI>());
        player.RestartProgram();
        PlayAs("anna");
        Assert.True(player.IsOpen<OfflineUI>());
        player.RestartProgram();
        // A second absence before a login, now that anna has played on this device: its reward
        // must not go to bob either.
        StayAwayAs("");
        PlayAs("bob");
        Assert.False(player.IsOpen<OfflineUI>());

        void StayAwayAs(string user)
        {
            // The clock starts at the real time in each run of the program.
            Clock.SetUtcNow(Clock.UtcNow.AddHours(hours += 5));
            PlayAs(user);
            Assert.True(player.IsOpen<OfflineUI>());
            player.KillAndRestartProgram();
        }

        // The account has to be set before the game starts, which is when the offline check runs.
        // The two seconds at the end give the window time to open, so that a missing one counts as
        // not offered.
        void PlayAs(string user)
        {
            player.RunFrames();
            GlobalData.LoginUserID = user;
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            player.RunSeconds(2);
        }
    }

    [Fact]
    public void The_first_supply_is_free_and_later_ones_require_a_video()
    {
        Start();
        BeginLevel(2);
        var price = FightManager.Instance.GetCharacterCost(CharacterType.MovableAttacker);
        CatchRunner();
        player.Tap("SupplyUI/btnGet");
        Assert.Equal(2 * price, Gold);

        // Empties the purse so that the final 0 proves that closing the window pays nothing. The
        // same level is played again, so only the earlier supply can make the difference.
        LevelManager.Instance.ChangeGold(-Gold);
        BeginLevel(2);
        CatchRunner();
        Assert.False(player.Find("SupplyUI/btnGet").IsActive);
        player.Tap("SupplyUI/btnClose");
        player.RunSeconds(1);
        Assert.Equal(0, Gold);
    }

    void CatchRunner()
    {
        player.WaitUntil(static () => Scenes.FindAllComponents<SupplyControl>().Count > 0);
        player.RunSeconds(3);
        // Aims 0.7 above the object's position, at its body and not at its base.
        player.Tap(Scenes.FindAllComponents<SupplyControl>()[0].Object.Position + System.Numerics.Vector3.UnitY * 0.7f);
        player.WaitFor<SupplyUI>();
    }

    [Fact]
    public void A_new_skin_replaces_the_selected_one_of_its_type_and_is_saved()
    {
        Start();
        Windows.Show<SkinUI>();
        player.WaitFor<SkinUI>();
        var buy = player.Find("SkinUI/skinContent").Children[1].FindDescendant("Lock")!;
        Assert.False(buy.Get<Button>()!.IsInteractable);
        // The button is locked without gold. 600 makes it usable, and the 100 left after the tap
        // show a price of 500.
        ItemControl.I.AddItem(ItemConst.ItemId_Gold, 600);
        player.Tap(buy);
        Assert.Equal("100", player.Find("SkinUI/texCoinNum").Get<Label>()!.Text);
        player.KillAndRestartProgram();
        Start();
        // 1002 has taken the place of the skin of its own type, while 2001, of another type, stays
        // selected.
        Assert.Equal([1002, 2001], SkinControl.I.choosedSkinList);
        Assert.True(SkinControl.I.GetAreUnlocked(1002));
        Assert.Equal(100, ItemControl.I.GetItemCount(ItemConst.ItemId_Gold));
    }

    [Fact]
    public void Adverts_start_at_level_6_and_pause_after_a_reward_video()
    {
        Start();
        var breaks = 0;
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ShowInterst, _ => breaks++);
        // Leave returns the running total, so the order of calls matters: nothing at level 5,
        // nothing at the first exit from level 6, then one break for each of the next two.
        Assert.Equal([0, 0, 1, 2], [Leave(5, false), Leave(6, false), Leave(6, false), Leave(7, true)]);
        InsertControl.I.IntervalInsert();
        // After IntervalInsert two exits pass without a break, and the third raises the total from
        // 2 to 3.
        Assert.Equal([2, 2, 3], [Leave(6, true), Leave(7, true), Leave(7, true)]);

        int Leave(int level, bool afterPass)
        {
            LevelManager.Instance.saveData.levelId = level;
            InsertControl.I.ShowInsert(afterPass);
            return breaks;
        }
    }
}
