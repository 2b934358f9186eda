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

    public bool MayShow => isAllowed && Row != null;
    /// <summary>Whether the button stays hidden until the game calls <see cref="CheckCanShow"/>.</summary>
    public bool WaitsForGame => Row?.showType == BtnShowType.Condition;

    Component Part => (Component)button;

    public void OnClick(Action<bool> call) => (Clicked ??= new()).AddListener(call);
    public void OnPlayed(Action<bool> call) => (Played ??= new()).AddListener(call);

    public void RemoveListeners()
    {
        Played?.RemoveAllListeners();
        Clicked?.RemoveAllListeners();
    }

    public void Forget() => (Clicked, Played) = (null, null);

    public void Load(int id, bool withTexts = true)
    {
        isAllowed = SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, false);
        Row = VideoBtnManager.GetVideoBtnData(id);
        if (Row != null && withTexts) reports.Take(Row);
    }

    public void Wake(int id)
    {
        Load(id);
        if (Row == null || WaitsForGame) Part.Object.SetActive(false);
    }

    public void Appear(bool tells)
    {
        if (!MayShow)
        {
            Part.Object.SetActive(false);
            return;
        }
        if (tells) button.VideoBtnShow(true);
        if (!WaitsForGame) Part.StartRoutine(reports.CreatedLater());
    }

    public void ReportShown(bool isAvailable) => reports.Shown(isAvailable);
    public void SetTexts(string label, string param1, string param2) => reports.SetTexts(label, param1, param2);

    public void SetState(BtnState state)
    {
        State = state;
        if (state == BtnState.Hide) Part.Object.SetActive(false);
        else button.SetGay(state == BtnState.ActiveNotClick);
        if (state == BtnState.Active) reports.BecameReady();
    }

    /// <summary>Returns whether the button can be shown. If it has been waiting for the game, it appears now if a video is ready.</summary>
    public bool CheckCanShow()
    {
        if (!MayShow || !WaitsForGame) return MayShow;
        reports.Created();
        var isReady = SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, true);
        Part.Object.SetActive(isReady);
        State = isReady ? BtnState.Active : BtnState.ActiveNotClick;
        if (isReady) reports.Ready();
        return isReady;
    }

    public void Click(Action? ownClick = null)
    {
        if (Row is not { } row) return;
        button.PlayAudio();
        if (play.IsOn) CLog.Log("目前正处于视频播放CD中:" + play.Left);
        else if (click.IsOn) CLog.Log("目前正处于视频点击CD中" + click.Left);
        else
        {
            click.Start();
            reports.Clicked();
            Clicked?.Invoke(State == BtnState.Active);
            ownClick?.Invoke();
            if (State == BtnState.Active) Play(row);
        }
    }

    void Play(VideoBtnData row)
    {
        play.Start();
        reports.Played();
        // Keep the listeners: they must receive the result even if the window closes before the video starts.
        var waiting = Played?.Listeners;
        AdsManager.Instance!.ShowVide((VideFlag)row.VideFlag, (_, success) => End(row, success, waiting));
    }

    void End(VideoBtnData row, bool success, Action<bool>? waiting)
    {
        if (row.showType == BtnShowType.MultipleShow)
        {
            reports.BeginAnew();
            if (Part.IsEffectivelyEnabled) Part.StartRoutine(reports.CreatedLater());
        }
        if (success) reports.Succeeded(row, button.CustomizeReport);
        else reports.Failed();
        waiting?.Invoke(success);
    }

    /// <summary>Changes the button's table row. `withTexts` also replaces the texts of its analytics events.</summary>
    public void Reset(ref int id, int wanted, bool withTexts)
    {
        if (wanted == id)
        {
            CLog.Log($"设置的ID与已有的ID是一样的=[{wanted}]");
            return;
        }
        id = wanted;
        Load(id, withTexts);
        if (!MayShow) Part.Object.SetActive(false);
    }
}
