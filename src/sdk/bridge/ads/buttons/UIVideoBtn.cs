namespace KVNSDK;

/// <summary>
/// A button in a window that plays a rewarded video. Its row in the table "VideoBtnConfig" defines the purpose of the video, when
/// the button is visible, and its click sound. The game grants the reward in the callback of <see cref="AddVideoPlayCallBack"/>.
/// </summary>
public class UIVideoBtn : Button, IVideoBtnHooks
{
    /// <summary>Seconds in which further activations are ignored, because windows activate their parts several times while they open.</summary>
    const double EnablePause = 0.5;
    const int Silent = -1;

    static readonly Cooldown play = new(VideoBtnCore.PlaySeconds);

    readonly VideoBtnCore core;
    double nextEnable;

    static UIVideoBtn() => App.Exited += play.Clear;

    public UIVideoBtn() => core = new(this, play);

    /// <summary>ID of the button's row in the table "VideoBtnConfig".</summary>
    public int videoID;
    /// <summary>Whether an analytics event is sent whenever the button appears.</summary>
    public bool AutoCallBtnShow = true;

    [KnownOutside] public BtnState btnstate { get => core.State; set => core.State = value; }
    [KnownOutside] public VideoBtnData? videoBtnData => core.Row;

    /// <summary>Adds a listener for clicks outside the cooldown. It receives true if a video starts.</summary>
    public void AddVideoBtnEvent(Action<bool> call) => core.AddClickListener(call);
    /// <summary>Adds a listener for the end of the video. It receives true if the video was watched to its end.</summary>
    public void AddVideoPlayCallBack(Action<bool> call) => core.AddPlayedListener(call);
    public void RemoveVideoBtnListeners() => core.RemoveListeners();

    protected override void OnCreated() => core.Initialise(videoID);

    protected override void OnEnabled()
    {
        if (Clock.Time < nextEnable)
        {
            CLog.Log("激励视频多次激活，CD未好");
            return;
        }
        nextEnable = Clock.Time + EnablePause;
        core.OnEnabled(AutoCallBtnShow);
    }

    protected override void OnStart()
    {
        if (!core.CanShow) Object.SetActive(false);
        else if (!core.WaitsForGame)
        {
            SDKExtension.BindFunctionBtn(SDKOpenFunction.AdsVideo, this);
            KVNSDKManager.Instance.CheckVideoIsReady();
        }
    }

    protected override void OnDisabled() => StopRoutines();
    protected override void OnDestroyed() => core.ClearEvents();

    public virtual void SetButtonState(BtnState btnState)
    {
        if (core.Row != null) core.SetState(btnState);
    }

    public virtual void VideoBtnShow(bool IsAvailable) => core.ReportAvailability(IsAvailable);

    /// <summary>Returns whether the button can be shown. A button of type <see cref="BtnShowType.Condition"/> appears now if a video is ready.</summary>
    [KnownOutside] public bool CheckCanShowVideo()
    {
        core.LoadRow(videoID);
        return core.CheckCanShow();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) core.HandleClick(() => base.OnPointerClick(pointer));
    }

    /// <summary>Changes the button's table row, for list items that are recycled.</summary>
    public void ResetVideoBtnData(int id) => core.ChangeRow(ref videoID, id, withTexts: true);

    /// <summary>Sets the texts for this button's analytics events, instead of those in its table row.</summary>
    [KnownOutside]
    public void SetVideoBtnData(string ReportLablel, string Video_param1, string Video_param2) => core.SetReportTexts(ReportLablel, Video_param1, Video_param2);

    public virtual void PlayAudio()
    {
        if (core.Row!.AudioId != Silent) UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [core.Row.AudioId]);
    }

    public virtual void SetGay(bool i) { }
    public virtual void CustomizeReport() { }
}
