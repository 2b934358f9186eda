namespace ItemModule;

/// <summary>Counts the player's purchases and restores their limits.</summary>
public sealed partial class GlobalItemManager
{
    const long Second = 1000;

    readonly Dictionary<int, ProductUserData> m_productDatas = [];

    /// <summary>Copies of the purchase records for windows, by the products' unique IDs.</summary>
    public Dictionary<int, ProductUserData>? ProductUserDatas { get; private set; }

    void BuildProductDictionaries(List<ProductUserData> saved)
    {
        m_productDatas.Clear();
        ProductUserDatas = [];
        // Products without an ID come last, so that they can't get the ID of another one.
        foreach (var product in saved.OrderBy(static product => product.m_uniqueId == 0))
        {
            if (!ItemConfigMgr.Instance.dicGameProduct.ContainsKey(product.productId)) continue;
            m_productDatas.Add(product.m_uniqueId = GetUnusedProductId(product.m_uniqueId), product);
            SyncProductSnapshot(product);
        }
        LimitWaitingTimes();
    }

    /// <summary>Returns the wanted ID. If it is 0 or already used, returns a free ID below 0.</summary>
    int GetUnusedProductId(int wanted)
    {
        if (wanted != 0 && !m_productDatas.ContainsKey(wanted)) return wanted;
        var id = -1;
        while (m_productDatas.ContainsKey(id)) id--;
        return id;
    }

    void SyncProductSnapshot(ProductUserData product)
    {
        if (ProductUserDatas == null) return;
        if (!ProductUserDatas.TryGetValue(product.UID, out var copy)) ProductUserDatas.Add(product.UID, product.Clone());
        else
        {
            copy.buyCount = product.buyCount;
            copy.haveBuyTimes = product.haveBuyTimes;
            copy.HaveBuyCounts = product.HaveBuyCounts;
            copy.lastResetTime = product.lastResetTime;
            copy.consumeItemPriceArray = product.consumeItemPriceArray;
        }
    }

    [KnownOutside] public ProductUserData? GetUserProductData(int uid) => m_productDatas.GetValueOrDefault(uid)?.Clone();

    /// <summary>Returns a copy of the purchase record of a product. Creates the record if necessary.</summary>
    [KnownOutside] public ProductUserData GetUserProductData(int uid, int productId) => FindOrCreateProductUserData(uid, productId).Clone();

    /// <summary>Returns how often the product can still be bought with this type of purchase. Returns 1 for a product without a record.</summary>
    [KnownOutside] public int GetProductLastBuyCount(int uid, ProductBuyType buyType, int costItemId) =>
        m_productDatas.GetValueOrDefault(uid)?.GetCanBuyCounts(buyType, costItemId) ?? 1;

    [KnownOutside] public long GetConsumeItemPrice(ProductUserData product, int times, int costItemId) => product.GetConsumeItemPrice(costItemId, times);

    /// <summary>
    /// Returns the record of a product, and creates it if necessary. If the shop has given the product another ID, its old record is still used.
    /// </summary>
    ProductUserData FindOrCreateProductUserData(int uid, int productId) =>
        m_productDatas.TryGetValue(uid, out var product) && product.productId == productId ? product
        : m_productDatas.Values.LastOrDefault(product => product.productId == productId) ?? CreateProductUserData(uid, productId);

    ProductUserData CreateProductUserData(int uid, int productId)
    {
        var product = new ProductUserData { m_uniqueId = GetUnusedProductId(uid), productId = productId };
        product.ComputeConsumeItemPrices();
        var now = ReadSteadyClock();
        product.nextRefreshTimeStamp = product.Config() switch
        {
            { buyLimit: (int)ProductRestrictType.Daily } => TimeHelper.ToTimestampLong(now.Date.AddDays(1)),
            { buyLimit: (int)ProductRestrictType.FixedCycle, refreshPeriod: [> 0 and var seconds, ..] } => TimeHelper.ToTimestampLong(now) + seconds * Second,
            _ => 0,
        };
        m_productDatas.Add(product.UID, product);
        SyncProductSnapshot(product);
        return product;
    }

    /// <summary>Returns the record in which a purchase of this product is counted.</summary>
    internal ProductUserData GetOrCreatePurchaseRecord(GameProductBase product)
    {
        var record = FindOrCreateProductUserData(product.uid, product.ProductConfig.id);
        product.uid = record.UID;
        // Restore due limits now. Otherwise the next update would count this purchase for the previous period and remove it.
        RestoreDuePurchaseLimits();
        return record;
    }

    /// <summary>Carries out a purchase. The caller, <see cref="GameProductBase.Buy"/>, has already checked whether it is allowed.</summary>
    [KnownOutside] public void BuyProduct(GameProductBase product, ProductBuyType buyType, int requestTag, Action<int>? onBought, int times, int costItemId)
    {
        var (row, record) = (product.ProductConfig, GetOrCreatePurchaseRecord(product));
        if (product.GameItem is not { } item) return;
        if (buyType == ProductBuyType.ItemExchange)
        {
            if (!record.CanBePaidWith(costItemId)) return;
            ChangeItemCount(costItemId, -record.GetConsumeItemPrice(costItemId, times) * product.ProductCount);
        }
        // Other games expect that these two types of limits are reduced here, and again by `times` below.
        if (row.buyLimit is (int)ProductRestrictType.Daily or (int)ProductRestrictType.Forever)
            record.buyCount = Math.Max(0, record.buyCount - product.ProductCount);
        record.haveBuyTimes += times;
        record.buyCount -= times;
        record.AddHaveBuyCounts(buyType, times, costItemId);
        item.AddItem((long)times * product.ProductCount * row.itemCount);
        record.ComputeConsumeItemPrices();
        SyncProductSnapshot(record);
        // Save immediately, so that a crash can't lose anything that was paid for.
        DataManagerPool.SaveAll();
        MsgDispatcher.SendMessage(ItemConst.ItemUI_RefreshStore, product.uid);
        MsgDispatcher.SendMessage(ItemConst.ItemUI_ProductReward, product.uid, times, requestTag);
        onBought?.Invoke(requestTag);
    }

