namespace KVNSDK;

/// <summary>
/// The classes of the native SDK. If <see cref="KVNSDKManager.useCommonGameActHelper"/> is set, a single class replaces them all.
/// </summary>
public static class AndroidClass
{
    static readonly NativeClass
        common = new("com.common.game.GameActHelper"),
        game = new("com.quillon.game.GameActHelper"),
        activity = new("com.quillon.common.BaseActivityHelper"),
        userApp = new("com.quillon.common.UserAppHelper"),
        adsTemplate = new("com.quillon.ad.AdsManagerTemplate"),
        feedViews = new("com.quillon.game.feed.Cocos2dxAdsViewHelper"),
        feed = new("com.quillon.game.feed.FeedAdsGameHelper"),
        ads = new("com.quillon.ad.AdsManager"),
        share = new("com.quillon.game.helper.ShareHelper");

    public static NativeClass GameActHelper => GetClassInUse(game);
    public static NativeClass BaseActivityHelper => GetClassInUse(activity);
    public static NativeClass UserAppHelper => GetClassInUse(userApp);
    public static NativeClass AdsManagerTemplate => GetClassInUse(adsTemplate);
    public static NativeClass Cocos2dxAdsViewHelper => GetClassInUse(feedViews);
    public static NativeClass FeedAdsGameHelper => GetClassInUse(feed);
    public static NativeClass AdsManager => GetClassInUse(ads);
    public static NativeClass ShareHelper => GetClassInUse(share);

    static NativeClass GetClassInUse(NativeClass own) => KVNSDKManager.useCommonGameActHelper ? common : own;
}
