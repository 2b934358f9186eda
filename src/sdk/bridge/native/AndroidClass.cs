namespace KVNSDK;

/// <summary>The classes of the native SDK, or the one that has the methods of all of them.</summary>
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

    public static NativeClass GameActHelper => OrCommon(game);
    public static NativeClass BaseActivityHelper => OrCommon(activity);
    public static NativeClass UserAppHelper => OrCommon(userApp);
    public static NativeClass AdsManagerTemplate => OrCommon(adsTemplate);
    public static NativeClass Cocos2dxAdsViewHelper => OrCommon(feedViews);
    public static NativeClass FeedAdsGameHelper => OrCommon(feed);
    public static NativeClass AdsManager => OrCommon(ads);
    public static NativeClass ShareHelper => OrCommon(share);

    static NativeClass OrCommon(NativeClass own) => KVNSDKManager.useCommonGameActHelper ? common : own;
}
