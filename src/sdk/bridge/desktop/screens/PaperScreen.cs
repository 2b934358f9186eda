namespace KVNSDK;

/// <summary>A page that shows a long text, such as the privacy policy.</summary>
sealed class PaperScreen : PageScreen
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Parts.Find("panel")!.TweenScale(1, 0.25f).SetAndApplyStart(new(0.85f)).SetEase(Ease.BackOut).IgnoreTimeScale();
    }

    /// <summary>Sets the title and the text by their keys. In the text, {0} is replaced by the data folder.</summary>
    public void SetTranslatedTexts(string title, string text)
    {
        Parts.Find("title")!.Get<Label>()!.Text = GameFrameWorkLang.Get(title);
        Parts.Find("text")!.Get<Label>()!.Text = GameFrameWorkLang.Get(text).Replace("{0}", App.DataFolder);
    }
}
