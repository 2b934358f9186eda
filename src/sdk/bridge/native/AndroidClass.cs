/*
 * Maps each group of native calls to the class that receives them. Bridges pass these properties
 * as call targets, and the choice is made at each access, so a changed flag applies from the next
 * call.
 */
namespace KVNSDK;

/// <summary>
/// The classes of the native SDK. If <see cref="KVNSDKManager.useCommonGameActHelper"/> is set, a single class replaces them all.
/// </summary>
public static class AndroidClass
{
    /// <summary>
    /// These names must match the native classes exactly, because calls are resolved by text.
    /// </summary>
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

    public static NativeClass GameActHelper => GetCommonOrOwnClass(game);
    public static NativeClass BaseActivityHelper => GetCommonOrOwnClass(activity);
    public static NativeClass UserAppHelper => GetCommonOrOwnClass(userApp);
    public static NativeClass AdsManagerTemplate => GetCommonOrOwnClass(adsTemplate);
    public static NativeClass Cocos2dxAdsViewHelper => GetCommonOrOwnClass(feedViews);
    public static NativeClass FeedAdsGameHelper => GetCommonOrOwnClass(feed);
    public static NativeClass AdsManager => GetCommonOrOwnClass(ads);
    public static NativeClass ShareHelper => GetCommonOrOwnClass(share);

    /// <summary>
    /// With the flag set, AdsManager and ShareHelper both yield `common`; without it they yield
    /// `ads` and `share`. A method name must therefore be unambiguous across the groups.
    /// </summary>
    static NativeClass GetCommonOrOwnClass(NativeClass own) => KVNSDKManager.useCommonGameActHelper ? common : own;
}
