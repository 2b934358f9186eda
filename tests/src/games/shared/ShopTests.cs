/*
 * Tests purchase limits, prices, payment and saving of the item module through a scripted player
 * and a host whose clock the tests set. The constructor starts the game and gives the host to the
 * item manager, with the clock on a Sunday at 10:30. Tests then create a product, buy it and judge
 * the outcome largely by the number of keys it delivered. SetDate moves the clock and lets frames
 * pass, while CloseAndOpen carries the saved data through a restart.
 */
using ItemModule;

namespace Tests.Games.Shared;

/// <summary>Tests a shop with the product table of the small test game.</summary>
public sealed class ShopTests : IDisposable
{
    const int Gold = 1000, Gems = 1001, Key = 2001;
    const int Daily = 1, EverySixHours = 3, MidnightAndNoon = 4, MondaysAndThursdays = 5;
    const int ForGold = 11, InThreeWays = 12, ForMoney = 13, Unknown = 14, Misprinted = 15;

    /// <summary>Time at which each test starts, a Sunday.</summary>
    static readonly DateTime opening = new(2026, 1, 25, 10, 30, 0);

    readonly ScriptedPlayer player = new() { FrameTime = 0.25f };
    readonly ItemHost host = new() { Now = opening };

    public ShopTests()
    {
        PackedGames.EnsurePacked();
        player.Start("small_game");
        Items.Init("", host);
    }

    public void Dispose() => player.Dispose();

    static GlobalItemManager Items => GlobalItemManager.Instance;
    static long Keys => Items.GetItemCount(Key);
    /// <summary>
    /// A uid of -1 means "not given" and becomes id * 100, so product 11 gets 1100. 0 is an
    /// ordinary uid.
    /// </summary>
    static GameProductBase Product(int id, int uid = -1, int count = 1) =>
        new(ItemConfigMgr.Instance.GetGameProductConfig(id)!, uid == -1 ? id * 100 : uid, count);

    /// <summary>Sets the date and waits until the item module has noticed it.</summary>
    void SetDate(DateTime now)
    {
        host.Now = now;
        player.Run(1.25f);
    }

    /// <summary>
    /// OnSave comes before OnRelease because its result is what Init loads after the restart. The
    /// host stays the same object, so the clock keeps its time.
    /// </summary>
    void CloseAndOpen()
    {
        var saved = Items.OnSave();
        Items.OnRelease();
        player.Reopen();
        player.Start("small_game");
        Items.Init(saved, host);
    }

    /// <summary>Buys a product until its limit is reached. Returns the number of purchases.</summary>
    static int BuyAll(int id)
    {
        // Success is measured in keys and not in rounds of the loop, so the result equals the
        // number of purchases only for products that give one key each. The loop ends when either
        // the order check or the remaining count refuses.
        var (product, before) = (Product(id), Keys);
        var type = (ProductBuyType)product.ProductConfig.getType;
        while (product.CheckOrder(1, type) && Items.GetProductLastBuyCount(product.uid, type, 0) > 0) product.Buy(0, null, 1, type);
        return (int)(Keys - before);
    }

    /// <summary>
    /// Six-hour intervals count from the opening at 10:30, giving 16:30, 22:30, 4:30 and so on,
    /// while the other schedules follow the calendar. In the last case, both weekdays form one
    /// pattern, so midnight is required for Thursday too.
    /// </summary>
    static bool IsRestoredAt(int id, DateTime moment) => id switch
    {
        Daily => moment.TimeOfDay == default,
        EverySixHours => (moment - opening).TotalHours % 6 == 0,
        MidnightAndNoon => moment.TimeOfDay.TotalHours is 0 or 12,
        _ => moment.TimeOfDay == default && moment.DayOfWeek is DayOfWeek.Monday or DayOfWeek.Thursday,
    };

