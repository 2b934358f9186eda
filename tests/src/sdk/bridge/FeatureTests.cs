/*
 * Checks how SDKExtension answers whether a feature is open and how it keeps bound buttons in step
 * with that answer. Entries set on the inherited sdk script what the native side returns, and
 * sdk.Calls records what was asked. Changes arrive either as native messages through Receive or
 * through the video methods of KVNSDKManager.
 */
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
    public void A_feature_is_queried_once_unless_refreshed()
    {
        sdk["isFirstStartVer"] = true;
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, false));
        sdk["isFirstStartVer"] = false;
        // The SDK now says false, yet the remembered true is returned. Passing true as the second
        // argument asks again, which makes two native calls for the three queries.
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, false));
        Assert.False(SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer, true));
        Assert.Equal(2, sdk.Calls.Count);
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false));
        Assert.False(SDKExtension.IsOpen(SDKOpenFunction.Reserved18, false));
    }

    [Fact]
    public void Bound_buttons_are_visible_and_run_their_action_while_the_feature_is_enabled()
    {
        var (consent, feedback) = (Add<Button>(), Add<Button>());
        SDKExtension.BindFunctionBtn(SDKOpenFunction.GDPRUser, consent);
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowFeedback, [feedback]);
        Assert.False(consent.Object.IsActive || feedback.Object.IsActive);
        // The button is destroyed while still bound, so the messages below also show that a dead
        // button does not disturb the update of the others.
        feedback.Object.Destroy();

        // The result is read as text regardless of case: "TRUE" enables the feature, whereas the
        // number 1 disables it.
        Receive("isRequestLocationInEeaOrUnknownCallback", """{"result":"TRUE"}""");
        Assert.True(consent.Object.IsActive);
        consent.ClickIfInteractable();
        Assert.Equal("showGDPRDialogStatic()", sdk.Calls[^1]);
        Receive("isRequestLocationInEeaOrUnknownCallback", """{"result":1}""");
        Assert.False(consent.Object.IsActive);
    }

    [Fact]
    public void Video_buttons_are_active_while_a_video_is_ready()
    {
        var button = Add<VideoButton>();
        SDKExtension.BindFunctionBtn(SDKOpenFunction.AdsVideo, button);
        // Readiness alone is not enough: while AdsVideo is closed, the button stays hidden and
        // VideoIsReady remains false.
        KVNSDKManager.Instance.ChangeVideoBtnState(true);
        Assert.Equal((BtnState.Hide, false), (button.State, SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)));

        sdk["isShowVideoStatic"] = true;
        // The refresh is needed because the closed state may already be remembered from the
        // binding.
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, true));
        KVNSDKManager.Instance.ChangeVideoBtnState(true);
        Assert.Equal((BtnState.Active, true), (button.State, SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)));
        // No readiness answer is scripted, so this check finds no video and the button stays
        // visible but cannot be clicked.
        KVNSDKManager.Instance.CheckVideoIsReady();
        Assert.Equal(BtnState.ActiveNotClick, button.State);
    }
}
