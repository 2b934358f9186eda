namespace KVNSDK;

/// <summary>
/// A button on a window that plays a rewarded video. Its row of the table "VideoBtnConfig" says what for, how it
/// shows itself and how it sounds. The game grants the reward when it is told of success.
/// </summary>
[KnownOutside]
public class UIVideoBtn : Button, IVideoBtnHooks
{
    /// <summary>Windows that open switch their parts on and off.</summary>
    const double EnablePause = 0.5;
    const int Silent = -1;

    static readonly Cooldown play = new(VideoBtnCore.PlaySeconds);

    readonly VideoBtnCore core;
    double nextEnable;

    static UIVideoBtn() => App.Exited += play.Clear;

    public UIVideoBtn() => core = new(this, play);

    /// <summary>The row.</summary>
    public int videoID;
    /// <summary>Tells the analytics whenever it appears.</summary>
    public bool AutoCallBtnShow = true;

    public BtnState btnstate { get => core.State; set => core.State = value; }
    public VideoBtnData? videoBtnData => core.Row;

    /// <summary>Told of every click that counts, and whether a video follows.</summary>
    public void AddVideoBtnEvent(Action<bool> call) => core.OnClick(call);
    /// <summary>Told whether the video was watched to its end.</summary>
    public void AddVideoPlayCallBack(Action<bool> call) => core.OnPlayed(call);
    public void RemoveVideoBtnListeners() => core.RemoveListeners();

    protected override void OnCreated() => core.Wake(videoID);

    protected override void OnEnabled()
    {
        if (Clock.Time < nextEnable)
        {
            CLog.Log("激励视频多次激活，CD未好");
            return;
        }
        nextEnable = Clock.Time + EnablePause;
        core.Appear(AutoCallBtnShow);
    }

    protected override void OnStart()
    {
        if (!core.MayShow) Object.SetActive(false);
        else if (!core.WaitsForGame)
        {
            SDKExtension.BindFunctionBtn(SDKOpenFunction.AdsVideo, this);
            KVNSDKManager.Instance.CheckVideoIsReady();
        }
    }

    protected override void OnDisabled() => StopRoutines();
    protected override void OnDestroyed() => core.Forget();

    public virtual void SetButtonState(BtnState btnState)
    {
        if (core.Row != null) core.SetState(btnState);
    }

    public virtual void VideoBtnShow(bool IsAvailable) => core.ReportShown(IsAvailable);

    /// <summary>Whether it can be seen. One that waits for the game shows itself now, if there is a video.</summary>
    public bool CheckCanShowVideo()
    {
        core.Load(videoID);
        return core.CheckCanShow();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) core.Click(() => base.OnPointerClick(pointer));
    }

    /// <summary>Makes it the button of another row, for items that lists use again.</summary>
    public void ResetVideoBtnData(int id) => core.Reset(ref videoID, id, withTexts: true);

    /// <summary>What the analytics hear from now on in place of the row's texts.</summary>
    public void SetVideoBtnData(string ReportLablel, string Video_param1, string Video_param2) => core.SetTexts(ReportLablel, Video_param1, Video_param2);

    public virtual void PlayAudio()
    {
        if (core.Row!.AudioId != Silent) UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [core.Row.AudioId]);
    }

    public virtual void SetGay(bool i) { }
    public virtual void CustomizeReport() { }
}
