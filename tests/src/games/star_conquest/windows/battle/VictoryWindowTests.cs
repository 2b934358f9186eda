/*
 * Win starts a level, declares the victory and waits for its window; each test goes on from there.
 * Some follow the limited offer of level 8 through restarts, others the gold and the gift that the
 * victory window hands out. Where a video matters, a handler that does nothing takes the place of
 * the SDK's, and the test sends afterVideo itself at the moment it needs.
 */
using Proj_rivo;
using Proj_rivo.Battle;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Tests what a victory brings besides its gold: gifts and offers.</summary>
public sealed class VictoryWindowTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    void Win(int level)
    {
        player.Play(level);
        // Raise the upgrade level of normal soldiers above 1, so that the upgrade lesson isn't shown.
        GameModule.LocalData.level_normal = 2;
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        // The window opens some time after the state changes, so callers may rely on it from here
        // on.
        player.WaitUntil(player.IsOpen<Proj_peloOverUI>);
    }

    [Fact]
    public void The_limited_offer_begins_with_the_victory_and_opens_by_itself_once()
    {
        Win(8);
        // A kill gives the program no chance to save on its way out, so the offer must already be
        // in the file when the victory window opens.
        player.KillAndRestartProgram();
        player.EnterHome();
        player.WaitFor<LimitedItemBagUI>();
        player.Tap("btnClose");
        player.RestartProgram();
        player.EnterHome();
        // Gives the window time to open by itself, which it must not do again. The offer still
        // exists, so its button on the home page opens it.
        player.RunSeconds(2);
        Assert.False(player.IsOpen<LimitedItemBagUI>());
        player.Tap("btn_limitedBag");
        player.WaitFor<LimitedItemBagUI>();
    }

    [Fact]
    public void The_buy_button_of_the_offer_is_not_at_the_position_of_the_start_button()
    {
        Win(8);
        player.KillAndRestartProgram();
        player.EnterHome();
        player.WaitFor<LimitedItemBagUI>();
        player.RunSeconds(1);
        // No reason means that the button is visible, and the call also hands out its position.
        Assert.Null(((Place)"btnBuy").GetReasonNotOnScreen(out var price));
        Assert.Null(((Place)"StartBtn").GetReasonNotOnScreen(out var start));
        // A player who taps the start button just as the offer opens must not hit the price, so
        // the two need a clear vertical distance.
        Assert.True(MathF.Abs(price.Y - start.Y) > 120, $"The price is at {price}, the start at {start}.");
    }

    [Fact]
    public void Only_one_of_the_two_rewards_can_be_taken()
    {
        Win(4);
        player.RunSeconds(1);
        player.Tap("btn_normalGold");
        // The button must be locked at once, before the window closes, or both rewards could be
        // taken.
        Assert.False(player.Find("btn_moreGold").Get<Button>()!.IsInteractable);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_gold_can_still_be_taken_if_the_SDK_never_reports_the_end_of_the_video(bool triesAgain)
    {
        Win(4);
        // From here on a video starts but its end is never reported.
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        player.RunSeconds(1);
        var gold = GameModule.LocalData.goldNum;
        player.Tap("btn_moreGold");
        // The game waits ten seconds for the SDK.
        player.RunSeconds(11);
        player.Tap(triesAgain ? "btn_moreGold" : "btn_normalGold");
        // The label of the chosen button shows the whole amount that has to arrive, with nothing
        // added for the first attempt.
        var expected = int.Parse(player.Find(triesAgain ? "txt_moreGold" : "txt_rewardGold").Get<Label>()!.Text);
        player.RunSeconds(1);
        // The second attempt does get its report, so the larger reward is due.
        if (triesAgain) NativeMessages.SendMessage("afterVideo", """{"videoFlag":"0","result":"0"}""");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        Assert.Equal(gold + expected, GameModule.LocalData.goldNum);
    }

    [Fact]
    public void A_video_that_ends_after_the_window_still_gives_the_rest_of_the_gold_and_the_second_gift()
    {
        const string watched = """{"videoFlag":"0","result":"0"}""";
        Win(4);
        DesktopSDK.Current!.AddHandler("showVideoStatic", static _ => { });
        player.RunSeconds(1);
        var gold = GameModule.LocalData.goldNum;
        player.Tap("btn_moreGold");
        // The larger amount is the total: the plain reward is paid with the window, and the late
        // report may add only the difference.
        var expected = int.Parse(player.Find("txt_moreGold").Get<Label>()!.Text);
        player.RunSeconds(11);
        player.Tap("btn_normalGold");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        player.RunSeconds(1);
        // The window is closed by now, so the report has to find its reward without it.
        NativeMessages.SendMessage("afterVideo", watched);
        player.RunFrames(2);
        Assert.Equal(gold + expected, GameModule.LocalData.goldNum);

        Win(7);
        player.Tap("btn_normalGold2");
        foreach (var step in (string[])["btn_open", "btn_receive", "btn_another", "btn_thanks"])
        {
            player.WaitUntil(() => player.Find(step).IsActive, 5, step);
            player.RunSeconds(1);
            player.Tap(step);
            // The second gift's video never reports its end either, so the wait has to run out
            // before the thanks button can be used.
            if (step == "btn_another") player.RunSeconds(11);
        }
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        player.RunSeconds(1);
        // Counted after the first gift was received, so that only the second one can raise the
        // number.
        var skins = CountSkins();
        NativeMessages.SendMessage("afterVideo", watched);
        player.RunSeconds(4);
        Assert.Equal(skins + 1, CountSkins());

        static int CountSkins() => GameModule.LocalData.dic_playerskin.Values.Count(static skin => skin.isUnlock);
    }

    [Fact]
    public void The_skins_page_opens_with_the_class_of_the_gift()
    {
        Win(7);
        player.Tap("btn_normalGold2");
        foreach (var step in (string[])["btn_open", "btn_receive", "btn_thanks"])
        {
            player.WaitUntil(() => player.Find(step).IsActive, 5, step);
            player.RunSeconds(1);
            player.Tap(step);
        }
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        // Taking the gift has to remember its class for the shop.
        Assert.Equal(SoldierClass.General.Id, GameControl.I.curShopSkinType);
        player.RestartProgram();
        player.EnterHome();
        player.WaitFor<Proj_rivo.Home.Proj_peloStartUI>();
        player.Tap("objSkinUnSelected");
        player.WaitFor<ShopUI>();
        // After the restart, the shop must open with the tab of the normal soldiers selected.
        Assert.True(player.Find("tog_normal").Get<Toggle>()!.IsOn);
    }
}
