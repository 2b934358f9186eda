/*
 * Turns a press and release on a model in the game world into one click and hands it to a
 * VideoBtnCore, which holds the button's state, table row and listeners. OnFrame tracks the
 * pointer, and a completed click goes through OnMouseUpAsButton and ClickVideoBtn to the core. In
 * the other direction, status messages that AdsManager sends arrive in VideoButtonStatus and
 * become a BtnState.
 */
namespace KVNSDK;

/// <summary>
/// Plays a rewarded video when an object in the game world is clicked. The object needs a collider. Otherwise like
/// <see cref="UIVideoBtn"/>, but it listens to the status messages of the videos itself.
/// </summary>
[KnownOutside("For templates of other games.")]
public class ModelVideoBtn : Component, IVideoBtnHooks
{
    /// <summary>
    /// Static, so a click's cooldown holds for all models together, but not for the buttons in
    /// windows, which have their own.
    /// </summary>
    static readonly Cooldown play = new(VideoBtnCore.PlaySeconds);

    readonly VideoBtnCore core;
    bool isPressed;

    static ModelVideoBtn() => App.Exited += play.Clear;

    public ModelVideoBtn() => core = new(this, play);

    /// <summary>Whether clicks on the model play the video.</summary>
    public bool UseThisMousDwon = true;
    public int videoID;
    public bool AutoCallBtnShow = true;

    public BtnState btnstate { get => core.State; set => core.State = value; }
    public VideoBtnData? videoBtnData => core.Row;

    public void AddVideoBtnEvent(Action<bool> call) => core.AddClickListener(call);
    public void AddVideoPlayCallBack(Action<bool> call) => core.AddPlayedListener(call);
    public void RemoveVideoBtnListeners() => core.RemoveListeners();

    protected override void OnCreated() => core.Initialise(videoID);
    protected override void OnEnabled() => core.OnEnabled(AutoCallBtnShow);

    protected override void OnStart()
    {
        if (!core.CanShow || core.WaitsForGame) return;
        MsgDispatcher.AddEventListener(GlobalEventType.VideoButtonStatus, VideoButtonStatus);
        SetButtonState(SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, true) ? BtnState.Active : BtnState.ActiveNotClick);
    }

    protected override void OnDisabled()
    {
        // Forgets a press that was still held, so that its release after the next activation isn't
        // taken for a click.
        isPressed = false;
        StopRoutines();
    }

    protected override void OnDestroyed()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.VideoButtonStatus, VideoButtonStatus);
        core.ClearEvents();
    }

    void VideoButtonStatus(object?[]? args)
    {
        // The digit is the number of the BtnState: "0" gives Hide, "1" ActiveNotClick and "2"
        // Active. Other texts leave the state as it is.
        if (args.TryRead(out string? status) && status is "0" or "1" or "2") SetButtonState((BtnState)(status[0] - '0'));
    }

    public virtual void SetButtonState(BtnState btnState) => core.SetState(btnState);
    public virtual void VideoBtnShow(bool IsAvailable) => core.ReportAvailability(IsAvailable);
    public bool CheckCanShowVideo() => core.CheckCanShow();

    protected override void OnFrame()
    {
        // Each new press overwrites the flag, so a press elsewhere clears it. UseThisMousDwon is
        // read only here, not at the release.
        if (Input.WasPointerPressed) isPressed = UseThisMousDwon && IsUnderPointer();
        else if (isPressed && Input.WasPointerReleased)
        {
            isPressed = false;
            if (!WasTouchCancelledBySystem() && IsUnderPointer()) OnMouseUpAsButton();
        }
    }

    static bool WasTouchCancelledBySystem() => Input.Touches.Any(static touch => touch is { Id: 0, Phase: TouchPhase.Cancelled });

    /// <summary>
    /// False without a main camera or when UI lies under the pointer. The ray must report this very
    /// object, so a hit on a child object doesn't count.
    /// </summary>
    bool IsUnderPointer() =>
        Camera.Main is { } camera && !Utils.IsClickOnUI()
        && Physics.Raycast(camera.GetScreenRay(Input.PointerPosition), camera.Far, camera.Mask, out var hit) && hit.Object == Object;

    protected virtual void OnMouseUpAsButton()
    {
        Log.Info("ModelVideoBtn+" + Object.Name);
        ClickVideoBtn();
    }

    public void ClickVideoBtn() => core.HandleClick();

    /// <summary>Changes the button's table row. Analytics events keep the texts of the previous row.</summary>
    public void ResetVideoBtnData(int id) => core.ChangeRow(ref videoID, id, withTexts: false);
    public void SetVideoBtnData(string ReportLablel, string Video_param1, string Video_param2) => core.SetReportTexts(ReportLablel, Video_param1, Video_param2);

    /// <summary>
    /// Needs a loaded table row, because the sound's ID comes from it.
    /// </summary>
    public virtual void PlayAudio() => UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [core.Row!.AudioId]);
    public virtual void SetGay(bool i) { }
    public virtual void CustomizeReport() { }
}
