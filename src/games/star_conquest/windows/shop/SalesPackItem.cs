/*
 * Fills one store entry from a product. SetData chooses the frame, then shows either the offer
 * without adverts or a list of items with an icon, and finally sets the title, tag, effects and
 * buy button. StorePurchaseUI creates the entries and decides which products get one.
 */
namespace Proj_rivo.Shop;

/// <summary>The entry of a pack in the store.</summary>
public sealed class SalesPackItem : BaseItem
{
    const int IconOrder = 16;

    static readonly Vector3 effectOffset = new(0, 0, 100);
    static readonly Colour brown = new(0.5f, 0.3f, 0.1f);

    public void SetData(GameProductConfig product)
    {
        ShowFrame(product);
        if (product.storeType == (int)StoreType.NoAds) ShowNoAdsOffer(product);
        else
        {
            // A count of 500 reads "500" for coins and "x500" for any other item.
            Pack.AddItemWidgets(Get("objItemInfo"), Get("objSalesContent"), product.itemConfig,
                static (item, count) => item == ItemHelper.CoinItemId ? count : "x" + count);
            Get<Image>("imgPackIcon").SetSprite(product.icon, UIAtlas.StorePurchaseUI);
            Get("imgPackIcon").SetActive(true);
        }
        Get<Label>("textPackTitle").Text = product.name.Value;
        Get("imgPackTag").SetActive(product.PackTag.key != "");
        if (product.PackTag.key != "") Get("imgPackTag").GetInDescendants<Label>()!.Text = product.PackTag.Value;
        // The key of `detail` is read as a list of effect IDs here, not as a text to show.
        ShowEffects(product.detail.key);
        Pack.BindBuyButton(product, Get<Button>("btnBuy"));
    }

    void ShowFrame(GameProductConfig product)
    {
        // The profit type takes precedence over NoAds: such a pack gets the yellow frame and its
        // button stays in place, even if NoAds is 1.
        var isProfit = product.storeType == (int)StoreType.ProfitBag;
        Get<Image>("imgBg").SetSprite(isProfit ? "Shop_frame_yellow" : product.NoAds == 1 ? "Shop_frame_blue_ads" : "Shop_frame_blue", UIAtlas.StorePurchaseUI);
        if (isProfit)
        {
            Get<Image>("imgTop").SetSprite("diban05", UIAtlas.StorePurchaseUI);
            Get<Label>("textPackTitle").Colour = brown;
        }
        else if (product.NoAds == 1) Get("btnBuy").LocalPosition = Get("btnBuy").LocalPosition with { X = 0 };
    }

    void ShowNoAdsOffer(GameProductConfig product)
    {
        Get("imgPackIcon").SetActive(false);
        Get("objSalesContent").SetActive(false);
        Get("ImageLight").SetActive(false);
        Get("objNoAds").SetActive(true);
        // The coins are shown only if the offer contains items besides the removal of adverts.
        Get("objCoins").SetActive(product.itemConfig != "");
        Get<Button>("btnBuy").IsInteractable = !AdsManager.Instance!.IsOpenRemoveAds_Override();
    }

    /// <summary>Shows the effects whose IDs `numbers` contains: one in front of the icon or, if there are two separated by ";", the first behind it.</summary>
    void ShowEffects(string numbers)
    {
        if (numbers == "") return;
        var icon = Get("imgPackIcon");
        var ids = numbers.Split(';');
        // With "5;7", effect 5 is drawn at order 15, the icon at 16 and effect 7 at 17. The icon
        // needs a canvas with its own sorting order for this, or nothing could be placed between
        // it and the window. With a single "7", only the effect in front is shown. IDs between the
        // first and the last are ignored.
        if (ids.Length > 1)
        {
            var canvas = icon.GetOrAdd<Canvas>();
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, Constant.SortingLayers.UIWindow, IconOrder);
            Show(ids[0], IconOrder - 1);
        }
        Show(ids[^1], IconOrder + 1);

        void Show(string id, int order)
        {
            // A part that isn't a whole number shows no effect.
            if (int.TryParse(id, out var effect))
                GameModule.Effect.Show(effect, effectOffset, icon, Constant.SortingLayers.GetSortingLayersID(Constant.SortingLayers.UIWindow), order);
        }
    }
}
