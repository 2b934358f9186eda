namespace KVNSDK;

/// <summary>A page to read, such as the privacy policy.</summary>
sealed class PaperScreen : Component
{
    protected override void OnCreated()
    {
        var parts = Get<Outlets>()!;
        parts.Find("close")!.Get<Button>()!.Clicked += Object.Destroy;
        parts.Find("panel")!.TweenScale(1, 0.25f).From(new(0.85f)).SetEase(Ease.BackOut).SetUnscaled();
    }

    public void Write(string title, string text)
    {
        var parts = Get<Outlets>()!;
        parts.Find("title")!.Get<Label>()!.Text = GameFrameWorkLang.Get(title);
        parts.Find("text")!.Get<Label>()!.Text = GameFrameWorkLang.Get(text);
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Object.Destroy();
    }
}
