namespace GameFramework;

/// <summary>
/// The black cover over changes of scene. After <see cref="Hide"/> it stays and takes all presses, until the
/// next scene asks for <see cref="Show"/>.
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

    /// <summary>How dark the screen is, from 0 to 1; for what goes and comes with the picture.</summary>
    public static float Darkness => instance is { IsAlive: true, cover.IsEffectivelyEnabled: true } ? instance.cover.Colour.A : 0;

    /// <summary>From black to the game.</summary>
    public void Show(Action? callback = null) => Change(TransitionAnimaType.Show, callback);
    /// <summary>From the game to black.</summary>
    public void Hide(Action? callback = null) => Change(TransitionAnimaType.Hide, callback);

    void Change(TransitionAnimaType wanted, Action? callback)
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
        cover.Material!.SetVector("_Round", new(Screen.Size / 2, Screen.Size.Length() / 2, 0));
        cover.Enabled = true;
        latest = new FadeJob(this, isShow, callback);
        latest.Paint(isShow ? 1 : 0);
        var fade = Tweens.TweenValue(latest, static job => job.IsShow ? 1 : 0, static (job, dark) => job.Paint(dark), isShow ? 0 : 1, Duration)
            .SetUnscaled().SetEase(Ease.SineInOut).OnComplete(latest.OnFadeComplete);
        // The first picture of a scene takes long; counted in, it would swallow half of the fade.
        fade.Pause();
        Scheduler.RunNextFrame(fade.Play, this);
    }

    /// <summary>One fade until its end. A later one may begin meanwhile: it alone is seen then.</summary>
    sealed class FadeJob(TransitionAnima owner, bool isShow, Action? overCallBack)
    {
        public bool IsShow => isShow;
        bool IsLatest => owner.latest == this;

        public void Paint(float dark)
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