    [Theory]
    [InlineData(Daily)]
    [InlineData(EverySixHours)]
    [InlineData(MidnightAndNoon)]
    [InlineData(MondaysAndThursdays)]
    public void Limits_are_restored_on_schedule_for_five_weeks_and_once_after_an_absence(int id)
    {
        SetDate(opening);
        Assert.Equal(2, BuyAll(id));
        var seen = opening;
        // Visits take place hourly at a quarter to the hour, from 10:45 on. Leaving out the hours
        // before 7 makes a gap from 23:45 to 7:45, and leaving out 10 to 13 February makes one of
        // more than four days.
        for (var now = opening.AddMinutes(15); now < opening.AddDays(35); now = now.AddHours(1))
        {
            if (now.Hour < 7 || now.Day is >= 10 and < 14) continue;
            // A long absence goes through a full restart, a night only through saving and loading.
            // Both happen while the host still shows the last visit's time, so the clock jumps
            // after the data is loaded.
            if (now - seen > TimeSpan.FromDays(2)) CloseAndOpen();
            else if (now - seen > TimeSpan.FromHours(2)) Items.Init(Items.OnSave(), host);
            SetDate(now);
            var isBack = false;
            // Goes through the quarter hours after the last visit, up to and including this one.
            // After a visit at 10:30 it starts at 10:45, because 15 - 30 % 15 is 15, so the
            // visit's own moment isn't counted again.
            for (var moment = seen.AddMinutes(15 - seen.Minute % 15); moment <= now; moment = moment.AddMinutes(15)) isBack |= IsRestoredAt(id, moment);
            Assert.Equal((now, isBack ? 2 : 0), (now, BuyAll(id)));
            seen = now;
        }
    }

    [Theory]
    [InlineData(Daily, 24)]
    [InlineData(EverySixHours, 6)]
    [InlineData(MidnightAndNoon, 24)]
    [InlineData(MondaysAndThursdays, 168)]
    public void After_a_wrong_clock_limits_are_restored_within_the_normal_interval(int id, int hours)
    {
        // The purchases happen four years ahead. Back at the right time, the limit must neither
        // return at once nor stay used up until that future date. For the six-hour product, it is
        // back at 16:30:01.
        SetDate(opening.AddYears(4));
        BuyAll(id);
        SetDate(opening);
        CloseAndOpen();
        SetDate(opening);
        Assert.Equal(0, BuyAll(id));
        CloseAndOpen();
        SetDate(opening.AddHours(hours).AddSeconds(1));
        Assert.Equal(2, BuyAll(id));
    }

    [Fact]
    public void A_purchase_right_after_midnight_counts_for_the_new_day()
    {
        BuyAll(Daily);
        // Sets the clock without running a frame, so the purchase itself has to find out that the
        // day has changed. The run afterwards must not restore the limit a second time for the
        // same midnight.
        host.Now = opening.Date.AddDays(1);
        Assert.Equal(2, BuyAll(Daily));
        player.Run(1.25f);
        Assert.Equal(0, BuyAll(Daily));
    }

    sealed class Keeper : DataManagerBase
    {
        public long Kept { get; private set; }
        public override void OnInit() { }
        public override void OnSave() => Kept = Keys;
        public override void OnRelease() { }
    }

    [Fact]
    public void Purchases_respect_the_limit_and_are_saved_immediately()
    {
        var keeper = DataManagerPool.Instance.AddModel(new Keeper(), init: true);
        var product = Product(EverySixHours);
        var type = (ProductBuyType)product.ProductConfig.getType;
        // An order for 3 exceeds the limit of 2 and is refused as a whole instead of being cut
        // down to 2.
        product.Buy(0, null, 3, type);
        Assert.Equal((0, 0), (Keys, keeper.Kept));
        product.Buy(0, null, 2, type);
        Assert.Equal((2, 2), (Keys, keeper.Kept));
    }

