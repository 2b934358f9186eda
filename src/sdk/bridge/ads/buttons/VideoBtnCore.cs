namespace KVNSDK;

/// <summary>
/// The common logic of the video buttons in windows and on models. All buttons of a class share the cooldown `play`, which begins
/// when a video starts.
/// </summary>
sealed class VideoBtnCore(IVideoBtnHooks button, Cooldown play)
{
    public const double PlaySeconds = 5;
    const double ClickSeconds = 1;

    readonly VideoReports reports = new();
    readonly Cooldown click = new(ClickSeconds);
    bool isAllowed = true;

    public VideoBtnData? Row { get; private set; }
    public BtnState State { get; set; }
    public VideoBtnEvent? Clicked { get; private set; }
    public VideoBtnEvent? Played { get; private set; }

    public bool CanShow => isAllowed && Row != null;
    /// <summary>Whether the button stays hidden until the game calls <see cref="CheckCanShow"/>.</summary>
    public bool WaitsForGame => Row?.showType == BtnShowType.Condition;

    Component Part => (Component)button;

    public void AddClickListener(Action<bool> call) => (Clicked ??= new()).AddListener(call);
    public void AddPlayedListener(Action<bool> call) => (Played ??= new()).AddListener(call);

    public void RemoveListeners()
    {
        Played?.RemoveAllListeners();
        Clicked?.RemoveAllListeners();
    }

    public void ClearEvents() => (Clicked, Played) = (null, null);

    public void LoadRow(int id, bool withTexts = true)
    {
        isAllowed = SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, false);
        Row = VideoBtnManager.GetVideoBtnData(id);
        if (Row != null && withTexts) reports.LoadTexts(Row);
    }

    public void Initialise(int id)
    {
        LoadRow(id);
        if (Row == null || WaitsForGame) Part.Object.SetActive(false);
    }

    public void OnEnabled(bool callsBtnShow)
    {
        if (!CanShow)
        {
            Part.Object.SetActive(false);
            return;
        }
        if (callsBtnShow) button.VideoBtnShow(true);
        if (!WaitsForGame) Part.StartRoutine(reports.ReportCreatedLater());
    }

    public void ReportAvailability(bool isAvailable) => reports.ReportAvailability(isAvailable);
    public void SetReportTexts(string label, string param1, string param2) => reports.SetOwnTexts(label, param1, param2);

    public void SetState(BtnState state)
    {
        State = state;
        if (state == BtnState.Hide) Part.Object.SetActive(false);
        else button.SetGay(state == BtnState.ActiveNotClick);
        if (state == BtnState.Active) reports.ReportReadyIfCreated();
    }

    /// <summary>Returns whether the button can be shown. If it has been waiting for the game, it appears now if a video is ready.</summary>
    public bool CheckCanShow()
    {
        if (!CanShow || !WaitsForGame) return CanShow;
        reports.ReportCreated();
        var isReady = SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, true);
        Part.Object.SetActive(isReady);
        State = isReady ? BtnState.Active : BtnState.ActiveNotClick;
        if (isReady) reports.ReportReady();
        return isReady;
    }

    public void HandleClick(Action? ownClick = null)
    {
        if (Row is not { } row) return;
        button.PlayAudio();
        if (play.IsActive) CLog.Log("目前正处于视频播放CD中:" + play.RemainingSeconds);
        else if (click.IsActive) CLog.Log("目前正处于视频点击CD中" + click.RemainingSeconds);
        else
        {
            click.Start();
            reports.ReportClicked();
            Clicked?.Invoke(State == BtnState.Active);
            ownClick?.Invoke();
            if (State == BtnState.Active) PlayVideo(row);
        }
    }

    void PlayVideo(VideoBtnData row)
    {
        play.Start();
        reports.ReportStarted();
        // Keep the listeners: they must receive the result even if the window closes before the video starts.
        var listeners = Played?.Listeners;
        AdsManager.Instance!.ShowVide((VideFlag)row.VideFlag, (_, success) => OnVideoEnded(row, success, listeners));
    }

    void OnVideoEnded(VideoBtnData row, bool success, Action<bool>? listeners)
    {
        if (row.showType == BtnShowType.MultipleShow)
        {
            reports.ResetState();
            if (Part.IsEffectivelyEnabled) Part.StartRoutine(reports.ReportCreatedLater());
        }
        if (success) reports.ReportSucceeded(row, button.CustomizeReport);
        else reports.ReportFailed();
        listeners?.Invoke(success);
    }

    /// <summary>Changes the button's table row. `withTexts` also replaces the texts of its analytics events.</summary>
    public void ChangeRow(ref int id, int wanted, bool withTexts)
    {
        if (wanted == id)
        {
            CLog.Log($"设置的ID与已有的ID是一样的=[{wanted}]");
            return;
        }
        id = wanted;
        LoadRow(id, withTexts);
        if (!CanShow) Part.Object.SetActive(false);
    }
}
