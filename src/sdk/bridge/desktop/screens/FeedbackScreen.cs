namespace KVNSDK;

/// <summary>Asks what the player misses: topics to tick, and a line for words.</summary>
sealed class FeedbackScreen : PageScreen
{
    Button send = null!;
    InputField words = null!;
    Toggle[] topics = [];

    /// <summary>Told the names of the topics and the words, unless the player leaves without any.</summary>
    public event Action<string, string>? Said;

    protected override void OnCreated()
    {
        base.OnCreated();
        send = Parts.Find("send")!.Get<Button>()!;
        words = Parts.Find("words")!.Get<InputField>()!;
        topics = [.. Parts.Find("topics")!.GetAllInDescendants<Toggle>()];
        foreach (var topic in topics) topic.ValueChanged += _ => Check();
        words.ValueChanged += _ => Check();
        words.Submitted += _ => Send();
        send.Clicked += Send;
        Check();
    }

    bool HasSomething => words.Text.Trim().Length > 0 || topics.Any(static topic => topic.IsOn);

    void Check() => send.IsInteractable = HasSomething;

    void Send()
    {
        if (!HasSomething) return;
        Object.Destroy();
        Said?.Invoke(string.Join(' ', topics.Where(static topic => topic.IsOn).Select(static topic => topic.Object.Name)), words.Text.Trim());
    }
}
