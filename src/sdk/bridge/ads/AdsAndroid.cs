/*
 * Turns each advert request into a call by name: a constant for the Java class, the method's name
 * and its arguments as pairs of name and value. Requests with an answer go through Call with a
 * result type, the others through plain Call. AdsManager reaches these methods through its Sdk
 * property. The texts are not checked at compile time, so a misspelt method name shows up only
 * when the call is made.
 */
using static KVNSDK.AndroidClass;

namespace KVNSDK;

/// <summary>Forwards advert calls to the phone's SDK, or to <see cref="DesktopSDK"/> on the desktop.</summary>
public sealed class AdsAndroid() : AndroidBridge(LogTAG.Ads)
{
    /// <summary>
    /// Both overloads use the same native method name; they differ only in the arguments they pass.
    /// </summary>
    public override void ShowBannerStatic(int pos) => Call(AdsManagerTemplate, "showBannerStatic", ("pos", pos));
    public override void ShowBannerStatic(int pos, bool filterHighMemorySDK) =>
        Call(AdsManagerTemplate, "showBannerStatic", ("pos", pos), ("filterHighMemorySDK", filterHighMemorySDK));
    public override void HideBannerStatic() => Call(AdsManagerTemplate, "hideBannerStatic");
    public override void ShowIconAds() => Call(AdsManagerTemplate, "showIconAds");
    public override void ShowInterstitialStatic(string? game) => Call(AdsManagerTemplate, "showInterstitialStatic", ("game", game));
    public override bool IsShowVideoStatic() => Call<bool>(AdsManagerTemplate, "isShowVideoStatic");
    public override bool IsVideoReadyStatic() => Call<bool>(AdsManagerTemplate, "isVideoReadyStatic");
    public override void ShowVideoStatic(int flag) => Call(AdsManagerTemplate, "showVideoStatic", (" flag", flag));
    public override int GetAdsStatusStatic(int scene, int id) => Call<int>(Cocos2dxAdsViewHelper, "getAdsStatusStatic", ("scene", scene), ("id", id));
    /// <summary>
    /// AdsManager passes rootRect as left, top, width and height in screen pixels, but the other
    /// two relative to the root's corner: a root at 100, 200 and a picture at 120, 230 give a
    /// pictureRect that starts with 20, 30. It keeps the result as the ID for
    /// RemoveAdsWidgetStatic.
    /// </summary>
    public override int ShowAdsStatic(int scene, int id, int[]? rootRect, int[]? pictureRect, int[]? footerRect, int[]? titleColor,
        int[]? actionBackgroundColor, int[]? actionColor) =>
        Call<int>(Cocos2dxAdsViewHelper, "showAdsStatic", ("scene", scene), ("id", id), ("rootRect", rootRect), ("pictureRect", pictureRect),
            ("footerRect", footerRect), ("titleColor", titleColor), ("actionBackgroundColor", actionBackgroundColor), ("actionColor", actionColor));
    public override void RemoveAdsWidgetStatic(int index) => Call(Cocos2dxAdsViewHelper, "removeAdsWidgetStatic", ("index", index));
    public override void SetAdsVisibleStatic(int index, bool visible) =>
        Call(Cocos2dxAdsViewHelper, "setAdsVisibleStatic", ("index", index), ("visible", visible));
    public override void SetRemoveAdsStatic() => Call(AdsManagerTemplate, "setRemoveAdsStatic");
    /// <summary>
    /// AdsManager takes 1 as removed and any other number as not removed.
    /// </summary>
    public override int GetRemoveAdsState() => Call<int>(AdsManagerTemplate, "getRemoveAdsState");
    public override bool IsOpenRemoveAds() => Call<bool>(AdsManagerTemplate, "isOpenRemoveAds");
    public override void SetRestoreAdsStatic() => Call(AdsManagerTemplate, "setRestoreAdsStatic");
    public override int GetVideoStatus() => Call<int>(AdsManagerTemplate, "getVideoStatus");
    public override float GetBannerSizeScale(int pos) => Call<float>(AdsManagerTemplate, "getBannerSizeScale", ("pos", pos));
    public override bool DelayShowBigAdsStatic() => Call<bool>(GameActHelper, "delayShowBigAdsStatic");
    public override void RequestGameOverBigAdsStatic() => Call(FeedAdsGameHelper, "requestGameOverBigAdsStatic");
    /// <summary>
    /// The class constant is written with AndroidClass in front because the plain name AdsManager
    /// means the component of this namespace, which wins over the names imported by using static.
    /// </summary>
    public override int GetDrawVideoButtonStatusStatic() => Call<int>(AndroidClass.AdsManager, "getDrawVideoButtonStatusStatic");
    public override void ShowDrawVideoStatic() => Call(AndroidClass.AdsManager, "showDrawVideoStatic");
    /// <summary>
    /// Unlike showInterstitialStatic, this one takes a placement name and a type, and gives an
    /// answer at once.
    /// </summary>
    public override bool ShowInterstitialResult(string? game, string? interName, string? mtype) =>
        Call<bool>(AndroidClass.AdsManager, "showInterstitialResult", ("game", game), ("interName", interName), ("mtype", mtype));
    public override bool IsInterstitialReadyStatic(string? game, string? mtype) =>
        Call<bool>(AndroidClass.AdsManager, "isInterstitialReadyStatic", ("game", game), ("mtype", mtype));
    public override void RequestVideoStatic(int flag) => Call(AdsManagerTemplate, "requestVideoStatic", ("flag", flag));
    public override bool IsCustomVideoReadyStatic(int flag) => Call<bool>(AdsManagerTemplate, "isCustomVideoReadyStatic", ("flag", flag));
    /// <summary>
    /// Removal of video adverts has its own set, get and restore calls, apart from
    /// setRemoveAdsStatic and its relatives.
    /// </summary>
    public override void SetRemoveVideoAdsStatic() => Call(AdsManagerTemplate, "setRemoveVideoAdsStatic");
    public override int GetRemoveVideoAdsState() => Call<int>(AdsManagerTemplate, "getRemoveVideoAdsState");
    public override void SetRestoreVideoAdsStatic() => Call(AdsManagerTemplate, "setRestoreVideoAdsStatic");
}
