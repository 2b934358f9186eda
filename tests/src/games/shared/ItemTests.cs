/*
 * Checks the item module's counts, saves, messages, rewards and time limits. The constructor
 * starts a real game for its item configuration and then initialises the global manager again with
 * an empty save and an ItemHost. From then on the manager reports rewards and costs to that host,
 * which records them and keeps the callback of a multiplied reward until the test calls it.
 */
using ItemModule;

namespace Tests.Games.Shared;

/// <summary>Tests the item module with its own host while a real game is running.</summary>
public sealed class ItemTests : IDisposable
{
    const int Gold = 1000, Gems = 1001;

    readonly ScriptedPlayer player = new();
    readonly ItemHost host = new();

    public ItemTests()
    {
        player.Start(nameof(Proj_serka));
        player.Run(1);
        Items.Init("", host);
    }

    public void Dispose() => player.Dispose();

    static GlobalItemManager Items => GlobalItemManager.Instance;

    [Fact]
    public void Counts_are_saved_except_for_items_that_no_longer_exist()
    {
        Items.ChangeItemCount(Gold, 70);
        // Counts may fall below zero: 70 - 100 = -30, and the save must keep the sign.
        Items.ChangeItemCount(Gold, -100);
        Items.SetItem(Gems, 5);
        Items.SetItem(999, 1);
        var saved = Items.OnSave();
        // The save has to be taken before the release, which leaves nothing to save.
        Items.OnRelease();
        Assert.Equal("", Items.OnSave());

        Items.Init(saved, host);
        Assert.Equal((-30, 5, 0), (Items.GetItemCount(Gold), Items.GetItemCount(Gems), Items.GetItemCount(999)));
        Assert.Equal(5, Items.ItemUserDatas![Gems].itemCount);
        Assert.True(Items.CheckItemCount(Gems, 5));
        // An unknown item fails the check even for a required count of 0, although its count reads
        // as 0.
        Assert.False(Items.CheckItemCount(999, 0));
    }

    [Fact]
    public void A_damaged_save_is_kept_as_a_copy_and_replaced_by_a_new_one()
    {
        player.AllowError("道具存档无法读取");
        Items.ChangeItemCount(Gold, 70);
        // The text breaks off inside the list and cannot be parsed. The counts start again at 0,
        // and the unreadable text is kept in a file.
        Items.Init("{\"itemUserDatas\": [", host);
        Assert.Equal(0, Items.GetItemCount(Gold));
        Assert.Single(Directory.GetFiles(player.DataFolder, "ItemManager.damaged", SearchOption.AllDirectories));
    }

    [Fact]
    public void Every_change_sends_messages()
    {
        var told = new List<string>();
        MsgDispatcher.AddEventListener(ItemConst.Item_Change, args => told.Add($"change {args![0]} {args[1]}"));
        MsgDispatcher.AddEventListener(ItemConst.ItemUI_RefreshUserItem, args => told.Add($"refresh {args![0]}"));
        Items.AddRewards([new(Gold, 5), new(Gems, 1)]);
        Items.SetItem(Gold, 9);
        Items.ExpendReward([new(Gold, 2)]);
        // Each reward or cost refreshes first and then tells its change, item by item. SetItem
        // only refreshes, which explains the two refreshes of 1000 in a row.
        Assert.Equal(["refresh 1000", "change 1000 5", "refresh 1001", "change 1001 1", "refresh 1000", "refresh 1000", "change 1000 -2"], told);
        Assert.Equal(["got 1000x5 1001x1", "paid 1000x2"], host.Shown);
    }

    [Fact]
    public void The_multiplied_part_of_a_reward_is_paid_when_it_is_earned()
    {
        Items.ChangeItemCount(Gems, 10);
        var offer = new ReceiveRewardData { multi = 3, receiveMode = receiveMode.Item, singleRewards = [new(Gold, 10)], cost = [new(Gems, 4)] };
        Items.MultiAddReward(offer);
        // The single reward of 10 is paid at once, the cost not yet. Earning it adds the other two
        // parts, 10 * (3 - 1) = 20, and takes the 4 gems.
        Assert.Equal((10, 10), (Items.GetItemCount(Gold), Items.GetItemCount(Gems)));
        host.Earned!();
        Assert.Equal((30, 6), (Items.GetItemCount(Gold), Items.GetItemCount(Gems)));

        player.AllowError("倍率不可小于等于0");
        Items.MultiAddReward(new() { multi = 0, singleRewards = [new(Gold, 10)] });
        // With a factor of 0 not even the single part is paid.
        Assert.Equal(30, Items.GetItemCount(Gold));
    }

    [Fact]
    public void An_item_with_a_time_limit_expires()
    {
        var item = new ItemUserData { itemId = Gems };
        item.HoldItem(3);
        player.Run(2.5f);
        // Only whole seconds count: after 2.5 of them 3 - 2 = 1 is left. At 3.5 the limit has run
        // out, which is marked by -999.
        Assert.Equal(1, item.holdTime);
        player.Run(1);
        Assert.Equal((-999, 1), (item.holdTime, item.itemCount));

        Items.ChangeDiamond(1);
        Items.ItemUserDatas![Gems].HoldItem(3);
        player.Run(1.5f);
        // The save must contain the remaining 2 seconds, not the 3 it began with.
        Assert.Equal((2, 2), (Items.ItemUserDatas[Gems].holdTime, PlainJson.Read<ItemManagerData>(Items.OnSave())!.itemUserDatas.Single().holdTime));
    }

    [Fact]
    public void Rewards_are_parsed_from_text()
    {
        player.AllowError("通过配置字符串转奖励数据失败");
        Assert.Equal((1000, 5), ItemConst.GetRewardDataByStr("1000;5") is { } reward ? (reward.itemId, reward.itemCount) : default);
        // Each text must give null instead of an exception. 2147483648 is one more than an int can
        // hold, and "1000;5;" has a part too many.
        foreach (var wrong in (string?[])[null, "", "1000", "1000;5;", "a;5", "1000;2147483648"]) Assert.Null(ItemConst.GetRewardDataByStr(wrong));
        Assert.Equal((1001, 0), (ItemConst.GetRewardItemID("1001"), ItemConst.GetRewardItemID("1001;2")));
    }
}
