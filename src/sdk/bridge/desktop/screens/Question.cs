namespace KVNSDK;

/// <summary>Shows questions on the SDK's screens. The green button continues what the player was doing, and the blue one ends it.</summary>
static class Question
{
    /// <summary>Seconds in which a new question ignores answers: the second press of a double click on a price must not buy the product.</summary>
    const double IgnoredTime = 0.4;

    public static SceneObject ShowQuestion(SceneObject screen, string text, string goOn, string leave, Action<bool> answered)
    {
        var question = ShowQuestion(screen, "UI/Sdk/Question", text, ("btnTrue", goOn, () => answered(true)), ("btnFalse", leave, () => answered(false)));
        question.Get<Outlets>()!.Find("btnReconnect")!.SetActive(false);
        return question;
    }

    /// <summary>Asks a question with the buttons of a certain template. An answer consists of the button's name, its text and the resulting action.</summary>
    public static SceneObject ShowQuestion(SceneObject screen, string template, string text,
        params ReadOnlySpan<(string Button, string Text, Action Answered)> answers)
    {
        var acceptsAnswersFrom = Clock.UnscaledTime + IgnoredTime;
        var question = Assets.Find<Template>(template)!.Instantiate(screen, active: false);
        var parts = question.Get<Outlets>()!;
        parts.Find("content")!.Get<Label>()!.Text = GameFrameWorkLang.Get(text);
        foreach (var (name, key, answered) in answers) Offer(name, key, answered);
        question.SetActive(true);
        question.Find("Panel")!.TweenScale(1, 0.25f).SetAndApplyStart(new(0.8f)).SetEase(Ease.BackOut).IgnoreTimeScale();
        return question;

        void Offer(string name, string key, Action answered)
        {
            var button = parts.Find(name)!.Get<Button>()!;
            button.Object.GetInDescendants<Label>(inactiveToo: true)!.Text = GameFrameWorkLang.Get(key);
            button.Clicked += () =>
            {
                if (Clock.UnscaledTime < acceptsAnswersFrom) return;
                question.Destroy();
                answered();
            };
        }
    }
}
