namespace KVNSDK;

/// <summary>A question on a screen of the SDK: green goes on with what the player was doing, blue leaves it.</summary>
static class Question
{
    public static SceneObject Ask(SceneObject screen, string text, string goOn, string leave, Action<bool> answered)
    {
        var asked = Ask(screen, "UI/ConfirmUI", text, ("btnTrue", goOn, () => answered(true)), ("btnFalse", leave, () => answered(false)));
        asked.Get<Outlets>()!.Find("btnReconnect")!.SetActive(false);
        return asked;
    }

    /// <summary>With the buttons of another template, each with its text and what follows.</summary>
    public static SceneObject Ask(SceneObject screen, string template, string text, params ReadOnlySpan<(string Button, string Text, Action Answered)> answers)
    {
        var asked = Assets.Find<Template>(template)!.Instantiate(screen, active: false);
        var parts = asked.Get<Outlets>()!;
        parts.Find("content")!.Get<Label>()!.Text = GameFrameWorkLang.Get(text);
        foreach (var (name, key, answered) in answers) Offer(name, key, answered);
        asked.SetActive(true);
        asked.Find("Panel")!.TweenScale(1, 0.25f).From(new(0.8f)).SetEase(Ease.BackOut).SetUnscaled();
        return asked;

        void Offer(string name, string key, Action answered)
        {
            var button = parts.Find(name)!.Get<Button>()!;
            button.Object.GetInDescendants<Label>(inactiveToo: true)!.Text = GameFrameWorkLang.Get(key);
            button.Clicked += () =>
            {
                asked.Destroy();
                answered();
            };
        }
    }
}
