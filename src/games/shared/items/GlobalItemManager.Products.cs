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
        else (copy.buyCount, copy.haveBuyTimes, copy.HaveBuyCounts, copy.lastResetTime, copy.consumeItemPriceArray) =
            (product.buyCount, product.haveBuyTimes, product.HaveBuyCounts, product.lastResetTime, product.consumeItemPriceArray);
    }

    public ProductUserData? GetUserProductData(int uid) => m_productDatas.GetValueOrDefault(uid)?.Clone();

    /// <summary>Returns a copy of the purchase record of a product. Creates the record if necessary.</summary>
    public ProductUserData GetUserProductData(int uid, int productId) => FindOrCreateProductUserData(uid, productId).Clone();

    /// <summary>Returns how often the product can still be bought with this type of purchase. Returns 1 for a product without a record.</summary>
    public int GetProductLastBuyCount(int uid, ProductBuyType buyType, int costItemId) =>
        m_productDatas.GetValueOrDefault(uid)?.GetCanBuyCounts(buyType, costItemId) ?? 1;

    public long GetConsumeItemPrice(ProductUserData product, int times, int costItemId) => product.GetConsumeItemPrice(costItemId, times);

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
        if (product.Config() is { buyLimit: (int)ProductRestrictType.FixedCycle, refreshPeriod: [> 0 and var seconds, ..] })
            product.nextRefreshTimeStamp = TimeHelper.ToTimestampLong(Now) + seconds * Second;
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
    public void BuyProduct(GameProductBase product, ProductBuyType buyType, int requestTag, Action<int>? onBought, int times, int costItemId)
    {
        var (row, record) = (product.ProductConfig, GetOrCreatePurchaseRecord(product));
        if (product.GameItem is not { } item) return;
        if (buyType == ProductBuyType.ItemExchange)
        {
            if (!record.CanBePaidWith(costItemId)) return;
            ChangeItemCount(costItemId, -record.GetConsumeItemPrice(costItemId, times) * product.ProductCount);
        }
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

    /// <summary>
    /// The current time for purchase limits. It never runs backwards while the game is running, so a player gains nothing by changing the device's clock.
    /// </summary>
    DateTime Now
    {
        get
        {
            var (clock, realTime) = (GetNowDateTime(), Clock.RealTime);
            var jump = clock - lastClock - TimeSpan.FromSeconds(realTime - lastRealTime);
            if (clock < lastClock) ahead += lastClock - clock;
            else if (jump > TimeSpan.Zero) ahead -= jump < ahead ? jump : ahead;
            (lastClock, lastRealTime) = (clock, realTime);
            return clock + ahead;
        }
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
        var day = Now.DayOfYear;
        var isNewDay = m_managerData.lastExitDayOfYear != day;
        m_managerData.lastExitDayOfYear = day;
        // Iterate over a copy, because a listener may add a product when a limit is restored.
        foreach (var product in m_productDatas.Values.ToArray()) RestoreLimitsIfDue(product, isNewDay);
    }

    /// <summary>Restores the limits of a product if this is due. Several missed intervals count as one.</summary>
    void RestoreLimitsIfDue(ProductUserData product, bool isNewDay)
    {
        switch ((ProductRestrictType?)ItemConfigMgr.Instance.dicGameProduct.GetValueOrDefault(product.productId)?.buyLimit)
        {
            case ProductRestrictType.Daily: RestoreDailyLimitsIfDue(product, isNewDay); break;
            case ProductRestrictType.FixedCycle: RefreshFixedCycleProduct(product); break;
            case ProductRestrictType.DailyMoment: RefreshDailyMomentProduct(product); break;
            case ProductRestrictType.WeekDays: RefreshWeekDaysProduct(product); break;
        }
    }

    void RestoreDailyLimitsIfDue(ProductUserData product, bool isNewDay)
    {
        var midnight = TimeHelper.ToTimestampLong(Now.Date.AddDays(1));
        if (product.nextRefreshTimeStamp == 0 ? isNewDay : TimeHelper.ToTimestampLong(Now) >= product.nextRefreshTimeStamp)
            RestoreLimitsOfProduct(product, midnight);
        else if (product.nextRefreshTimeStamp == 0) product.nextRefreshTimeStamp = midnight;
    }

    void RefreshFixedCycleProduct(ProductUserData product)
    {
        if (GetRefreshPeriod(product, "配置中刷新参数refreshParams为空") is not [> 0 and var seconds, ..]) return;
        var (now, next, cycle) = (TimeHelper.ToTimestampLong(Now), product.nextRefreshTimeStamp, seconds * Second);
        if (next == 0) RestoreLimitsOfProduct(product, now + cycle);
        else if (now > next) RestoreLimitsOfProduct(product, next + ((now - next) / cycle + 1) * cycle);
    }

    void RefreshDailyMomentProduct(ProductUserData product)
    {
        if (GetRefreshPeriod(product, "刷新参数为空") is not [>= 0, ..] hours) return;
        var now = Now;
        if (TimeHelper.ToTimestampLong(now) <= product.nextRefreshTimeStamp) return;
        var later = Array.Find(hours, hour => hour > now.Hour);
        RestoreLimitsOfProduct(product, TimeHelper.ToTimestampLong(later > 0 ? now.Date.AddHours(later) : now.Date.AddDays(1).AddHours(hours[0])));
    }

    void RefreshWeekDaysProduct(ProductUserData product)
    {
        if (GetRefreshPeriod(product, "刷新参数为空,商品配置Id:") is not [>= 0, ..] days) return;
        var now = Now;
        if (TimeHelper.ToTimestampLong(now) <= product.nextRefreshTimeStamp) return;
        var today = (int)now.DayOfWeek;
        var later = Array.Find(days, day => day > today);
        RestoreLimitsOfProduct(product, TimeHelper.ToTimestampLong(now.Date.AddDays(later > 0 ? later - today : days[0] - today + 7)));
    }

    /// <summary>Returns the numbers that determine when limits are restored. If the first is -1, they never are.</summary>
    static int[] GetRefreshPeriod(ProductUserData product, string missing)
    {
        var period = product.Config()?.refreshPeriod ?? [];
        if (period.Length == 0) CLog.Error(missing + product.productId);
        return period;
    }

    void RestoreLimitsOfProduct(ProductUserData product, long next)
    {
        product.nextRefreshTimeStamp = next;
        UpdateProductBuyLimit(product.UID);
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
