namespace KVNSDK;

/// <summary>
/// The desktop's replacement for a rewarded video. Players who close it before the end get no reward. The first attempt to close it
/// asks for confirmation.
/// </summary>
sealed class VideoScreen : TheatreScreen
{
    SceneObject? question;
    bool hasAsked;

    protected override float Length => 5;
    protected override float ClosingDelay => 1.6f;
    protected override bool IsPaused => question is { IsAlive: true };

    protected override void OnWatched()
    {
        Parts.Find("world")!.Get<Travel>()!.ShowArrival();
        var words = Parts.Find("words")!;
        words.Get<Label>()!.Text = GameFrameWorkLang.Get("Sdk_Rewarded");
        words.TweenScale(1, 0.4f).SetAndApplyStart(new(1.5f)).SetEase(Ease.BackOut).IgnoreTimeScale();
        if (Assets.Find<SoundClip>("Sound/Reward") is { } sound) SoundOutput.PlayOnce(sound, GlobalData.SoundGameVolume);
    }

    protected override void OnCloseRequested()
    {
        if (IsPaused) question!.Destroy();
        else if (IsWatched || hasAsked) CloseScreen();
        else AskWhetherToLeave();
    }

    void AskWhetherToLeave()
    {
        hasAsked = true;
        question = Question.ShowQuestion(Parts.Find("screen")!, "Sdk_LeaveVideo", "Sdk_KeepWatching", "Sdk_Leave", stays =>
        {
            if (!stays) CloseScreen();
        });
    }
}
