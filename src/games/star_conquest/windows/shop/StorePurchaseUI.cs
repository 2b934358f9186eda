/*
 * Lists the active products whose tools the player has unlocked, with packs in one area and coins
 * in another. Awake starts CreateItems, which builds the entries, sets the height of the pack
 * area, sets `storeLoaded` and only then listens for purchases. ShowCoinPack may be called
 * earlier, as it waits for that flag before it scrolls down. The entries in `adOfferItems` are
 * kept so that OnBought can remove them and shrink the area to match.
 */
using System.Collections;

namespace Proj_rivo.Shop;

/// <summary>The store, with packs at the top and coins below them.</summary>
public sealed class StorePurchaseUI : BaseUI
{
    const int FirstOffer = 100301, PackHeight = 560, CanvasOrder = 13;

    readonly List<SalesPackItem> adOfferItems = [];
    bool storeLoaded;
    /// <summary>
    /// Null until the window is first shown. The list is then kept, so later showings report the
    /// same products.
    /// </summary>
    string[]? payShowKeys;
    SceneObject objSalesPackContent = null!, objCoinPackContent = null!;
    ScrollView objScvContent = null!;

    /// <summary>
    /// Evaluated anew at each use, so tools unlocked in the meantime count.
    /// </summary>
    static IEnumerable<GameProductConfig> Products => GameModule.Config.dicGameProduct.Values.Where(Pack.HasOnlyUnlockedTools);

    public StorePurchaseUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void InitializeComponent()
    {
        objSalesPackContent = Get(nameof(objSalesPackContent));
        objCoinPackContent = Get(nameof(objCoinPackContent));
        objScvContent = Get<ScrollView>(nameof(objScvContent));
    }

    protected override void Awake()
    {
        StartWindowRoutine(CreateItems());
        Get<Canvas>("objSalesPackTitle").SortingLayer = Constant.SortingLayers.UIWindow;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        gameObject.Get<Canvas>()!.SortingOrder = CanvasOrder;
    }

    IEnumerator CreateItems()
    {
        var packs = 0;
        // Loops over a copy, because the routine pauses inside the loop, and a change to the
        // dictionary during a pause would break a running enumeration.
        foreach (var product in Products.Where(static product => product.isActive == 1).ToArray())
        {
            if (product.storeType == (int)StoreType.CoinsBag)
            {
                var coins = new CoinPackItem();
                coins.Instantiate(Get("CoinPackItem"), objCoinPackContent);
                coins.SetProduct(product);
            }
            else if (IsPack(product))
            {
                var pack = new SalesPackItem();
                pack.Instantiate(Get("SalesPackItem"), objSalesPackContent);
                pack.SetData(product);
                packs++;
                if (product.storeType != (int)StoreType.NoAds) continue;
                adOfferItems.Add(pack);
                // The offer with the ID FirstOffer moves to the top of the packs, and any other
                // advert offer moves behind the packs created so far.
                if (product.id != FirstOffer) pack.transform.MakeLastSibling();
                else
                {
                    pack.transform.MakeFirstSibling();
                    yield return Wait.EndOfFrame();
                }
            }
        }
        yield return Wait.EndOfFrame();
        SetPackAreaHeight(packs);
        // No pause separates this from Refresh, so a waiting ShowCoinPack scrolls down only after
        // the jump to the top and has the last word.
        storeLoaded = true;
        Refresh();
        // Listening starts last, because OnBought subtracts from the height set above.
        Listen(GlobalEventType.CommodityChange, OnBought);
    }

    /// <summary>
    /// The advert condition applies only to the NoAds type, since &amp;&amp; binds more tightly
    /// than ||.
    /// </summary>
    static bool IsPack(GameProductConfig product) => product.storeType is (int)StoreType.Normal or (int)StoreType.ProfitBag
        || product.storeType == (int)StoreType.NoAds && !AdsManager.Instance!.IsOpenRemoveAds_Override();

    /// <summary>
    /// Sets the whole height rather than adding to it: 3 packs give 3 × 560 = 1680.
    /// </summary>
    void SetPackAreaHeight(int packs) => objSalesPackContent.RectTransform!.SetSize(objSalesPackContent.RectTransform.Size with { Y = PackHeight * packs });

    [KnownOutside] public void RefreshContentSize() => SetPackAreaHeight(Products.Count(IsPack));

    /// <summary>Removes the offers to switch off adverts after any purchase: players who have just paid aren't asked to pay for that as well.</summary>
    void OnBought(object?[]? args)
    {
        if (adOfferItems.Count == 0) return;
        var area = objSalesPackContent.RectTransform!;
        // Two offers take 2 × 560 = 1120 off the height.
        area.SetSize(area.Size - new Vector2(0, PackHeight * adOfferItems.Count));
        adOfferItems.Dispose();
    }

    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        if (!visible) return;
        // The range compares the numbers of StoreType, so it also covers types numbered between
        // these two. Renumbering the enum would change what is reported.
        payShowKeys ??= [.. Products
            .Where(static product => product.isActive == 1 && product.storeType is >= (int)StoreType.ProfitBag and <= (int)StoreType.LimitedBag)
            .Select(static product => product.price)];
        if (payShowKeys.Length > 0) IapManager.Instance?.IapImp?.ReportPayShow(payShowKeys);
    }

    /// <summary>Scrolls back to the top.</summary>
    public override void Refresh() => objScvContent.Position = Vector2.One;

    public void ShowCoinPack()
    {
        // The window may still be loading, so that it can't start routines of its own yet.
        UpdateManager.Instance.StartRoutine(Steps());

        IEnumerator Steps()
        {
            // Don't wait any longer than this, or the top of the page would be visible for a moment.
            while (!storeLoaded && !m_isDispose) yield return null;
            // Checked again, because the loop also ends when the window is disposed of before
            // loading has finished.
            if (!m_isDispose) objScvContent.Position = Vector2.Zero;
        }
    }
}
