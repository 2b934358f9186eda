namespace GameFramework;

/// <summary>
/// A black cover that hides changes of scene. After <see cref="Hide"/> it stays visible and blocks all presses, until the next scene calls <see cref="Show"/>.
/// </summary>
public sealed class TransitionAnima : Component
{
    const float Duration = 0.5f, CoverSize = 4000;
    const int AboveAll = 9999;

    static TransitionAnima? instance;
    static TransitionAnimaType state;

    Image cover = null!;
    FadeJob? latest;

    static TransitionAnima() => App.Exited += () => (instance, state) = (null, TransitionAnimaType.None);

    public static TransitionAnima I => instance is { IsAlive: true } ? instance : CreateView();

    /// <summary>Opacity of the cover, from 0 (invisible) to 1 (black). Sounds and effects use it to fade together with the screen.</summary>
    public static float Darkness => instance is { IsAlive: true, cover.IsEffectivelyEnabled: true } ? instance.cover.Colour.A : 0;

    /// <summary>Fades from black to the game.</summary>
    public void Show(Action? callback = null) => StartTransition(TransitionAnimaType.Show, callback);
    /// <summary>Fades from the game to black.</summary>
    public void Hide(Action? callback = null) => StartTransition(TransitionAnimaType.Hide, callback);

    void StartTransition(TransitionAnimaType wanted, Action? callback)
    {
        if (state == wanted)
        {
            callback?.Invoke();
            return;
        }
        state = wanted;
        PlayFade(wanted == TransitionAnimaType.Show, callback);
    }

    static TransitionAnima CreateView()
    {
        var view = new SceneObject("TransitionAnimaView");
        view.KeepAcrossScenes();
        instance = view.Add<TransitionAnima>();
        var canvas = view.Add<Canvas>();
        (canvas.Kind, canvas.SortingLayer, canvas.SortingOrder) = (CanvasKind.Overlay, SortingLayers.Names[^1], AboveAll);
        view.Add<HitTester>();
        instance.cover = new SceneObject("imgObj", view).Add<Image>();
        instance.cover.RectTransform.SizeDelta = new(CoverSize);
        instance.cover.Colour = Colour.Clear;
        instance.cover.Material = new Material("iris");
        state = TransitionAnimaType.None;
        return instance;
    }

    void PlayFade(bool isShow, Action? callback)
    {
        cover.Material!.SetVectorParameter("_Round", new(Screen.Size / 2, Screen.Size.Length() / 2, 0));
        cover.Enabled = true;
        latest = new FadeJob(this, isShow, callback);
        latest.SetCoverOpacity(isShow ? 1 : 0);
        var fade = Tweens.TweenValue(latest, static job => job.IsShow ? 1 : 0, static (job, dark) => job.SetCoverOpacity(dark), isShow ? 0 : 1, Duration)
            .IgnoreTimeScale().SetEase(Ease.SineInOut).AddCompletionCallback(latest.OnFadeComplete);
        // Start the fade in the next frame. The first frame of a scene is slow, so half of the fade would be skipped.
        fade.Pause();
        Scheduler.RunInNextFrame(fade.Play, this);
    }

    /// <summary>One fade. Once a later fade has started, this one no longer changes the cover, but still runs its callback.</summary>
    sealed class FadeJob(TransitionAnima owner, bool isShow, Action? overCallBack)
    {
        public bool IsShow => isShow;
        bool IsLatest => owner.latest == this;

        public void SetCoverOpacity(float dark)
        {
            if (IsLatest && owner.IsAlive) owner.cover.Colour = Colour.Black.WithAlpha(dark);
        }

        public void OnFadeComplete()
        {
            try { overCallBack?.Invoke(); }
            finally
            {
                if (isShow && IsLatest) owner.cover.Enabled = false;
            }
        }
    }
}
