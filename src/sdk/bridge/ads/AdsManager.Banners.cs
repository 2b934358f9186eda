namespace KVNSDK;

// Strips at the edge of the screen, and players who have removed the adverts. Their rewarded videos stay.
public sealed partial class AdsManager
{
    const int Removed = 1;

    public void ShowBanner(int Pos, bool filterHighMemorySDK)
    {
        if (!IsOpenRemoveAds_Override()) ShowBannerStatic(Pos, filterHighMemorySDK);
    }

    public void HideBanner() => HideBannerStatic();

    /// <summary>Only mini-game platforms have them.</summary>
    public void ShowIconAds() => Sdk.ShowIconAds();

    /// <summary>1 when the SDK or our own record says that the adverts are removed.</summary>
    public int GetRemoveAdsState_Override()
    {
        var knows = GetRemoveAdsState() == Removed ? "SDK" : CashDataUtility.SDKCashData.RemoveAdsState == Removed ? "框架" : null;
        if (knows == null) return 0;
        Log.Info(knows + "去广告值为1");
        return Removed;
    }

    public bool IsOpenRemoveAds_Override() => GetRemoveAdsState_Override() == Removed;

    public void SetRemoveAds_M()
    {
        if (CashDataUtility.SDKCashData.RemoveAdsState != Removed) Remember(Removed);
        if (GetRemoveAdsState() != Removed) SetRemoveAdsStatic();
        else CLog.AdsLog("Ads:已经处于去广告状态了");
    }

    public void SetRestoreAdsStatic_Override()
    {
        SetRestoreAdsStatic();
        Remember(0);
    }

    static void Remember(int state)
    {
        CashDataUtility.SDKCashData.RemoveAdsState = state;
        CashDataUtility.SaveCashData();
    }
}
