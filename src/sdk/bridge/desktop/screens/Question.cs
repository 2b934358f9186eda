namespace KVNSDK;

/// <summary>A question on a screen of the SDK: green goes on with what the player was doing, blue leaves it.</summary>
static class Question
{
    public static SceneObject Ask(SceneObject screen, string text, string goOn, string leave, Action<bool> answered)
    {
        var asked = Assets.Find<Template>("UI/ConfirmUI")!.Instantiate(screen, active: false);
        var parts = asked.Get<Outlets>()!;
        parts.Find("content")!.Get<Label>()!.Text = GameFrameWorkLang.Get(text);
        parts.Find("btnReconnect")!.SetActive(false);
        Offer("btnTrue", goOn, true);
        Offer("btnFalse", leave, false);
        asked.SetActive(true);
        asked.Find("Panel")!.TweenScale(1, 0.25f).From(new(0.8f)).SetEase(Ease.BackOut).SetUnscaled();
        return asked;

        void Offer(string name, string key, bool goesOn)
        {
            var button = parts.Find(name)!.Get<Button>()!;
            button.Object.GetBelow<Label>(inactiveToo: true)!.Text = GameFrameWorkLang.Get(key);
            button.Clicked += () =>
            {
                asked.Destroy();
                answered(goesOn);
            };
        }
    }
}
