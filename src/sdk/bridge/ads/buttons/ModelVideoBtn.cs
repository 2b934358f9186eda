namespace KVNSDK;

/// <summary>
/// Something in the world that plays a rewarded video when it is clicked; it needs a collider. Otherwise like
/// <see cref="UIVideoBtn"/>, but it follows the state of the videos by itself.
/// </summary>
[KnownOutside("For games that offer videos in the world instead of a window.")]
public class ModelVideoBtn : Component, IVideoBtnHooks
{
    static readonly Cooldown play = new(VideoBtnCore.PlaySeconds);

    readonly VideoBtnCore core;
    bool isPressed;

    static ModelVideoBtn() => App.Exited += play.Clear;

    public ModelVideoBtn() => core = new(this, play);

    /// <summary>Reacts to clicks on the model.</summary>
    public bool UseThisMousDwon = true;
    public int videoID;
    public bool AutoCallBtnShow = true;

    public BtnState btnstate { get => core.State; set => core.State = value; }
    public VideoBtnData? videoBtnData => core.Row;

    public void AddVideoBtnEvent(Action<bool> call) => core.OnClick(call);
    public void AddVideoPlayCallBack(Action<bool> call) => core.OnPlayed(call);
    public void RemoveVideoBtnListeners() => core.RemoveListeners();

    protected override void OnCreated() => core.Wake(videoID);
    protected override void OnEnabled() => core.Appear(AutoCallBtnShow);

    protected override void OnStart()
    {
        if (!core.MayShow || core.WaitsForGame) return;
        MsgDispatcher.AddEventListener(GlobalEventType.VideoButtonStatus, VideoButtonStatus);
        SetButtonState(SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, true) ? BtnState.Active : BtnState.ActiveNotClick);
    }

    protected override void OnDisabled()
    {
        isPressed = false;
        StopRoutines();
    }

    protected override void OnDestroyed()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.VideoButtonStatus, VideoButtonStatus);
        core.Forget();
    }

    void VideoButtonStatus(object?[]? args)
    {
        if (args.TryRead(out string? status) && status is "0" or "1" or "2") SetButtonState((BtnState)(status[0] - '0'));
    }

    public virtual void SetButtonState(BtnState btnState) => core.SetState(btnState);
    public virtual void VideoBtnShow(bool IsAvailable) => core.ReportShown(IsAvailable);
    public bool CheckCanShowVideo() => core.CheckCanShow();

    protected override void OnFrame()
    {
        if (Input.WasPointerPressed) isPressed = UseThisMousDwon && IsUnderPointer();
        else if (isPressed && Input.WasPointerReleased)
        {
            isPressed = false;
            if (!WasTakenAway() && IsUnderPointer()) OnMouseUpAsButton();
        }
    }

    static bool WasTakenAway() => Input.Touches.Any(static touch => touch is { Id: 0, Phase: TouchPhase.Cancelled });

    bool IsUnderPointer() =>
        Camera.Main is { } camera && !Utils.IsClickOnUI()
        && Physics.Raycast(camera.GetScreenRay(Input.PointerPosition), camera.Far, camera.Mask, out var hit) && hit.Object == Object;

    protected virtual void OnMouseUpAsButton()
    {
        Log.Info("ModelVideoBtn+" + Object.Name);
        ClickVideoBtn();
    }

    public void ClickVideoBtn() => core.Click();

    /// <summary>The analytics go on with the texts of the row before.</summary>
    public void ResetVideoBtnData(int id) => core.Reset(ref videoID, id, withTexts: false);
    public void SetVideoBtnData(string ReportLablel, string Video_param1, string Video_param2) => core.SetTexts(ReportLablel, Video_param1, Video_param2);

    public virtual void PlayAudio() => UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [core.Row!.AudioId]);
    public virtual void SetGay(bool i) { }
    public virtual void CustomizeReport() { }
}
