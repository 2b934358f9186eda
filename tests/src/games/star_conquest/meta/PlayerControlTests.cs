/*
 * Each test starts on the home page of a fresh scripted game, changes the save or the tables
 * directly and then asks the game's controls for the result. Rewards and gold go through
 * PlayerControl and ItemBagControl, which write to the save that the assertions read back. The
 * tests of offers and animations also need game time to pass, so they run the player for some
 * seconds or wait for a condition.
 */
using Proj_rivo;
using Proj_rivo.Player;

namespace Tests.Games.StarConquest;

/// <summary>Tests gold, tools, rewards and skins in the running game.</summary>
public sealed class PlayerControlTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public PlayerControlTests() => player.EnterHome();

    public void Dispose() => player.Dispose();

    static LocalDataManager Save => GameModule.LocalData;

    [Fact]
    public void Gold_never_becomes_negative_and_invalid_reward_items_are_skipped()
    {
        Save.goldNum = 20;
        var changes = new List<object?>();
        // Registered after gold was set directly, so the list holds only the tool types that the
        // calls below announce.
        MsgDispatcher.AddEventListener(Proj_rivo.GlobalEventType.ToolChange, args => changes.Add(args?[0]));
        Assert.False(PlayerControl.I.ChangeToolCount(ToolType.Gold, -30));
        // The refusal's sound has to load before the test ends.
        player.RunSeconds(0.1f);
        // A refused change leaves the gold at 20 and announces nothing.
        Assert.Equal((20, 0), (Save.goldNum, changes.Count));
        Assert.True(PlayerControl.I.ChangeToolCount(ToolType.Gold, -20));
        Assert.Equal(0, Save.goldNum);

        var (ice, eye) = (Save.iceNum, Save.toolNum5);
        // Items are written as id_count. No word, unknown id or count that isn't a number may stop
        // the items after it: 2005_x is skipped, but 2005_1 still gives an eye. The last two ids
        // unlock map skin 3 and player skin 101.
        ItemBagControl.I.GetReward("1001_50;2001_2;nonsense;9999_1;2005_x;2005_1;1001003_1;2000101_1");
        Assert.Equal((50, ice + 2, eye + 1), (Save.goldNum, Save.iceNum, Save.toolNum5));
        // The first entry comes from the successful payment of 20, the other three from the
        // rewards.
        Assert.Equal([ToolType.Gold, ToolType.Gold, ToolType.Ice, ToolType.Eye], changes);
        Assert.True(Save.dic_sceneMapSkinData[3] is { isUnlock: true, isNew: true });
        Assert.True(Save.dic_playerskin[101] is { isUnlock: true, isNew: true });
    }

    [Fact]
    public void Soldiers_wear_the_skin_of_their_class()
    {
        Save.skinNo_normal = 105;
        // The last two digits of the worn skin are added to the base of the class: 105 gives 4000
        // + 5.
        Assert.Equal(4005, PlayerControl.I.GetSkinEntityByType(1));
        Assert.Equal(5000, PlayerControl.I.GetSkinEntityByType(2));
        // Soldiers of kind 11 have the same class as those of kind 1, but come from towers that upgrades don't change.
        foreach (var kind in (int[])[1, 11]) Assert.Equal(GameModule.Config.GetEntityAssetName(4005), LevelControl.I.GetSoldierObj(kind, 1)!.Name);
        // Camps 0 and 2 share the first enemy skin, 3 has the second and 4 the third. A higher
        // camp such as 9 falls back to the last one.
        foreach (var (camp, at) in new[] { (0, 0), (2, 0), (3, 1), (4, 2), (9, 2) })
            Assert.Equal(LevelControl.I.curEnemySkin_attack[at] % 100 + 6000, PlayerControl.I.GetSkinEntityByRandomType(3, camp));
    }

    [Fact]
    public void The_limited_offer_counts_down_survives_a_crash_and_ends()
    {
        // Level 7 is too early for an offer; level 8 brings one.
        Assert.False(ItemBagControl.I.CheckoutLimitedItemBag(7));
        Assert.True(ItemBagControl.I.CheckoutLimitedItemBag(8));
        ItemBagControl.I.InitLimitedBag();
        Assert.Equal("24:00:00", ItemBagControl.I.GetLimitedLeftTime());
        // Simulate a clock that was set back.
        Save.dic_limitedBagConfig[1].LimitedTime += 5 * 3600 * 1000;
        // The end is now about 29 hours away, but the display stays at 24 hours.
        Assert.Equal("24:00:00", ItemBagControl.I.GetLimitedLeftTime());
        var product = GameModule.Config.dicGameProduct[Save.dic_limitedBagConfig[1].ItemBagId];
        product.isActive = 0;
        // IsLimitedBagExited is true while an offer exists. An inactive product hides the offer
        // although its time hasn't run out.
        Assert.False(ItemBagControl.I.IsLimitedBagExited());
        product.isActive = 1;
        // Written before the kill, because the restarted program has to find the offer in the save
        // file.
        Save.OnSave();

        player.KillAndRestartProgram();
        player.EnterHome();
        Assert.True(ItemBagControl.I.IsLimitedBagExited());
        // The offer ends in 2.5 seconds: it must still exist after one second and be gone within
        // the next four.
        Save.dic_limitedBagConfig[1].LimitedTime = ServerTimeModule.GetNowTimestampLong() + 2500;
        player.RunSeconds(1);
        Assert.True(ItemBagControl.I.IsLimitedBagExited());
        player.WaitUntil(static () => !ItemBagControl.I.IsLimitedBagExited(), 4);
    }

    [Fact]
    public void A_save_that_is_loaded_during_the_game_updates_heroes_skins_and_offers()
    {
        // The soldiers have to stand on the home page before the save is loaded, because the test
        // checks that existing ones are updated.
        player.WaitUntil(static () => GameControl.I.SceneRoot?.NormalGroup is { Children.Count: > 0 }, 10, "the soldiers");
        var soon = ServerTimeModule.GetNowTimestampLong() + 3000;
        Save.UpdateDataCallBack(PlainJson.ConvertToJson(new LocalData
        {
            LevelID = 15, realLevel = 15, skinNo_normal = 101, limitedBagInfos = [new() { id = 1, ItemBagId = 100401, isActive = true, LimitedTime = soon }],
        }));
        Assert.True(Save.dic_heroData[1].isUnlock);
        // Skin 101 replaces the one shown before, so exactly one soldier is active and it isn't
        // the first.
        Assert.Equal(1, GameControl.I.SceneRoot!.NormalGroup!.Children.Count(static soldier => soldier.IsOwnActive));
        Assert.False(GameControl.I.SceneRoot.NormalGroup.Children[0].IsOwnActive);
        player.WaitUntil(static () => !ItemBagControl.I.IsLimitedBagExited(), 5, "the end of the offer");
    }

    [Fact]
    public void Each_kind_of_interstitial_is_shown_at_most_once_per_level()
    {
        var helper = ADHelper.Instance;
        Assert.False(helper.ShowADInterst(4, ADInterstType.LeveOver));
        Assert.True(helper.ShowADInterst(5, ADInterstType.LeveOver));
        Assert.False(helper.ShowADInterst(5, ADInterstType.LeveOver));
        Assert.True(helper.ShowADInterst(5, ADInterstType.EixtGame));
        Assert.True(helper.ShowADInterst(6, ADInterstType.LeveOver));
        // LevelRestart is refused after LeveOver in the same level, whereas EixtGame was allowed
        // after it in level 5.
        Assert.False(helper.ShowADInterst(6, ADInterstType.LevelRestart));
    }

    [Fact]
    public void Soldiers_on_the_home_page_keep_their_showcase_animation_after_a_battle()
    {
        player.WaitUntil(static () => GameControl.I.SceneRoot?.NormalGroup is { Children.Count: > 0 }, 10, "the soldiers");
        var home = GameControl.I.SceneRoot!.HomeScene!;
        // Hides and shows the home scene as a battle would, with a few frames after each step for
        // the animator to react.
        home.SetActive(false);
        player.RunSeconds(0.1f);
        home.SetActive(true);
        player.RunSeconds(0.1f);
        Assert.True(GameControl.I.SceneRoot.NormalGroup!.GetInDescendants<Animator>()!.IsPlaying("show"));
    }
}
