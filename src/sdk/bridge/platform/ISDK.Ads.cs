/*
 * Supplies do-nothing defaults for the advert calls of the SDK bridge, so that a platform class
 * overrides just the operations it supports. Void methods return at once, queries answer false or
 * 0, and the arguments are ignored. Nothing is stored here, so a request or a setter doesn't
 * change what a later query returns.
 */
namespace KVNSDK;

// Videos, interstitials, banners and adverts within lists.
public abstract partial class ISDK
{
    public virtual void ShowBannerStatic(int pos) { }
    /// <summary>
    /// Stands apart from the overload without the flag: neither calls the other, so a platform that
    /// handles both forms must override both.
    /// </summary>
    public virtual void ShowBannerStatic(int pos, bool filterHighMemorySDK) { }
    public virtual void HideBannerStatic() { }
    public virtual void ShowInterstitialStatic(string? game) { }
    public virtual bool IsShowVideoStatic() => false;
    public virtual bool IsVideoReadyStatic() => false;
    public virtual void ShowVideoStatic(int flag) { }
    public virtual int GetAdsStatusStatic(int scene, int id) => 0;
    public virtual int ShowAdsStatic(int scene, int id, int[]? rootRect, int[]? pictureRect, int[]? footerRect, int[]? titleColor, int[]? actionBackgroundColor, int[]? actionColor) =>
        0;
    public virtual void RemoveAdsWidgetStatic(int index) { }
    public virtual void SetAdsVisibleStatic(int index, bool visible) { }
    public virtual void SetRemoveAdsStatic() { }
    public virtual int GetRemoveAdsState() => 0;
    public virtual bool IsOpenRemoveAds() => false;
    public virtual void SetRestoreAdsStatic() { }
    public virtual int GetVideoStatus() => 0;
    /// <summary>
    /// The default is 0, not 1, so a banner height of 50 multiplied by it becomes 0.
    /// </summary>
    public virtual float GetBannerSizeScale(int pos) => 0;
    public virtual bool DelayShowBigAdsStatic() => false;
    public virtual void RequestGameOverBigAdsStatic() { }
    public virtual int GetDrawVideoButtonStatusStatic() => 0;
    public virtual void ShowDrawVideoStatic() { }
    public virtual bool ShowInterstitialResult(string? game, string? interName, string? mtype) => false;
    public virtual bool IsInterstitialReadyStatic(string? game, string? mtype) => false;
    public virtual void RequestVideoStatic(int flag) { }
    public virtual bool IsCustomVideoReadyStatic(int flag) => false;
    public virtual void SetRemoveVideoAdsStatic() { }
    public virtual int GetRemoveVideoAdsState() => 0;
    public virtual void SetRestoreVideoAdsStatic() { }
    public virtual bool IsVideoDefaultShowStatic() => false;
    public virtual void ShowIconAds() { }
}
