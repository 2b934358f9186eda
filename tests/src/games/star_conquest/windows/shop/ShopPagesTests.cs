/*
 * Buys upgrades, skins, packs and coins by touch and checks that each purchase is paid once, shown
 * and kept. OpenPage sets level and gold in the save, refreshes the top bar and opens a tab from
 * the start page, so that page must be reachable when it is called. Purchases of packs and coins
 * raise a question, which AnswerQuestion settles. Some tests request a product directly from
 * IapManager instead, when the way through the shop doesn't matter. Reopen kills the program to
 * show what has been stored.
 */
using Proj_rivo;
using Proj_rivo.Home;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Tests.Games.StarConquest;

/// <summary>Tests the pages that sell upgrades, skins and packs by touch.</summary>
public sealed class ShopPagesTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public ShopPagesTests() => player.EnterHome();

    public void Dispose() => player.Dispose();

    static LocalDataManager Save => GameModule.LocalData;

    /// <summary>Opens a page of the home menu. At level 30, the upgrade lesson is over.</summary>
    void OpenPage<T>(string tab, int gold, int level = 30) where T : BaseUI
    {
        (Save.LevelID, Save.goldNum) = (level, gold);
        // The gold was written straight into the save, so the top bar has to be told to display
        // it.
        UIControl.I.RefreshTopInfoUI();
        player.WaitFor<Proj_peloStartUI>();
        player.Tap(tab);
        player.WaitFor<T>();
        player.RunSeconds(1);
    }

    void Reopen()
    {
        player.KillAndRestartProgram();
        player.EnterHome();
    }

    string Text(string label) => player.Find(label).Get<Label>()!.Text;

    [Fact]
    public void Upgrades_cost_gold_are_shown_at_once_and_survive_a_crash()
    {
        OpenPage<UpgradeUI>("objHeroUnSelected", 350);
        Assert.Equal(("1", "0%", "100"), (Text("txt_spawn"), Text("txt_spawnX2"), Text("txt_price")));
        player.Tap("btn_upgrade");
        // The second press of a double click buys nothing.
        player.Tap("btn_upgrade");
        Assert.Equal(("1.1", "0%", "130"), (Text("txt_spawn"), Text("txt_spawnX2"), Text("txt_price")));
        Assert.True(player.Find("shengji_1").IsActive);

        player.Tap("tog_attack");
        // Each class has its own level: the general soldiers are at 1.1 by now, while the
        // attackers still show 1.
        Assert.Equal(("2", "2", "1"), (Text("txt_health"), Text("txt_occupy"), Text("txt_spawn")));
        Assert.False(player.Find("shengji_1").IsActive);
        // The second upgrade costs exactly the remaining gold, so the third one can't be paid.
        for (var i = 0; i < 3; i++)
        {
            player.RunSeconds(0.4f);
            player.Tap("btn_upgrade");
        }
        // The general upgrade took 100 of the 350 gold and the two attack upgrades the remaining
        // 250. Levels begin at 1, so two upgrades lead to 3, and the untouched defence stays at 1.
        Assert.Equal((0, 2, 3, 1), (Save.goldNum, Save.level_normal, Save.level_attack, Save.level_defense));
        Assert.Equal(new Colour(1, 0, 0), player.Find("txt_price").Get<Label>()!.Colour);

        Reopen();
        Assert.Equal((0, 2, 3, 1), (Save.goldNum, Save.level_normal, Save.level_attack, Save.level_defense));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_save_above_the_highest_upgrade_level_shows_the_highest_one(int beyond)
    {
        // Covers a save exactly at the highest level and one three levels above it. With 9999
        // gold, a missing upgrade button can't be due to the price.
        Save.level_normal = UpgradeControl.I.MaxLevel + beyond;
        OpenPage<UpgradeUI>("objHeroUnSelected", 9999);
        Assert.False(player.Find("btn_upgrade").IsActive);
        Assert.NotEqual("", Text("txt_spawnX3"));
        Assert.Equal(GameModule.Lang.Get("upgrade/17"), Text("txt_upgradelevel"));
    }

    [Fact]
    public void A_bought_skin_is_used_at_once_and_survives_a_crash()
    {
        OpenPage<ShopUI>("objSkinUnSelected", 240);
        var skins = player.Find("Content_attack").Children;
        Assert.Equal(7, skins.Count);
        player.Tap(skins[1].Find("Buy")!);
        // The entry with index 1 is skin 301, so the index is added to 300. It costs half of the
        // 240 gold and is put on without a further tap.
        Assert.Equal((120, 301, true), (Save.goldNum, Save.skinNo_attack, Save.dic_playerskin[301].isUnlock));
        // Single also fails if the former soldier is still active beside the new one.
        Assert.True(GameControl.I.SceneRoot!.AttackGroup!.Children.Single(static soldier => soldier.IsOwnActive).GetInDescendants<MeshRenderer>() != null);

        // The player can't pay for this skin.
        player.Tap(skins[3].Find("Buy")!);
        Assert.Equal((120, 301, false), (Save.goldNum, Save.skinNo_attack, Save.dic_playerskin[303].isUnlock));
        // A skin that a pack has unlocked since the last refresh isn't sold again.
        Save.goldNum = 5000;
        // Unlocks the skin behind the page's back, so its buy button is still there to be pressed.
        // With 5000 gold, only the ownership can stop the sale.
        ItemBagControl.I.UnlockPlayerSkin(302);
        player.Tap(skins[2].Find("Buy")!);
        Assert.Equal(5000, Save.goldNum);
        player.Tap("objMainUnSelected");
        player.RunSeconds(1);
        ItemBagControl.I.UnlockPlayerSkin(304);
        player.Tap("objSkinUnSelected");
        // Leaving and opening the page again refreshes it, so the skin unlocked in the meantime
        // has lost its buy button.
        Assert.False(skins[4].Find("Buy")!.IsOwnActive);
        Save.goldNum = 120;
        player.Tap(skins[0].Find("Choose")!);
        Assert.Equal(300, Save.skinNo_attack);
        player.Tap(skins[1].Find("Choose")!);

        player.Tap("tog_MapSkin");
        var islands = player.Find("Content_scene").Children;
        // This island isn't owned yet, so choosing it changes nothing. Buying it costs the
        // remaining 120 gold and also selects it, as the values after the restart show.
        player.Tap(islands[1].Find("Choose")!);
        Assert.Equal(1, Save.SceneSkinID);
        player.Tap(islands[1].Find("Buy")!);

        Reopen();
        Assert.Equal((0, 301, 2), (Save.goldNum, Save.skinNo_attack, Save.SceneSkinID));
        Assert.True(Save.dic_sceneMapSkinData[2].isUnlock && Save.dic_playerskin[301].isUnlock);
    }

    [Fact]
    public void The_skins_page_first_shows_general_soldiers_until_the_player_has_met_others()
    {
        OpenPage<ShopUI>("objSkinUnSelected", 0, level: 8);
        Assert.True(player.Find("Content_normal").IsActive);
        Assert.Equal(SoldierClass.General.Id, PlayerControl.I.curSelectNo);
        player.Tap("tog_defense");
        player.Tap("objMainUnSelected");
        // The tab chosen before leaving is open again, although the level is the same as on the
        // first visit.
        OpenPage<ShopUI>("objSkinUnSelected", 0, level: 8);
        Assert.True(player.Find("Content_defense").IsActive);
    }

    [Fact]
    public void A_tab_that_is_chosen_while_the_skins_page_closes_stays_open()
    {
        OpenPage<ShopUI>("objSkinUnSelected", 0);
        player.Tap("ShopUI/btn_back");
        // The tap follows while the skins page is still closing. The two seconds let that finish,
        // and its end must not bring the home page in front of the upgrades.
        player.Tap("objHeroUnSelected");
        player.RunSeconds(2);
        Assert.True(GameModule.UI.GetUI<UpgradeUI>()!.IsVisible);
    }

    [Fact]
    public void The_skins_page_returns_to_the_home_page_and_can_be_opened_again()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            OpenPage<ShopUI>("objSkinUnSelected", 0);
            player.Tap("btn_back");
            player.WaitUntil(static () => GameModule.UI.GetUI<ShopUI>() == null);
            player.WaitUntil(() => player.Find("StartBtn").IsActive);
        }
    }

    /// <summary>
    /// Waits before the answer, because a press right after the one that raised the question is
    /// taken for a double click and ignored.
    /// </summary>
    void AnswerQuestion(string button)
    {
        player.RunSeconds(0.5f);
        player.Tap(button);
    }

    [Fact]
    public void Packs_and_coins_are_granted_once_and_survive_a_crash()
    {
        OpenPage<StorePurchaseUI>("objShopUnSelected", 10);
        var packs = player.Find("objSalesPackContent");
        // The content is 560 high for each pack, so it has to shrink from 2240 to 1680 when one of
        // the four disappears.
        Assert.Equal((4, 4 * 560f), (packs.Children.Count, packs.RectTransform!.Size.Y));

        // A click on the gold display opens the coin packs.
        player.Tap("imgGoldClick");
        player.RunSeconds(0.5f);
        var coins = player.Find("objCoinPackContent").Children[0].Find("Frame/Buy")!;
        player.Tap(coins);
        // The second press of a double click on the price isn't an answer.
        player.Tap("BtnTrue");
        AnswerQuestion("BtnFalse");
        Assert.Equal(10, Save.goldNum);
        player.Tap(coins);
        AnswerQuestion("BtnTrue");
        player.RunSeconds(0.5f);
        // The refused purchase left 10 gold, and the accepted one adds 300.
        Assert.Equal(310, Save.goldNum);
        // After a purchase, packs that remove adverts are no longer offered.
        Assert.Equal((3, 3 * 560f), (packs.Children.Count, packs.RectTransform.Size.Y));

        var (ice, fire) = (Save.iceNum, Save.supportNum);
        GameModule.UI.Refresh<StorePurchaseUI>();
        player.RunSeconds(0.5f);
        player.Tap(packs.Children[0].Find("Frame/Buy")!);
        AnswerQuestion("BtnTrue");
        player.RunSeconds(0.5f);

        Reopen();
        // The first remaining pack brought 500 gold on top of 310, and five ice tools, but no
        // support.
        Assert.Equal((810, ice + 5, fire), (Save.goldNum, Save.iceNum, Save.supportNum));
    }

    [Fact]
    public void The_limited_offer_opens_by_itself_and_disappears_when_it_is_bought()
    {
        player.WaitFor<Proj_peloStartUI>();
        ItemBagControl.I.CheckoutLimitedItemBag(8);
        ItemBagControl.I.InitLimitedBag();
        player.WaitFor<LimitedItemBagUI>();
        player.RunSeconds(2);
        // About two seconds of a day have passed, so the clock shows something like 23:59:57. The
        // pattern leaves the last digit open and so allows for up to ten seconds.
        Assert.Matches("^23:59:5", Text("LimitedItemBagUI/textLimitTime"));
        var gold = Save.goldNum;
        player.Tap("LimitedItemBagUI/btnBuy");
        AnswerQuestion("BtnTrue");
        player.WaitUntil(static () => GameModule.UI.GetUI<LimitedItemBagUI>() == null);
        Assert.Equal(gold + 1500, Save.goldNum);
        Assert.False(player.Find("btn_limitedBag").IsActive);
    }

    [Fact]
    public void Bought_gold_is_saved_at_once_while_its_coins_fly_to_the_purse()
    {
        OpenPage<StorePurchaseUI>("objShopUnSelected", 0);
        var before = Save.goldNum;
        IapManager.Instance!.IapImp!.RequestBuyProduct("Proj_rivo.coins1");
        AnswerQuestion("BtnTrue");
        // The save must hold the full amount early, while the display is still counting. That way,
        // a crash during the flight of the coins costs no gold.
        player.WaitUntil(() => Save.goldNum == before + 300, 3, "the gold");
        var shown = new HashSet<string>();
        // Add is true just for a text that hasn't been seen yet, so this collects each displayed
        // amount and ends when the final one first appears.
        player.WaitUntil(() => shown.Add(Text("TopInfoUI/txt_goldNum")) && shown.Contains($"{before + 300}"), 3, "the last coin");
        // More than five different amounts show that the display counts up in steps instead of
        // jumping from the old value to the new one.
        Assert.True(shown.Count > 5);
        Assert.Contains($"{before}", shown);
    }

    [Fact]
    public void The_gold_of_a_video_is_also_paid_while_other_coins_are_flying()
    {
        OpenPage<ShopUI>("objSkinUnSelected", 0);
        IapManager.Instance!.IapImp!.RequestBuyProduct("Proj_rivo.coins1");
        AnswerQuestion("BtnTrue");
        player.WaitUntil(static () => Save.goldNum == 300, 3, "the bought gold");
        // The coins stop in the air during a video.
        WatchVideo();
        WatchVideo();
        player.WaitUntil(static () => Save.goldNum == 400, 3, "the gold of both videos");
        // Two videos at 50 each raise 300 to 400. The display has to catch up, and no gold may
        // remain owed.
        Assert.Equal(("400", 0), (Text("TopInfoUI/txt_goldNum"), Save.OwedGold));

        void WatchVideo()
        {
            // The short wait keeps the earlier coins in the air when the video starts.
            player.RunSeconds(0.2f);
            player.Tap("btn_addGold");
            player.WaitUntil(static () => Scenes.Find("VideoScreen") != null, 3, "the video");
            player.WaitUntil(static () => Scenes.Find("VideoScreen") == null, 8, "its end");
        }
    }

    [Fact]
    public void The_coins_of_a_purchase_are_not_visible_in_the_scene_behind_the_shop()
    {
        OpenPage<StorePurchaseUI>("objShopUnSelected", 0);
        IapManager.Instance!.IapImp!.RequestBuyProduct("Proj_rivo.tools");
        AnswerQuestion("BtnTrue");
        player.WaitUntil(static () => Scenes.FindAllComponents<ParticleRenderer>().Exists(IsCoinBurst), 3, "the coins");
        var layer = Scenes.FindAllComponents<ParticleRenderer>().Find(IsCoinBurst)!.Object.Layer;
        // A camera draws a layer if that bit is set in its mask: for layer 5, the bit is 1 << 5 =
        // 32. Expecting a list with the interface camera alone also rules out the scene's cameras.
        Assert.Equal([GameModule.UI.UICamera], Scenes.FindAllComponents<Camera>().Where(camera => (camera.Mask & 1u << layer) != 0));

        // Requires living particles, because a renderer that exists but is empty doesn't show that
        // the coins have started.
        static bool IsCoinBurst(ParticleRenderer particles) => particles.Object.Name == "Coins" && particles.Count > 0;
    }
}
