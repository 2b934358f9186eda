namespace Tests.Sdk.Bridge;

public sealed class FeatureTests : BridgeGame
{
    sealed class VideoButton : Button, IKVNVideoBtn
    {
        public BtnState State;
        public void SetButtonState(BtnState state) => State = state;
        public void VideoBtnShow(bool IsAvailable) { }
    }

    static T Add<T>() where T : Button, new() => new SceneObject("button").Add<T>();

    [Fact]
    public void The_SDK_is_asked_once_unless_refreshed()
    {
        sdk["isFirstStartVer"] = true;
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, false));
        sdk["isFirstStartVer"] = false;
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, false));
        Assert.False(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, true));
        Assert.Equal(2, sdk.Calls.Count);
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false));
        Assert.False(SDKExtension.IsOpen(SDKOpenFunction.Reserved18, false));
    }

    [Fact]
    public void A_bound_button_shows_itself_and_does_its_work_while_the_feature_is_on()
    {
        var (consent, feedback) = (Add<Button>(), Add<Button>());
        SDKExtension.BindFunctionBtn(SDKOpenFunction.GDPRUser, consent);
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowFeedback, [feedback]);
        Assert.False(consent.Object.IsActive || feedback.Object.IsActive);
        feedback.Object.Destroy();

        Receive("isRequestLocationInEeaOrUnknownCallback", """{"result":"TRUE"}""");
        Assert.True(consent.Object.IsActive);
        consent.Click();
        Assert.Equal("showGDPRDialogStatic()", sdk.Calls[^1]);
        Receive("isRequestLocationInEeaOrUnknownCallback", """{"result":1}""");
        Assert.False(consent.Object.IsActive);
    }

    [Fact]
    public void Video_buttons_follow_the_videos_while_there_are_any()
    {
        var button = Add<VideoButton>();
        SDKExtension.BindFunctionBtn(SDKOpenFunction.AdsVideo, button);
        KVNSDKManager.Instance.ChangeVideoBtnState(true);
        Assert.Equal((BtnState.Hide, false), (button.State, SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)));

        sdk["isShowVideoStatic"] = true;
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, true));
        KVNSDKManager.Instance.ChangeVideoBtnState(true);
        Assert.Equal((BtnState.Active, true), (button.State, SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)));
        KVNSDKManager.Instance.CheckVideoIsReady();
        Assert.Equal(BtnState.ActiveNotClick, button.State);
    }
}