    // Restoring limits

    DateTime lastClock;
    double lastRealTime;
    /// <summary>Time by which the device's clock was set back during this run.</summary>
    TimeSpan ahead;

    /// <summary>Returns the current time. It never runs backwards during a run of the game, even if the player sets the device's clock back.</summary>
    DateTime ReadSteadyClock()
    {
        var (clock, realTime) = (GetNowDateTime(), Clock.RealTime);
        var jump = clock - lastClock - TimeSpan.FromSeconds(realTime - lastRealTime);
        if (clock < lastClock) ahead += lastClock - clock;
        else if (jump > TimeSpan.Zero) ahead -= jump < ahead ? jump : ahead;
        (lastClock, lastRealTime) = (clock, realTime);
        return clock + ahead;
    }

    /// <summary>Limits the waiting times after the clock was wrong in an earlier run: no product waits longer than its normal interval.</summary>
    void LimitWaitingTimes()
    {
        (lastClock, lastRealTime, ahead) = (GetNowDateTime(), Clock.RealTime, TimeSpan.Zero);
        foreach (var product in m_productDatas.Values)
            if (product.LongestWait is { } wait)
                product.nextRefreshTimeStamp = Math.Min(product.nextRefreshTimeStamp, TimeHelper.ToTimestampLong(lastClock + wait));
    }

    void RestoreDuePurchaseLimits()
    {
        if (m_managerData == null) return;
        var now = ReadSteadyClock();
        var isNewDay = m_managerData.lastExitDayOfYear != now.DayOfYear;
        m_managerData.lastExitDayOfYear = now.DayOfYear;
        // Iterate over a copy, because a listener may add a product when a limit is restored.
        foreach (var product in m_productDatas.Values.ToArray())
            if (ItemConfigMgr.Instance.dicGameProduct.TryGetValue(product.productId, out var row)
                && GetNextRestoreIfDue(row, product.nextRefreshTimeStamp, now, isNewDay) is { } next)
            {
                product.nextRefreshTimeStamp = next;
                UpdateProductBuyLimit(product.UID);
            }
    }

    /// <summary>
    /// If the limits of a product must be restored now, returns when they are restored next, otherwise null. Several missed restorations count as one. `due` is
    /// 0 if none was scheduled yet.
    /// </summary>
    static long? GetNextRestoreIfDue(GameProductConfig row, long due, DateTime date, bool isNewDay)
    {
        var (now, type) = (TimeHelper.ToTimestampLong(date), (ProductRestrictType)row.buyLimit);
        if (type is ProductRestrictType.None or ProductRestrictType.Forever) return null;
        if (type == ProductRestrictType.Daily) return (due == 0 ? isNewDay : now >= due) ? GetTime(1) : null;

        if (row.refreshPeriod.Length == 0) CLog.Error(type switch
        {
            ProductRestrictType.FixedCycle => "配置中刷新参数refreshParams为空",
            ProductRestrictType.DailyMoment => "刷新参数为空",
            _ => "刷新参数为空,商品配置Id:",
        } + row.id);
        // If the first number is -1, the limits are never restored.
        if (row.refreshPeriod is not [>= 0 and var first, ..] period || now <= due) return null;
        switch (type)
        {
            case ProductRestrictType.FixedCycle when first > 0:
                var cycle = first * Second;
                return due == 0 ? now + cycle : due + ((now - due) / cycle + 1) * cycle;
            case ProductRestrictType.DailyMoment:
                var later = Array.Find(period, hour => hour > date.Hour);
                return later > 0 ? GetTime(0, later) : GetTime(1, first);
            case ProductRestrictType.WeekDays:
                var today = (int)date.DayOfWeek;
                var nextDay = Array.Find(period, day => day > today);
                return GetTime(nextDay > 0 ? nextDay - today : first - today + 7);
            default:
                return null;
        }

        long GetTime(int days, int hour = 0) => TimeHelper.ToTimestampLong(date.Date.AddDays(days).AddHours(hour));
    }

    /// <summary>Resets the purchase counts of a product, so that its limits and prices start again.</summary>
    public void UpdateProductBuyLimit(int uniqueId)
    {
        if (!m_productDatas.TryGetValue(uniqueId, out var product) || product.Config() is not { } row)
        {
            CLog.Error("配置为空");
            return;
        }
        product.haveBuyTimes = 0;
        product.HaveBuyCounts.Clear();
        product.ComputeConsumeItemPrices();
        if ((ProductRestrictType)row.buyLimit is not (ProductRestrictType.None or ProductRestrictType.Forever)) product.buyCount = row.buyLimitParam;
        SyncProductSnapshot(product);
        MsgDispatcher.SendMessage(ItemConst.ItemUI_RefreshStore, uniqueId);
        MsgDispatcher.SendMessage(ItemConst.ItemUI_ProductReset, uniqueId);
    }
}
