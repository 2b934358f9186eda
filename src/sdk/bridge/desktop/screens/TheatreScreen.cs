namespace KVNSDK;

/// <summary>Base class of short scenes that the toys play instead of an advert. A scene ends after some seconds, or when the player closes it.</summary>
abstract class TheatreScreen : Component
{
    Image done = null!;
    Label rest = null!;
    SoundSource? music;
    float time;

    /// <summary>Raised when the screen has closed. True if the scene was watched to its end.</summary>
    public event Action<bool>? Ended;

    protected Outlets Parts { get; private set; } = null!;
    protected bool IsWatched => time >= Length;

    protected abstract float Length { get; }
    /// <summary>Seconds that the screen stays open after the scene has ended.</summary>
    protected virtual float Applause => 0;
    protected virtual bool IsPaused => false;

    protected override void OnCreated()
    {
        Parts = Get<Outlets>()!;
        var bar = Parts.Find("bar")!;
        (done, rest) = (bar.Find("Done")!.Get<Image>()!, bar.Find("Text")!.Get<Label>()!);
        Parts.Find("close")!.Get<Button>()!.Clicked += Leave;
        Parts.Find("card")!.TweenScale(1, 0.3f).From(new(0.85f)).SetEase(Ease.BackOut).SetUnscaled();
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
        if (!IsWatched) rest.Write($"{(int)MathF.Ceiling(Length - time)}");
        else if (!wasWatched)
        {
            rest.Text = "";
            music?.Stop();
            OnWatched();
        }
        if (time >= Length + Applause) End();
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Leave();
    }

    protected virtual void OnWatched() { }
    protected virtual void Leave() => End();

    protected void End()
    {
        if (!IsAlive) return;
        Object.Destroy();
        Ended?.Invoke(IsWatched);
    }
}