    [Theory]
    [InlineData(Daily)]
    [InlineData(EverySixHours)]
    [InlineData(MidnightAndNoon)]
    [InlineData(MondaysAndThursdays)]
    public void Changing_the_devices_clock_does_not_restore_limits_early(int id)
    {
        SetDate(opening);
        BuyAll(id);
        // The offsets count from the opening, not from each other. The steps from -1 and -40 back
        // to 0 move forward across midnights that were already over at the purchase, so they must
        // not restore anything.
        foreach (var days in (int[])[-1, 0, -7, -40, 0])
        {
            SetDate(opening.AddDays(days));
            Assert.Equal(0, BuyAll(id));
        }
        SetDate(opening.AddDays(7));
        Assert.Equal(2, BuyAll(id));
    }

    [Theory]
    [InlineData(PriceType.Fixed, new[] { Gems, 60 }, 5, 3, 60, 180)]
    [InlineData(PriceType.RangeRandom, new[] { Gold, 7, 7 }, 1, 2, 7, 14)]
    [InlineData(PriceType.EnumSeq, new[] { Gold, 10, 20, 30 }, 1, 4, 20, 110)]
    [InlineData(PriceType.EnumSeq, new[] { Gold, 10, 20, 30 }, 3, 1, 10, 30)]
    [InlineData(PriceType.EnumRandom, new[] { Gold, 8, 8 }, 1, 2, 8, 16)]
    [InlineData(PriceType.ArithProg, new[] { Gold, 100, 50 }, 2, 3, 200, 750)]
    [InlineData(PriceType.GeomProg, new[] { Gems, 100, 15000 }, 2, 2, 225, 562)]
    [InlineData(PriceType.GeomProg, new[] { Gems, 100, 10000 }, 2, 3, 100, 300)]
    public void Prices_depend_on_the_number_of_earlier_purchases(PriceType type, int[] numbers, int bought, int times, long one, long several)
    {
        // The first number is the item to pay with, the rest set the price. ArithProg after 2
        // purchases gives 100 + 2 * 50 = 200, and three more cost 200 + 250 + 300 = 750. GeomProg
        // takes 15000 as a factor of 1.5, so 100 becomes 225, and 225 + 337.5 loses its fraction
        // to give 562. The random rules get equal numbers so that their result is certain.
        var rule = new PriceRule(type, numbers);
        Assert.Equal((one, several, 0), (rule.GetSinglePrice(bought), rule.GetTotalPrice(bought, times, one), rule.GetTotalPrice(bought, 0, one)));
    }

    [Fact]
    public void A_random_price_comes_from_the_list()
    {
        var rule = new PriceRule(PriceType.EnumRandom, [Gold, 5, 50, 500]);
        Assert.Equal([5, 50, 500], Enumerable.Range(0, 200).Select(_ => rule.GetSinglePrice(0)).Distinct().Order());
    }

    [Fact]
    public void Products_can_be_paid_for_with_items()
    {
        var told = new List<string>();
        MsgDispatcher.AddEventListener(ItemConst.ItemUI_ProductReward, args => told.Add(string.Join(' ', args!)));
        var product = Product(ForGold, count: 2);
        // Three purchases cost 360, so 359 is one short. The refused order must leave gold, keys
        // and the list of messages untouched.
        Items.ChangeGold(359);
        product.Buy(7, tag => told.Add("bought " + tag), 3, ProductBuyType.ItemExchange, Gold);
        Assert.Equal((359, 0), (Items.GetItemCount(Gold), Keys));

        Items.ChangeGold(1);
        product.Buy(7, tag => told.Add("bought " + tag), 3, ProductBuyType.ItemExchange, Gold);
        Assert.Equal((0, 30), (Items.GetItemCount(Gold), Keys));
        Assert.Equal([$"{ForGold * 100} 3 7", "bought 7"], told);
        Assert.Equal(3, Items.ProductUserDatas![product.uid].haveBuyTimes);
    }

