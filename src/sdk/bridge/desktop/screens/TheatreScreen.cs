namespace KVNSDK;

/// <summary>Base class of short scenes that the toys play instead of an advert. A scene ends after some seconds, or when the player closes it.</summary>
abstract class TheatreScreen : Component
{
    Image done = null!;
    Label countdown = null!;
    SoundSource? music;
    float time;

    /// <summary>Raised when the screen has closed. True if the scene was watched to its end.</summary>
    public event Action<bool>? Ended;

    protected Outlets Parts { get; private set; } = null!;
    protected bool IsWatched => time >= Length;

    protected abstract float Length { get; }
    /// <summary>Seconds that the screen stays open after the scene has ended.</summary>
    protected virtual float ClosingDelay => 0;
    protected virtual bool IsPaused => false;

    protected override void OnCreated()
    {
        Parts = Get<Outlets>()!;
        var bar = Parts.Find("bar")!;
        (done, countdown) = (bar.Find("Done")!.Get<Image>()!, bar.Find("Text")!.Get<Label>()!);
        Parts.Find("close")!.Get<Button>()!.Clicked += OnCloseRequested;
        Parts.Find("card")!.TweenScale(1, 0.3f).SetAndApplyStart(new(0.85f)).SetEase(Ease.BackOut).IgnoreTimeScale();
        music = Object.Add<SoundSource>();
        (music.Clip, music.Loops, music.Volume) = (Assets.Find<SoundClip>("Sound/MusicHills"), true, GlobalData.MusicGameVolume);
        music.Play();
    }

    protected override void OnFrame()
    {
        if (IsPaused) return;
        var wasWatched = IsWatched;
        time += Clock.UnscaledDelta;
        done.Fill = time / Length;
        if (!IsWatched) countdown.SetFormattedText($"{(int)MathF.Ceiling(Length - time)}");
        else if (!wasWatched)
        {
            countdown.Text = "";
            music?.Stop();
            OnWatched();
        }
        if (time >= Length + ClosingDelay) CloseScreen();
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) OnCloseRequested();
    }

    protected virtual void OnWatched() { }
    protected virtual void OnCloseRequested() => CloseScreen();

    protected void CloseScreen()
    {
        if (!IsAlive) return;
        Object.Destroy();
        Ended?.Invoke(IsWatched);
    }
}
