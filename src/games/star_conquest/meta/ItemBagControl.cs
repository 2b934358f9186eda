using System.Globalization;
using Proj_rivo.Home;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Grants rewards, sells the game's products, and runs the limited offer that starts with a victory.</summary>
public sealed class ItemBagControl : ControlBase<ItemBagControl>, IControl
{
    public const int LimitBagId = 1;
    const int RefreshFrames = 30;
    const long Second = 1000, Hour = 3600 * Second;

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the window of the offer has already opened by itself since the offer began. Saved, because this happens only once.</summary>
    public bool hasShowLimitedUI { get => Data.HasShownOffer; set => Data.HasShownOffer = value; }
    public Proj_peloStartUI? startUI { get; set; }
    public LimitedItemBagUI? limitedUI { get; set; }

    static LocalDataManager Data => GameModule.LocalData;

    public void OnInit() => InitLimitedBag();

    public void Updata(float elapse, float realElapse)
    {
        if (Clock.FrameCount % RefreshFrames == 0 && IsLimitedBagExited()) RefreshLimitedLeftTime();
    }

    public void OnDispose() => instance = null;

    // Purchases for money

    /// <summary>Opens the shop. Must be called after the SDK is ready for the game, which closes shops that were opened earlier.</summary>
    public void RegisterShopProducts()
    {
        var lang = GameModule.Lang;
        IapManager.Instance?.RegisterProducts(GameModule.Config.dicGameProduct.Values.Where(static product => product.isActive == 1).Select(product =>
        {
            // The price text starts with the currency sign, which the SDK needs separately.
            var price = lang.Get(product.priceText.key);
            return new IapProduct(product.price, product.price, lang.Get(product.name.key), "",
                price.TrimStart('$', '¥'), price[..^price.TrimStart('$', '¥').Length]);
        }), GrantProduct);
    }

    void GrantProduct(string key)
    {
        var product = GameModule.Config.dicGameProduct.Values.FirstOrDefault(product => product.price == key);
        if (product == null) return;
        var goldBefore = Data.goldNum;
        GetReward(product.itemConfig);
        GameModule.PlaySound(AudioDefine.goldFly);
        if (Data.goldNum > goldBefore) EffectControl.I.ShowBoughtGold(Data.goldNum - goldBefore);
        else GameModule.Effect.Show(Constant.EffectID.Bought);
        if (product.NoAds == 1 || product.storeType == (int)StoreType.NoAds) AdsManager.Instance?.SetRemoveAds_M();
        if (product.storeType == (int)StoreType.LimitedBag) OnPurChaseLimitedSuccess();
        Data.OnSave();
    }

    // Rewards

    /// <summary>Grants the items of a text such as "1001_500;2001_2" (item ID and count). Parts that can't be read are skipped.</summary>
    public void GetReward(string items)
    {
        foreach (var item in items.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (item.Split('_') is [var id, var count] && TryRead(id, out var itemId) && TryRead(count, out var number))
                new ItemBase(itemId, null).AddItem(number);

        static bool TryRead(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    public void ChangeItemCount(int itemId, int count)
    {
        if (itemId == ItemHelper.CoinItemId)
        {
            PlayerControl.I.ChangeToolCount(ToolType.Gold, count);
            UIControl.I.RefreshTopInfoUI();
        }
        else if (Tool.Find((ToolType)itemId) is { } tool) PlayerControl.I.ChangeToolCount(tool.Type, count);
    }

    public void UnlockSkinScene(int sceneSkin)
    {
        if (Data.dic_sceneMapSkinData.TryGetValue(sceneSkin, out var island)) (island.isUnlock, island.isNew) = (true, true);
    }

    public void UnlockPlayerSkin(int skin)
    {
        if (Data.dic_playerskin.TryGetValue(skin, out var look)) (look.isUnlock, look.isNew) = (true, true);
    }

    // Limited offer

    /// <summary>The product of the limited offer, or null if the tables contain none.</summary>
    public static GameProductConfig? OfferedProduct => GameModule.Config.dicLimitedProduct.TryGetValue(LimitBagId, out var row)
        ? GameModule.Config.dicGameProduct.GetValueOrDefault(row.productId) : null;

    /// <summary>The running offer, or null if there is none or its product isn't sold.</summary>
    static LimitedItemBagInfo? Offer => OfferedProduct is { isActive: 1 } ? Data.dic_limitedBagConfig.GetValueOrDefault(LimitBagId) : null;

    static bool IsProductAvailable(LimitedProductConfig offer) => GameModule.Config.dicGameProduct.GetValueOrDefault(offer.productId)?.isActive == 1;

    /// <summary>Starts the offer that belongs to <paramref name="level"/>, or restarts it. Returns false if the level has no offer.</summary>
    public bool CheckoutLimitedItemBag(int level)
    {
        var row = GameModule.Config.dicLimitedProduct.Values.FirstOrDefault(row => row.isActive && row.levelId == level && IsProductAvailable(row));
        if (row == null) return false;
        if (!Data.dic_limitedBagConfig.TryGetValue(row.id, out var offer))
            Data.dic_limitedBagConfig[row.id] = offer = new() { isActive = true, id = row.id, ItemBagId = row.productId };
        offer.LimitedTime = TimeHelper.ToTimestampLong(ServerTimeModule.GetNowDateTime().AddHours(row.limitedTime));
        hasShowLimitedUI = false;
        return true;
    }

    /// <summary>Shows a running offer on the home page.</summary>
    public void InitLimitedBag()
    {
        if (IsLimitedBagExited()) startUI?.RefreshLimitedBagInfo();
    }

    /// <summary>Returns whether a limited offer is running. "Exited" in the name means "exists".</summary>
    public bool IsLimitedBagExited() => Offer != null;

    /// <summary>Returns the remaining time as hours, minutes and seconds.</summary>
    public string GetLimitedLeftTime()
    {
        var left = (int)Math.Max(0, CapAndGetLeftSeconds());
        return string.Format(ServerTimeModule.HmsTimeTemp, left / 3600, left / 60 % 60, left % 60);
    }

    /// <summary>
    /// Returns the remaining seconds. If they exceed the duration in the offer's row, shortens the offer first: setting the clock back must not prolong it.
    /// </summary>
    long CapAndGetLeftSeconds()
    {
        if (Offer is not { } offer) return 0;
        var now = ServerTimeModule.GetNowTimestampLong();
        var longest = (GameModule.Config.dicLimitedProduct.GetValueOrDefault(LimitBagId)?.limitedTime ?? 0) * Hour;
        offer.LimitedTime = Math.Min(offer.LimitedTime, now + longest);
        return (offer.LimitedTime - now) / Second;
    }

    void RefreshLimitedLeftTime()
    {
        if (CapAndGetLeftSeconds() <= 0)
        {
            RemoveLimitedItemBag();
            return;
        }
        var text = GetLimitedLeftTime();
        startUI?.RefreshLimitTime(text);
        limitedUI?.UpdateLimitedTime(text);
    }

    public void RemoveLimitedItemBag()
    {
        Data.dic_limitedBagConfig.Remove(LimitBagId);
        OnPurChaseLimitedSuccess();
    }

    /// <summary>
    /// Closes the offer's window, and hides its button on the home page. After a purchase, the offer itself continues until its time is up: the button returns
    /// with the next visit to the home page, and the player can buy the product again.
    /// </summary>
    public void OnPurChaseLimitedSuccess()
    {
        startUI?.CloseLimitedBag();
        limitedUI?.CloseLimitedBag();
    }
}
