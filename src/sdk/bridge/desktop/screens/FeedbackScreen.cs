namespace KVNSDK;

/// <summary>The feedback page, with topics to tick and a text field.</summary>
sealed class FeedbackScreen : PageScreen
{
    Button send = null!;
    InputField words = null!;
    Toggle[] topics = [];

    /// <summary>Raised when the player sends feedback, with the names of the ticked topics and the text.</summary>
    public event Action<string, string>? Submitted;

    protected override void OnCreated()
    {
        base.OnCreated();
        send = Parts.Find("send")!.Get<Button>()!;
        words = Parts.Find("words")!.Get<InputField>()!;
        topics = [.. Parts.Find("topics")!.GetAllInBranch<Toggle>()];
        foreach (var topic in topics) topic.ValueChanged += _ => UpdateSendButton();
        words.ValueChanged += _ => UpdateSendButton();
        words.Submitted += _ => SendFeedback();
        send.Clicked += SendFeedback;
        UpdateSendButton();
    }

    bool HasContent => words.Text.Trim().Length > 0 || topics.Any(static topic => topic.IsOn);

    void UpdateSendButton() => send.IsInteractable = HasContent;

    void SendFeedback()
    {
        if (!HasContent) return;
        Object.Destroy();
        Submitted?.Invoke(string.Join(' ', topics.Where(static topic => topic.IsOn).Select(static topic => topic.Object.Name)), words.Text.Trim());
    }
}
