namespace KVNSDK;

/// <summary>A little play of the toys that lasts for some seconds. It ends by itself, or when the player leaves.</summary>
abstract class TheatreScreen : Component
{
    Image done = null!;
    Label rest = null!;
    SoundSource? music;
    float time;

    /// <summary>Told whether it was watched to its end.</summary>
    public event Action<bool>? Ended;

    protected Outlets Parts { get; private set; } = null!;
    protected bool IsWatched => time >= Length;

    protected abstract float Length { get; }
    /// <summary>Seconds between the play's end and that of the screen.</summary>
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
        if (!IsWatched) rest.WriteText($"{(int)MathF.Ceiling(Length - time)}");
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
