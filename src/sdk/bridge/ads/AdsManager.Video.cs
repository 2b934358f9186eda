namespace KVNSDK;

// Rewarded videos.
public sealed partial class AdsManager
{
    /// <summary>Watched videos are told to the analytics here, too.</summary>
    public bool IsOpenAdsRepory;

    public bool IsCanShowVideo() => AppSetting.IsVersionPackage || Sdk.IsShowVideoStatic();
    public bool isVideoReady() => AppSetting.IsVersionPackage || Sdk.IsVideoReadyStatic();
    public int GetDrawVideoButtonStatusStatic() => Sdk.GetDrawVideoButtonStatusStatic();
    public void ShowDrawVideoStatic() => Sdk.ShowDrawVideoStatic();

    [FromNative]
    void setVideoButtonStatus(string data) => KVNSDKManager.Instance.ChangeVideoBtnState(Util.TextOf(Util.DataParse(data), "status") == "2");
}
