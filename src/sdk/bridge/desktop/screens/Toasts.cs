namespace KVNSDK;

/// <summary>Shows short messages above the game, one after the other.</summary>
sealed class Toasts : Component
{
    const float Longest = 620, Border = 40;
    /// <summary>A toast is visible for `Notice` seconds, plus one second per `ReadingPace` units of text height.</summary>
    const float Notice = 1, ReadingPace = 27;

    static Toasts? instance;

    readonly Queue<string> waiting = [];
    SceneObject toast = null!;
    Label text = null!;
    CanvasGroup look = null!;
    float time, left;

    public static void ShowToast(string message)
    {
        if (instance is not { IsAlive: true })
        {
            if (Assets.Find<Template>("Sdk/Toasts") is not { } template) return;
            instance = template.Instantiate().Add<Toasts>();
            instance.Object.KeepAcrossScenes();
        }
        if (message.Length > 0 && !instance.waiting.Contains(message) && (instance.left <= 0 || instance.text.Text != message))
            instance.waiting.Enqueue(message);
    }

    protected override void OnCreated()
    {
        toast = Object.Find("Toast")!;
        text = toast.Find("Text")!.Get<Label>()!;
        look = toast.GetOrAdd<CanvasGroup>();
        toast.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (left > 0)
        {
            left -= Clock.UnscaledDelta;
            if (left <= 0) look.TweenAlpha(0, 0.2f).IgnoreTimeScale();
        }
        // If further messages are waiting, each one is only visible for half of its time.
        if (waiting.Count > 0 && left <= time / 2) DisplayToast(waiting.Dequeue());
    }

    void DisplayToast(string message)
    {
        Tween.KillAllOf(look);
        text.Text = message;
        toast.SetActive(true);
        look.Alpha = 1;
        var area = toast.RectTransform!;
        area.SetSize(new(Longest, area.Height));
        var needed = text.PreferredSize;
        left = time = Notice + needed.Y / ReadingPace;
        area.SetSize(new(MathF.Min(Longest, needed.X + 2 * Border), needed.Y + Border));
        toast.TweenScale(1, 0.25f).SetAndApplyStart(new(0.8f)).SetEase(Ease.BackOut).IgnoreTimeScale();
    }
}