    [Fact]
    public void Invalid_orders_are_rejected_and_cost_nothing()
    {
        foreach (var error in (string[])["中不包含道具id", "字段配置有误", "商品没有", "当前商品的道具id不存在"]) player.AllowError(error);
        Items.ChangeGold(1000);
        Items.ChangeDiamond(1000);
        Items.ChangeItemCount(Key, 1000);
        (int Product, ProductBuyType Type, int Item, int Times)[] orders =
        [
            (ForGold, ProductBuyType.ItemExchange, Gems, 1), (ForGold, ProductBuyType.ItemExchange, Key, 1), (ForGold, ProductBuyType.ItemExchange, Gold, -1),
            (ForGold, (ProductBuyType)9, 0, 1), (ForMoney, ProductBuyType.ItemExchange, Gold, 1), (Unknown, ProductBuyType.Free, 0, 1),
            (Misprinted, ProductBuyType.ItemExchange, Gold, 1), (InThreeWays, ProductBuyType.Free, 0, 1),
        ];
        foreach (var order in orders)
        {
            var product = Product(order.Product);
            product.Buy(0, _ => Assert.Fail(order.ToString()), order.Times, order.Type, order.Item);
            if (order.Type == ProductBuyType.ItemExchange) Items.BuyProduct(product, order.Type, 0, _ => Assert.Fail(order.ToString()), order.Times, Key);
        }
        Assert.Equal((1000, 1000, 1000), (Items.GetItemCount(Gold), Items.GetItemCount(Gems), Keys));
    }

    [Fact]
    public void Each_type_of_purchase_has_its_own_limit_and_the_next_type_follows()
    {
        Items.ChangeGold(1000);
        Items.ChangeDiamond(1000);
        var product = Product(InThreeWays);
        var ways = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            // The index tells exchanges apart: 0 is paid in gold and 1 in gems. The ad purchase
            // also has index 0 and passes Gold, but costs none, as the totals below show.
            var type = Items.GetUserProductData(product.uid, InThreeWays).CurrentBuyType(out var index);
            ways.Add($"{type} {index}");
            product.Buy(0, null, 1, type, index == 0 ? Gold : Gems);
        }
        Assert.Equal(["Ad 0", "ItemExchange 0", "ItemExchange 0", "ItemExchange 1", "ItemExchange 1"], ways);
        Assert.Equal((1000 - 100 - 150, 1000 - 100 - 150, 5), (Items.GetItemCount(Gold), Items.GetItemCount(Gems), Keys));

        var record = Items.GetUserProductData(product.uid)!;
        Assert.Equal((5, 0, 9999),
            (record.TotleBuyTimes(), record.GetCanBuyCounts(ProductBuyType.ItemExchange, Gold), record.GetCanBuyCounts(ProductBuyType.ItemExchange, Gems)));
        SetDate(opening.AddYears(2));
        Assert.False(product.CheckOrder(1, ProductBuyType.Ad));
    }

    [Fact]
    public void A_purchase_with_money_is_delivered_even_beyond_the_limit()
    {
        var product = Product(ForMoney);
        Assert.True(product.CheckOrder());
        product.Buy(0);
        Assert.False(product.CheckOrder());
        // For purchases with money, only CheckOrder enforces the limit. Buy delivers regardless,
        // so the check belongs before the payment.
        product.Buy(0);
        Assert.Equal(2, Keys);
    }

    [Fact]
    public void A_product_keeps_its_record_if_the_shop_changes_its_id()
    {
        Product(MondaysAndThursdays, 0).Buy(0);
        CloseAndOpen();
        Product(MondaysAndThursdays, 7).Buy(0);
        // The purchases under uid 0 and uid 7 went to one record and used up its limit of 2.
        Assert.False(Product(MondaysAndThursdays, 0).CheckOrder());

        // Two products with the same ID don't share their limits.
        Assert.True(Product(MidnightAndNoon, Items.ProductUserDatas!.Keys.Single()).CheckOrder());
        Assert.True(Product(EverySixHours, 0).CheckOrder());
        // Creating and checking a product is enough to add its record, so two unsold products
        // raise the count from 1 to 3.
        Assert.Equal(3, Items.ProductUserDatas.Count);
    }
}
