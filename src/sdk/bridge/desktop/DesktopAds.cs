namespace KVNSDK;

/// <summary>Adverts. Nothing is shown yet: every video counts as watched.</summary>
static class DesktopAds
{
    public static void Add(DesktopSDK sdk)
    {
        var memory = sdk.Memory;
        sdk.On("isShowVideoStatic", true);
        sdk.On("isVideoReadyStatic", true);
        sdk.On("showVideoStatic", args => NativeMessages.Send("afterVideo", $$"""{"videoFlag":"{{args[0]}}","result":"0"}"""));
        sdk.On("isInterstitialReadyStatic", true);
        sdk.On("getRemoveAdsState", _ => memory.IsAdsRemoved ? 1 : 0);
        sdk.On("setRemoveAdsStatic", _ => SetRemoved(true));
        sdk.On("setRestoreAdsStatic", _ => SetRemoved(false));
        NativeMessages.Send("setVideoButtonStatus", """{"status":"2"}""");

        void SetRemoved(bool removed)
        {
            memory.IsAdsRemoved = removed;
            memory.Save();
        }
    }
}
